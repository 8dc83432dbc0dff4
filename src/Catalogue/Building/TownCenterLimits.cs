namespace Catalogue;

public sealed partial class Items
{
    /// <summary>For each level of the town centre, the maximum number of items that a player may own, by item id.</summary>
    public IReadOnlyList<IReadOnlyDictionary<int, int>> GetTownCenterLimits() => _townCenterLimits;

    /// <param name="townCenterLevel">Starts at 0; below 0 if there is no town centre.</param>
    /// <returns>-1 for no limit.</returns>
    public int GetTownCenterLimit(int townCenterLevel, int itemId) =>
        townCenterLevel >= 0 && townCenterLevel < _townCenterLimits.Count
            && _townCenterLimits[townCenterLevel].TryGetValue(itemId, out int limit) ? limit : -1;

    /// <summary>First level of the town centre that allows this item; -1 if no level mentions it.</summary>
    public int FindTownCenterMasteryForUnlock(int itemId) => _townCenterLimits.FindIndex(limits => limits.GetValueOrDefault(itemId) > 0);

    /// <summary>Reads the limits of all levels. An item that a level doesn't mention keeps the limit of the level below.</summary>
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
