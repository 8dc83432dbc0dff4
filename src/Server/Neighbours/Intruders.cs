using Catalogue;

namespace Server;

/// <summary>
/// Selects residents who raid a player during an absence. They are taken from those who are
/// fighting at that time anyway. Residents whom the player has raided are more likely to come.
/// </summary>
sealed class Intruders(Life life)
{
    /// <summary>Maximum number of raids during one absence.</summary>
    const int Most = 3;

    const int FirstLevel = 6;

    /// <summary>Probability that a resident raids the player without a reason, and after a raid by the player.</summary>
    const float Passing = 0.03f, Returning = 0.5f;

    /// <summary>Returns the raids on a player in a period.</summary>
    /// <param name="level">Level of the player.</param>
    /// <param name="shield">End of the player's shield.</param>
    /// <param name="friends">Numbers of the residents who never attack the player: members of the mob and the gang.</param>
    /// <param name="foes">Numbers of the residents whom the player has raided.</param>
    /// <param name="walls">Rating of the player's defences, see <see cref="Defences.Rate"/>.</param>
    public IEnumerable<Intrusion> Find(
        int level, long shield, long from, long to, IReadOnlySet<int> friends, IReadOnlySet<int> foes, float walls)
    {
        if (level < FirstLevel) yield break;
        int left = Most;
        foreach (var deed in life.Deeds(from, to))
        {
            var person = life.People[deed.Who];
            if (deed.Kind != DeedKind.Raid || deed.Time <= shield || friends.Contains(deed.Who)) continue;
            if (Math.Abs(person.Level - level) > Life.Reach) continue;
            Dice dice = new((ulong)deed.Time * ResidentDirectory.Count + (ulong)deed.Who);
            if (!dice.Chance(foes.Contains(deed.Who) ? Returning : Passing)) continue;
            int stars = Life.GetStars(dice, person.Level - level, person.Skill, walls);
            int damage = stars switch { 0 => dice.Between(5, FightScore.FirstStarDamage), 3 => 100,
                _ => dice.Between(FightScore.FirstStarDamage, 100) };
            shield = deed.Time + HoodOwner.ShieldOf(stars > 0);
            yield return new(deed.Time, deed.Who, stars, damage);
            if (--left == 0) yield break;
        }
    }
}

/// <summary>A simulated raid on a player.</summary>
/// <param name="Who">Number of the resident.</param>
/// <param name="Damage">Percent.</param>
readonly record struct Intrusion(long Time, int Who, int Stars, int Damage);
