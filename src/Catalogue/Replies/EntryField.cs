namespace Catalogue;

/// <summary>Field names for an entry of a feed: posts, news, gifts, prizes and requests.</summary>
public static class EntryField
{
    /// <summary>Id of the entry, for example to collect its gift.</summary>
    public const string Key = "k";

    /// <summary>Id of the player who caused the entry, and its time.</summary>
    public const string From = "f", Time = "t";

    /// <summary>Message, and additional data.</summary>
    public const string Text = "m", Data = "n";
}
