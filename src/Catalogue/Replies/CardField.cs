namespace Catalogue;

/// <summary>Field names for the summary of a player or a gang in lists and profiles.</summary>
public static class CardField
{
    /// <summary>Id of the player or the gang.</summary>
    public const string Player = "uid", Gang = "clid";

    /// <summary>Sections of a player's summary. Their fields are named in <see cref="PlayerInfo"/> and <see cref="Stat"/>.</summary>
    public const string Info = "info", Stats = "stats";

    /// <summary>List of a gang's members, starting with its boss, and the field with the id of each member.</summary>
    public const string Members = "members", Member = "u";
}
