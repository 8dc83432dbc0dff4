namespace Content;

/// <summary>
/// Numbers of items. Saved games know items by number, so it comes from the name alone: a new line in a table never moves
/// another item's number. Some are fixed, because code asks for them by number.
/// </summary>
static class Ids
{
    const int First = 100_000_000, Range = 900_000_000;

    public static int Of(string key)
    {
        uint hash = 2166136261;
        foreach (char letter in key) hash = (hash ^ letter) * 16777619;
        return First + (int)(hash % Range);
    }
}
