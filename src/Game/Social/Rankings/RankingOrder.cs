namespace Game;

/// <summary>A category of the rankings, such as won attacks.</summary>
/// <param name="Text">Caption of the tab.</param>
/// <param name="Stat">Name of the figure on the server.</param>
/// <param name="Score">Icon beside the figures.</param>
public sealed record RankingOrder(string Id, string Text, string Icon, string Stat, string Label, string Score)
{
    const string Wins = "icon_trnm_attackwins";

    /// <summary>Categories of the rankings that the menu opens.</summary>
    public static IReadOnlyList<RankingOrder> OfCity { get; } =
    [
        new("level", "LEVEL", "icon_xp", "l", "Players with Highest Level", "icon_xp"),
        new("wins", "ATTACK", "icon_attack", "aw", "Top players by Attacks Won", Wins),
        new("defense", "DEFENSE", "icon_defense", "dw", "Top players by Defense Won", "icon_trnm_defensewins"),
        new("missions", "JOBS", "icon_missions_button", "mic", "Top players by Missions Completed", "icon_missions_button"),
    ];

    /// <summary>Returns the ranking by victories in one type of fight.</summary>
    /// <param name="attackType">Code of the type on the server, such as "am".</param>
    public static RankingOrder OfFights(string attackType)
    {
        string name = AttackInfo.attackTypeNames.GetValueOrDefault(attackType, "");
        return new(attackType, name.ToUpperInvariant(), "icon_attack_button", $"aw_{attackType}", $"Attacks Won {name}", Wins);
    }
}
