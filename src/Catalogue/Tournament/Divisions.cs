namespace Catalogue;

/// <summary>Nobody rises or falls against a whole league: it is dealt into groups, and each has its own table.</summary>
public static class Divisions
{
    public static int Count(int players, int size) => (players + size - 1) / size;

    /// <summary>Like cards, so that no group has all of the best.</summary>
    /// <param name="league">Its players, the best first.</param>
    /// <param name="size">The most that play in a group.</param>
    public static IEnumerable<T[]> Deal<T>(IReadOnlyList<T> league, int size)
    {
        int groups = Count(league.Count, size);
        return Enumerable.Range(0, groups).Select(group => league.Where((_, place) => place % groups == group).ToArray());
    }

    /// <summary>1 for whoever rises, -1 for whoever falls.</summary>
    /// <param name="place">In his group, from 0.</param>
    public static int GetStep(League league, int place, int players) =>
        place * 100 < league.Up * players ? 1 : (players - place) * 100 <= league.Down * players ? -1 : 0;
}
