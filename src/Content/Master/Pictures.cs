using System.Globalization;

namespace Content;

/// <summary>
/// Pictures are photographs of models. Their address is the model's name, its look and its state: "taco-shop/2/ruin".
/// </summary>
static class Pictures
{
    /// <summary>Over the house itself.</summary>
    const int TakingsLayer = 2;

    /// <summary>Some models serve others too and have a name of their own.</summary>
    public static string Of(Row row, string key) => row.Has("picture") ? row["picture"] : Model(key);

    public static string Model(string key) => key.ToLowerInvariant().Replace('_', '-');

    public static string Address(string key, int look) => string.Create(CultureInfo.InvariantCulture, $"{Model(key)}/{look}");

    /// <summary>What shows the photograph in the hood; made on first use.</summary>
    /// <param name="cells">Pictures on it, such as the pieces of a road.</param>
    public static string Sheet(Draft draft, string address, int cells = 1)
    {
        string key = "SHEET_" + address.ToUpperInvariant().Replace('/', '_').Replace('-', '_');
        if (draft.Find(key) is { } known) return known.Reference;
        var sheet = draft.Add(draft.Group("SPRITE_ASSETS"), key);
        sheet["S"].Set("a0", address);
        if (cells > 1) sheet["S"].Set("cli", string.Create(CultureInfo.InvariantCulture, $"{cells}x1:{cells}"));
        return sheet.Reference;
    }

    /// <summary>A thing that stands: itself, the site while it is built, and what is left of it.</summary>
    public static void Standing(DraftItem item, string address, int side, Row group)
    {
        Seen(item, address);
        item["SP"].Put("idl", Sheet(item.Draft, address, Math.Max(group.Whole("cells"), 1)), group.Whole("layer"));
        if (group.Has("build_start"))
            item["SP"].Put("bld", Sheet(item.Draft, string.Create(CultureInfo.InvariantCulture, $"site/{side}")), 0);
        Fallen(item, address, group);
    }

    /// <summary>What is left of it, if it is one that falls down or blows up.</summary>
    public static void Fallen(DraftItem item, string address, Row group)
    {
        if (group["end"] is "COLLAPSE" or "HIT_BLAST") item["SP"].Put("dst", Sheet(item.Draft, $"{address}/ruin"), 0);
    }

    /// <summary>Before what earns or keeps something one sees how much there is of it.</summary>
    /// <param name="type">Of the class of the building.</param>
    public static void Takings(DraftItem item, string type)
    {
        if (type switch { "rbc" or "cs" => "takings-cash", "rbp" or "ps" => "takings-product", _ => null } is { } pile)
            item["SP"].Put("idl", Sheet(item.Draft, pile, Models.Takings.Cells), TakingsLayer);
    }

    /// <summary>A thing that moves has a figure of its own.</summary>
    public static void Moving(DraftItem item, string figure)
    {
        Seen(item, figure);
        item["PF"].Set("idl", figure);
    }

    /// <summary>Its small picture, and the model that turns in a window; one name for both.</summary>
    public static void Seen(DraftItem item, string model) => item["C"].Set("th", model).Set("prvp", model);
}
