using System.Globalization;

namespace Server;

/// <summary>Finds people worth a raid.</summary>
sealed class Rivals(Neighbours neighbours)
{
    const long SecondsOfADay = 24 * 3600;

    /// <summary>
    /// The weakest first: one below the player's own mansion, two like it, one somewhat stronger, and one with a name. Each search brings the
    /// next ones, until all have been shown.
    /// </summary>
    public IReadOnlyList<Player> Find(Player player, int search, long now)
    {
        int mansion = MansionOf(player);
        Dice dice = new((ulong)(long.Parse(player.Id, CultureInfo.InvariantCulture) + now / SecondsOfADay));
        var open = neighbours.All.Where(rival => (rival.Info["shldt"]?.Whole ?? 0) <= now && !player.Crew.Has(rival.Id) && MansionOf(rival) <= mansion + 1)
            .Select(rival => (Rival: rival, Turn: dice.Below(int.MaxValue))).OrderBy(static it => it.Turn).Select(static it => it.Rival).ToArray();
        List<Player> found = [];
        Take(1, rival => MansionOf(rival) == mansion - 1);
        Take(1, rival => MansionOf(rival) == mansion + 1);
        Take(1, rival => neighbours.IsNamed(rival) && MansionOf(rival) >= mansion - 1);
        Take(4, rival => MansionOf(rival) == mansion);
        Take(5, rival => MansionOf(rival) >= mansion - 2); // where there are too few of a kind
        return [.. found.OrderBy(MansionOf).ThenBy(static rival => rival.Stats["l"])];

        void Take(int count, Func<Player, bool> isWanted)
        {
            var kind = open.Where(rival => isWanted(rival) && !found.Contains(rival)).ToArray();
            for (int index = 0; index < Math.Min(count, kind.Length) && found.Count < 5; index++) found.Add(kind[(int)(((long)search * count + index) % kind.Length)]);
        }
    }

    static int MansionOf(Player player) => Util.GetInt(player.Info["scsm"], ["tcml"]);
}
