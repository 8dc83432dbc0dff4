namespace Catalogue;

/// <summary>
/// Events of a fight. The game records them, the server uses some of them to check the result, and replays show them again.
/// </summary>
public static class FightEvent
{
    /// <summary>Field names of an event: its code, seconds since the start of the fight, and its number in the record.</summary>
    public const string Code = "a", Time = "td", Number = "evc";

    public const string Began = "as", TimeOver = "ato", GivenUp = "afe", Ended = "ae";

    /// <summary>An attacking unit was dropped, or an attacking boss received a new target.</summary>
    public const string UnitDropped = "dr", TargetChanged = "rtau";

    public const string Walks = "uw", Aims = "sdt", IsHit = "rh", MineWentOff = "mt";

    public const string RaiderFell = "ud", GuardFell = "udo", HouseFell = "bd";
}
