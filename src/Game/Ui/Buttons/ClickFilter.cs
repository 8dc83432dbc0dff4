namespace Game;

/// <summary>Restricts which boxes can be clicked, for example during the tutorial.</summary>
public interface IClickGuard : IDestroyable
{
    bool Allows(Box box);
}

/// <summary>Marks a window that reopens immediately for the next item, so that fast clicks on it are intended.</summary>
public interface IAllowsFastClicks;

/// <summary>Marks a window that replaces its buttons while it is open, so that a double click can hit two different ones.</summary>
public interface IReplacesButtons;

/// <summary>
/// Receives all clicks, and ignores those that were probably meant for something else: the second click of a double
/// click if another window is under the pointer by then, fast clicks that continue after the window has replaced
/// the clicked button, and clicks on a window that has only just opened by itself.
/// While clicks are locked by <see cref="ButtonExtended.globalMutliClickTime"/>, all of them are ignored. Accepted
/// clicks play a sound and a ring effect, and are reported to the analytics if the window has enabled this; buttons
/// with a <see cref="ButtonExtended"/> do so themselves. Clicks on disabled buttons play a different sound.
/// </summary>
public sealed class ClickFilter : Component
{
    const float Seconds = 0.4f;

    /// <summary>Maximum seconds between the clicks of a double click, and maximum distance in pixels.</summary>
    const float DoubleClick = 0.25f, SamePlace = 8;

    /// <summary>
    /// Seconds for which clicks on a new window are ignored if it has opened by
    /// itself, and on the result of a fight that has ended by itself, because players click fast during fights.
    /// </summary>
    const float UnexpectedWindowSeconds = 0.3f, FightResultSeconds = 0.7f;

    /// <summary>
    /// Maximum seconds between a click and the window that it opens, and between a tap
    /// on the scene and that window. Windows that open later have opened by themselves.
    /// </summary>
    const float MaxSecondsToOpen = 1, MaxSecondsToOpenAfterTap = 0.1f;

    /// <param name="Over">Box under the pointer; null for the scene.</param>
    /// <param name="Sheet">Window, mask or display to which the box belongs.</param>
    readonly record struct Press(double Time, Vector2 At, Node? Over, Node? Sheet);

    /// <summary>The current press or the latest one, and the last completed press with the time of its release.</summary>
    Press _press, _last = new(double.NegativeInfinity, default, null, null);

    /// <summary>True if the current press continues fast clicks on a button that the window has replaced.</summary>
    bool _isRepeated;
    Box? _wave;

    /// <summary>Shows a ring that expands from the pointer.</summary>
    public void ShowWave()
    {
        if (!_wave.IsAlive()) _wave = Templates.ClickWave.Create(App.Screen);
        _wave.Index = App.Screen.Children.Length - 1;
        _wave.Offset = App.Screen.ToUnits(App.Pointer.Position);
        _wave.Active = true;
        _wave.Get<Animator>()!.Trigger("play");
        After(Seconds, Hide, nameof(ClickFilter));
    }

    /// <summary>Returns true if a press at this moment would be ignored, because it was probably meant for what was there before.</summary>
    /// <param name="at">Position in pixels.</param>
    public bool WouldIgnorePress(Box box, Vector2 at) => IsAccident(new(App.Clock.RealTime, at, box, FindWindow(box)));

    protected override void OnCreate()
    {
        Single<ClickFilter>.It = this;
        App.Pointer.Admits = Admits;
        App.Pointer.Clicked += OnClicked;
        App.Pointer.Refused += static _ => UiSounds.Play(UiSounds.Refused);
    }

    protected override void OnUpdate()
    {
        if (App.Pointer.WentDown)
        {
            _press = new(App.Clock.RealTime, App.Pointer.Position, App.Pointer.Over, FindWindow(App.Pointer.Over));
            _isRepeated = _press.Sheet == _last.Sheet && IsSecondHalf(_press);
        }
        // An ignored press must not make the next one look like a second click on the new button.
        if (App.Pointer.WentUp) _last = (_isRepeated ? _last : _press) with { Time = App.Clock.RealTime };
    }

    static Node? FindWindow(Node? node)
    {
        while (node is not null && node.Parent?.Get<BaseWindowManager>() is null) node = node.Parent;
        return node;
    }

    bool IsAccident(Press press) => IsSecondHalf(press) || IsOnUnexpectedWindow(press);

    bool IsOnUnexpectedWindow(Press press)
    {
        var window = press.Sheet?.Get<WindowMaskCtrl>()?.Window ?? press.Sheet?.Get<ClosableWindowCtrl>();
        double age = press.Time - (window?.ShownAt ?? 0);
        if (window is IResultWindow result) return !result.IsExpected && age < FightResultSeconds;
        return window is not null && age < UnexpectedWindowSeconds
            && window.ShownAt - _last.Time > (_last.Sheet is null ? MaxSecondsToOpenAfterTap : MaxSecondsToOpen);
    }

    bool IsSecondHalf(Press press) => press.Time - _last.Time < DoubleClick
        && Vector2.Distance(press.At, _last.At) < SamePlace
        && (press.Sheet != _last.Sheet ? press.Sheet?.Get<IAllowsFastClicks>() is null
            : press.Over != _last.Over && press.Sheet?.Get<IReplacesButtons>() is not null);

    bool Admits(Box box)
    {
        if (ButtonExtended.IsGlobalMultiClickActive() || Single<IClickGuard>.It?.Allows(box) == false
            || App.Pointer.WentUp && IsAccident(_press)) return false;
        if (box.Get<ButtonExtended>() is null) ClickReport.Send(box);
        return true;
    }

    void OnClicked(Box box)
    {
        if (box.Get<ButtonExtended>() is not null) return;
        if (box.Get<ButtonExtendedLegacy>() is { } own)
        {
            if (own.IsGone) own.PlayAudio(); // an earlier handler has closed the window, so the component did not receive the click
            return;
        }
        SoundController.instance.Play("button_click", skipRealTimeCheck: true);
        ShowWave();
    }

    void Hide()
    {
        if (_wave.IsAlive()) _wave.Active = false;
    }
}
