/*
 * Sizes backdrops from the screen size in units, which ScreenFitter passes to Fit at the start and
 * after size changes. AutoStrech scales its node or sets its width and height, depending on the
 * method; AutoStrechWithHeight only sets the size. Both calculate from InitSize or Design, not
 * from the current size, so repeated calls don't add up.
 */
namespace Game;

public enum AutoStrechMethod { ResizeToHeightWithAspectAndStretchAfter, ScaleToHeight, ScaleToCover }

/// <summary>Enlarges a backdrop with the screen.</summary>
public sealed class AutoStrech : ScreenFitter
{
    public float scaleX = 1;
    public AutoStrechMethod autoStrechMethod;

    protected override void Fit(Vector2 screen)
    {
        switch (autoStrechMethod)
        {
            case AutoStrechMethod.ScaleToHeight: SetScale(screen.Y / Design.Y); break;
            case AutoStrechMethod.ScaleToCover: SetScale(MathF.Max(screen.Y / Design.Y, screen.X / Design.X)); break;
            default:
                // Fills the screen's width, but is never narrower than the template's proportions
                // at full screen height, or than the template itself; scaleX is applied after
                // these limits.
                float width = MathF.Max(screen.X, MathF.Max(screen.Y / InitSize.Y * InitSize.X, InitSize.X));
                (Node.Width, Node.Height) = (width * scaleX, screen.Y * InitSize.Y / Design.Y);
                break;
        }
    }
}

/// <summary>Makes a backdrop as high as the screen, and wide enough to cover it.</summary>
public sealed class AutoStrechWithHeight : ScreenFitter
{
    protected override void Fit(Vector2 screen)
    {
        float form = InitSize.X / InitSize.Y;
        // On a screen narrower than the box's form, this equals screen.Y * form: a 1200 x 600 box
        // on a 900 x 640 screen gets 1200 + 40 * 2 = 1280.
        Node.Width = screen.X / screen.Y < form ? InitSize.X + (screen.Y - InitSize.Y) * form : screen.X;
        Node.Height = screen.Y;
    }
}
