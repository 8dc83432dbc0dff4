namespace Catalogue;

/// <summary>How a fight came about.</summary>
public static class FightKind
{
    public const string Raid = "am", FromAVisit = "v", Boss = "bf", OfRivals = "rl";

    /// <summary>Against somebody whom he has drawn in the tournament.</summary>
    public const string Match = "trnm";

    /// <summary>Against a member of his own gang.</summary>
    public const string Friendly = "clff";

    /// <summary>Whoever was attacked may hit back once, whatever shield the other one has by now.</summary>
    public const string Revenge = "ab";
}
