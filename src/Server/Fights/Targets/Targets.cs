using Catalogue;

namespace Server;

/// <summary>Knows who can be attacked, and what kind of target he is.</summary>
sealed class Targets(Players players, Neighbours neighbours, Tournament tournament, Authored authored)
{
    /// <summary>Null when nobody has this id, or nobody any more.</summary>
    /// <param name="attacker">Who asks. Everybody has bosses of his own.</param>
    /// <param name="type">Of the fight.</param>
    public Target? Find(string id, Player attacker, string type = FightKind.Raid)
    {
        if (BossHoods.RoundOf(id, authored.Items) is { } round) return new Boss(round, attacker, authored);
        HoodOwner? owner = neighbours[id] is { } neighbour ? new Neighbour(neighbour, authored.Items)
            : players[id] is { } player ? new RealPlayer(player, authored.Items) : null;
        return owner is null ? null : type switch
        {
            FightKind.Match => new Opponent(owner, tournament),
            FightKind.Friendly => new Mate(owner),
            _ => owner,
        };
    }
}
