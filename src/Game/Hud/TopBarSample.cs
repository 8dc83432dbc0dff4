namespace Game;

sealed class TopBarSample : Sample<TopBarCtrl>
{
    protected override void Fill(TopBarCtrl made, bool isLong) => Show(made, isLong);

    public static void Show(TopBarCtrl made, bool isLong) =>
        made.Show(isLong ? HudCtrl.MadeUpPlayer("Maximilian the Unforgettable", 987_654_321_012) : HudCtrl.MadeUpPlayer(), animate: false);
}
