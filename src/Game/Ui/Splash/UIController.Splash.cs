namespace Game;

public sealed partial class UIController
{
    public void ShowSplashScreen()
    {
        Show<WindowOverlayManager>(Templates.SplashScreen, new() { title = "", noQueue = true, hasMask = false });
        SplashScreenCtrl.instance?.SetProgress(0.1f);
        IHostPage.instance?.CallBrowser("OnShowSplash"); // the web page shows a splash screen of its own until then
    }
}
