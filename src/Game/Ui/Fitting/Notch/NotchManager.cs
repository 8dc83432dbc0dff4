namespace Game;

/// <summary>Calculates how much of each side of the screen is lost to a camera notch or to rounded corners.</summary>
public sealed class NotchManager : Component
{
    /// <summary>Raised after the insets have been calculated, and after the size of the screen has changed.</summary>
    public Signal OnNotchOffsetUpdate = new(once: true), OnScreenSizeUpdate = new(once: true);

    public static NotchManager? instance => Single<NotchManager>.It;

    /// <summary>Boxes that are kept within the safe area.</summary>
    public List<Box> SafeContainers { get; } = [];

    /// <summary>Width of the unsafe area at each side of the screen, in units.</summary>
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
