namespace Desktop;

/// <summary>Folders for the player's data and for the cache.</summary>
static class Folders
{
    public static string Data { get; } = Path.Combine(Of(Environment.SpecialFolder.LocalApplicationData), "Vornhaven");

    public static string Cache { get; } =
        Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } given ? Path.Combine(given, "vornhaven")
        : OperatingSystem.IsLinux() ? Path.Combine(Of(Environment.SpecialFolder.UserProfile), ".cache", "vornhaven") : Data;

    static string Of(Environment.SpecialFolder folder)
    {
        // The folder is not created here, but by the code that writes to it. That code also reports errors to the player.
        string path = Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);
        return path != "" ? path : Path.GetTempPath(); // for accounts without a home folder
    }
}
