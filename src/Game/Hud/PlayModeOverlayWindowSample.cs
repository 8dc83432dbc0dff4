namespace Game;

sealed class PlayModeOverlayWindowSample : Sample<PlayModeOverlayWindowCtrl>
{
    protected override void Fill(PlayModeOverlayWindowCtrl made, bool isLong) => TopBarSample.Show(made.TopBar, isLong);
}
