using System.Globalization;

namespace Content;

/// <summary>
/// Pictures that are rendered from models. Their address contains the name of the model, its look and its state: "taco-shop/2/ruin".
/// </summary>
static class Pictures
{
    /// <summary>Layer in front of the building itself.</summary>
    const int TakingsLayer = 2;

    /// <summary>Returns the name of the picture. Models that several items share have a name of their own.</summary>
    public static string Of(Row row, string key) => row.Has("picture") ? row["picture"] : Model(key);

    public static string Model(string key) => key.ToLowerInvariant().Replace('_', '-');

    public static string Address(string key, int look) => string.Create(CultureInfo.InvariantCulture, $"{Model(key)}/{look}");

    /// <summary>Returns the sprite sheet for a picture, and creates it on first use.</summary>
    /// <param name="cells">Number of sprites on the sheet, such as the pieces of a road.</param>
    public static string Sheet(Draft draft, string address, int cells = 1)
    {
        string key = "SHEET_" + address.ToUpperInvariant().Replace('/', '_').Replace('-', '_');
        if (draft.Find(key) is { } known) return known.Reference;
        var sheet = draft.Add(draft.Group("SPRITE_ASSETS"), key);
        sheet["S"].Set("a0", address);
        if (cells > 1) sheet["S"].Set("cli", string.Create(CultureInfo.InvariantCulture, $"{cells}x1:{cells}"));
        return sheet.Reference;
    }

    /// <summary>Sets the sprites of a building: the building itself, the construction site and the ruin.</summary>
    public static void SetBuildingSprites(DraftItem item, string address, int side, Row group)
    {
        SetThumbnail(item, address);
        item["SP"].Put("idl", Sheet(item.Draft, address, Math.Max(group.Whole("cells"), 1)), group.Whole("layer"));
        if (group.Has("build_start"))
            item["SP"].Put("bld", Sheet(item.Draft, string.Create(CultureInfo.InvariantCulture, $"site/{side}")), 0);
        SetRuinSprite(item, address, group);
    }

    /// <summary>Sets the ruin of an item that collapses or explodes.</summary>
    public static void SetRuinSprite(DraftItem item, string address, Row group)
    {
        if (group["end"] is "COLLAPSE" or "FENCE_BREAKS" or "HIT_BLAST") item["SP"].Put("dst", Sheet(item.Draft, $"{address}/ruin"), 0);
    }

    /// <summary>Adds the sprites that show the fill level in front of buildings which earn or store something.</summary>
    /// <param name="type">Class code of the building.</param>
    public static void AddFillSprites(DraftItem item, string type)
    {
        if (type switch { "rbc" or "cs" => "takings-cash", "rbp" or "ps" => "takings-product", _ => null } is { } pile)
            item["SP"].Put("idl", Sheet(item.Draft, pile, Models.Takings.PictureCount), TakingsLayer);
    }

    /// <summary>Sets the model of an item that moves.</summary>
    public static void SetModel(DraftItem item, string figure)
    {
        SetThumbnail(item, figure);
        item["PF"].Set("idl", figure);
    }

    /// <summary>Sets the thumbnail and the model for windows. Both have the same name.</summary>
    public static void SetThumbnail(DraftItem item, string model) => item["C"].Set("th", model).Set("prvp", model);
}
