namespace Game;

/// <summary>Opens windows with made-up content, where the game would first have to come so far.</summary>
static class Pages
{
    /// <param name="fill">Told the window as soon as it is there.</param>
    public static void Open<T>(Template<T> window, string title, Action<T> fill) where T : ClosableWindowCtrl =>
        WindowOverlayManager.instance!.ShowWindow(window, new()
        {
            title = title, noQueue = true, hasMask = !typeof(T).IsAssignableTo(typeof(RoomWindowCtrl)), closableOnExitButton = true,
            initCallback = made => fill((T)made),
        });

    /// <summary>A page without the window that it belongs to.</summary>
    /// <param name="fill">Told where the page goes.</param>
    public static void Open(string title, Action<Box> fill) => Open(Templates.RoomSheet, title, window => fill(window.ContentGroup!));
}
