using Catalogue;

namespace Content;

/// <summary>Pictures that windows show. The hood photographs its own from the models while it is played.</summary>
public static class PictureNames
{
    static readonly string[] Fields = ["th", "thl", "ths", "th_l"];

    /// <summary>As the server is asked for them, each once.</summary>
    public static IEnumerable<string> In(Items items) =>
        items.Groups.SelectMany(static group => group.items)
            .SelectMany(static item => Fields.Select(field => item.data["C"]?[field]?.Text)).OfType<string>().Distinct();
}
