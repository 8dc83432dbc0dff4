namespace Catalogue;

public sealed partial class Items
{
    public ItemConf? cashPropertyConf => _propertyNamesIndex.GetValueOrDefault(Stat.Cash);
    public ItemConf? productPropertyConf => _propertyNamesIndex.GetValueOrDefault(Stat.Product);
    public ItemConf? staminaPropertyConf => _propertyNamesIndex.GetValueOrDefault(Stat.Stamina);

    public ItemConf? cashRaceConf => GetRace("c");
    public ItemConf? productRaceConf => GetRace("p");
    public ItemConf? staminaRaceConf => GetRace("s");

    /// <summary>Returns a player's talent by its name; null if the player has not chosen one yet.</summary>
    public ItemConf? GetRace(string? race) => string.IsNullOrEmpty(race) ? null : GetGroupItem("PLAYER_RACES", race);
}
