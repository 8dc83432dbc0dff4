namespace Game;

/// <summary>Fits its box to the screen, at first and whenever that has changed. Anchors do most of this by themselves.</summary>
public abstract class ScreenFitter : Component<Box>
{
    /// <summary>As the template has it, in units.</summary>
    protected Vector2 InitSize { get; private set; }

    protected static Vector2 Design => new(960, 640);

    protected override void OnStart()
    {
        Node.LayoutNow(); // it may have come in this frame
        InitSize = new(float.IsNaN(Node.Width) ? Node.Size.X : Node.Width, float.IsNaN(Node.Height) ? Node.Size.Y : Node.Height);
        OnScreenSizeUpdate();
        if (AutoScale.instance is { } service) service.OnScreenSizeUpdate += OnScreenSizeUpdate;
    }

    /// <param name="screen">In units.</param>
    protected abstract void Fit(Vector2 screen);

    protected void SetScale(float scale) => Node.Scale = new(scale, scale, 1);

    void OnScreenSizeUpdate() => Fit(App.Screen.Size);
}
