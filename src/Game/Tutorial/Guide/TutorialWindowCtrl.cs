namespace Game;

public sealed class TutorialWindowOptions : ClosableWindowOptions
{
    /// <summary>It was opened to show how jobs go.</summary>
    public bool isMission;
}

/// <summary>The way out for who knows the game already. Of all else the guide's hand takes care.</summary>
public sealed class TutorialWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Noted on this device once the player has left while he was shown a job.</summary>
    const string HasSkippedJobs = "_mts";

    [Part] public Box Container;
    [Part] public Button SkipButton, SpeedToggleButton;

    public static TutorialWindowCtrl? instance => Single<TutorialWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<TutorialWindowCtrl>.It = this;
        base.SetOptions(options);
        bool isMission = options is TutorialWindowOptions { isMission: true };
        SpeedToggleButton.Active = __Config.IS_DEV_BUILD;
        SkipButton.Active = __Config.IS_DEV_BUILD || isMission && LocalStore.instance.GetUserData(HasSkippedJobs, "0") == "0";
    }

    /// <summary>A full-screen window covers the scene: there is no room for buttons.</summary>
    public void OnFullScreenOverlay(bool shown) => Container.Active = !shown;

    public void OnSelectSpeedToggleButton(bool selected) => App.Clock.Scale = selected ? 2 : 1;

    public void OnClickSkipButton() => UIController.instance?.Confirm(
        "Are you sure?",
        "If you are new to Vornhaven, we highly recommend that you continue with the tutorial since it explains essential game play concepts.",
        ["Skip Tutorial", "Continue Tutorial"], answer => { if (answer == 0) Skip(); });

    protected override void OnCreate()
    {
        base.OnCreate();
        SkipButton.Click += OnClickSkipButton;
        SpeedToggleButton.Click += () => OnSelectSpeedToggleButton(App.Clock.Scale <= 1);
    }

    protected override void OnClosing()
    {
        if (instance == this) Single<TutorialWindowCtrl>.It = null;
    }

    static void Skip()
    {
        if (SceneController.instance is { sceneMode: SceneModes.Missions })
            LocalStore.instance.SetUserData(HasSkippedJobs, "1", defferedCommit: false);
        TutorialManager.instance.EndTutorial(isForGood: true);
    }
}
