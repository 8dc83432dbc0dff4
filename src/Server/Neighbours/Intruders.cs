using Catalogue;

namespace Server;

/// <summary>
/// Raids on a player who is away. Nobody comes who would not have been up and fighting at that hour anyway, and those who have a bill to
/// settle with him come first.
/// </summary>
sealed class Intruders(Life life)
{
    /// <summary>For one absence.</summary>
    const int Most = 3;

    const int FirstLevel = 6;

    /// <summary>Somebody who passes by looks in with this chance; the others owe him a visit.</summary>
    const float Passing = 0.03f, Returning = 0.5f;

    /// <param name="level">The player's.</param>
    /// <param name="shield">Its end.</param>
    /// <param name="friends">Who will not come, by their numbers: his mob and his gang.</param>
    /// <param name="foes">Whom he has raided lately.</param>
    /// <param name="walls">What his own hold beyond those of others.</param>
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
            Dice dice = new((ulong)deed.Time * Cast.Count + (ulong)deed.Who);
            if (!dice.Chance(foes.Contains(deed.Who) ? Returning : Passing)) continue;
            int stars = Life.GetStars(dice, person.Level - level, person.Skill, walls);
            int damage = stars switch { 0 => dice.Between(5, Spoils.Half), 3 => 100, _ => dice.Between(Spoils.Half, 100) };
            shield = deed.Time + HoodOwner.ShieldOf(stars > 0);
            yield return new(deed.Time, deed.Who, stars, damage);
            if (--left == 0) yield break;
        }
    }
}

/// <param name="Who">His number.</param>
/// <param name="Damage">Percent.</param>
readonly record struct Intrusion(long Time, int Who, int Stars, int Damage);
