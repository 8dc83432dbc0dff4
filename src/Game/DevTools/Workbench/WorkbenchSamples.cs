/*
 * Fills three controls with fixed example content, one sample class for each control. Fill
 * receives a control that already exists and sets its texts and lists, and isLong picks between
 * two variants of the content. The list sample builds its rows through the row sample's static
 * Fill, so a change there shows both in the list and in the single row.
 */
namespace Game;

sealed class FXBuilderOverlayWindowSample : Sample<FXBuilderOverlayWindowCtrl>
{
    protected override bool IsForDevelopers => true;

    public override void Open(UIController hub) => hub.ShowWorkbench();

    protected override void Fill(FXBuilderOverlayWindowCtrl made, bool isLong)
    {
        Workbench bench = new();
        made.ItemList.Show(bench, static () => { });
        made.Operations.Show(bench, static () => { });
        made.ShowOperations(isLong);
        made.environmentDropDown.Options = ["BOSS_1_FIGHT_SCENE_L1"];
        made.environmentDropDown.Chosen = 0;
        made.sceneInfo.Text =
            "<color=green>Second National Bank</color> and <color=yellow>DUMMY TARGET</color> are <color=orange>12.25 cells</color> apart.";
    }
}

sealed class FXBSceneItemPropertyListSample : Sample<FXBSceneItemPropertyListCtrl>
{
    protected override void Fill(FXBSceneItemPropertyListCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 376);
        (made.ItemName.Text, made.ItemID.Text) = (isLong ? "Second National Bank" : "Harpoon Gun", "4656");
        for (int i = 0; i < 3; i++)
            FXBSceneItemPropertyListRowSample.Fill(Templates.FXBSceneItemPropertyListRow.Create(made.SettingsScroller), i);
    }
}

sealed class FXBSceneItemPropertyListRowSample : Sample<FXBSceneItemPropertyListRowCtrl>
{
    protected override void Fill(FXBSceneItemPropertyListRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 372);
        Fill(made, isLong ? 1 : 0);
    }

    /// <summary>
    /// Kind 1 gives "Tapped" with two choices, kind 2 passes true as the flag, and 0 gives "Defense
    /// power" without choices. The list passes 0 to 2, the single row only 0 or 1.
    /// </summary>
    internal static void Fill(FXBSceneItemPropertyListRowCtrl made, int kind) =>
        made.Show(kind == 1 ? "Tapped" : "Defense power", "800", ItemOverrides.Text,
            kind == 2, kind == 1 ? ["800", "FIRE_HARPOON"] : [], static _ => true);
}
