namespace Game;

/// <summary>
/// Base class of components that adapt their box to the screen, at the start
/// and whenever its size changes. Anchors are sufficient for most boxes.
/// </summary>
public abstract class ScreenFitter : Component<Box>
{
    /// <summary>Size from the template, in units.</summary>
    protected Vector2 InitSize { get; private set; }

    protected static Vector2 Design => new(960, 640);

    protected override void OnStart()
    {
        Node.LayoutNow(); // the box may have been created in this frame
        InitSize = new(float.IsNaN(Node.Width) ? Node.Size.X : Node.Width, float.IsNaN(Node.Height) ? Node.Size.Y : Node.Height);
        OnScreenSizeUpdate();
        if (AutoScale.instance is { } service) service.OnScreenSizeUpdate += OnScreenSizeUpdate;
    }

    /// <param name="screen">Size of the screen in units.</param>
    protected abstract void Fit(Vector2 screen);

    protected void SetScale(float scale) => Node.Scale = new(scale, scale, 1);

    void OnScreenSizeUpdate() => Fit(App.Screen.Size);
}
