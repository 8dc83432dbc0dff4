/*
 * Converts all tables to one JSON text in two phases. The public Write first fills a shared Draft:
 * it sets up the groups, lets each writer add its items and then checks the references. Only then
 * does it serialise the draft, once per root group. The private Write descends through the groups
 * and omits item fields that are inherited, while PassedOn lists the names of the fields that can
 * be inherited. Both rely on NotInheritedFields, so a field added there changes both parts of the
 * output.
 */
using Basics;

namespace Content;

/// <summary>Converts the tables to the master file, which contains the complete configuration for game and server.</summary>
public static class Master
{
    /// <summary>Fields that levels don't inherit. All others are inherited from the level below.</summary>
    static readonly HashSet<string> NotInheritedFields =
    [
        "C.nim", "C.nmm", "C.nmsm", "C.rqi", "C.lm", "C.lsi", "OB.bt", "OB.dbue", "OB.dbup",
        "OC.dbue", "OC.dbup", "OM.dbup", "OM.dbrwu", "ODI.dbup", "ODI.dbue", "ODI.dbsur", "OR.dbup",
    ];

    /// <summary>Errors in the tables are reported in <see cref="Tables.Faults"/>.</summary>
    public static string Write(Tables tables)
    {
        Draft draft = new(tables);
        Ids.Keep(draft, tables);
        draft.Group("SCENE_ITEMS");
        foreach (var row in tables["groups"].Rows)
        {
            var group = draft.Group(row["group"], row["parent"]);
            group["C"].Flags(row, ("mv", "movable"), ("ed", "editable"), ("iss", "selectable"), ("ata", "attackable"))
                .Flags(row, ("ob", "blocks_paths"), ("wl", "walks"));
            // These cells name other items, so they are stored as references and not as plain
            // text. An empty cell leaves the field out.
            foreach (var (field, column) in ((string, string)[])[("tpsa", "tap"),
                ("bldssa", "build_start"), ("bldesa", "build_end"), ("diesa", "end"), ("drpsa", "drop")])
                if (row.Has(column)) group["SO"].Set(field, draft.Reference(row, column, row[column]));
            group["P"].Copy(row, ("exp", "explosion"), ("prh", "struck"), ("pdm", "damage"), ("prr", "research"));
        }

        Buildings.Write(draft, tables);
        Units.Write(draft, tables);
        Things.Write(draft, tables);
        Meshes.Write(draft, tables);
        Research.Write(draft, tables);
        Jobs.Write(draft, tables);
        Bosses.Write(draft, tables);
        Scenes.Write(draft, tables);
        Players.Write(draft, tables);
        Market.Write(draft, tables);
        Tasks.Write(draft, tables);
        Art.Write(draft, tables);
        Lists.Write(draft, tables);
        Settings.Write(draft, tables);
        // Must run after the writers that add items, because it looks items up by key and reports
        // a text whose item it does not find.
        Texts.Write(draft, tables);
        // Stands behind all writers, so that the check covers the references they made and the
        // items they added.
        draft.CheckReferences();

        Json groups = Json.List(), structure = Json.NewObject();
        foreach (var root in draft.Roots)
        {
            groups.Add(Write(root));
            structure[root.Name] = PassedOn(root);
        }
        return new Json { ["groups"] = groups, ["structure"] = structure }.ToString();
    }

    static Json Write(DraftGroup group)
    {
        Json json = new() { ["group_id"] = new Json(group.Id), ["group_name"] = new Json(group.Name) },
            items = Json.List(), groups = Json.List();
        foreach (var (name, section) in group.Sections)
            if (section.Data.Count > 0) json[name] = section.Data;
        foreach (var item in group.Items)
        {
            // Only the part behind the prefix is written, so "item:57" becomes "57".
            Json one = new() { ["item_id"] = new Json(item.Reference["item:".Length..]), ["name"] = new Json(item.Name) };
            foreach (var (name, section) in item.Sections)
            {
                Json said = new();
                // A field is written if it is excluded from inheritance or if the item does not
                // inherit this very value. A level 2 with the same C.th as level 1 leaves it out,
                // but repeats OB.bt even if the time is equal. Without the exclusion, such a level
                // would seem to have no build time of its own.
                foreach (string field in section.Data.Keys)
                    if (NotInheritedFields.Contains($"{name}.{field}") || !item.Inherits(name, field, section.Data[field]!.ToString()))
                        said[field] = section.Data[field];
                if (said.Count > 0) one[name] = said;
            }
            items.Add(one);
        }
        foreach (var inner in group.Groups) groups.Add(Write(inner));
        // Both lists are written even when they are empty, unlike sections, which are left out
        // without fields.
        json["items"] = items;
        json["sub_groups"] = groups;
        return json;
    }

    /// <summary>Returns the inherited fields of each section.</summary>
    static Json PassedOn(DraftGroup root)
    {
        Json sections = Json.NewObject();
        foreach (var (name, section) in All(root)
            .SelectMany(static group => group.Items.SelectMany(static item => item.Sections).Concat(group.Sections)))
        {
            // The list is created before its fields are filtered, so a section in which no field
            // is inherited, such as OC with only dbue and dbup, still appears with an empty list.
            var fields = sections[name] ?? (sections[name] = Json.List());
            foreach (string field in section.Data.Keys)
                if (!NotInheritedFields.Contains($"{name}.{field}") && !Has(fields, field)) fields.Add(new Json(field));
        }
        return sections;
    }

    static bool Has(Json list, string text)
    {
        for (int i = 0; i < list.Count; i++)
            if (list[i]!.Text == text) return true;
        return false;
    }

    /// <summary>
    /// Returns the group itself and then its descendants, depth first: A with the children B and D,
    /// where B contains C, gives A, B, C, D.
    /// </summary>
    static IEnumerable<DraftGroup> All(DraftGroup group) => group.Groups.SelectMany(All).Prepend(group);
}
