/*
 * Fills the editor's controls with made-up content in two variants that isLong selects: long texts
 * and high counts, or short and minimal ones. Two of the samples also override Open, which brings
 * up the window through UIController. SavedLayoutListItemSample.Make builds the layouts for the
 * list and the save widget too, so a change to it shows up in three samples.
 */
namespace Game;

sealed class EditModeWindowBaseSample : Sample<EditModeWindowBaseCtrl>
{
    public override void Open(UIController hub) => hub.AskToEditHood();

    protected override void Fill(EditModeWindowBaseCtrl made, bool isLong)
    {
        made.LayoutName.Text = isLong ? "THE FORTRESS THAT NOBODY EVER" : "ACTIVE DOVA";
        made.ButtonSaveAsLayout.Node.Active = isLong;
        made.Help.Text = "Drag or Tap buildings from the inventory to place them";
    }
}

sealed class EditBaseWindowBottomWidgetSample : Sample<EditBaseWindowBottomWidgetCtrl>
{
    protected override void Fill(EditBaseWindowBottomWidgetCtrl made, bool isLong)
    {
        made.ShowCounts(isLong ? 398 : 0, 400);
        // The test of isLong comes first, so the short variant adds no cards, while the long one
        // adds twelve with the numbers 1 to 12.
        for (int i = 0; isLong && i < 12; i++)
            Templates.EditBaseWindowBottomWidgetItem.Create(made.Cards).Show("Second National Bank", i + 1);
    }
}

sealed class EditBaseWindowBottomWidgetItemSample : Sample<EditBaseWindowBottomWidgetItemCtrl>
{
    protected override void Fill(EditBaseWindowBottomWidgetItemCtrl made, bool isLong) =>
        made.Show(isLong ? "Second National Bank" : "Night Club", isLong ? 250 : 1);
}

sealed class EditModeWindowRoadSample : Sample<EditModeWindowRoadCtrl>
{
    public override void Open(UIController hub) => hub.ShowEditModeRoadWindow();

    protected override void Fill(EditModeWindowRoadCtrl made, bool isLong)
    {
        made.ChangeRoadEditStatus(isLong);
        made.RoadCount.Text = "Road Items 100/100";
    }
}

sealed class SavedLayoutListWidgetSample : Sample<SavedLayoutListWidgetCtrl>
{
    protected override void Fill(SavedLayoutListWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 720);
        // The leading default entry has an empty id, which the list item shows as the active
        // layout. Eight saved layouts or one follow it.
        made.Show([new(), .. Enumerable.Range(0, isLong ? 8 : 1).Select(i => SavedLayoutListItemSample.Make(isLong))]);
    }
}

sealed class SavedLayoutListItemSample : Sample<SavedLayoutListItemCtrl>
{
    public static SavedLayoutInfo Make(bool isLong)
    {
        SavedLayoutInfo layout = new() { layoutId = "1" };
        // The setter of layoutName is private, so the name has to go through UpdateData, which
        // also turns it into upper case: "Fort" becomes "FORT".
        layout.UpdateData(new() { ["n"] = isLong ? "The fortress by the sea that nobody has ever taken, nor will!" : "Fort" });
        return layout;
    }

    protected override void Fill(SavedLayoutListItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 720);
        made.SetOptions(new DataListItemOptions { item = Make(isLong) });
    }
}

sealed class SavedLayoutUpdateWidgetSample : Sample<SavedLayoutUpdateWidgetCtrl>
{
    protected override void Fill(SavedLayoutUpdateWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 720);
        // updateLiveData stays false, so the widget doesn't ask the scene for a picture.
        made.SetOptions(new SavedLayoutUpdateWidgetOptions { currentSavedLayoutInfo = SavedLayoutListItemSample.Make(isLong) });
    }
}
