namespace Game;

public sealed class TutorialWindowOptions : ClosableWindowOptions
{
    /// <summary>It was opened to show how jobs go.</summary>
    public bool isMission;
}

/// <summary>
/// What can be had at any moment while the guide is there, also while somebody speaks: silence, and the way out for who knows the
/// game already. Of all else the guide's hand takes care.
/// </summary>
public sealed class TutorialWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Noted on this device once the player has left while he was shown a job.</summary>
    const string LeftJobs = "_mts";

    [Part] public Box Container;
    [Part] public Button SkipButton, SwitchAccountButton, SpeedToggleButton, MuteToggleButton;

    public static TutorialWindowCtrl? instance => Single<TutorialWindowCtrl>.It;

    /// <summary>Something lies where the buttons are. A fight has one of its own for silence.</summary>
    static bool IsCovered =>
        OpenView.HasWindow || TransitionWindowCtrl.instance is not null || AttackModeOverlayWindowCtrl.instance is not null;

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

    /// <param name="isMission">How jobs go can also be found out alone. Whoever has another account has told so long before.</param>
    public void ShowSkip(bool isMission)
    {
        SkipButton.Active = __Config.IS_DEV_BUILD || isMission && !HasLeftJobs;
        SwitchAccountButton.Active = !isMission && Login.instance.OtherWays.Count > 0;
    }

    /// <summary>
    /// There is no room for buttons where a window covers the scene. In the settings the player may have changed his mind about sounds.
    /// In a city they stand beside its plate: its jobs need the other side.
    /// </summary>
    public void OnFullScreenOverlay(bool shown)
    {
        Container.Active = !shown;
        bool isInCity = SceneController.instance is { sceneMode: SceneModes.Missions };
        Container.Anchor = isInCity ? Anchor.TopLeft : Anchor.TopRight;
        Container.Margin = isInCity ? new(262, 118, 0, 0) : new(0, 126, 18, 0);
        ShowMute();
    }

    /// <param name="selected">Music, scene and interface are heard. It stays so, also when the guide has gone.</param>
    public void OnSelectMuteToggleButton(bool selected)
    {
        foreach (string sounds in (string[])["stbgs", "stscs", "stuis"])
            User.instance.settings.UpdateLocalSettings(sounds, selected ? "1" : "0");
        ShowMute();
    }

    public void OnSelectSpeedToggleButton(bool selected) => App.Clock.Scale = selected ? 2 : 1;

    public void OnClickSkipButton() => UIController.instance?.Confirm(
        "Are you sure?",
        "If you are new to Vornhaven, we highly recommend that you continue with the tutorial since it explains essential game play concepts.",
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
