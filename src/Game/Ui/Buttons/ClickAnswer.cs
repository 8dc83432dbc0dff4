namespace Game;

/// <summary>Whoever leads the player's hand: he lets through only what he shows.</summary>
public interface IClickGuard : IMortal
{
    bool Admits(Box box);
}

/// <summary>A window that comes back at once for the next thing of the same kind: quick clicks on it are all meant.</summary>
public interface IQuickSeries;

/// <summary>
/// Every click comes by here. While clicks are locked it reaches nobody; else the statistics are told of it where the window
/// wants that, it is heard, and a ring runs outwards from it. Buttons with a <see cref="ButtonExtended"/> see to the rest
/// themselves. One that is switched off rattles like a locked door. The second half of a double click reaches no window that has
/// come in between, and none that has appeared behind the one that went. Nor does a click reach news that have only just come by
/// themselves: it was meant for what lay there before.
/// </summary>
public sealed class ClickAnswer : Component
{
    const float Seconds = 0.4f;

    /// <summary>Seconds for which the finger is up in a double click, and pixels by which it may stray.</summary>
    const float DoubleClick = 0.25f, SamePlace = 8;

    /// <summary>Seconds until news can have been seen, and the result of a fight, in which clicks rain down.</summary>
    const float Surprise = 0.3f, Heat = 0.7f;

    /// <summary>Seconds in which a window comes that a click has called, and a tap in the scene.</summary>
    const float Called = 1, Tapped = 0.1f;

    /// <param name="Sheet">The window, mask or display that was hit; null for the scene.</param>
    readonly record struct Press(double Time, Vector2 At, Node? Sheet);

    /// <summary>The one that is on, or was the last; and when and where the one before it ended.</summary>
    Press _press, _last = new(double.NegativeInfinity, default, null);
    Box? _wave;

    /// <summary>A ring runs outwards from the pointer.</summary>
    public void ShowWave()
    {
        if (!_wave.IsAlive()) _wave = Templates.ClickWave.Create(App.Screen);
        _wave.Index = App.Screen.Children.Length - 1;
        _wave.Offset = App.Screen.ToUnits(App.Pointer.Position);
        _wave.Active = true;
        _wave.Get<Animator>()!.Trigger("play");
        After(Seconds, Hide, nameof(ClickAnswer));
    }

    /// <summary>Whoever presses there now means what was there before.</summary>
    /// <param name="at">In pixels.</param>
    public bool ComesTooSoon(Box box, Vector2 at) => IsAccident(new(App.Clock.RealTime, at, SheetOf(box)));

    protected override void OnCreate()
    {
        Single<ClickAnswer>.It = this;
        App.Pointer.Admits = Admits;
        App.Pointer.Clicked += OnClicked;
        App.Pointer.Refused += static _ => UiSounds.Play(UiSounds.Refused);
    }

    protected override void OnUpdate()
    {
        if (App.Pointer.WentDown) _press = new(App.Clock.RealTime, App.Pointer.Position, SheetOf(App.Pointer.Over));
        if (App.Pointer.WentUp) _last = _press with { Time = App.Clock.RealTime };
    }

    static Node? SheetOf(Node? node)
    {
        while (node is not null && node.Parent?.Get<BaseWindowManager>() is null) node = node.Parent;
        return node;
    }

    bool IsAccident(Press press) => IsSecondHalf(press) || IsSurprise(press);

    bool IsSurprise(Press press)
    {
        var window = press.Sheet?.Get<WindowMaskCtrl>()?.Window ?? press.Sheet?.Get<ClosableWindowCtrl>();
        double age = press.Time - (window?.ShownAt ?? 0);
        if (window is IPage) return age < Heat;
        return window is not (null or IDisplay) && age < Surprise && window.ShownAt - _last.Time > (_last.Sheet is null ? Tapped : Called);
    }

    bool IsSecondHalf(Press press) => press.Time - _last.Time < DoubleClick
        && Vector2.Distance(press.At, _last.At) < SamePlace && press.Sheet != _last.Sheet && press.Sheet?.Get<IQuickSeries>() is null;

    bool Admits(Box box)
    {
        if (ButtonExtended.IsGlobalMultiClickActive() || Single<IClickGuard>.It?.Admits(box) == false
            || App.Pointer.WentUp && IsAccident(_press)) return false;
        if (box.Get<ButtonExtended>() is null) ClickReport.Send(box);
        return true;
    }

    void OnClicked(Box box)
    {
        if (box.Get<ButtonExtended>() is not null || box.Get<ButtonExtendedLegacy>() is not null) return;
        SoundController.instance.Play("button_click", skipRealTimeCheck: true);
        ShowWave();
    }

    void Hide()
    {
        if (_wave.IsAlive()) _wave.Active = false;
    }
}
