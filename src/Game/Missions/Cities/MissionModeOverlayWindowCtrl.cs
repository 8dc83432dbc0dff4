using Catalogue;

namespace Game;

/// <summary>The display in a city with jobs: the player's values, the progress in the city, and buttons to leave it.</summary>
public sealed class MissionModeOverlayWindowCtrl : ClosableWindowCtrl, IModeWindow, ITakesBackKey
{
    bool _exitConfirmActive;

    [Part] public TopBarCtrl TopBar;
    [Part] public Label MissionSetName, MissionSetMastery;
    [Part] public MasteryLineCtrl Mastery;
    [Part] public Box City, Ways;
    [Part] public TileCtrl HomeButton, MapButton, NotificationButton;

    public static MissionModeOverlayWindowCtrl? instance => Single<MissionModeOverlayWindowCtrl>.It;

    /// <summary>Destination of the animation for earned cash.</summary>
    public Image CashIcon => TopBar.Money.Cash.Picture;

    /// <summary>Destination of the animation for earned product.</summary>
    public Image ProductIcon => TopBar.Money.Product.Picture;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.MissionMode;

    static SC_MissionHelper? Jobs => SceneController.instance?.missionHelper;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<MissionModeOverlayWindowCtrl>.It = this;
        base.SetOptions(options);
        if (Jobs?.currentMissionSetInfo is { } city) Show(User.instance, CityVisit.Of(city, User.instance));
        CountNews();
    }

    public void Show(UserBase player, CityVisit city, bool animate = false)
    {
        TopBar.Show(player, animate);
        const int Steps = 3;
        (MissionSetName.Text, MissionSetMastery.Text) = (city.Name.ToUpperInvariant(), $"MASTERY {Math.Min(city.Mastered + 1, Steps)}");
        Mastery.Show(city.Mastered, city.Progress);
    }

    /// <summary>Returns true if the city's name, a button or the window of a job covers a part of this area.</summary>
    public bool Covers(Rect seen) =>
        City.Seen.Overlaps(seen) || Ways.HasOver(seen)
            || IsBehind(MissionItemWindowCtrl.instance, seen) || IsBehind(MissionResultWindowCtrl.instance, seen);

    /// <summary>Returns false for a new window without a size, which would be a point in the middle of the screen.</summary>
    static bool IsBehind(MissionWindowCtrl? window, Rect seen) => window?.Node is { Size.X: > 0 } node && node.Seen.Overlaps(seen);

    /// <summary>Hides the display during a job. When it is shown again, it counts up to the new values.</summary>
    public void SetHidden(bool isAside)
    {
        (Node.Alpha, Node.Interactable) = isAside ? (0, false) : (1, true);
        TopBar.Money.IsPaused = isAside;
        Follow();
    }

    public override void OnClickAndroidBack()
    {
        if (_exitConfirmActive) return;
        _exitConfirmActive = true;
        UIController.instance!.Confirm(
            "Exit Mission City?", "Are you sure you want to exit from this Mission City and return back to the Dova?",
            ["Cancel", "Yes, Return To Dova"], answer =>
            {
                _exitConfirmActive = false;
                if (answer == 1) GoHome();
            });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        TopBar.Money.ShowCurrentPlayer();
        User.instance.OnStatsUpdate += Follow;
        User.instance.OnInfoUpdate += Follow;
        User.instance.OnAtomicUpdate += CountNews;
        if (Jobs is { } jobs)
        {
            jobs.OnMissionSetUpdate += Follow;
            jobs.OnMissionMastery += OnMissionMastery;
            jobs.OnMissionSetMastery += OnMissionSetMastery;
        }
        HomeButton.Node.Click += GoHome;
        MapButton.Node.Click += static () => UIController.instance?.ShowMissionsMapWindow();
        NotificationButton.Node.Click += static () => UIController.instance?.ShowNotificationWindow();
        TopBar.MenuButton.Click += static () => UIController.instance?.ShowMetroButtonsWindow();
        foreach (var (figure, about) in new[] { (TopBar.StaminaBar, "stamina"), (TopBar.PlayerPlate, "level") })
            figure.Click += () => UIController.instance?.ShowDetailedInfoWindow(figure, about);
    }

    /// <summary>Ends the current job whenever the player leaves the city, for example to train thugs.</summary>
    protected override void OnClosing() => Jobs?.OnCloseMissionModeOverlay();

    void Follow()
    {
        if (TopBar.Money.IsPaused) return;
        if (Jobs?.currentMissionSetInfo is { } city) Show(User.instance, CityVisit.Of(city, User.instance), animate: true);
        CountNews(); // a new level brings skill points
    }

    /// <summary>Updates the numbers on the buttons. In the tutorial, the button for notifications is hidden to avoid distraction.</summary>
    public void CountNews()
    {
        NotificationButton.Node.Active = !TutorialManager.instance.tutorialActive;
        NotificationButton.Count = (int)User.instance.atomic.notificationCount;
        TopBar.CountNews();
    }

    static void GoHome()
    {
        if (TransitionWindowCtrl.instance is not null) return;
        Jobs!.OnCloseMissionModeOverlay();
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
    }

    void OnMissionMastery(Json rewards, Items.ItemConf job)
    {
        Celebrate("Job Mastered", job, rewards, "JOB_MASTERED_ICON");
        Track("mission_mastery", "m", job, User.instance.missions.Jobs[job.itemId].Mastery);
    }

    void OnMissionSetMastery(Json rewards, Items.ItemConf city)
    {
        Celebrate("City Mastered", city, rewards, "CITY_MASTERED_ICON");
        Track("mission_set_mastery", "ms", city, User.instance.missions.Cities[city.itemId].Mastery);
    }

    static void Celebrate(string title, Items.ItemConf what, Json rewards, string picture) =>
        Main.instance!.Run(CelebrateSoon($"<size=25>{title}</size>\n{what.locale.name}", rewards, picture));

    /// <summary>Shows the reward as soon as the player has seen the result of the job itself.</summary>
    static IEnumerator<Wait> CelebrateSoon(string title, Json rewards, string picture)
    {
        const float Reading = 1.5f;
        do
        {
            yield return Wait.Until(static () => !IsPlayerBusy);
            yield return Wait.Seconds(Reading);
        }
        while (IsPlayerBusy);
        UIController.instance?.ShowStatsCollectWindowWithItemThumb(
            title, rewards, Items.instance.GetGroupItem("IMAGE_ASSETS", picture), sound: "MISSION_MASTERED");
    }

    /// <summary>True if the player has already started the next job, or is leaving the city.</summary>
    static bool IsPlayerBusy => Jobs is { IsBusy: true } || TransitionWindowCtrl.instance is not null;

    static void Track(string name, string prefix, Items.ItemConf what, long mastery) => Analytics.instance.TrackCustom(
        name, new() { [prefix + "n"] = what.locale.name },
        new() { [prefix + "id"] = what.itemId, [prefix + "ml"] = mastery }, includeUserdata: true);
}
