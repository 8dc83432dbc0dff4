namespace Game;

public sealed class HighlightTargetWindowOptions : ClosableWindowOptions
{
    public required Box targetRectTransform;

    /// <summary>Seconds until the frame appears.</summary>
    public float delayTime;
}

/// <summary>Draws a frame around something that is new to the player. Closes by itself, and does not block input.</summary>
public sealed class HighlightTargetWindowCtrl : ClosableWindowCtrl
{
    const float Seconds = 2, Beat = 0.5f;

    /// <summary>Distance in units between the frame and its target, and the amount by which it grows when it pulses.</summary>
    const float Gap = 3, Breath = 5;

    [Part] public Box HighlightTarget;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is HighlightTargetWindowOptions own) Run(Show(own.targetRectTransform, own.delayTime));
    }

    IEnumerator<Wait> Show(Box target, float delay)
    {
        yield return Wait.Seconds(delay);
        for (double start = App.Clock.RealTime, age = 0; age < Seconds && target.IsAlive() && target.ActiveInTree;
            age = App.Clock.RealTime - start)
        {
            Surround(target, Gap + Breath * MathF.Abs(MathF.Sin((float)age / Beat * MathF.PI / 2)));
            HighlightTarget.Alpha = Math.Clamp((float)(Seconds - age) / Beat, 0, 1);
            HighlightTarget.Active = true;
            yield return Wait.Frame;
        }
        Close();
    }

    /// <summary>Places the frame around the target, which may have moved.</summary>
    void Surround(Box target, float gap)
    {
        var shown = Node.AreaOf(target);
        (HighlightTarget.Width, HighlightTarget.Height) = (shown.Width + 2 * gap, shown.Height + 2 * gap);
        HighlightTarget.Offset = shown.Center - Node.Area.Center;
    }
}
