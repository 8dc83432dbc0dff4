using Catalogue;

namespace Content;

/// <summary>Pictures that windows show. The pictures in the hood are rendered from models while the game runs.</summary>
public static class PictureNames
{
    static readonly string[] Fields = ["th", "thl", "ths", "th_l"];

    /// <summary>Names by which the game requests the pictures from the server, without duplicates.</summary>
    public static IEnumerable<string> In(Items items) =>
        items.Groups.SelectMany(static group => group.items)
            .SelectMany(static item => Fields.Select(field => item.data["C"]?[field]?.Text)).OfType<string>().Distinct();
}
