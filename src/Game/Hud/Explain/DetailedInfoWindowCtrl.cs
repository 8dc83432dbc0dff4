using Catalogue;

namespace Game;

public sealed class DetailedInfoWindowOptions : ClosableWindowOptions
{
    /// <summary>As <see cref="StatFacts.Of"/> knows it.</summary>
    public string infoType = "";

    /// <summary>For what is no figure of the display.</summary>
    public IReadOnlyList<StatFact>? facts;

    /// <summary>In a list: it stands at the side with more room, and what follows below can still be read.</summary>
    public bool isBeside;

    /// <summary>Seconds after which it goes by itself; 0 for never.</summary>
    public float autoCloseDelay;

    /// <summary>What was tapped.</summary>
    public required Box target;
}

/// <summary>
/// Explains a figure of the display right beside it. The next press anywhere puts it away; on the figure itself, the next click. What
/// the builders could do is a list to choose from, and stays until the player closes it or opens something else.
/// </summary>
public sealed class DetailedInfoWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Units between it and what it explains, and to the edge of the screen.</summary>
    const float Gap = 12;

    /// <summary>Units from the upper edge in which figures lie close together: what explains one must not cover the next.</summary>
    const float Head = 96;

    DetailedInfoWindowOptions? _options;

    /// <summary>The one that is open.</summary>
    public static DetailedInfoWindowCtrl? instance => Single<DetailedInfoWindowCtrl>.It;

    [Part] public Box Popup, Facts;

    /// <summary>For the builders: what they do, and what they could do next.</summary>
    [Part] public UserTaskScrollWidgetCtrl Tasks;

    /// <summary>The way to more of it, where there is one.</summary>
    [Part] public Button GetMoreButton;

    /// <summary>A builder has just come to town.</summary>
    [Part] public Label NewTag;

    bool IsList => _options?.infoType == "builder";

    public Box? GetCurrentTarget() => _options?.target;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<DetailedInfoWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not DetailedInfoWindowOptions own) return;
        _options = own;
        Tasks.Node.Active = CloseButton!.Active = IsList;
        if (IsList)
        {
            Tasks.Search();
            NotificationWindowCtrl.instance?.Shut(); // he has read them
        }
        Render();
        Follow();
        UiSounds.Play("woosh_quick");
        UiSounds.Play("message_pop");
        if (own.autoCloseDelay > 0) After(own.autoCloseDelay, Close);
    }

    public void OnClickMore()
    {
        string kind = _options!.infoType;
        Close();
        if (IsList)
        {
            Analytics.instance.TrackUIEvent("BuilderInfoPopupWindow/BtnGetMoreBuilder", "click");
            UIController.instance?.ShowBuyBuilderWindow();
        }
        else UIController.instance?.ShowMarketWindow("deals", dealType: kind);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        User.instance.OnStatsUpdate += Render;
        if (Main.instance is { } main) main.OnTimerTick += Render;
    }

    protected override void OnUpdate()
    {
        const float Leaving = 0.5f; // until what he has read before is gone
        if (_options is not { target: var target }) return;
        bool isDone = IsList ? TransitionWindowCtrl.instance is not null || OpenView.HasPage && App.Clock.RealTime > ShownAt + Leaving
            : App.Pointer.WentDown && !App.Pointer.Holds(target) && !App.Pointer.Holds(GetMoreButton);
        if (isDone || !target.IsAlive()) Close();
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
        while (Facts.Children.Length < facts.Count) Templates.DetailedInfoItem.Create(Facts);
        for (int i = 0; i < Facts.Children.Length; i++)
        {
            Facts.Children[i].Active = i < facts.Count;
            if (i < facts.Count) Facts.Children[i].Get<DetailedInfoItemCtrl>()!.Show(facts[i]);
        }
        string? way = _options.facts is null ? GetWayToMore(_options.infoType) : null;
        (GetMoreButton.Active, GetMoreButton.Text) = (way is not null, way ?? "");
        NewTag.Active = IsList && Items.instance.HasNewItem(Items.SceneItemInfoClassTypes.Builder);
    }

    static string? GetWayToMore(string infoType) => infoType switch
    {
        "cash" or "product" or "stamina" or "shield" when !TutorialManager.instance.tutorialActive => "GET MORE",
        "builder" when BuyBuilderPopupWindowCtrl.GetOfferConf() is not null => "HIRE ANOTHER",
        _ => null,
    };

    /// <summary>Always whole on the screen.</summary>
    void Follow()
    {
        if (_options?.target is not { } target || !target.IsAlive()) return;
        Node.LayoutNow();
        var (room, half, shown) = (Node.Area, Popup.Size / 2, Node.AreaOf(target));
        var at = _options.isBeside ? Beside(shown, half, room.Center.X) : Below(shown, half, room);
        Vector2 edge = half + new Vector2(Gap);
        Popup.Offset = Vector2.Clamp(at, new Vector2(room.X, room.Y) + edge, new Vector2(room.Right, room.Top) - edge) - room.Center;
    }

    static Vector2 Beside(Rect shown, Vector2 half, float middle) =>
        new(shown.Center.X < middle ? shown.Right + Gap + half.X : shown.X - Gap - half.X, shown.Center.Y);

    /// <summary>Or above it where there is no room.</summary>
    static Vector2 Below(Rect shown, Vector2 half, Rect room)
    {
        float y = MathF.Min(shown.Y, room.Top - Head) - Gap - half.Y;
        return new(shown.Center.X, y - half.Y < room.Y ? shown.Top + Gap + half.Y : y);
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
