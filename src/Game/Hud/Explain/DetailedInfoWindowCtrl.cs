namespace Game;

public sealed class DetailedInfoWindowOptions : ClosableWindowOptions
{
    /// <summary>As <see cref="StatFacts.Of"/> knows it.</summary>
    public string infoType = "";

    /// <summary>For what is no figure of the display.</summary>
    public IReadOnlyList<StatFact>? facts;

    /// <summary>What was tapped.</summary>
    public required Box target;
}

/// <summary>Explains a figure of the display right beside it. The next press anywhere puts it away.</summary>
public sealed class DetailedInfoWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Units between it and what it explains, and to the edge of the screen.</summary>
    const float Gap = 12;

    /// <summary>Units from the upper edge in which figures lie close together: what explains one must not cover the next.</summary>
    const float Head = 96;

    DetailedInfoWindowOptions? _options;

    /// <summary>The one that is open.</summary>
    public static DetailedInfoWindowCtrl? instance => Single<DetailedInfoWindowCtrl>.It;

    [Part] public Box Popup;

    public Box? GetCurrentTarget() => _options?.target;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<DetailedInfoWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not DetailedInfoWindowOptions own) return;
        _options = own;
        Render();
        Follow();
        UiSounds.Play("message_pop");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        User.instance.OnStatsUpdate += Render;
        if (Main.instance is { } main) main.OnTimerTick += Render;
    }

    protected override void OnUpdate()
    {
        if (App.Pointer.WentDown || _options is { target: var target } && !target.IsAlive()) Close();
        else Follow();
    }

    protected override void OnClosing()
    {
        if (instance == this) Single<DetailedInfoWindowCtrl>.It = null;
    }

    void Render()
    {
        if (_options is null || IsWindowCloseCalled()) return;
        var facts = _options.facts ?? StatFacts.Of(_options.infoType);
        while (Popup.Children.Length < facts.Count) Templates.DetailedInfoItem.Create(Popup);
        for (int i = 0; i < Popup.Children.Length; i++)
        {
            Popup.Children[i].Active = i < facts.Count;
            if (i < facts.Count) Popup.Children[i].Get<DetailedInfoItemCtrl>()!.Show(facts[i]);
        }
    }

    /// <summary>Below what it explains, or above it where there is no room; always whole on the screen.</summary>
    void Follow()
    {
        if (_options?.target is not { } target || !target.IsAlive()) return;
        Node.LayoutNow();
        var (room, half) = (Node.Area, Popup.Size / 2);
        var (upper, lower) = (Node.ToLocal(target.ToWorld(new(target.Area.Center.X, target.Area.Top, 0))), Node.ToLocal(target.ToWorld(new(target.Area.Center.X, target.Area.Y, 0))));
        float y = MathF.Min(lower.Y, room.Top - Head) - Gap - half.Y;
        if (y - half.Y < room.Y) y = upper.Y + Gap + half.Y;
        Popup.Offset = new Vector2(Math.Clamp(lower.X, room.X + half.X + Gap, room.X + room.Width - half.X - Gap), y) - new Vector2(room.Center.X, room.Center.Y);
    }
}

public sealed class DetailedInfoItemCtrl : DataListItemCtrl
{
    [Part] public Label Title, StatsText, Description;

    public void Show(StatFact fact)
    {
        (Title.Text, StatsText.Text, Description.Text) = (fact.Title, fact.Stats, fact.Description);
        Description.Active = fact.Description != "";
    }
}
