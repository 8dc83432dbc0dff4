namespace Catalogue;

public static class PlayerName
{
    const int Longest = 29;

    /// <summary>Returns true if a player's name can consist of these characters. It may still be taken by another player.</summary>
    public static bool IsValid(string name) =>
        name.Length is > 0 and <= Longest && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
}
