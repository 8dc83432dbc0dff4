using Basics;

namespace Catalogue;

/// <summary>
/// Adds inherited values to items, so that a value that many items share is written only once. A group passes its sections to
/// its items, and each level passes the fields that "structure" lists to the next level. An item's own values take precedence.
/// </summary>
sealed class Inheritance(Items items, Json? structure)
{
    const int MostLevels = 10000;

    static readonly (string Group, string NextLevel)[] Chains =
    [
        ("SCENE_ITEMS", "nim"), ("BOSS_FIGHTS", "nim"), ("MISSIONS", "nmm"), ("MISSION_SETS", "nmsm"),
        ("RESEARCHES", "nim"), ("OFFERS", "nim"), ("ACHIEVEMENTS", "nim"), ("DAILY_TASKS", "nim"),
    ];

    public void Apply()
    {
        foreach (var (name, nextLevel) in Chains)
        {
            if (items.GetGroup(name) is not { } root) continue;
            var passedOn = PassedOn(name);
            foreach (var group in root.AllGroups())
            {
                foreach (var item in group.items) Link(item, nextLevel);
                foreach (var item in group.items)
                    if (item.prevMastery is null) Walk(item, passedOn);
            }
            // Levels that form a closed loop have no first level, so their links are removed.
            foreach (var item in root.AllItems())
                if (item.masteries.Count == 0) item.nextMastery = item.prevMastery = null;
        }
        foreach (var group in items.Groups)
            if (group.parentGroup is null) PassDown(group, [.. structure?[group.groupName]?.Keys ?? []], []);
    }

    List<(string Section, string Field)> PassedOn(string group)
    {
        List<(string, string)> fields = [];
        var sections = structure?[group];
        foreach (string section in sections?.Keys ?? [])
            for (int i = 0; i < sections![section]!.Count; i++)
                if (sections[section]![i]?.Text is { } field) fields.Add((section, field));
        return fields;
    }

    void Link(Items.ItemConf item, string nextLevel)
    {
        if (items.Find(item.Section("C"), nextLevel) is not { } next) return;
        item.nextMastery = next;
        next.prevMastery = item;
    }

    /// <summary>Numbers the levels of a chain and passes the inherited fields from each level to the next.</summary>
    static void Walk(Items.ItemConf first, List<(string Section, string Field)> passedOn)
    {
        List<Items.ItemConf> levels = [];
        string[] kept = first.Section("C").Text("dninhm").Split(',');
        List<(string Section, string Field)> fields = kept is [""] ? passedOn
            : [.. passedOn.Where(field => !kept.Contains($"{field.Section}.{field.Field}"))];
        var inherited = new Json?[fields.Count];
        int id = first.OwnId;
        for (var level = first; ; level = level.nextMastery)
        {
            level.masteryLevel = levels.Count;
            levels.Add(level);
            level.masteries = levels;
            level.itemIdOrg = level.OwnId;
            level.itemId = id;
            for (int i = 0; i < fields.Count; i++) PassOn(level.data, fields[i].Section, fields[i].Field, ref inherited[i]);

            if (level.nextMastery is not { } next || levels.Count == MostLevels) return;
            if (ReferenceEquals(next.masteries, levels))
            {
                level.nextMastery = null; // the next level is already in this chain
                return;
            }
        }
    }

    /// <summary>Adds the inherited value of a field to a level, and updates the value for the levels above.</summary>
    static void PassOn(Json data, string section, string field, ref Json? inherited)
    {
        var own = data[section]?[field];
        if (own is null)
        {
            if (inherited is null) return;
            if (inherited.IsObject) Fill(own = Json.NewObject(), inherited);
            SectionOf(data, section)[field] = own ?? inherited;
        }
        else if (own.IsObject)
        {
            var merged = Json.NewObject();
            if (inherited is { IsObject: true })
            {
                // A picture that the item uses for another state is no longer shown in its old state.
                bool moves = section is "SP" or "PF";
                foreach (string key in inherited.Keys)
                    if (!moves || !Names(own, inherited[key]!)) merged[key] = inherited[key];
            }
            foreach (string key in own.Keys) merged[key] = own[key];
            Fill(own, merged);
            inherited = merged;
        }
        else inherited = own;
    }

    /// <summary>Returns true if one of the values is the same text.</summary>
    static bool Names(Json values, Json value)
    {
        if (value.Text is not { } text) return false;
        foreach (string key in values.Keys)
            if (values[key]!.Text == text) return true;
        return false;
    }

    /// <param name="inherited">Values by section and field. They are never modified, so groups and items can share them.</param>
    static void PassDown(Items.GroupConf group, string[] sections, Dictionary<(string Section, string Field), Json> inherited)
    {
        if (sections.Length == 0) return;
        inherited = new(inherited);
        foreach (string section in sections)
        {
            var own = group.data[section];
            foreach (string field in own?.Keys ?? [])
            {
                var value = own![field]!;
                if (value.IsObject && inherited.GetValueOrDefault((section, field)) is { IsObject: true } outer)
                {
                    var merged = Json.NewObject();
                    Fill(merged, value);
                    Fill(merged, outer);
                    value = merged;
                }
                inherited[(section, field)] = value;
            }
        }
        foreach (var item in group.items)
        {
            foreach (string section in sections) SectionOf(item.data, section);
            foreach (var ((section, field), value) in inherited)
            {
                var own = item.data[section]!;
                if (own[field] is not { } stated) own[field] = value;
                else if (stated.IsObject && value.IsObject) Fill(stated, value);
            }
        }
        foreach (var inner in group.subGroups) PassDown(inner, sections, inherited);
    }

    /// <summary>Adds the fields that the target doesn't have yet.</summary>
    static void Fill(Json target, Json from)
    {
        foreach (string key in from.Keys)
            if (target[key] is null) target[key] = from[key];
    }

    static Json SectionOf(Json data, string name)
    {
        if (data[name] is { IsObject: true } section) return section;
        data[name] = section = Json.NewObject();
        return section;
    }
}
