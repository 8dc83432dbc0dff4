using Models;

namespace Desktop;

/// <summary>
/// Remembers the pictures that the player's hood showed last time, so that they are loaded
/// during the splash screen. For new players, these are the pictures of the first hood.
/// </summary>
static class RecentPictures
{
    /// <summary>Suffix for pictures that were stored at half size.</summary>
    const string Small = " small";

    static readonly string FirstHood = Path.Combine(AppContext.BaseDirectory, "content", "first-looks.txt");

    /// <param name="folder">Folder with the cached pictures.</param>
    public static IEnumerable<(string Name, bool IsSmall)> Read(string folder)
    {
        string[] lines;
        try
        {
            lines = File.ReadAllLines(PathIn(folder));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            lines = File.ReadAllLines(FirstHood);
        }
        return from line in lines
               let isSmall = line.EndsWith(Small, StringComparison.Ordinal)
               let name = isSmall ? line[..^Small.Length] : line
               where Kinds.Find(name) is not null // a model may have been removed since then
               select (name, isSmall);
    }

    public static void Write(string folder, IEnumerable<(string Name, bool IsSmall)> looks)
    {
        (string Name, bool IsSmall)[] seen = [.. looks];
        // The game was closed before the hood was shown.
        if (Array.TrueForAll(seen, static look => Kinds.Find(look.Name) is { GroundArea: not null })) return;
        try
        {
            File.WriteAllLines(PathIn(folder), seen.Select(static look => look.IsSmall ? look.Name + Small : look.Name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The next start will take a little longer: {error.Message}");
        }
    }

    static string PathIn(string folder) => Path.Combine(folder, "looks.txt");
}
