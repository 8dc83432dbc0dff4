namespace Game;

/// <summary>Fits the interface, which is designed for one size, to the window, and tells whoever has to follow.</summary>
public sealed class AutoScale : Component, ITakesBackKey
{
    const float MaxScale = 10, DesignWidth = 960, DesignHeight = 640;

    /// <summary>What the window takes of the screen, and its form.</summary>
    const float WindowedPart = 0.8f, WindowedAspect = 1.7777778f;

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

    public void ToggleFullScreen() => SetFullScreen(!App.Display.IsFull);

    public void SetFullScreen(bool newVal)
    {
        int height = (int)(App.Display.Native.Y * WindowedPart);
        if (newVal) App.Display.Fill();
        else App.Display.ShowWindow((int)(height * WindowedAspect), height);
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
        App.Screen.Resize(screen, MathF.Min(MaxScale, MathF.Min(screen.X / DesignWidth, screen.Y / DesignHeight)));
    }

    /// <summary>A frame later everything stands where it belongs.</summary>
    IEnumerator<Wait> TriggerResizeEvent()
    {
        yield return Wait.Frame;
        OnScreenSizeUpdate.Raise();
    }
}
