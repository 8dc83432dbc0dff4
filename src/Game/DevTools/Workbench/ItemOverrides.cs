using Catalogue;

namespace Game;

/// <summary>
/// Temporary values for an item at one level. They apply to this game immediately, until
/// <see cref="Restore"/> restores the configuration's values. They can be saved in a separate file.
/// </summary>
sealed class ItemOverrides
{
    /// <summary>Categories whose values are chosen from a list: all sounds, and all effects.</summary>
    public const string Sounds = "SOUND_CONFIG", Effects = "PARTICLES_CONFIG";
    const string Models = "PREFAB_CONFIG";

    /// <summary>Types of property editors.</summary>
    public const string Checkbox = "checkbox", Text = "text", Chosen = "";

    /// <summary>Name of each category, and its section in the configuration.</summary>
    public static readonly (string Name, string Section)[] Categories =
        [("AI_CONFIG", "AIC"), (Sounds, "SO"), (Models, "PF"), (Effects, "P")];

    /// <summary>Known properties by section. A dot in the name leads into a nested object.</summary>
    static readonly Dictionary<string, (string Field, string Label, string Kind)[]> Known = new()
    {
        ["AIC"] =
        [
            ("r", "Range", Chosen), ("rm", "Least range", Text), ("ap", "Attack power", Text),
            ("dp", "Defense power", Text), ("hp", "Health", Text), ("fc", "Shots a round", Text),
            ("ft", "Aims, ms", Text), ("ht", "Flies, ms", Text), ("rt", "Reloads, ms", Text),
            ("trdly", "Delay, ms", Text), ("acr", "Scatter", Text), ("sr", "Splash", Text),
            ("spd", "Burns, ms", Text), ("sp", "Speed", Text), ("hoh", "Flies at", Text), ("cfta", "Hits flyers", Checkbox),
        ],
        ["SO"] =
        [
            ("frsa", "Fires", Chosen), ("frsa2", "Fires, too", Chosen), ("frhsa", "Hits", Chosen),
            ("drpsa", "Lands", Chosen), ("diesa", "Falls", Chosen), ("tpsa", "Tapped", Chosen),
        ],
        ["PF"] = [("pfps.i", "Waits, fps", Text), ("pfps.a1", "Attacks, fps", Text),
            ("pfps.d", "Falls, fps", Text), ("psc", "Portrait size", Text)],
        ["P"] =
        [
            ("pmzfl", "Muzzle", Chosen), ("pproj", "Shot", Chosen), ("pth", "Hit", Chosen),
            ("prh", "Struck", Chosen), ("exp", "Explodes", Chosen), ("pdm", "Damaged", Chosen), ("prr", "Works", Chosen),
        ],
    };

    readonly Items.ItemConf _item;

    /// <param name="structure">All existing properties by type and section.
    /// Properties without a label here are shown with their technical name.</param>
    public ItemOverrides(Items.ItemConf item, Json? structure)
    {
        _item = item;
        foreach (var (name, section) in Categories)
        {
            Json properties = Json.List(), data = Json.NewObject();
            var others = structure?["SCENE_ITEMS"]?[section];
            var unnamed = Enumerable.Range(0, others?.Count ?? 0).Select(i => others![i]!.Text ?? "")
                .Where(field => item.data[section]?[field]?.Text is not null)
                .Where(field => !Array.Exists(Known[section], known => known.Field == field)).Select(static field => (field, field, Text));
            foreach (var (field, label, kind) in Known[section].Concat(name == Models ? [] : unnamed))
            {
                properties.Add(new Json { ["property_name"] = field, ["property_display_name"] = label, ["property_value_type"] = kind });
                var found = item.data[section];
                foreach (string step in field.Split('.')) found = found?[step];
                data[field] = name == Sounds ? SoundOf(found?.Text) : found?.Text ?? "";
            }
            Record[name] = new Json { ["properties"] = properties, ["data"] = data, ["options"] = OptionsOf(name) };
        }
    }

    /// <summary>For each category: its properties, their values as text, and the options for lists.</summary>
    public Json Record { get; } = Json.NewObject();

    public bool IsSaved => FileOf(_item) is { } file && File.Exists(file);

    static string? FileOf(Items.ItemConf item) =>
        Launch.instance.Folder is { } folder ? Path.Combine(folder, "_FXBuilder", "_data", $"itemconfig_id{item.itemIdOrg}.json") : null;

    /// <summary>Changes a property.</summary>
    /// <returns>Error message, in which case nothing has changed. Null if successful.</returns>
    public string? Set(string category, string property, string value)
    {
        var data = Record[category]!["data"]!;
        string before = data[property]?.Text ?? "";
        data[property] = value;
        if (Apply() is not { } fault) return null;
        data[property] = before;
        Apply();
        return fault;
    }

    /// <returns>Error message, or null if the values were saved.</returns>
    public string? Save()
    {
        if (FileOf(_item) is not { } file) return "There is no folder to save in.";
        try
        {
            SafeFile.Write(file, Record + "\n");
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return $"Could not be saved: {error.Message}";
        }
    }

    /// <summary>Applies the saved values. Properties that no longer exist are skipped.</summary>
    /// <returns>Error message, in which case nothing has changed. Null if successful.</returns>
    public string? Load()
    {
        const int Largest = 1 << 20;
        if (!IsSaved) return "Nothing is saved for this item.";
        string file = FileOf(_item)!, text;
        try
        {
            text = new FileInfo(file).Length <= Largest ? SafeFile.Read(file) : "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return $"Could not be read: {error.Message}";
        }
        if (Json.Parse(text) is not { IsObject: true } saved) return "The saved file is damaged.";
        var before = Json.Parse(Record.ToString())!;
        int taken = CopyValues(saved);
        if (taken == 0) return "The saved file is about something else.";
        if (Apply() is not { } fault) return null;
        CopyValues(before);
        Apply();
        return fault;
    }

    /// <summary>Restores the values of the configuration.</summary>
    public void Restore() => Items.instance.ResetData(_item);

    int CopyValues(Json from)
    {
        int taken = 0;
        foreach (var (name, _) in Categories)
        {
            var data = Record[name]!["data"]!;
            foreach (string property in data.Keys.ToArray())
            {
                if (from[name]?["data"]?[property]?.Text is not { } value) continue;
                data[property] = value;
                taken++;
            }
        }
        return taken;
    }

    /// <summary>Applies all values to the item.</summary>
    /// <returns>Error message with the first invalid category, or null if successful.</returns>
    string? Apply()
    {
        Restore();
        foreach (var (name, section) in Categories)
        {
            var values = Json.Parse(_item.data[section]?.ToString() ?? "{}")!;
            var data = Record[name]!["data"]!;
            foreach (string property in data.Keys)
            {
                string value = data[property]!.Text!;
                if (name == Sounds && value != "")
                    value = Items.instance.GetGroup("SOUND_ASSETS")?.AllItems().FirstOrDefault(sound => sound.name == value) is { } heard
                        ? $"item:{heard.itemId}" : "?";
                Put(values, property.Split('.'), value);
            }
            try
            {
                Items.instance.UpdateData(_item, new() { [section] = values });
            }
            catch (CatalogueException)
            {
                return $"{name} Parsing Failed";
            }
        }
        return null;
    }

    static void Put(Json section, string[] way, string value)
    {
        for (int i = 0; i < way.Length - 1; i++)
        {
            if (section[way[i]] is not { IsObject: true }) section[way[i]] = Json.NewObject();
            section = section[way[i]]!;
        }
        if (value == "") section.Remove(way[^1]);
        else section[way[^1]] = value;
    }

    static string SoundOf(string? reference) =>
        int.TryParse(reference?.Replace("item:", "", StringComparison.Ordinal), out int id) ? Items.instance.GetItem(id)?.name ?? "" : "";

    static Json OptionsOf(string category)
    {
        IEnumerable<string> names = category switch
        {
            Sounds => Items.instance.GetGroup("SOUND_ASSETS")?.AllItems().Select(static sound => sound.name) ?? [],
            Effects => (Items.instance.GetGroup("SCENE_ITEMS")?.AllItems() ?? []).Select(static item => item.data["P"]).OfType<Json>()
                .SelectMany(static effects => effects.Keys.Select(key => effects[key]!.Text ?? "")),
            _ => [],
        };
        var options = Json.List();
        foreach (string name in names.Where(static name => name != "").Distinct().Order(StringComparer.Ordinal))
            options.Add(new Json(name));
        return options;
    }
}
