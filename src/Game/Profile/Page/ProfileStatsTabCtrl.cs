/*
 * Fills the figures page of a profile. SetOptions empties the list and then branches on
 * user.fighter: ShowStrength reads the facts of that item, and ShowCareer reads the player's
 * stats. Both hand their groups to ProfileFigures.Add, which appends a heading and a grid to List,
 * so the order of the calls is the order on the page.
 */
using Catalogue;

namespace Game;

public sealed class ProfileStatsTabOptions : WidgetItemOptions
{
    public required UserBase user;
}

/// <summary>Shows what a player has achieved so far. For bosses and other characters, it shows their strength instead.</summary>
public sealed class ProfileStatsTabCtrl : WidgetItemCtrl
{
    [Part] public Box List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not ProfileStatsTabOptions { user: var user }) return;
        List.DestroyChildren();
        if (user.fighter is { } fighter) ShowStrength(fighter);
        else ShowCareer(user.stats);
    }

    void ShowStrength(Items.ItemConf fighter)
    {
        List.Add(new Label { Style = Styles.StageText, Text = fighter.locale.description });
        // With showOnlyStats set, ItemFacts supplies the figures, and each fact becomes one tile.
        var facts = new ItemFacts(fighter, previous: null, new() { itemConf = fighter, showOnlyStats = true }).All();
        ProfileFigures.Add(List, "STRENGTH", [.. facts.Select(static fact => (fact.icon, fact.value, fact.name))]);
    }

    void ShowCareer(User.Stats stats)
    {
        // Whole percent, rounded down: 2 wins in 3 attacks give 200 / 3 = 66. Multiplying first
        // matters, since 2 / 3 alone would be 0. Max avoids a division by zero, so a player
        // without attacks gets 0%.
        long wonOfHundred = stats.attackWon * 100 / Math.Max(1, stats.attackCount);
        ProfileFigures.Add(List, "ATTACK",
            ("icon_trnm_attackwins", Texts.Short(stats.attackWon), "Attacks Won"),
            ("icon_trnm_attackwinpercent", $"{wonOfHundred}%", "Win Rate"),
            ("icon_splash_range", Texts.Short(stats.attackCountKills), "Knockouts"),
            ("icon_cash", Texts.Short(stats.attackCashGainEver), "Loot"));
        ProfileFigures.Add(List, "DEFENSE",
            ("icon_trnm_defensewins", Texts.Short(stats.defenseWon), "Defenses Won"),
            ("icon_attack", Texts.Short(stats.attackCashLoseEver), "Cash Lost"));
        ProfileFigures.Add(List, "CAREER",
            ("icon_boss_button", Texts.Short(stats.bossAttackWon), "Boss Fights Won"),
            ("icon_missions_button", Texts.Short(stats.missionsCompleted), "Jobs Done"),
            ("icon_trophy", Texts.Short(stats.tournamentRankOne), "Tournaments Won"),
            ("mob_friends_icon", Texts.Short(stats.mobCount), "Mob Recruits"));
    }
}
