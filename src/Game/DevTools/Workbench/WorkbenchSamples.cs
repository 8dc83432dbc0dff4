namespace Game;

sealed class FXBuilderOverlayWindowSample : Sample<FXBuilderOverlayWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowWorkbench();

    protected override void Fill(FXBuilderOverlayWindowCtrl made, bool isLong)
    {
        Workbench bench = new();
        made.ItemList.Show(bench, static () => { });
        made.Operations.Show(bench, static () => { });
        made.ShowOperations(isLong);
        made.environmentDropDown.Options = ["BOSS_1_FIGHT_SCENE_L1"];
        made.environmentDropDown.Chosen = 0;
        made.sceneInfo.Text = "<color=green>Second National Bank</color> and <color=yellow>DUMMY TARGET</color> are <color=orange>12.25 cells</color> apart.";
    }
}
