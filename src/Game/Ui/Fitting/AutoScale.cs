namespace Game;

/// <summary>Fits the interface, which is designed for one size, to the window, and tells whoever has to follow.</summary>
public partial class AutoScale : Component, ITakesBackKey
{
    const float MaxScale = 10, DesignWidth = 960, DesignHeight = 640;

    /// <summary>Units are drawn this much smaller on desktops that ask for it.</summary>
    internal const float DesktopCorrection = 0.8f;

    /// <summary>What the window takes of the screen, and its form.</summary>
    const float WindowedPart = 0.8f, WindowedAspect = 1.7777778f;

    /// <summary>Under this name the device remembers what the player chose: "1" or "0".</summary>
    public const string FullScreenSetting = "fullscreen";

    Routine? _resizeEvent;

    public static AutoScale? instance => Single<AutoScale>.It;

    /// <summary>The interface has another size or scale.</summary>
    public Signal OnScreenSizeUpdate = new(once: true);

    /// <summary>Pixels for each unit of the interface.</summary>
    public float scaleFactor => App.Screen.PixelsPerUnit;

    /// <summary>From now on the interface follows the window.</summary>
    public void Init()
    {
        App.Screen.Resized += OnResized;
        ReScaleCanvas();
    }

    public BackKeyTurn BackKeyTurn => BackKeyTurn.FullScreen;

    public bool TakesBackKey => App.Display.IsFull;

    public void OnClickAndroidBack() => SetFullScreen(false);

    /// <summary>How much larger everything is wanted on a dense screen.</summary>
    public float GetDpiZoomFactor() => MathF.Max(App.Display.Dpi / 100, 1) * (__Config.useDesktopScaling ? DesktopCorrection : 1);

    /// <summary>Above one on a screen that is wider than the design.</summary>
    public float GetScaleUpRatio() => App.Screen.Pixels.X / App.Screen.Pixels.Y / (DesignWidth / DesignHeight);

    /// <summary>Of the window, on a screen of this size. One that is narrower than the window's form decides by its width.</summary>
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

    /// <summary>As large as the window allows, with the whole design in it. A wider window shows more at the sides.</summary>
    void ReScaleCanvas()
    {
        var screen = App.Screen.Pixels;
        float most = MathF.Min(screen.X / DesignWidth, screen.Y / DesignHeight);
        App.Screen.Resize(screen, MathF.Min(most, MathF.Min(MaxScale, most) * GetDpiZoomFactor()));
    }

    /// <summary>Told when everything stands where it belongs.</summary>
    IEnumerator<Wait> TriggerResizeEvent()
    {
        yield return Wait.Frame;
        App.Screen.LayoutNow(); // otherwise they would fit themselves to the size before
        OnScreenSizeUpdate.Raise();
    }
}
