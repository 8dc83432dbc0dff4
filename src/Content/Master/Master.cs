using Basics;

namespace Content;

/// <summary>Turns the tables into the master file: the one file from which client and server know the game.</summary>
public static class Master
{
    /// <summary>Of the kinds that have levels: what a level says for itself alone. Everything else passes to the levels above it.</summary>
    static readonly string[] OwnOfALevel = ["C.nim", "C.nmm", "C.nmsm", "C.rqi", "C.rqr", "C.lm", "OB.bt", "OB.dbue", "OB.dbup", "OC.dbue", "OC.dbup", "OM.dbup", "OM.dbrwu", "ODI.dbup", "ODI.dbue", "ODI.dbsur", "OR.dbup", "C.lsi"];

    /// <summary>Faults of the tables are told by them.</summary>
    public static string Write(Tables tables)
    {
        Draft draft = new();
        foreach (string table in (string[])["units", "scenery", "mission_sets"])
            foreach (var row in tables[table].Rows)
                if (row.Has("fixed_item_id")) draft.Fix(row[table == "units" ? "first_item" : "item"], row.Whole("fixed_item_id"));

        draft.Group("SCENE_ITEMS");
        foreach (var row in tables["buildings"].Rows) draft.Group(row["parent_group"], "SCENE_ITEMS");
        Buildings.Write(draft, tables);
        Units.Write(draft, tables);
        Things.Write(draft, tables);
        Research.Write(draft, tables);
        Jobs.Write(draft, tables);
        Bosses.Write(draft, tables);
        Scenes.Write(draft, tables);
        Players.Write(draft, tables);
        Market.Write(draft, tables);
        Tasks.Write(draft, tables);
        Art.Write(draft, tables);
        Lists.Write(draft, tables);
        Texts.Write(draft, tables);
        draft.CheckReferences();

        Json master = new(), groups = new(), structure = new();
        foreach (var root in draft.Roots)
        {
            groups.Add(Write(root));
            Dictionary<string, SortedSet<string>> fields = [];
            Collect(root, fields);
            Json sections = new();
            foreach (var (section, names) in fields)
            {
                var passed = Json.Parse("[]")!; // also when nothing passes
                foreach (string name in names)
                    if (!OwnOfALevel.Contains($"{section}.{name}")) passed.Add(new Json(name));
                sections[section] = passed;
            }
            structure[root.Name] = sections;
        }
        master["groups"] = groups;
        master["structure"] = structure;
        return master.ToString();
    }

    static Json Write(DraftGroup group)
    {
        Json json = new() { ["group_id"] = new Json(group.Id), ["group_name"] = new Json(group.Name) };
        foreach (var (name, section) in group.Sections) json[name] = section.Data;
        Json items = new();
        foreach (var item in group.Items)
        {
            Json one = new() { ["item_id"] = new Json(item.Reference["item:".Length..]), ["name"] = new Json(item.Name) };
            foreach (var (name, section) in item.Sections)
                if (section.Data.Count > 0) one[name] = section.Data;
            items.Add(one);
        }
        if (items.Count > 0) json["items"] = items;
        Json groups = new();
        foreach (var inner in group.Groups) groups.Add(Write(inner));
        if (groups.Count > 0) json["sub_groups"] = groups;
        return json;
    }

    static void Collect(DraftGroup group, Dictionary<string, SortedSet<string>> fields)
    {
        foreach (var (name, section) in group.Items.SelectMany(static item => item.Sections).Concat(group.Sections))
        {
            if (!fields.TryGetValue(name, out var known)) fields[name] = known = new SortedSet<string>(StringComparer.Ordinal);
            known.UnionWith(section.Data.Keys);
        }
        foreach (var inner in group.Groups) Collect(inner, fields);
    }
}
