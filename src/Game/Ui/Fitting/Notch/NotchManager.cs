namespace Game;

/// <summary>Knows how much of each side of the screen a camera or a rounded corner takes away.</summary>
public sealed class NotchManager : Component
{
    /// <summary>Told after the insets were worked out anew, and after the screen has changed.</summary>
    public Signal OnNotchOffsetUpdate = new(once: true), OnScreenSizeUpdate = new(once: true);

    public static NotchManager? instance => Single<NotchManager>.It;

    /// <summary>Boxes that stay within the safe area.</summary>
    public List<Box> SafeContainers { get; } = [];

    /// <summary>In units from the sides of the screen.</summary>
    public Edges Insets { get; private set; }

    public void Refresh()
    {
        var screen = App.Screen.Pixels;
        if (screen.X < 1 || screen.Y < 1) return;
        var safe = App.Display.SafeArea ?? new(0, 0, screen.X, screen.Y);
        float scale = App.Screen.PixelsPerUnit;
        Insets = new(safe.X / scale, (screen.Y - safe.Top) / scale, (screen.X - safe.Right) / scale, safe.Y / scale);
        foreach (var box in SafeContainers) box.Margin = Insets;
        OnNotchOffsetUpdate.Raise();
    }

    protected override void OnCreate()
    {
        Single<NotchManager>.It = this;
        App.Screen.Resized += OnResized;
        Refresh();
    }

    void OnResized()
    {
        Refresh();
        OnScreenSizeUpdate.Raise();
    }
}
