namespace Game;

public sealed class SlideInPanelOptions : ClosableWindowOptions
{
    /// <summary>Seconds until it comes.</summary>
    public float showDelay;

    /// <summary>It is told however long the player reads something else meanwhile.</summary>
    public bool staysNews;

    /// <summary>Whoever comes home hears of everything else first, and whoever goes to a fight from there hears nothing of it.</summary>
    public bool comesLast;

    /// <summary>What it brings.</summary>
    public required Template<SlideInPanelItemCtrl> prefab;
    public required SlideInPanelItemOptions options;
}

/// <summary>
/// News that come in from the side of the screen, where no button lies and nothing is read, and go by themselves. Those that come at
/// once wait for each other. Whoever clicks or pushes them has read them.
/// </summary>
public sealed class SlideInPanelCtrl : ClosableWindowCtrl
{
    /// <summary>When more than so many wait, each stays only for these seconds.</summary>
    const int Crowd = 3;
    const float Hurried = 2;

    [Part] public Box Container;

    SlideInPanelItemCtrl? _content;

    public override void SetOptions(BaseComponentOptions? options)
    {
        if (options is ClosableWindowOptions window) ChooseSide(window);
        base.SetOptions(options);
        if (options is not SlideInPanelOptions own) return;
        _content.OrNull()?.Node.Destroy();
        _content = own.prefab.Create(Container);
        _content.SetOptions(own.options);
        bool hurries = SystemOverlayManager.instance?.GetWindowCount() - 1 > Crowd && !own.options.takesItsTime;
        After(hurries ? MathF.Min(Hurried, own.options.hideInterval) : own.options.hideInterval, Close, key: "hide");
        UiSounds.Play("woosh_quick");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.DragStart += _ => Close();
        Node.Click += Close;
    }

    /// <summary>Anew each time: it is the same panel that comes again.</summary>
    void ChooseSide(ClosableWindowOptions options)
    {
        bool isLeft = App.Screen.Down<MissionWindowCtrl>() is not null; // the window of a job lies at the right
        Node.Anchor = isLeft ? Anchor.BottomLeft : Anchor.BottomRight;
        options.animationController = isLeft ? Motions.SlideInFromLeft : Motions.SlideIn;
        if (Node.Get<Animator>() is { } animator) animator.Motion = options.animationController;
    }

    /// <summary>Or it would close the next one.</summary>
    protected override void OnClosing() => StopRoutines();

    /// <summary>Something has opened that the player reads now.</summary>
    protected override void OnUpdate()
    {
        if (!OpenView.IsOpenForNews && GetOptions() is { insertAsNext: false }) Close();
    }
}
