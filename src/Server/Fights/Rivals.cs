using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Selects rivals whom a player can raid.</summary>
sealed class Rivals(Players players, Neighbours neighbours)
{
    const int AtOnce = 5;

    /// <summary>
    /// Level from which players meet rivals with the same mansion. The tutorial upgrades
    /// the mansion early, but a new player's crew can only defeat weaker hoods at first.
    /// </summary>
    const int ExperiencedLevel = 3;

    /// <summary>Returns several rivals, weakest first. Each search returns different ones, until all have been shown.</summary>
    /// <param name="search">Number of previous searches.</param>
    public IReadOnlyList<Player> Find(Player player, int search, long now)
    {
        int mansion = player.Stats[Stat.Level] < ExperiencedLevel ? Math.Max(0, player.Mansion - 1) : player.Mansion;
        Dice dice = new((ulong)(long.Parse(player.Id, CultureInfo.InvariantCulture) + now / Resident.Day)); // the order changes every day
        Player[] open = [.. neighbours.All.Where(rival => IsOpen(rival, player, now)).OrderBy(_ => dice.Below(int.MaxValue))], left = open;
        List<Player> found = [];
        for (int turn = search % (Neighbours.Count / AtOnce); turn >= 0; turn--)
        {
            found = Choose(left, mansion);
            if (found.Count < AtOnce) found = Choose(left = open, mansion);
            left = [.. left.Except(found)];
        }
        return [.. found.OrderBy(static rival => rival.Mansion).ThenBy(static rival => rival.Stats[Stat.Level])];
    }

    /// <summary>Returns those who have attacked the player's hood, starting with the latest attacker.</summary>
    public IReadOnlyList<Player> FindIntruders(Player player, long now) =>
    [
        .. player.Defences.OrderByDescending(static row => row.Value.Time).Select(static row => row.Value.Attacker).Distinct()
            .Select(id => players[id]).OfType<Player>().Where(rival => IsOpen(rival, player, now)).Take(AtOnce),
    ];

    static bool IsOpen(Player rival, Player player, long now) =>
        (rival.Info[PlayerInfo.ShieldEnd]?.Whole ?? 0) <= now && !player.Mob.Has(rival.Id) && !player.IsMateOf(rival);

    /// <summary>
    /// Selects one rival whose mansion is a level lower, one whose mansion is
    /// a level higher, one from the story, and the rest with the same level.
    /// </summary>
    List<Player> Choose(Player[] from, int mansion)
    {
        List<Player> found = [];
        Take(1, rival => rival.Mansion == mansion - 1);
        Take(1, rival => rival.Mansion == mansion + 1);
        Take(1, rival => neighbours.IsNamed(ResidentDirectory.NumberOf(rival.Id)) && Math.Abs(rival.Mansion - mansion) <= 1);
        Take(AtOnce, rival => rival.Mansion == mansion);
        Take(AtOnce, rival => rival.Mansion - mansion is >= -2 and <= 1); // used if there are too few of the others
        return found;

        void Take(int count, Func<Player, bool> isWanted) =>
            found.AddRange(from.Where(rival => isWanted(rival) && !found.Contains(rival))
                .Take(Math.Min(count, AtOnce - found.Count)).ToArray());
    }
}
