using Catalogue;

namespace Game;

/// <summary>HUD of the player's own hood. It is updated whenever the player's data changes.</summary>
public sealed partial class PlayModeOverlayWindowCtrl : ClosableWindowCtrl, IModeWindow
{
    [Part] public TopBarCtrl TopBar;
    [Part] public HudPillCtrl ShieldPanel, BuilderPanel;
    [Part] public Box Small, Calls, Passing, BottomLeft, BottomRight;
    [Part] public TileCtrl AttackButton, BuildButton, EditBaseButton;

    [Part] public TileCtrl MissionsButton, MercsButton, RecruitButton,
        UserTaskButton, AttackLogsButton, NotificationButton, WorldChatButton;

    /// <summary>Temporary events and offers.</summary>
    [Part] public OfferFlagCtrl TournamentButton, SaleContainer, LimitedOfferContainer;

    /// <summary>Shown until the player has bought diamonds, added a sign-in method or rated the game.</summary>
    [Part] public OfferFlagCtrl FirstPurchaseContainer, ShowAddLoginButton, ShowRatingButton;

    [Part] public Button BuyMoreBuilderButton;

    /// <summary>Collected resources fly to this icon.</summary>
    public Image CashIcon => TopBar.Money.Cash.Picture;

    /// <inheritdoc cref="CashIcon"/>
    public Image ProductIcon => TopBar.Money.Product.Picture;

    public static PlayModeOverlayWindowCtrl? instance => Single<PlayModeOverlayWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<PlayModeOverlayWindowCtrl>.It = this;
        base.SetOptions(options);
        RenderUserStats(animate: false);
        CountBuildings();
        CountJobs();
        CountNews();
        CountQuests();
        if (TutorialManager.instance is { tutorialActive: true, Stage: not Catalogue.TutorialStage.None and var stage }) ShowFor(stage);
        LocalPushNotificationHandler.instance.CheckAndRemoveExpiredLocalNotifications();
        Main.instance?.OnHomeShown.Raise();
        DynamicLinksManager.StoreParameters();
        ShowPopups();
    }

    public void RenderUserStats(bool animate = true)
    {
        TopBar.Show(User.instance, animate);
        var stats = User.instance.stats;
        BuilderPanel.Text = $"{Math.Max(0, stats.buildCountMax - stats.buildCount)}/{stats.buildCountMax}";
        RecruitButton.Text = $"{Texts.Short(stats.mobCount)} MOBS";
        ShowShield();
    }

    /// <summary>
    /// Updates the number of buildings that the player may still build. The badge is only
    /// highlighted if the player can start one of them now and has not seen it in the catalogue yet.
    /// </summary>
    public void CountBuildings()
    {
        var wanted = BuildList.GetAvailableOffers();
        BuildButton.Count = wanted.Sum(static offer => offer.RemainingCount);
        var calling = wanted.Where(static offer => offer.CanBuildNow).Select(static offer => offer.Key);
        BuildButton.IsQuiet = !SeenThings.HasNew(SeenThings.Catalogue, calling);
    }

    /// <summary>Updates the badges of notifications, mob requests, attacks and the profile.</summary>
    public void CountNews()
    {
        var news = User.instance.atomic;
        (NotificationButton.Count, RecruitButton.Count) = ((int)news.notificationCount, (int)news.mobRequestCount);
        if (news.defenseCount > 0) AttackLogsButton.Count = (int)news.defenseCount; // the badge stays until the player opens the log
        TopBar.CountNews();
    }

    /// <summary>
    /// Updates the number of jobs that are open and not mastered. The badge is only highlighted if
    /// the player has the stamina and units for one of them and has not seen it on the map yet.
    /// </summary>
    public void CountJobs()
    {
        Items.ItemConf[] open = [.. Items.instance.GetOpenJobs(User.instance)];
        MissionsButton.Count = open.Length;
        MissionsButton.IsQuiet = !SeenThings.HasNew(SeenThings.Jobs, open
            .Where(static job => Items.GetPresentJob(job, User.instance) is var present
                && present.missionConf!.staminaRequired <= User.instance.stats.stamina && Items.instance.HasSquad(present, User.instance))
            .Select(static job => $"{job.itemId}"));
    }

    /// <summary>Returns true if one of the HUD's buttons overlaps this part of the screen.</summary>
    public bool Covers(Rect seen) =>
        Small.HasOver(seen) || Calls.HasOver(seen) || Passing.HasOver(seen) || BottomLeft.HasOver(seen) || BottomRight.HasOver(seen);

    protected override void OnCreate()
    {
        base.OnCreate();
        User.instance.OnAtomicUpdate += CountNews;
        UserTaskButton.Node.Click += static () => UIController.instance?.UserTaskInfoPopupWindow();
        FollowQuests();
        AttackLogsButton.Node.Click += static () => UIController.instance?.ShowAttackLogWindow();
        NotificationButton.Node.Click += static () => UIController.instance?.ShowNotificationWindow();
        WorldChatButton.Node.Click += static () => UIController.instance?.ShowWorldChatWindow();
        MissionsButton.Node.Click += static () =>
        {
            UIController.instance?.ShowMissionsMapWindow();
            TutorialManager.instance.CheckForMissionTutorialOnButtonClick();
        };
        MercsButton.Node.Click += static () => UIController.instance?.ShowAttackFormationWindow("formations");
        RecruitButton.Node.Click += static () =>
            UIController.instance?.ShowRecruitWindow(User.instance.atomic.mobRequestCount > 0 ? "tab_add" : "tab_recruit");
        FollowTournament();
        FollowOffers();
        OfferDemolition();
        TopBar.Money.ShowCurrentPlayer();
        User.instance.OnStatsUpdate += Follow;
        User.instance.OnInfoUpdate += Follow;
        if (Main.instance is { } main) main.OnTimerTick += ShowShield;
        if (SceneController.instance is { } scene)
        {
            scene.eventsHelper.OnSelected += HideBottomButtons;
            scene.itemsHelper.Changed += CountBuildings;
        }
        Explain(TopBar.StaminaBar, "stamina");
        Explain(TopBar.PlayerPlate, "level");
        Explain(ShieldPanel.Node, "shield");
        Explain(BuilderPanel.Node, "builder");
        AttackButton.Node.Click += static () =>
            UIController.instance?.ShowAttackMapWindow(
                TutorialManager.instance.tutorialActive && User.instance.stats.attackCount == 0 ? "bosses" : "attack");
        BuildButton.Node.Click += static () => UIController.instance?.ShowBuildWindow();
        EditBaseButton.Node.Click += static () => UIController.instance?.AskToEditHood();
        TopBar.MenuButton.Click += static () => UIController.instance?.ShowMetroButtonsWindow();
    }

    void Follow()
    {
        RenderUserStats();
        CountNews(); // includes skill points, which come with a new level
        CountBuildings(); // a new level of the player or the mansion can allow more buildings
        CountJobs();
    }

    static void Explain(Box figure, string infoType) =>
        figure.Click += () => UIController.instance?.ShowDetailedInfoWindow(figure, infoType);

    void ShowShield()
    {
        long left = (long)(User.instance.info.shieldTimer - User.instance.Now());
        ShieldPanel.Text = left > 0 ? $"<color=#E0FFA8>{Texts.Time(left)}</color>" : "NONE";
    }
}
