using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Shows the display for a raid.</summary>
    public void ShowAttackModeOverlayWindow() =>
        Show<SceneOverlayManager>(Templates.AttackModeOverlayWindow,
            new AttackModeOverlayWindowOptions { noQueue = true, hasMask = false,
                soundEffect = false, animationController = Motions.Display });

    /// <summary>Shows the lists of possible opponents. A current fight is ended.</summary>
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

    /// <summary>Shows the list in which the player has found the last opponent, or the raids if no rivals are left.</summary>
    public void ShowTargets(AttackInfo.AttackType last)
    {
        if (last == AttackInfo.AttackType.Tournament) ShowTournamentWindow(source: "attack_result_next_opponent");
        else if (last == AttackInfo.AttackType.ClanFriendlyFight) ShowClanProfile();
        else if (last == AttackInfo.AttackType.RivalList)
            RivalsListWidgetMapViewCtrl.Check(areLeft => ShowAttackMapWindow(areLeft ? "rivals" : "attack"));
        else ShowAttackMapWindow(last == AttackInfo.AttackType.BossFight ? "bosses" : "attack");
    }

    /// <summary>Shows recent events of one kind of fights, or of jobs.</summary>
    /// <param name="attackType">The server's code for the kind, such as "am".</param>
    public void ShowAttackMapEvents(string attackType)
    {
        var list = Feed(Templates.EventRow, FeedType.MapNews, $"{User.instance.userId}:{attackType}", "It is quiet. Too quiet.");
        string heading = $"Latest Events from {AttackInfo.attackTypeNames.GetValueOrDefault(attackType)}";
        ShowTabbedWindow("map_events", "EVENTS", "", [ListPage("", "", "", heading, list)]);
    }

    /// <summary>Shows lists of cards above the scene.</summary>
    internal static void ShowMapWindow(string music, params TabsWidgetTabOptions[] lists)
    {
        TabsWidgetOptions tabs = new() { buttonPrefab = Templates.SubTabsWidgetTab_Small, buttons = lists };
        Show<SceneTopOverlayManager>(Templates.AttackWindowMapView, new()
        {
            windowId = "AttackMap", music = music, noQueue = true, closableOnExitButton = true, hasMask = false, tabsWidgetOptions = tabs,
        });
    }

    /// <summary>Creates a tab with a list and the player's units below it.</summary>
    /// <param name="isForJobs">True to show only thugs, because other units don't do jobs.</param>
    internal static TabsWidgetTabOptions MapTab(
        string text, string icon, ClosableWindowOptionsWidget list, bool isOpen = false, bool isForJobs = false) => new()
    {
        text = text, iconSprite = icon, width = 116, height = 44, selected = isOpen,
        widgets = [list, Widget(Templates.UnitsListWidgetMapView, new UnitsListWidgetMapViewOptions { isForJobs = isForJobs })],
    };

    /// <summary>Shows the player's units and squads at home.</summary>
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

    /// <summary>Lets the player choose the squad for the current fight.</summary>
    public void ShowAttackFormationSelectWindow() =>
        Show<SceneTopOverlayManager>(Templates.AttackFormationListWidget,
            new() { windowId = "AttackSquads", title = "ATTACK SQUADS", noQueue = true,
                closableOnExitButton = true, closeOnMaskClick = true });

    /// <param name="attackResult">The result from the server.</param>
    public void ShowAttackResultWindow(Json attackResult)
    {
        var fight = SceneController.instance!.attackHelper;
        ShowNewResult(FightResult.Of(attackResult, fight.EndTitle).WithFight(fight.attackInfo));
    }

    /// <summary>Shows the result of a fight that was interrupted because the game was closed or has crashed.</summary>
    public void ShowMissedFight(Json fight)
    {
        const string Title = "They went on without you";
        User.instance.MissedFight = null;
        var result = FightResult.Of(fight, Title) with { Title = Title.ToUpperInvariant() };
        ShowNewResult(result.WithFight(AttackInfo.GenerateUnitCountDict(fight[FightField.Used])));
    }

    /// <summary>Shows a new result. If a boss joins the player, the boss is introduced at home afterwards.</summary>
    void ShowNewResult(FightResult result)
    {
        if (result.Joining is { } boss) SceneController.instance!.bossInfoHelper.pendingVisualizationBossRewards.Add(boss);
        ShowResult(result);
    }

    /// <param name="next">Text and action of the green button; null to show the list of opponents.</param>
    internal void ShowResult(FightResult result, (string Text, Action Do)? next = null)
    {
        ReadOnlySpan<ClosableWindowCtrl?> displays =
            [AttackModeOverlayWindowCtrl.instance, ReplayModeOverlayWindowCtrl.instance, PlayModeOverlayWindowCtrl.instance];
        foreach (var display in displays)
            if (display is not null) display.Node.Visible = false; // its numbers would be visible behind the result
        Show<SceneOverlayManager>(Templates.AttackResultWindow, new AttackResultWindowOptions
        {
            Result = result, Next = next, music = result.IsWon ? "beats_attack_won" : "beats_attack_result",
            noQueue = true, hasMask = false, soundEffect = false, closableOnExitButton = true,
        });
    }
}
