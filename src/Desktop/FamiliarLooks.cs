using Models;

namespace Desktop;

/// <summary>
/// What the player's hood looked like when he was there last. It will hardly have changed, so its pictures are fetched while the
/// splash is seen. Who plays for the first time will see a newcomer's hood.
/// </summary>
static class FamiliarLooks
{
    /// <summary>Stands behind those that were kept at half their size.</summary>
    const string Small = " small";

    static readonly string FirstHood = Path.Combine(AppContext.BaseDirectory, "content", "first-looks.txt");

    /// <param name="folder">Of the photographs.</param>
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
               where Kinds.Find(name) is not null // there may be others today
               select (name, isSmall);
    }

    public static void Write(string folder, IEnumerable<(string Name, bool IsSmall)> looks)
    {
        (string Name, bool IsSmall)[] seen = [.. looks];
        // he left before his hood was there
        if (Array.TrueForAll(seen, static look => Kinds.Find(look.Name) is { Patch: not null })) return;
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
