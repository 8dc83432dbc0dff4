using Catalogue;

namespace Game;

/// <summary>A city with jobs, and the player's progress in it.</summary>
/// <param name="Poster">Name of the poster that shows the city.</param>
/// <param name="Mastered">Number of times that the player has mastered the city, from 0 to 3.</param>
/// <param name="Progress">Progress to the next mastery, from 0 to 1.</param>
/// <param name="Locked">Reason why the player cannot go there, such as "LEVEL 31"; null for none.</param>
/// <param name="City">Null for samples.</param>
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
