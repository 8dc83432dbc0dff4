/*
 * Looks up the weapon that a row names and writes its sounds and effects into the item's own
 * sections.
 */
namespace Content;

/// <summary>Effects and sounds of attacks. Many units share a weapon.</summary>
static class Weapons
{
    public static void SetWeapon(Draft draft, DraftItem item, Row row, Tables tables)
    {
        if (!row.Has("weapon")) return;
        // An unknown name throws a TableException here, before anything is set.
        var weapon = row.GetReferencedRow(tables["weapons"], "weapon");
        item["SO"].Set("frsa", draft.Reference(weapon, "fire_sound", weapon["fire_sound"]))
            .Set("frhsa", draft.Reference(weapon, "hit_sound", weapon["hit_sound"]));
        // An empty cell sets no field, whereas both sounds above are set unconditionally.
        foreach (var (field, column) in ((string, string)[])
            [("frsa2", "fire_sound_now_and_then"), ("diesa", "end_sound"), ("drpsa", "drop_sound")])
            if (weapon.Has(column)) item["SO"].Set(field, draft.Reference(weapon, column, weapon[column]));
        item["P"].Copy(weapon, ("pmzfl", "muzzle"), ("pproj", "shot"), ("pth", "hit"), ("pti", "clings"), ("pbn", "burnt_out"));
    }
}
