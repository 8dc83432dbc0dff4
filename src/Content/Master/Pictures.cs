using System.Globalization;

namespace Content;

/// <summary>
/// Pictures are photographs of models. Their address is the model's name, its look and its state: "taco-shop/2/ruin".
/// </summary>
static class Pictures
{
    public static string Model(string key) => key.ToLowerInvariant().Replace('_', '-');

    public static string Address(string key, int look) => string.Create(CultureInfo.InvariantCulture, $"{Model(key)}/{look}");

    /// <summary>What shows the photograph in the hood; made on first use.</summary>
    public static string Sheet(Draft draft, string address)
    {
        string key = "SHEET_" + address.ToUpperInvariant().Replace('/', '_').Replace('-', '_');
        var sheet = draft.Find($"SPRITE_ASSETS/{key}");
        if (sheet is null)
        {
            sheet = draft.Add(draft.Group("SPRITE_ASSETS"), $"SPRITE_ASSETS/{key}");
            sheet["S"].Set("a0", address);
        }
        return sheet.Reference;
    }

    /// <summary>A thing that stands: itself, the site while it is built, and what is left of it.</summary>
    public static void Standing(DraftItem item, string address, int cells)
    {
        item["C"].Set("th", address);
        item["SP"].Put("idl", Sheet(item.Draft, address), 0)
            .Put("bld", Sheet(item.Draft, string.Create(CultureInfo.InvariantCulture, $"site/{cells}")), 0)
            .Put("dst", Sheet(item.Draft, $"{address}/ruin"), 0);
    }

    /// <summary>A thing that moves has a figure of its own.</summary>
    public static void Moving(DraftItem item, string key)
    {
        string figure = Model(key);
        item["C"].Set("th", figure);
        item["PF"].Set("idl", figure);
    }
}
