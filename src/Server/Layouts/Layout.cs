namespace Server;

/// <summary>A saved arrangement of a player's hood.</summary>
/// <param name="Data">"placed_items" with their cells, and "inventory_items".</param>
/// <param name="Picture">File name of the picture; empty for none.</param>
sealed record Layout(string Name, long Created, Json Data, string Picture)
{
    public static Json Write(Layout layout) =>
        new() { ["n"] = layout.Name, ["tc"] = layout.Created, ["data"] = layout.Data, ["th"] = layout.Picture };

    public static Layout? Read(Json json) =>
        json["data"] is { } data ? new(Util.GetStr(json, ["n"])!, Util.GetLong(json, ["tc"]), data, Util.GetStr(json, ["th"])!) : null;
}
