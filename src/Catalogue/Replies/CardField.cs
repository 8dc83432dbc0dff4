namespace Catalogue;

/// <summary>Of a player or a gang, as lists and profiles show them.</summary>
public static class CardField
{
    /// <summary>The id.</summary>
    public const string Player = "uid", Gang = "clid";

    /// <summary>A player's by the names in <see cref="PlayerInfo"/> and <see cref="Stat"/>.</summary>
    public const string Info = "info", Stats = "stats";

    /// <summary>Of a gang, the boss first; each by the id under <see cref="Member"/>.</summary>
    public const string Members = "members", Member = "u";
}
