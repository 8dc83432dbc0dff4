namespace Catalogue;

/// <summary>Reason for a fight.</summary>
public static class FightKind
{
    public const string Raid = "am", FromAVisit = "v", Boss = "bf", OfRivals = "rl";

    /// <summary>Against the opponent whom the player has drawn in the tournament.</summary>
    public const string Match = "trnm";

    /// <summary>Against a member of the player's own gang.</summary>
    public const string Friendly = "clff";

    /// <summary>Revenge for an attack. It is allowed once, even if the opponent has a shield.</summary>
    public const string Revenge = "ab";
}
