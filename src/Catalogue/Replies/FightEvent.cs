namespace Catalogue;

/// <summary>
/// What happens in a fight. The game notes it as it plays, the server judges by some of it, and whoever watches sees it again.
/// </summary>
public static class FightEvent
{
    /// <summary>What happened, how many seconds after the first blow, and its number in the record.</summary>
    public const string Code = "a", Time = "td", Number = "evc";

    public const string Began = "as", TimeOver = "ato", GivenUp = "afe", Ended = "ae";

    /// <summary>A raider has landed, or his boss has been told where to go.</summary>
    public const string Landed = "dr", Ordered = "rtau";

    public const string Walks = "uw", Aims = "sdt", IsHit = "rh", MineWentOff = "mt";

    public const string RaiderFell = "ud", GuardFell = "udo", HouseFell = "bd";
}
