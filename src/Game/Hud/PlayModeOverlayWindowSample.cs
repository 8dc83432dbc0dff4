namespace Game;

sealed class PlayModeOverlayWindowSample : Sample<PlayModeOverlayWindowCtrl>
{
    protected override void Fill(PlayModeOverlayWindowCtrl made, bool isLong) => made.TopBar.Show(MadeUpPlayer.Create(isLong), animate: false);
}
