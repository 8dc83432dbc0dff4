namespace Game;

/// <summary>Something by which players are compared.</summary>
/// <param name="Text">On its tab.</param>
/// <param name="Stat">By which the server knows it.</param>
/// <param name="Score">The picture beside the figures.</param>
public sealed record RankingOrder(string Id, string Text, string Icon, string Stat, string Label, string Score)
{
    const string Wins = "icon_trnm_attackwins";

    /// <summary>Those of the rankings in the menu.</summary>
    public static IReadOnlyList<RankingOrder> OfCity { get; } =
    [
        new("level", "LEVEL", "icon_xp", "l", "Players with Highest Level", "icon_xp"),
        new("wins", "ATTACK", "icon_attack", "aw", "Top players by Attacks Won", Wins),
        new("defense", "DEFENSE", "icon_defense", "dw", "Top players by Defense Won", "icon_trnm_defensewins"),
        new("missions", "JOBS", "icon_missions_button", "mic", "Top players by Missions Completed", "icon_missions_button"),
    ];

    /// <summary>Who has won most fights of one kind.</summary>
    /// <param name="attackType">By the code that the server has for it, such as "am".</param>
    public static RankingOrder OfFights(string attackType)
    {
        string name = AttackInfo.attackTypeNames.GetValueOrDefault(attackType, "");
        return new(attackType, name.ToUpperInvariant(), "icon_attack_button", $"aw_{attackType}", $"Attacks Won {name}", Wins);
    }
}
