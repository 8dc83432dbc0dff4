namespace Game;

/// <summary>What the player sees of the loading: the splash first, later the window that covers a change of scene.</summary>
static class LoadingScreens
{
    /// <param name="progress">From 0 to 1; null leaves the bar as it is.</param>
    public static void Show(string title, float? progress = null)
    {
        if (TransitionWindowCtrl.instance is { } transition)
        {
            transition.SetTitle(title);
            if (progress is { } part) transition.SetProgress(part);
            return;
        }
        if (SplashScreenCtrl.instance is null) UIController.instance?.ShowSplashScreen();
        SplashScreenCtrl.instance?.SetTitle(title);
        if (progress is { } done) SplashScreenCtrl.instance?.SetProgress(done);
    }

    /// <summary>Of what is being loaded, wherever the player waits for it.</summary>
    public static void ShowDownload(float progress)
    {
        TransitionWindowCtrl.instance?.SetDownloadProgress(progress);
        LoadingWindowCtrl.instance?.SetDownloadProgress(progress);
        SplashScreenCtrl.instance?.SetDownloadProgress(progress);
    }

    /// <summary>Nobody knows how long the next step takes.</summary>
    public static void HideProgress() => SplashScreenCtrl.instance?.HideProgress();

    public static void Close()
    {
        TransitionWindowCtrl.instance?.Close();
        SplashScreenCtrl.instance?.Close();
    }
}
