using Catalogue;

namespace Game;

/// <summary>A city with jobs, and how well the player knows it.</summary>
/// <param name="Poster">How it looks.</param>
/// <param name="Mastered">Of three times.</param>
/// <param name="Progress">From 0 to 1, until it is mastered once more.</param>
/// <param name="Locked">Why he cannot go there, such as "LEVEL 31"; null when he can.</param>
/// <param name="City">Null for a made-up one.</param>
public sealed record CityVisit(string Name, string Words, string Poster,
    int Mastered, float Progress, string? Locked = null, Items.ItemConf? City = null)
{
    public static CityVisit Of(Items.ItemConf city, IPlayerFacts player)
    {
        var mastery = player.GetCity(city.itemId);
        bool isMastered = mastery.Mastery >= city.masteries.Count;
        return new(
            city.locale.name, city.locale.description, CityStyles.NameOf(city), (int)mastery.Mastery,
            isMastered ? 1 : (float)mastery.Steps / Math.Max(1, city.AtLevel((int)mastery.Mastery).missionSetConf!.stepsToMastery),
            Items.FindCityLocks(city, player) switch
            {
                [] => null,
                [{ Code: Refused.CityLevelTooLow }, ..] => $"LEVEL {city.info.levelRequired}",
                _ => $"MASTER {string.Join(", ", city.AtLevel(0).missionSetConf!.missionSetsRequired.Select(static needed => needed.locale.name.ToUpperInvariant()))}",
            }, city);
    }
}
