using Models;

namespace Desktop;

/// <summary>
/// What the player's hood looked like when the game ended. It will hardly have changed, so its pictures are fetched while the
/// splash is seen. Who plays for the first time will see a newcomer's hood.
/// </summary>
static class FamiliarLooks
{
    static readonly string FirstHood = Path.Combine(AppContext.BaseDirectory, "content", "first-looks.txt");

    /// <param name="folder">Of the photographs.</param>
    public static IEnumerable<string> Read(string folder)
    {
        string[] looks;
        try
        {
            looks = File.ReadAllLines(PathIn(folder));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            looks = File.ReadAllLines(FirstHood);
        }
        return looks.Where(static look => Kinds.Find(look) is not null); // there may be others today
    }

    public static void Write(string folder, IEnumerable<string> looks)
    {
        string[] seen = [.. looks];
        if (Array.TrueForAll(seen, static look => Kinds.Find(look) is { Patch: not null })) return; // he left before his hood was there
        try
        {
            File.WriteAllLines(PathIn(folder), seen);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The next start will take a little longer: {error.Message}");
        }
    }

    static string PathIn(string folder) => Path.Combine(folder, "looks.txt");
}
