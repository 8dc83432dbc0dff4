namespace Server;

/// <summary>Knows who can be attacked, and what kind of target he is.</summary>
sealed class Targets(Players players, Neighbours neighbours, Authored authored)
{
    /// <summary>Null when nobody has this id, or nobody any more.</summary>
    public Target? this[string id] =>
        neighbours[id] is { } neighbour ? new Neighbour(neighbour, authored.Items)
        : players[id] is { } player ? new RealPlayer(player, authored.Items)
        : null;
}
