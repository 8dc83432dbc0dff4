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
        for (int i = 0; isLong && i < 12; i++) Templates.EditBaseWindowBottomWidgetItem.Create(made.Cards).Show("Second National Bank", i + 1);
    }
}

sealed class EditBaseWindowBottomWidgetItemSample : Sample<EditBaseWindowBottomWidgetItemCtrl>
{
    protected override void Fill(EditBaseWindowBottomWidgetItemCtrl made, bool isLong) => made.Show(isLong ? "Second National Bank" : "Night Club", isLong ? 250 : 1);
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
