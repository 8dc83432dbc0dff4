using Catalogue;

namespace Server;

/// <summary>An item in a player's hood, in a format that clients also use.</summary>
/// <param name="Item">Item id, which all levels share.</param>
/// <param name="Level">Starts with 0.</param>
/// <param name="X">The lowest cell that the item covers.</param>
sealed record SceneItem(int Item, int Level, int X, int Z)
{
    const string PaidNote = "pd"; // only used by the server

    static readonly string[] Known = [ThingField.Item, ThingField.Level, "x", "z", ThingField.NextLevel, ThingField.BuildBegan,
        ThingField.Research, ThingField.ResearchBegan, PaidNote, ThingField.Guards];

    /// <summary>The level under construction; -1 for none. With 0, the item itself is not finished yet.</summary>
    public int NextLevel { get; init; } = -1;

    /// <summary>Start of the construction in Unix seconds.</summary>
    public long BuildBegan { get; init; }

    /// <summary>Item id of the current research; empty for none.</summary>
    public string Research { get; init; } = "";

    public long ResearchBegan { get; init; }

    /// <summary>Price of the current construction or research, for a refund if prices have changed. Null if it was not stored.</summary>
    public Price? Paid { get; init; }

    /// <summary>Number of guards by unit id.</summary>
    public Json? Guards { get; init; }

    /// <summary>Other fields that the client needs, such as those of the tutorial.</summary>
    public Json? Marks { get; init; }

    public bool IsFirstBuild => NextLevel == 0;

    public static Json Write(SceneItem item)
    {
        Json json = new() { [ThingField.Item] = item.Item, [ThingField.Level] = item.Level, ["x"] = item.X, ["z"] = item.Z };
        if (item.NextLevel >= 0) (json[ThingField.NextLevel], json[ThingField.BuildBegan]) = (item.NextLevel, item.BuildBegan);
        if (item.Research != "") (json[ThingField.Research], json[ThingField.ResearchBegan]) = (item.Research, item.ResearchBegan);
        if (item.Paid is { } paid) json[PaidNote] = paid.Write();
        if (item.Guards is not null) json[ThingField.Guards] = item.Guards;
        foreach (string key in item.Marks?.Keys ?? []) json[key] = item.Marks![key];
        return json;
    }

    /// <summary>Returns null if the game has no such item, or no longer.</summary>
    public static SceneItem? Read(Json json, Items items)
    {
        if (items.GetItem(Util.GetInt(json, [ThingField.Item])) is not { IsSceneItem: true }) return null;
        Json marks = Json.NewObject();
        foreach (string key in json.Keys.Except(Known)) marks[key] = json[key];
        return new(Util.GetInt(json, [ThingField.Item]), Util.GetInt(json, [ThingField.Level]), Util.GetInt(json, ["x"]),
            Util.GetInt(json, ["z"]))
        {
            NextLevel = Util.GetInt(json, [ThingField.NextLevel], -1),
            BuildBegan = Util.GetLong(json, [ThingField.BuildBegan]),
            Research = Util.GetStr(json, [ThingField.Research])!,
            ResearchBegan = Util.GetLong(json, [ThingField.ResearchBegan]),
            Paid = json[PaidNote] is { IsObject: true } paid ? Price.Read(paid) : null,
            Guards = json[ThingField.Guards],
            Marks = marks.Count > 0 ? marks : null,
        };
    }
}
