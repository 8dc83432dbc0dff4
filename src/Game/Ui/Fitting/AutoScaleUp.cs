namespace Game;

/// <summary>Enlarges its box on screens that are wider or higher than the design.</summary>
public sealed class AutoScaleUp : ScreenFitter
{
    /// <summary>Scales the box by the factor by which the screen is wider.</summary>
    public bool scaleUp;

    /// <summary>Increases the height of the box on screens that are narrower than the design.</summary>
    public bool resizeHeight;

    /// <summary>Keeps the size of the box constant if desktop scaling is enabled.</summary>
    public bool webglScaleCorrection;

    /// <summary>Scales the box with the height of the screen. Overrides the other options.</summary>
    public bool forceFullHeight;

    protected override void Fit(Vector2 screen)
    {
        float wider = screen.X / screen.Y / (Design.X / Design.Y);
        if (forceFullHeight) SetScale(screen.Y / Design.Y);
        else if (webglScaleCorrection) SetScale(__Config.useDesktopScaling ? 1 / AutoScale.DesktopCorrection : 1);
        else
        {
            if (scaleUp) SetScale(MathF.Max(1, wider));
            if (resizeHeight) Node.Height = InitSize.Y / MathF.Min(wider, 1);
        }
    }
}
