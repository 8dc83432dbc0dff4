namespace Game;

public sealed class SlideInPanelOptions : ClosableWindowOptions
{
    /// <summary>Seconds until the panel can appear.</summary>
    public float showDelay;

    /// <summary>If true, the panel appears no matter how long it had to wait. Otherwise it is dropped after a while.</summary>
    public bool neverExpires;

    /// <summary>If true, rewards and other messages wait until the panel has appeared.</summary>
    public bool isAwaited;

    /// <summary>If true, the panel waits until the player has seen the messages after returning to the hood.</summary>
    public bool waitsForOthers;

    /// <summary>
    /// If true, the panel waits until the player is at home, has seen everything else and is not busy, no matter how long this takes.
    /// </summary>
    public bool waitsForHome;

    /// <summary>Content of the panel.</summary>
    public required Template<SlideInPanelItemCtrl> prefab;
    public required SlideInPanelItemOptions options;
}

/// <summary>
/// A panel with news that slides in at the side of the screen, where it covers no buttons or texts. It closes
/// by itself, or when the player clicks or drags it. If there are several, they appear one after the other.
/// </summary>
public sealed class SlideInPanelCtrl : ClosableWindowCtrl
{
    /// <summary>
    /// If more panels than <see cref="CrowdSize"/> are waiting, each of them is only shown for <see cref="ShortenedSeconds"/> seconds.
    /// </summary>
    const int CrowdSize = 3;
    const float ShortenedSeconds = 2;

    [Part] public Box Container;

    SlideInPanelItemCtrl? _content;

    /// <summary>True while the list of builders' tasks is open at the right side of the screen.</summary>
    static bool HasTaskList => DetailedInfoWindowCtrl.instance is { LeavesRoomForNews: true };

    public override void SetOptions(BaseComponentOptions? options)
    {
        if (options is ClosableWindowOptions window) ChooseSide(window);
        base.SetOptions(options);
        if (options is not SlideInPanelOptions own) return;
        if (!own.insertAsNext && !SceneVisibility.CanShowNews) // a window has opened while the panel was queued
        {
            UIController.instance?.ShowSlideInPanel(own);
            Close();
            return;
        }
        _content.OrNull()?.Node.Destroy();
        _content = own.prefab.Create(Container);
        _content.SetOptions(own.options);
        bool hurries = SystemOverlayManager.instance?.GetWindowCount() - 1 > CrowdSize && !own.options.keepsFullTime;
        After(hurries ? MathF.Min(ShortenedSeconds, own.options.hideInterval) : own.options.hideInterval, Close, key: "hide");
        UiSounds.Play("woosh_quick");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.DragStart += _ => Close();
        Node.Click += Close;
    }

    /// <summary>Called each time the panel appears, because the same panel is used again.</summary>
    void ChooseSide(ClosableWindowOptions options)
    {
        const float Usual = 196, BelowButtons = 116; // distance from the lower edge of the screen in interface units
        bool isLeft = HasTaskList || App.Screen.Down<MissionWindowCtrl>() is not null; // both are on the right
        Node.Anchor = isLeft ? Anchor.BottomLeft : Anchor.BottomRight;
        Node.Margin = Node.Margin with { Bottom = HasTaskList ? BelowButtons : Usual };
        options.animationController = isLeft ? Motions.SlideInFromLeft : Motions.SlideIn;
        if (Node.Get<Animator>() is { } animator) animator.Motion = options.animationController;
    }

    /// <summary>Stops the timer, because it would close the next panel.</summary>
    protected override void OnClosing() => StopRoutines();

    /// <summary>Closes the panel when the player opens a window, or the list of builders' tasks, which would be behind the panel.</summary>
    protected override void OnUpdate()
    {
        bool isInTheWay = !SceneVisibility.CanShowNews || HasTaskList && Node.Anchor == Anchor.BottomRight;
        if (!isInTheWay || GetOptions() is not { insertAsNext: false }) return;
        UIController.instance?.PostponeNews();
        Close();
    }
}
