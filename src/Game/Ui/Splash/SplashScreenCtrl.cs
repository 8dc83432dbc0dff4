namespace Game;

/// <summary>Splash screen. It stays until the player has signed in and the hood can be loaded.</summary>
public sealed partial class SplashScreenCtrl : ClosableWindowCtrl
{
    static readonly string[] Sayings =
    [
        "Good morning, Boss. It is evening.",
        "Counting the tacos. Again.",
        "Warming up the neon. The N always needs a minute.",
        "Asking the Mayor for permission. He said no. Carrying on.",
        "Teaching the getaway car to park.",
        "The gull by the pier saw nothing. We asked it twice.",
        "Polishing sunglasses for the night shift.",
    ];

    [Part] public SplashScreenWidgetCtrl Widget;
    [Part] public Label Beta;
    [Part] public Box ProgressBarContainer;
    [Part] public ProgressBarCtrl ProgressBar;
    [Part] public NumberTweenCtrl ProgressLabel;
    [Part] public TipsCtrl TipMessages;

    /// <summary>Picture for a special event, in front of the city.</summary>
    [Part] public Image RawImage;

    public static SplashScreenCtrl? instance => Single<SplashScreenCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<SplashScreenCtrl>.It = this;
        base.SetOptions(options);
        Beta.Text = __Config.versionName;
        ProgressLabel.postfix = "%";
        TipMessages.Show(Sayings, 0);
        SoundController.instance.Play("TIME_WRAP_START");
        SoundController.instance.SwitchBackgroundMusic("beats_intro");
    }

    public void SetProgress(float progress)
    {
        SetDownloadProgress(progress);
        ProgressLabel.AnimateValue((long)MathF.Floor(progress * 100), 0.1f);
    }

    /// <summary>Sets the progress of a file. Only the bar changes, not the number next to it.</summary>
    public void SetDownloadProgress(float progress)
    {
        ProgressBarContainer.Active = true;
        ProgressBar.AnimateProgress(progress, 0.5f);
    }

    public void HideProgress() => ProgressBarContainer.Active = false;

    public void SetBGElementsToLogin()
    {
        Widget.SwitchToLoginMode();
        Beta.Active = Title!.Active = false; // nothing is loaded while the player signs in
        HideProgress();
    }

    public void SetBGElementsToSplash()
    {
        Widget.SwitchToSplashMode();
        Beta.Active = Title!.Active = true;
    }
}
