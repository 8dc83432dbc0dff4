using Catalogue;

namespace Game;

public sealed class DetailedInfoWindowOptions : ClosableWindowOptions
{
    /// <summary>Stat to explain; see <see cref="StatFacts.Of"/> for the possible values. Not used if <see cref="facts"/> is set.</summary>
    public string infoType = "";

    /// <summary>Custom content that is shown instead of a stat's details. Null for a stat.</summary>
    public IReadOnlyList<StatFact>? facts;

    /// <summary>Places the popup at the side of its target instead of below, so that the next rows of a list remain visible.</summary>
    public bool isBeside;

    /// <summary>Seconds after which the popup closes by itself; 0 for never.</summary>
    public float autoCloseDelay;

    /// <summary>Element that the player has clicked. The popup is placed next to it.</summary>
    public required Box target;
}

/// <summary>
/// Popup that explains a value of the HUD, right next to it. It closes when the player presses anywhere else or clicks the value
/// again. For the builders, it contains a list of suggested tasks and stays open until the player closes it or opens another window.
/// </summary>
public sealed class DetailedInfoWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Distance in interface units to the target and to the edges of the screen.</summary>
    const float Gap = 12;

    /// <summary>
    /// Height in interface units of the HUD's top area, which contains several
    /// values. The popup stays below it, so that it does not cover them.
    /// </summary>
    const float Head = 96;

    DetailedInfoWindowOptions? _options;

    /// <summary>The open popup, or null.</summary>
    public static DetailedInfoWindowCtrl? instance => Single<DetailedInfoWindowCtrl>.It;

    [Part] public Box Popup, Facts;

    /// <summary>For the builders only: current constructions and suggested tasks.</summary>
    [Part] public UserTaskScrollWidgetCtrl Tasks;

    /// <summary>Opens a window in which the player can get more of the resource. Hidden if there is none.</summary>
    [Part] public Button GetMoreButton;

    /// <summary>Badge for the builders, shown while one of them is marked as new.</summary>
    [Part] public Label NewTag;

    public override bool LeavesRoomForNews => IsList;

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
            NotificationWindowCtrl.instance?.CloseDrawer(); // as long as another window is open, the list would close itself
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
        const float Leaving = 0.5f; // seconds in which the notifications may still be closing
        if (_options is not { target: var target }) return;
        bool isDone = IsList
            ? TransitionWindowCtrl.instance is not null || SceneVisibility.HasInteractiveWindow && App.Clock.RealTime > ShownAt + Leaving
            : App.Pointer.WentDown && !App.Pointer.Holds(target) && !App.Pointer.Holds(GetMoreButton);
        if (isDone || !target.IsAlive()) Close();
    }

    /// <summary>Called after the routines, one of which adds the list of tasks and so changes the size of the popup.</summary>
    protected override void OnLateUpdate() => Follow();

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
        if (facts is [{ Stats: "", Description: "" }]) Popup.Width = Box.Auto; // a name alone would leave most of the popup empty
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

    /// <summary>Keeps the popup next to its target and completely on the screen.</summary>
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

    /// <summary>Returns the centre of the popup below its target, or above it if there is no room below.</summary>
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
