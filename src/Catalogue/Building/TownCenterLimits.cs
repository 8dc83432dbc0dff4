namespace Catalogue;

public sealed partial class Items
{
    /// <summary>For each level of the town centre, how many of an item a player may own.</summary>
    public IReadOnlyList<IReadOnlyDictionary<int, int>> GetTownCenterLimits() => _townCenterLimits;

    /// <param name="townCenterLevel">Counts from 0; below 0 there is no town centre.</param>
    /// <returns>-1 for no limit.</returns>
    public int GetTownCenterLimit(int townCenterLevel, int itemId) =>
        townCenterLevel >= 0 && townCenterLevel < _townCenterLimits.Count
            && _townCenterLimits[townCenterLevel].TryGetValue(itemId, out int limit) ? limit : -1;

    /// <summary>The first level of the town centre that allows one; -1 when none names the item.</summary>
    public int FindTownCenterMasteryForUnlock(int itemId) => _townCenterLimits.FindIndex(limits => limits.GetValueOrDefault(itemId) > 0);

    /// <summary>A level that does not name an item keeps the count of the one below.</summary>
    void PopulateTownCenterLinkedLimits()
    {
        var levels = GetItem(GetGameConfig("TCIID", 0))?.masteries ?? [];
        Dictionary<int, int> limits = [];
        foreach (var level in levels)
            foreach (string key in level.Section("C").Inner("lm").Keys) limits[IdOf(key, "lm")] = 0;
        Each(levels, level =>
        {
            var allowed = level.Section("C").Inner("lm");
            foreach (string key in allowed.Keys) limits[IdOf(key, "lm")] = allowed.Int(key);
            _townCenterLimits.Add(new(limits));
        });
    }
}
