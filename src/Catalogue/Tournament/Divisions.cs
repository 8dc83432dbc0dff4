namespace Catalogue;

/// <summary>Divides a league into groups. Players move to another league by their place within the group.</summary>
public static class Divisions
{
    public static int Count(int players, int size) => (players + size - 1) / size;

    /// <summary>Deals the players to the groups like cards, so that the best players are spread evenly.</summary>
    /// <param name="league">Players of the league, best first.</param>
    /// <param name="size">Maximum number of players in a group.</param>
    public static IEnumerable<T[]> Deal<T>(IReadOnlyList<T> league, int size)
    {
        int groups = Count(league.Count, size);
        return Enumerable.Range(0, groups).Select(group => league.Where((_, place) => place % groups == group).ToArray());
    }

    /// <summary>Returns 1 if the player moves up, -1 if the player moves down, otherwise 0.</summary>
    /// <param name="place">Place in the group, starting at 0.</param>
    public static int GetLeagueChange(League league, int place, int players) =>
        place * 100 < league.Up * players ? 1 : (players - place) * 100 <= league.Down * players ? -1 : 0;
}
