namespace Game;

/// <summary>Shows the loading progress: at first on the splash screen, later in the window that covers a change of scene.</summary>
static class LoadingScreens
{
    /// <param name="progress">From 0 to 1. Null leaves the progress bar unchanged.</param>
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

    /// <summary>Shows the progress of the current download in all loading windows.</summary>
    public static void ShowDownload(float progress)
    {
        TransitionWindowCtrl.instance?.SetDownloadProgress(progress);
        LoadingWindowCtrl.instance?.SetDownloadProgress(progress);
        SplashScreenCtrl.instance?.SetDownloadProgress(progress);
    }

    /// <summary>Hides the progress bar, for a step of unknown duration.</summary>
    public static void HideProgress() => SplashScreenCtrl.instance?.HideProgress();

    public static void Close()
    {
        TransitionWindowCtrl.instance?.Close();
        SplashScreenCtrl.instance?.Close();
    }
}
