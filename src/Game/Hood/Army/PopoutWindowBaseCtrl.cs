namespace Game;

public class PopoutWindowBaseOptions : ClosableWindowOptions
{
    /// <summary>The interface element that the bubble points at.</summary>
    public Box? positionTarget;
}

/// <summary>
/// A bubble that points at an element of a window. Closes when the element disappears or when the player taps outside the bubble.
/// </summary>
public abstract class PopoutWindowBaseCtrl : ClosableWindowCtrl
{
    [Part] public Box Pivot, ContentRect;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not null) Follow();
    }

    protected virtual Box? Target => GetOptions<PopoutWindowBaseOptions>()?.positionTarget;

    protected override void OnUpdate()
    {
        if (IsWindowCloseCalled() || GetOptions() is null) return;
        if (App.Pointer.WentDown && !ContentRect.Area.Contains(App.Pointer.In(ContentRect))) Close();
        else Follow();
    }

    void Follow()
    {
        if (Target.OrNull() is not { ActiveInTree: true } target)
        {
            Close();
            return;
        }
        var at = Node.ToLocal(target.ToWorld(new(target.Area.Center.X, target.Area.Top, 0)));
        Pivot.Offset = new(at.X, at.Y);
    }
}
