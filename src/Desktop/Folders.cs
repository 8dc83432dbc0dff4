namespace Desktop;

/// <summary>Where the game keeps what is the player's, and what it can make again.</summary>
static class Folders
{
    public static string Data { get; } = Path.Combine(Of(Environment.SpecialFolder.LocalApplicationData), "Vornhaven");

    public static string Cache { get; } =
        Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } given ? Path.Combine(given, "vornhaven")
        : OperatingSystem.IsLinux() ? Path.Combine(Of(Environment.SpecialFolder.UserProfile), ".cache", "vornhaven") : Data;

    static string Of(Environment.SpecialFolder folder)
    {
        // Whoever writes there makes it, and tells the player when that is impossible.
        string path = Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);
        return path != "" ? path : Path.GetTempPath(); // an account without a home
    }
}
