using Catalogue;

namespace Server;

/// <summary>
/// Simulates attacks on players who take part in the tournament, while they are offline. Some of the residents'
/// tournament fights are directed against the player instead. This does not change anybody's points.
/// </summary>
sealed class Challenges(Tournament tournament, Neighbours neighbours)
{
    /// <summary>Maximum number of attacks during one absence.</summary>
    const int Most = 4;

    /// <summary>Maximum level difference between the player and the resident who would have been attacked.</summary>
    const int Alike = 4;

    /// <summary>Probability that a suitable fight is directed against the player.</summary>
    const float Likely = 0.25f;

    /// <summary>Percentage of the player's cash and product that an attack with full damage takes.</summary>
    const int Part = 1;

    /// <summary>Minimum damage of an attack in percent, by its number of stars.</summary>
    static readonly int[] Damages = [5, FightScore.FirstStarDamage, (100 + FightScore.FirstStarDamage) / 2, 100];

    /// <summary>Returns the number of stars of a simulated attack.</summary>
    public static int GetStars(Defence attack) => Math.Max(0, Array.FindLastIndex(Damages, least => attack.Damage >= least));

    /// <summary>Applies all attacks since the player was last online.</summary>
    /// <param name="walls">Rating of the player's defences, see <see cref="Defences.Rate"/>.</param>
    /// <param name="from">Time at which the player was last online.</param>
    public void Settle(Player player, float walls, long from, long now)
    {
        if (tournament.FindCup(from) is not { } cup || Tournament.ContestOf(player, cup) == default) return;
        Deed[] likely = [.. neighbours.Life.Deeds(from, Math.Min(now, cup.End)).Where(deed => IsAt(player, deed))];
        int count = Math.Min(likely.Length, Most);
        for (int i = 0; i < count; i++) Suffer(player, walls, likely[i * likely.Length / count], cup); // spread over the whole absence
    }

    bool IsAt(Player player, in Deed deed)
    {
        if (deed.Kind != DeedKind.Match || player.Mob.Has(ResidentDirectory.IdOf(deed.Who))) return false;
        if (player.Gang != "" && neighbours.Life.People[deed.Who].GangId == player.Gang) return false;
        if (Math.Abs(neighbours.Life.People[deed.Whom].Level - player.Stats[Stat.Level]) > Alike) return false;
        return new Dice((ulong)deed.Time * ResidentDirectory.Count + (ulong)deed.Who).Chance(Likely);
    }

    void Suffer(Player player, float walls, in Deed deed, Cup cup)
    {
        var attacker = neighbours.Life.People[deed.Who];
        Dice dice = new((ulong)deed.Time);
        int stars = Life.GetStars(dice, attacker.Level - (int)player.Stats[Stat.Level], attacker.Skill, walls);
        bool isLost = stars > 0;
        int damage = stars == 3 ? 100 : dice.Between(Damages[stars], Damages[stars + 1]);
        Loot taken = isLost ? new(player.Stats[Stat.Cash] * Part * damage / 10_000, player.Stats[Stat.Product] * Part * damage / 10_000)
            : default;
        player.Stats[Stat.Cash] -= taken.Cash;
        player.Stats[Stat.Product] -= taken.Product;
        player.Stats[Stat.CashLost] += taken.Cash;
        player.Stats[Stat.CupDefenses]++;
        Defence.Add(player, new(ResidentDirectory.IdOf(deed.Who), deed.Time, FightKind.Match, isLost, damage, taken));
        Tournament.Add(player, cup, Contest.OfDefence(!isLost));
        if (deed.Stars == 0) neighbours[ResidentDirectory.IdOf(deed.Whom)]!.Stats[Stat.DefensesWon]--; // the resident was not attacked
        if (isLost) return;
        player.Stats[Stat.DefensesWon]++;
        player.Stats[Stat.CupDefensesWon]++;
    }
}
