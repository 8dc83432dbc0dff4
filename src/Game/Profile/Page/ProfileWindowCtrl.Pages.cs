/*
 * Chooses the tabs of the profile window and fills the page below them. ShowTabs filters Pages
 * into _pages and gives Tabs the callback ShowPage, which turns the tab index back into a page id,
 * empties ContentGroup and calls the builder for that page. The builders append to ContentGroup
 * through Add or templates, so they rely on it having been emptied. BadgeOf and ShowSkills share
 * the stored SeenPoints value, which decides whether the skill tab has a badge.
 */
using Catalogue;

namespace Game;

/// <summary>What there is to read about him.</summary>
public sealed partial class ProfileWindowCtrl
{
    /// <summary>The skill points that the player has seen here.</summary>
    const string SeenPoints = "profile_skp";

    /// <summary>Skills are the player's own business.</summary>
    static readonly (string Id, string Text, string Icon)[] Pages =
        [("dova", "DOVA", "icon_attack_white"), ("stats", "STATS", "icon_stats"), ("rep", "REPS", "icon_badges"), ("skill", "SKILLS", "icon_skill_white")];

    (string Id, string Text, string Icon)[] _pages = [];

    void ShowTabs(string tab)
    {
        // Bosses and NPCs keep only "stats", the user's own profile keeps all four pages, and
        // other players lose "skill".
        _pages = [.. Pages.Where(page => _user.isBossFight || _user.isNPC ? page.Id == "stats" : IsMe || page.Id != "skill")];
        // Set before SetOptions, so that a tab rendered during that call already reaches ShowPage.
        Tabs.OnTabRendered = ShowPage;
        Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.SubTabsWidgetTab_IconTopSmall,
            buttons = [.. _pages.Select(page => new TabsWidgetTabOptions { text = page.Text, iconSprite = page.Icon, selected = page.Id == tab, badgeText = BadgeOf(page.Id) })],
        });
    }

    /// <summary>Points that have come since he looked last.</summary>
    static string? BadgeOf(string page) =>
        page == "skill" && User.instance.stats.skillPoints - LocalStore.instance.GetUserData(SeenPoints, 0L) is > 0 and var fresh ? Texts.Badge(fresh) : null;

    void ShowPage(int index)
    {
        // The index counts in the filtered _pages, not in Pages. An index outside it, such as -1,
        // leaves the current page as it is.
        if (index < 0 || index >= _pages.Length) return;
        string page = _pages[index].Id;
        // Stores the id and not the index, because the same index can mean another page for
        // another kind of user: index 0 is "stats" for a boss but "dova" for a player.
        if (_options is not null) _options.tab = page;
        Tabs.ContentGroup.DestroyChildren();
        switch (page)
        {
            case "dova": Templates.SummaryInfoListWidget.Create(Tabs.ContentGroup).SetOptions(new SummaryInfoListWidgetOptions { user = _user }); break;
            // Applies only if the user has a bossFightConf with a linked item. Otherwise the next
            // case shows the career figures, so this one must stay first.
            case "stats" when _user.bossFightConf is { } fight && Items.instance.GetLinked(fight, "lgi") is { } boss:
                Templates.SceneItemInfoWidget.Create(Tabs.ContentGroup).SetOptions(new SceneItemInfoWidgetOptions { itemConf = boss });
                break;
            case "stats": ShowCareer(_user.stats); break;
            case "rep": ShowReputations(); break;
            case "skill": ShowSkills(_user.stats); break;
        }
    }

    void ShowCareer(User.Stats stats)
    {
        // The win share is rounded down, so 5 wins in 8 attacks give 500 / 8 = 62. Max covers a
        // player with no attacks.
        Add("ATTACK", ("icon_trnm_attackwins", Texts.Short(stats.attackWon), "Attacks Won"),
            ("icon_trnm_attackwinpercent", Texts.Short(stats.attackWon * 100 / Math.Max(1, stats.attackCount)), "Of 100 attacks"),
            ("icon_splash_range", Texts.Short(stats.attackCountKills), "Knockouts"), ("icon_cash", Texts.Short(stats.attackCashGainEver), "Loot"));
        Add("DEFENSE", ("icon_trnm_defensewins", Texts.Short(stats.defenseWon), "Defenses Won"), ("icon_attack", Texts.Short(stats.attackCashLoseEver), "Cash Lost"));
        Add("CAREER", ("icon_boss_button", Texts.Short(stats.bossAttackWon), "Boss Fights Won"), ("icon_missions_button", Texts.Short(stats.missionsCompleted), "Jobs Done"),
            ("icon_trophy", Texts.Short(stats.tournamentRankOne), "Tournaments Won"), ("mob_friends_icon", Texts.Short(stats.mobCount), "Mob Recruits"));
    }

    void ShowReputations()
    {
        foreach (var chain in Items.instance.reputations) Templates.AchievementProfileGroupItem.Create(Tabs.ContentGroup).Show(_user, chain);
        // Depends on the catalogue and not on the player: the line appears only if the loop above
        // had nothing to add.
        if (Items.instance.reputations.Count == 0) Templates.EmptyLine.Create(Tabs.ContentGroup).Message = "Nobody has heard of him yet.";
    }

    void ShowSkills(User.Stats stats)
    {
        // Opening the page counts as seeing the points. With 7 points and 5 stored, BadgeOf
        // counted 2 as fresh; after this it returns null until points are gained.
        LocalStore.instance.SetUserData(SeenPoints, stats.skillPoints);
        // The badge is already drawn, so it has to be removed from the tab too. The position is
        // looked up because it depends on the filter in ShowTabs.
        Tabs.UpdateTabBadge(Array.FindIndex(_pages, static page => page.Id == "skill"), null);
        Add("POINTS", ("icon_skill_white", $"{stats.skillPoints}", Items.instance.GetPropertyName("skp", isMultiName: true)));
        Add("BOOSTS", Boost("apb", "icon_attack_power_boost"), Boost("dpb", "icon_defense_power_boost"), Boost("ahpb", "icon_attack_hp_boost"), Boost("dhpb", "icon_defense_hp_boost"));

        (string, string, string) Boost(string stat, string picture) => (picture, $"{stats[stat]} %", Items.instance.GetPropertyName(stat, isMultiName: false));
    }

    void Add(string group, params ReadOnlySpan<(string Picture, string Value, string Name)> figures)
    {
        Tabs.ContentGroup.Add(new Label { Style = Styles.StageHead, Text = group });
        var grid = Tabs.ContentGroup.Add(new Grid { Columns = 2, Gap = 8 });
        foreach (var (picture, value, name) in figures)
        {
            var tile = Templates.StatTile.Create(grid);
            tile.Show(picture, value, name);
            (tile.Node.Height, tile.Node.Style) = (74, Styles.Card);
        }
    }
}
