namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Highest total XP of each player level. With more XP, the next level begins.</summary>
    public IReadOnlyDictionary<long, long> levelXPMap => _levelXPMap;
    public IReadOnlyDictionary<long, long> clanLevelXPMap => _clanLevelXPMap;

    /// <summary>Progress within the level, from 0 to 1. At 1 or more the next level is due. 0 for levels beyond the last one.</summary>
    public float GetLevelProgress(long level, long xp)
    {
        if (!_levelXPMap.TryGetValue(level, out long end)) return 0;
        long start = _levelXPMap.GetValueOrDefault(level - 1);
        return (float)((double)(xp - start) / (end - start + 1));
    }

    /// <summary>Returns the level for this total XP, searching upwards from the given level.</summary>
    public long GetLevelFor(long level, long xp) => GetLevelFor(level, xp, _levelXPMap);

    /// <inheritdoc cref="GetLevelFor(long, long)"/>
    public long GetGangLevelFor(long level, long xp) => GetLevelFor(level, xp, _clanLevelXPMap);

    static long GetLevelFor(long level, long xp, Dictionary<long, long> ends)
    {
        while (ends.TryGetValue(level, out long end) && xp > end && ends.ContainsKey(level + 1)) level++;
        return level;
    }
}
