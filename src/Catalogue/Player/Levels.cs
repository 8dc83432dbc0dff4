namespace Catalogue;

public sealed partial class Items
{
    /// <summary>All the experience that a player has at the end of a level.</summary>
    public IReadOnlyDictionary<long, long> levelXPMap => _levelXPMap;
    public IReadOnlyDictionary<long, long> clanLevelXPMap => _clanLevelXPMap;

    /// <summary>How far the level has come. At 1 or more the next one is due; 0 for a level beyond the last.</summary>
    public float GetLevelProgress(long level, long xp)
    {
        if (!_levelXPMap.TryGetValue(level, out long end)) return 0;
        long start = _levelXPMap.GetValueOrDefault(level - 1);
        return (float)((double)(xp - start) / (end - start + 1));
    }

    /// <summary>The level that so much experience leads to, from this one on.</summary>
    public long GetLevelFor(long level, long xp) => GetLevelFor(level, xp, _levelXPMap);

    /// <inheritdoc cref="GetLevelFor(long, long)"/>
    public long GetGangLevelFor(long level, long xp) => GetLevelFor(level, xp, _clanLevelXPMap);

    static long GetLevelFor(long level, long xp, Dictionary<long, long> ends)
    {
        while (ends.TryGetValue(level, out long end) && xp > end && ends.ContainsKey(level + 1)) level++;
        return level;
    }
}
