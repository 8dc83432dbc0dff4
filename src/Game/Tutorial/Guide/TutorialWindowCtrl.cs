namespace Game;

public sealed class TutorialWindowOptions : ClosableWindowOptions
{
    /// <summary>True if the window was opened for the first jobs.</summary>
    public bool isMission;
}

/// <summary>
/// Buttons that are always available during the tutorial, even during dialogue: mute,
/// and skip or switch account. The pointer belongs to <see cref="StageGuide"/>.
/// </summary>
public sealed class TutorialWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Key in local storage. Set when the player skips the tutorial during the first jobs.</summary>
    const string LeftJobs = "_mts";

    [Part] public Box Container;
    [Part] public Button SkipButton, SwitchAccountButton, SpeedToggleButton, MuteToggleButton;

    public static TutorialWindowCtrl? instance => Single<TutorialWindowCtrl>.It;

    /// <summary>True if something covers the buttons. Fights have their own mute button.</summary>
    static bool IsCovered =>
        SceneVisibility.HasWindow || TransitionWindowCtrl.instance is not null || AttackModeOverlayWindowCtrl.instance is not null;

    public static bool HasLeftJobs => LocalStore.instance.GetUserData(LeftJobs, "0") != "0";

    static bool IsHeard => User.instance.settings.enableBackgroundMusic;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<TutorialWindowCtrl>.It = this;
        base.SetOptions(options);
        SpeedToggleButton.Active = __Config.IS_DEV_BUILD;
        OnFullScreenOverlay(IsCovered);
        ShowSkip(options is TutorialWindowOptions { isMission: true });
    }

    /// <param name="isMission">True for the first jobs, which can be skipped. Switching accounts is only offered before them.</param>
    public void ShowSkip(bool isMission)
    {
        SkipButton.Active = __Config.IS_DEV_BUILD || isMission && !HasLeftJobs;
        SwitchAccountButton.Active = !isMission && Login.instance.ExternalLoginMethods.Count > 0;
    }

    /// <summary>
    /// Shows or hides the buttons. They are hidden while a window covers the scene. In a city, they move to the left below the
    /// city's panel, because the jobs need the rest. Also updates the mute button, because the sound settings can have changed.
    /// </summary>
    public void OnFullScreenOverlay(bool shown)
    {
        Container.Active = !shown;
        bool isInCity = SceneController.instance is { sceneMode: SceneModes.Missions };
        Container.Anchor = isInCity ? Anchor.TopLeft : Anchor.TopRight;
        Container.Margin = isInCity ? new(18, 208, 0, 0) : new(0, 126, 18, 0);
        ShowMute();
    }

    /// <param name="selected">True to turn on music, scene sounds and interface sounds. The setting remains after the tutorial.</param>
    public void OnSelectMuteToggleButton(bool selected)
    {
        foreach (string sounds in (string[])["stbgs", "stscs", "stuis"])
            User.instance.settings.UpdateLocalSettings(sounds, selected ? "1" : "0");
        ShowMute();
    }

    public void OnSelectSpeedToggleButton(bool selected) => App.Clock.Scale = selected ? 2 : 1;

    public void OnClickSkipButton() => UIController.instance?.Confirm(
        "Are you sure?",
        "If you are new to Vornhaven, we highly recommend that you continue with the tutorial "
            + "since it explains essential game play concepts.",
        ["Skip Tutorial", "Continue Tutorial"], answer => { if (answer == 0) Skip(); });

    public void OnClickLogoutButton() => UIController.instance?.Confirm(
        "Are you sure?",
        "If you have another existing account, you can use our login options to re-login to the same account. Do you want to continue?",
        ["Cancel", "Yes, Continue"], static answer => { if (answer == 1) Login.instance.LogOut(); });

    protected override void OnCreate()
    {
        base.OnCreate();
        SkipButton.Click += OnClickSkipButton;
        SwitchAccountButton.Click += OnClickLogoutButton;
        SpeedToggleButton.Click += () => OnSelectSpeedToggleButton(App.Clock.Scale <= 1);
        MuteToggleButton.Click += () => OnSelectMuteToggleButton(!IsHeard);
    }

    protected override void OnUpdate()
    {
        if (IsCovered == Container.Active) OnFullScreenOverlay(IsCovered);
    }

    protected override void OnClosing()
    {
        if (instance == this) Single<TutorialWindowCtrl>.It = null;
    }

    void ShowMute() => MuteToggleButton.Icon = MuteButtonCtrl.Picture(!IsHeard);

    static void Skip()
    {
        if (SceneController.instance is { sceneMode: SceneModes.Missions })
            LocalStore.instance.SetUserData(LeftJobs, "1", defferedCommit: false);
        TutorialManager.instance.EndTutorial(isForGood: true);
    }
}
