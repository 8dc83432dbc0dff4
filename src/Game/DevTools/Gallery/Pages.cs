namespace Game;

/// <summary>A page that has no window of its own yet.</summary>
static class Pages
{
    /// <param name="fill">Told where the page goes.</param>
    public static void Open(string title, Action<Box> fill) => WindowOverlayManager.instance!.ShowWindow(
        Templates.RoomSheet, new() { title = title, noQueue = true, hasMask = false, closableOnExitButton = true, initCallback = window => fill(window.ContentGroup!) });
}
