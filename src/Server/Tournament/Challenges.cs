using Catalogue;

namespace Server;

/// <summary>
/// Some of those who fight for the tournament meet a player at home, in place of one of their own: when and by whom was settled before
/// he looked, and it changes nobody's points. Only whoever has joined in is visited, and only while he is away.
/// </summary>
sealed class Challenges(Tournament tournament, Neighbours neighbours)
{
    /// <summary>For one absence.</summary>
    const int Most = 4;

    /// <summary>Levels between him and the one in whose place he is visited.</summary>
    const int Alike = 4;

    const float Likely = 0.25f;

    /// <summary>Part of his cash that the best attack takes, in percent.</summary>
    const int Part = 1;

    /// <param name="walls">What his own hold beyond those of others.</param>
    /// <param name="from">When he was seen last.</param>
    public void Settle(Player player, float walls, long from, long now)
    {
        if (tournament.FindCup(from) is not { } cup || Tournament.ContestOf(player, cup) == default) return;
        Deed[] likely = [.. neighbours.Life.Deeds(from, Math.Min(now, cup.End)).Where(deed => IsAt(player, deed))];
        int count = Math.Min(likely.Length, Most);
        for (int i = 0; i < count; i++) Suffer(player, walls, likely[i * likely.Length / count], cup); // not all in the first hour
    }

    bool IsAt(Player player, in Deed deed)
    {
        if (deed.Kind != DeedKind.Match || player.Mob.Has(Cast.IdOf(deed.Who))) return false;
        if (player.Gang != "" && neighbours.Life.People[deed.Who].GangId == player.Gang) return false;
        if (Math.Abs(neighbours.Life.People[deed.Whom].Level - player.Stats[Stat.Level]) > Alike) return false;
        return new Dice((ulong)deed.Time * Cast.Count + (ulong)deed.Who).Chance(Likely);
    }

    void Suffer(Player player, float walls, in Deed deed, Cup cup)
    {
        var attacker = neighbours.Life.People[deed.Who];
        int stars = Life.GetStars(new((ulong)deed.Time), attacker.Level - (int)player.Stats[Stat.Level], attacker.Skill, walls);
        bool isLost = stars > 0;
        int damage = stars switch { 0 => Spoils.Half / 2, 1 => Spoils.Half, 2 => (100 + Spoils.Half) / 2, _ => 100 };
        Loot taken = isLost ? new(player.Stats[Stat.Cash] * Part * damage / 10_000, player.Stats[Stat.Product] * Part * damage / 10_000)
            : default;
        player.Stats[Stat.Cash] -= taken.Cash;
        player.Stats[Stat.Product] -= taken.Product;
        player.Stats[Stat.CashLost] += taken.Cash;
        player.Stats[Stat.CupDefenses]++;
        Defence.Add(player, new(Cast.IdOf(deed.Who), deed.Time, FightKind.Match, isLost, damage, taken));
        Tournament.Add(player, cup, Contest.OfDefence(!isLost));
        if (deed.Stars == 0) neighbours[Cast.IdOf(deed.Whom)]!.Stats[Stat.DefensesWon]--; // he was not there
        if (isLost) return;
        player.Stats[Stat.DefensesWon]++;
        player.Stats[Stat.CupDefensesWon]++;
    }
}
