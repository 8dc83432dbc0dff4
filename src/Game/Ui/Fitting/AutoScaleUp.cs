namespace Game;

/// <summary>Grows with a screen that is wider or higher than the design.</summary>
public sealed class AutoScaleUp : ScreenFitter
{
    /// <summary>By as much as the screen is wider.</summary>
    public bool scaleUp;

    /// <summary>Takes the height that a narrow screen has to spare.</summary>
    public bool resizeHeight;

    /// <summary>Keeps its size where desktops draw everything smaller.</summary>
    public bool webglScaleCorrection;

    /// <summary>By as much as the screen is higher. Wins over the others.</summary>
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
