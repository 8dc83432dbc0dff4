using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>While the player raids somebody.</summary>
    public void ShowAttackModeOverlayWindow() =>
        Show<SceneOverlayManager>(Templates.AttackModeOverlayWindow,
            new AttackModeOverlayWindowOptions { noQueue = true, hasMask = false,
                soundEffect = false, animationController = Motions.Display });

    /// <summary>Whom to fight. A fight that is still on ends.</summary>
    /// <param name="defaultTab">"bosses", "attack" or "rivals".</param>
    public void ShowAttackMapWindow(string defaultTab = "attack")
    {
        AttackModeOverlayWindowCtrl.instance?.EndAttack();
        ShowMapWindow(
            "beats_street_map",
            MapTab("BOSSES", "icon_boss_button",
                new() { prefab = Templates.BossListWidgetMapView, options = new BossListWidgetMapViewOptions() }, defaultTab == "bosses"),
            MapTab("RAIDS", "icon_attack_button",
                new() { prefab = Templates.AttackListWidgetMapView, options = new AttackListWidgetMapViewOptions() },
                defaultTab == "attack"),
            MapTab("RIVALS", "icon_rivals_button",
                new() { prefab = Templates.RivalsListWidgetMapView, options = new RivalsListWidgetMapViewOptions() },
                defaultTab == "rivals"));
    }

    /// <summary>Where the player has found whom he fought last, there are others.</summary>
    public void ShowTargets(AttackInfo.AttackType last)
    {
        if (last == AttackInfo.AttackType.Tournament) ShowTournamentWindow(source: "attack_result_next_opponent");
        else ShowAttackMapWindow(last switch
        {
            AttackInfo.AttackType.BossFight => "bosses",
            AttackInfo.AttackType.RivalList => "rivals",
            _ => "attack",
        });
    }

    /// <summary>What has happened lately where the player looks for a fight or a job.</summary>
    /// <param name="attackType">By the code that the server has for it, such as "am".</param>
    public void ShowAttackMapEvents(string attackType)
    {
        var list = Feed(Templates.EventRow, FeedType.MapNews, $"{User.instance.userId}:{attackType}", "It is quiet. Too quiet.");
        string heading = $"Latest Events from {AttackInfo.attackTypeNames.GetValueOrDefault(attackType)}";
        ShowRoom("map_events", "EVENTS", "", [ListPage("", "", "", heading, list)]);
    }

    /// <summary>Lists of cards over the street.</summary>
    internal static void ShowMapWindow(string music, params TabsWidgetTabOptions[] lists)
    {
        TabsWidgetOptions tabs = new() { buttonPrefab = Templates.SubTabsWidgetTab_Small, buttons = lists };
        Show<SceneTopOverlayManager>(Templates.AttackWindowMapView, new()
        {
            windowId = "AttackMap", music = music, noQueue = true, closableOnExitButton = true, hasMask = false, tabsWidgetOptions = tabs,
        });
    }

    /// <summary>One of the lists, with the crew below it.</summary>
    /// <param name="isForJobs">Thugs do them, and nobody else.</param>
    internal static TabsWidgetTabOptions MapTab(
        string text, string icon, ClosableWindowOptionsWidget list, bool isOpen = false, bool isForJobs = false) => new()
    {
        text = text, iconSprite = icon, width = 116, height = 44, selected = isOpen,
        widgets = [list, Widget(Templates.UnitsListWidgetMapView, new UnitsListWidgetMapViewOptions { isForJobs = isForJobs })],
    };

    /// <summary>Whom the player has, at home.</summary>
    /// <param name="defaultTab">"formations" or "crew".</param>
    public void ShowAttackFormationWindow(string defaultTab = "crew")
    {
        Show<SceneOverlayManager>(Templates.CrewWindow, new()
        {
            windowId = "Crew", title = "CREW", hasMask = false, noQueue = true, closableOnExitButton = true,
            tabsWidgetOptions = new TabsWidgetOptions
            {
                buttonPrefab = Templates.StageTab,
                buttons = [Tab("ATTACK SQUADS", "icon_attack", "formations", isWholeCrew: false),
                    Tab("CREW", "mob_friends_icon", "crew", isWholeCrew: true)],
            },
        });

        TabsWidgetTabOptions Tab(string text, string icon, string id, bool isWholeCrew) => new()
        {
            text = text, iconSprite = icon, selected = id == defaultTab,
            widgets = [new() { prefab = Templates.SquadList, options = new SquadListOptions { isWholeCrew = isWholeCrew } }],
        };
    }

    /// <summary>Who of the crew comes along.</summary>
    public void ShowAttackFormationSelectWindow() =>
        Show<SceneTopOverlayManager>(Templates.AttackFormationListWidget,
            new() { windowId = "AttackSquads", title = "ATTACK SQUADS", noQueue = true,
                closableOnExitButton = true, closeOnMaskClick = true });

    /// <param name="attackResult">As the server judges it.</param>
    public void ShowAttackResultWindow(Json attackResult)
    {
        var fight = SceneController.instance!.attackHelper;
        ShowNewResult(FightResult.Of(attackResult, fight.EndTitle).By(fight.attackInfo));
    }

    /// <summary>The game was closed, or broke off, in the middle of it.</summary>
    public void ShowMissedFight(Json fight)
    {
        const string Title = "They went on without you";
        User.instance.MissedFight = null;
        var result = FightResult.Of(fight, Title) with { Title = Title.ToUpperInvariant() };
        ShowNewResult(result.By(AttackInfo.GenerateUnitCountDict(fight[FightField.Used])));
    }

    /// <summary>Whoever works for the player from now on introduces himself at home.</summary>
    void ShowNewResult(FightResult result)
    {
        if (result.Joining is { } boss) SceneController.instance!.bossInfoHelper.pendingVisualizationBossReward = boss;
        ShowResult(result);
    }

    /// <param name="next">What the green button says and does, if it is not to look for somebody else.</param>
    internal void ShowResult(FightResult result, (string Text, Action Do)? next = null)
    {
        ReadOnlySpan<ClosableWindowCtrl?> displays =
            [AttackModeOverlayWindowCtrl.instance, ReplayModeOverlayWindowCtrl.instance, PlayModeOverlayWindowCtrl.instance];
        foreach (var display in displays)
            if (display is not null) display.Node.Visible = false; // its figures would shine through
        Show<SceneOverlayManager>(Templates.AttackResultWindow, new AttackResultWindowOptions
        {
            Result = result, Next = next, music = result.IsWon ? "beats_attack_won" : "beats_attack_result",
            noQueue = true, hasMask = false, soundEffect = false, closableOnExitButton = true,
        });
    }
}
