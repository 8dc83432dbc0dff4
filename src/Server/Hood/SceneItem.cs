using Catalogue;

namespace Server;

/// <summary>Something that stands in a player's hood, as the game knows it too.</summary>
/// <param name="Item">Shared by all its levels.</param>
/// <param name="Level">From 0.</param>
/// <param name="X">Its lowest cell.</param>
sealed record SceneItem(int Item, int Level, int X, int Z)
{
    const string PaidNote = "pd"; // nobody but the server reads it

    static readonly string[] Known = [ThingField.Item, ThingField.Level, "x", "z", ThingField.NextLevel, ThingField.BuildBegan,
        ThingField.Research, ThingField.ResearchBegan, PaidNote, ThingField.Guards];

    /// <summary>The level that is being built; -1 for none. An item whose first level is being built is not there yet.</summary>
    public int NextLevel { get; init; } = -1;

    /// <summary>Second in which it was begun.</summary>
    public long BuildBegan { get; init; }

    /// <summary>What is being researched here; empty for nothing.</summary>
    public string Research { get; init; } = "";

    public long ResearchBegan { get; init; }

    /// <summary>What the level in the making has cost, or the research: prices may change meanwhile. Null when nobody noted it.</summary>
    public Price? Paid { get; init; }

    /// <summary>Who guards it: how many of each unit.</summary>
    public Json? Guards { get; init; }

    /// <summary>Further fields that the game asks for, such as those of the tutorial.</summary>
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

    /// <summary>Null for what the content does not know, or no longer.</summary>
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
