using System.Globalization;

namespace Content;

/// <summary>
/// The master file while it is being created. The key of an item is its name, or GROUP/NAME if the name is only a number or a letter.
/// </summary>
sealed class Draft(Tables tables)
{
    readonly Dictionary<string, DraftGroup> _groups = [];
    readonly List<DraftGroup> _roots = [];
    readonly Dictionary<string, DraftItem> _items = [];
    readonly Dictionary<string, int> _fixed = [];
    readonly List<(Row Row, string Column, string Key)> _references = [];

    public IEnumerable<DraftGroup> Roots => _roots;

    public DraftItem? Find(string key) => _items.GetValueOrDefault(key);

    /// <summary>Returns a group, and creates it on first use. The parent is only used when the group is created.</summary>
    public DraftGroup Group(string name, string? parent = null)
    {
        if (_groups.TryGetValue(name, out var known)) return known;
        var siblings = parent is null || parent == name ? _roots : Group(parent).Groups;
        DraftGroup group = new(name, _groups.Count + 1);
        siblings.Add(group);
        return _groups[name] = group;
    }

    /// <summary>
    /// Sets the id of an item. Must be called before anything refers to the item. If it is called twice, the first id is used.
    /// </summary>
    public void SetId(string key, int id) => _fixed.TryAdd(key, id);

    public DraftItem Add(DraftGroup group, string key, Row? row = null, string column = "item")
    {
        DraftItem item = new(this, group, key[(key.IndexOf('/', StringComparison.Ordinal) + 1)..], Id(key));
        if (!_items.TryAdd(key, item)) row?.Report(column, "there are two of this name");
        group.Items.Add(item);
        return item;
    }

    /// <summary>
    /// Returns a reference to an item. The short name of a building or unit refers to its
    /// first level. Missing items are reported at the end by <see cref="CheckReferences"/>.
    /// </summary>
    public string Reference(Row row, string column, string key)
    {
        key = tables.GetFirstLevel(key);
        _references.Add((row, column, key));
        return $"item:{Id(key)}";
    }

    /// <summary>Returns a reference to a group, which must already exist.</summary>
    public string GroupReference(Row row, string column, string name)
    {
        if (_groups.TryGetValue(name, out var group)) return $"group:{group.Id}";
        row.Report(column, $"there is no group {name}");
        return "";
    }

    public void CheckReferences()
    {
        foreach (var (row, column, key) in _references)
            if (!_items.ContainsKey(key)) row.Report(column, $"there is no item {key}");
        foreach (var twins in _items.GroupBy(static item => item.Value.Id).Where(static twins => twins.Count() > 1))
            throw new InvalidOperationException($"One number for {string.Join(" and ", twins.Select(static twin => twin.Key))}: give one of them a fixed one");
    }

    int Id(string key) => _fixed.TryGetValue(key, out int id) ? id : Ids.Of(key);
}

sealed class DraftGroup(string name, int id)
{
    public string Name => name;
    public string Id { get; } = id.ToString(CultureInfo.InvariantCulture);

    /// <summary>Default values for the items of the group.</summary>
    public Dictionary<string, Section> Sections { get; } = [];

    public List<DraftItem> Items { get; } = [];
    public List<DraftGroup> Groups { get; } = [];

    public Section this[string section] => Sections.TryGetValue(section, out var open) ? open : Sections[section] = new Section();
}

sealed class DraftItem(Draft draft, DraftGroup group, string name, int id)
{
    public Draft Draft => draft;
    public DraftGroup Group => group;
    public string Name => name;
    public int Id => id;
    public string Reference => $"item:{id}";

    public Dictionary<string, Section> Sections { get; } = [];

    public Section this[string section] => Sections.TryGetValue(section, out var open) ? open : Sections[section] = new Section();

    /// <summary>The level below this one; null for the first level.</summary>
    public DraftItem? Lower { get; private set; }

    /// <summary>Starts at 1.</summary>
    public int Level => Lower is null ? 1 : Lower.Level + 1;

    /// <summary>Links this item to the level below.</summary>
    /// <param name="next">Name of the field with the next level. It depends on the kind of item.</param>
    public void SetLowerLevel(DraftItem? lower, string next = "nim")
    {
        Lower = lower;
        lower?["C"].Set(next, Reference);
    }

    /// <summary>Returns true if the nearest lower level with this field has the same value, so that the item inherits it.</summary>
    public bool Inherits(string section, string field, string value)
    {
        for (var lower = Lower; lower is not null; lower = lower.Lower)
            if (lower.Sections.GetValueOrDefault(section)?.Data[field] is { } known) return known.ToString() == value;
        return false;
    }

    /// <summary>Sets the item's name, description and plural. The default for the plural is the name with an "s".</summary>
    public DraftItem SetTexts(Row row)
    {
        this["LEN"].Set("n", row["name"]);
        if (row.HasColumn("description")) this["LEN"].Copy(row, ("d", "description"));
        if (row.HasColumn("plural")) this["LEN"].Set("nm", row.Has("plural") ? row["plural"] : row["name"] + "s");
        return this;
    }
}
