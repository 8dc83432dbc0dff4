namespace Server;

/// <summary>Knows who can be attacked, and what kind of target he is.</summary>
sealed class Targets(Players players, Neighbours neighbours, Authored authored)
{
    /// <summary>Null when nobody has this id, or nobody any more.</summary>
    /// <param name="attacker">Who asks. Everybody has bosses of his own.</param>
    public Target? Find(string id, Player attacker) =>
        BossHoods.RoundOf(id, authored.Items) is { } round ? new Boss(round, attacker, authored)
        : neighbours[id] is { } neighbour ? new Neighbour(neighbour, authored.Items)
        : players[id] is { } player ? new RealPlayer(player, authored.Items)
        : null;
}
