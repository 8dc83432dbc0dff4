namespace Game;

/// <summary>Opens windows with sample content that a player would only reach after some progress.</summary>
static class SampleWindows
{
    /// <param name="fill">Called with the window as soon as it is created.</param>
    public static void Open<T>(Template<T> window, string title, Action<T> fill) where T : ClosableWindowCtrl =>
        WindowOverlayManager.instance!.ShowWindow(window, new()
        {
            title = title, noQueue = true, hasMask = !typeof(T).IsAssignableTo(typeof(RoomWindowCtrl)), closableOnExitButton = true,
            initCallback = made => fill((T)made),
        });

    /// <summary>Shows a single page in a neutral window.</summary>
    /// <param name="fill">Called with the box that will contain the page.</param>
    public static void Open(string title, Action<Box> fill) => Open(Templates.RoomSheet, title, window => fill(window.ContentGroup!));
}
