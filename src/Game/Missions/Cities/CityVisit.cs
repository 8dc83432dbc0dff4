using Catalogue;

namespace Game;

/// <summary>A city with jobs, and how well the player knows it.</summary>
/// <param name="Poster">How it looks.</param>
/// <param name="Mastered">Of three times.</param>
/// <param name="Progress">From 0 to 1, until it is mastered once more.</param>
/// <param name="Locked">Why he cannot go there, such as "LEVEL 31"; null when he can.</param>
public sealed record CityVisit(string Name, string Words, string Poster, int Mastered, float Progress, string? Locked = null)
{
    public static CityVisit Of(Items.ItemConf city, int mastered, float progress) => new(
        city.locale.name, city.locale.description,
        city.AtLevel(0).name.Replace("_MASTERY_1", "", StringComparison.Ordinal), mastered, progress,
        User.instance.stats.level < city.info.levelRequired ? $"LEVEL {city.info.levelRequired}" : null);
}
