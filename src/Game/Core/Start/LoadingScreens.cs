using Catalogue;

namespace Game;

/// <summary>What the player sees of the loading: the splash first, later the window that covers a change of scene.</summary>
static class LoadingScreens
{
    /// <param name="progress">From 0 to 1; null leaves the bar as it is.</param>
    public static void Show(string title, float? progress = null) => _ = (title, progress); // the splash joins here

    /// <summary>Of the file that is being loaded.</summary>
    public static void ShowDownload(float progress) => _ = progress;

    /// <summary>Nobody knows how long the next step takes.</summary>
    public static void HideProgress() { }

    public static void Close() { }

    /// <summary>The server asks for a newer game.</summary>
    public static void ShowMaintenance() => UIController.instance?.Confirm(
        "Maintenance", Items.instance.GetLanguage("UNDER_MAINTENANCE", "").Replace("\\n", "\n", StringComparison.Ordinal), ["Retry"],
        static _ => Util.ReloadApplication(), closableOnExitButton: false, hideCloseButton: true);
}
