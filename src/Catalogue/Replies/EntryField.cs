namespace Catalogue;

/// <summary>A line of a list that players read: walls, news, gifts, prizes, requests.</summary>
public static class EntryField
{
    /// <summary>By which the game asks for what it brings.</summary>
    public const string Key = "k";

    /// <summary>Who said or did it, by his id, and when.</summary>
    public const string From = "f", Time = "t";

    /// <summary>What was said, and whatever belongs to it besides.</summary>
    public const string Text = "m", More = "n";
}
