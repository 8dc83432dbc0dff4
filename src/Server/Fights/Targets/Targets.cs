using Catalogue;

namespace Server;

/// <summary>Finds the targets of attacks.</summary>
sealed class Targets(Players players, Neighbours neighbours, Tournament tournament, GameContent authored, Outbox outbox)
{
    /// <summary>Returns null if there is no such target, or if it no longer exists.</summary>
    /// <param name="attacker">Player who attacks. Each player has separate bosses.</param>
    /// <param name="type">One of <see cref="FightKind"/>.</param>
    public Target? Find(string id, Player attacker, string type = FightKind.Raid)
    {
        if (BossHoods.RoundOf(id, authored.Items) is { } round) return new Boss(round, attacker, authored);
        HoodOwner? owner = neighbours[id] is { } neighbour ? new ResidentTarget(neighbour, authored.Items)
            : players[id] is { } player ? new PlayerTarget(player, authored.Items, outbox) : null;
        return owner is null ? null : type switch
        {
            FightKind.Match => new TournamentTarget(owner, tournament),
            FightKind.Friendly => new GangMemberTarget(owner),
            _ => owner,
        };
    }
}
