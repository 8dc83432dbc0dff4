namespace Game;

/// <summary>
/// Scales the interface, which is designed for a fixed size, to the window, and notifies components that depend on the size.
/// </summary>
public partial class AutoScale : Component, ITakesBackKey
{
    const float MaxScale = 10, DesignWidth = 960, DesignHeight = 640;

    /// <summary>Additional scale factor of the interface if desktop scaling is enabled.</summary>
    internal const float DesktopCorrection = 0.8f;

    /// <summary>Fraction of the screen that the window uses in windowed mode, and its aspect ratio.</summary>
    const float WindowedPart = 0.8f, WindowedAspect = 1.7777778f;

    /// <summary>Key under which the player's choice is stored as "1" or "0".</summary>
    public const string FullScreenSetting = "fullscreen";

    Routine? _resizeEvent;

    public static AutoScale? instance => Single<AutoScale>.It;

    /// <summary>Raised when the size or scale of the interface has changed.</summary>
    public Signal OnScreenSizeUpdate = new(once: true);

    /// <summary>Pixels per unit of the interface.</summary>
    public float scaleFactor => App.Screen.PixelsPerUnit;

    /// <summary>Scales the interface, and updates it whenever the window size changes.</summary>
    public void Init()
    {
        App.Screen.Resized += OnResized;
        ReScaleCanvas();
    }

    public BackKeyPriority BackKeyTurn => BackKeyPriority.FullScreen;

    public bool TakesBackKey => App.Display.IsFull;

    public void OnClickAndroidBack() => SetFullScreen(false);

    /// <summary>Returns the factor by which the interface should be enlarged on screens with a high pixel density.</summary>
    public float GetDpiZoomFactor() => MathF.Max(App.Display.Dpi / 100, 1) * (__Config.useDesktopScaling ? DesktopCorrection : 1);

    /// <summary>Returns the aspect ratio of the screen divided by that of the design. Greater than 1 if the screen is wider.</summary>
    public float GetScaleUpRatio() => App.Screen.Pixels.X / App.Screen.Pixels.Y / (DesignWidth / DesignHeight);

    /// <summary>Returns the window size for a screen of this size. On narrow screens, the width is the limit.</summary>
    public static Vector2 GetWindowedSize(Vector2 screen)
    {
        int height = (int)(screen.Y * WindowedPart), width = (int)(height * WindowedAspect);
        if (width > screen.X) (width, height) = ((int)(screen.X * WindowedPart), (int)(screen.X * WindowedPart / WindowedAspect));
        return new(width, height);
    }

    public void ToggleFullScreen() => SetFullScreen(!App.Display.IsFull);

    public void SetFullScreen(bool newVal)
    {
        var window = GetWindowedSize(App.Display.Native);
        if (newVal) App.Display.Fill();
        else App.Display.ShowWindow((int)window.X, (int)window.Y);
        LocalStore.instance.SetLocalSetting(FullScreenSetting, newVal ? "1" : "0");
        OnScreenSizeUpdate.Raise();
    }

    protected override void OnCreate() => Single<AutoScale>.It = this;

    void OnResized()
    {
        ReScaleCanvas();
        _resizeEvent?.Stop();
        _resizeEvent = Run(TriggerResizeEvent());
    }

    /// <summary>
    /// Makes the interface as large as possible while the whole design fits into the window. Wider windows show more at the sides.
    /// </summary>
    void ReScaleCanvas()
    {
        var screen = App.Screen.Pixels;
        float most = MathF.Min(screen.X / DesignWidth, screen.Y / DesignHeight);
        App.Screen.Resize(screen, MathF.Min(most, MathF.Min(MaxScale, most) * GetDpiZoomFactor()));
    }

    /// <summary>Raises <see cref="OnScreenSizeUpdate"/> after the next layout.</summary>
    IEnumerator<Wait> TriggerResizeEvent()
    {
        yield return Wait.Frame;
        App.Screen.LayoutNow(); // otherwise, handlers would still read the previous sizes
        OnScreenSizeUpdate.Raise();
    }
}
