/*
 * Samples for the boss page, opened with a building from the scene, and for the health widget,
 * filled with made-up values.
 */
namespace Game;

sealed class HenchMenWindowSample : Sample
{
    public override void Open(UIController hub) => hub.ShowHenchMenWindow(SceneController.instance!.itemsHelper.GetSceneItem("tc")!);
}

sealed class SceneItemPreviewBossHealthWidgetSample : Sample<SceneItemPreviewBossHealthWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewBossHealthWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        made.ShowHealthRates(isLong ? 6_000 : 120, isLong ? 100 : 40);
        made.ShowHealth(isLong ? 12 : 100, isLong ? Hue.Coral : Hue.Lime, canAttack: !isLong, canDefend: !isLong, rest: 130_000);
        // The short variant is at full health: -1 gives "Full Health!", and a price of 0 hides
        // SpeedUpContainer.
        made.ShowTime(isLong ? 5_999 : -1, isLong ? 900_000 : -1, isLong ? 12_345 : 0);
    }
}
