/*
 * Fills the splash screen at 40 or 100 percent; SetOptions also makes it the single instance and
 * switches the music.
 */
namespace Game;

sealed class SplashScreenSample : Sample<SplashScreenCtrl>
{
    public override void Open(UIController hub) => hub.ShowSplashScreen();

    protected override void Fill(SplashScreenCtrl made, bool isLong)
    {
        made.SetOptions(new ClosableWindowOptions { title = isLong ? "Updating Assets... 1,234/5,678" : "Loading Weapons..." });
        made.SetProgress(isLong ? 1 : 0.4f);
    }
}
