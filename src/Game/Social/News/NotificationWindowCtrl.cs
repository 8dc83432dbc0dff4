using Catalogue;

namespace Game;

public sealed class NotificationWindowOptions : SlideInWindowOptions;

/// <summary>
/// What concerns the player, in a drawer beside his hood; while nobody has anything to tell him, what the city talks about. Shut, it is
/// gone: the display has its handle.
/// </summary>
public sealed class NotificationWindowCtrl : SlideInWindowCtrl
{
    [Part] public Label Heading;
    [Part] public FeedListWidgetCtrl NotificationsList;

    bool _isCity;

    public static NotificationWindowCtrl? instance => Single<NotificationWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<NotificationWindowCtrl>.It = this;
        base.SetOptions(options);
        RefreshFeed();
    }

    public void RefreshFeed()
    {
        _isCity = false;
        Show("Your Recent Notifications", FeedType.Notifications, User.instance.userId);
    }

    /// <summary>It goes the way it came.</summary>
    public void Shut()
    {
        if (isOpen()) SetOpen(false);
        else Close(); // it was still coming
    }

    public override void OnClickAndroidBack() => Shut();

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var layer in (BaseWindowManager?[])[SceneOverlayManager.instance, SceneTopOverlayManager.instance])
            if (layer is not null) layer.OnWindowEvent += MakeRoomFor;
        if (SceneController.instance is { } scene) scene.eventsHelper.OnSelected += MakeRoomFor;
        NotificationsList.OnItemsChanged += () =>
        {
            if (_isCity || NotificationsList is not { items.Count: 0, Loading.Active: false }) return;
            _isCity = true;
            Show("Nobody has written to you. The talk of the town:", FeedType.News, FeedType.City);
        };
    }

    protected override void _SetSliderState(bool isOpen)
    {
        base._SetSliderState(isOpen);
        if (!isOpen) Close();
    }

    /// <summary>The player has turned to something else: streets, guards, the catalogue, a job.</summary>
    void MakeRoomFor(string what, ClosableWindowCtrl window)
    {
        if (what == "ShowWindow" && window != this) Shut();
    }

    /// <summary>Its buttons need the room.</summary>
    void MakeRoomFor(SceneItemBaseCtrl? chosen)
    {
        if (chosen is not null) Shut();
    }

    void Show(string heading, string feedType, string feedId)
    {
        Heading.Text = heading;
        NotificationsList.SetOptions(new FeedListWidgetOptions
        {
            feedItemPrefab = Templates.NotificationRow, feedType = feedType, feedID = feedId, emptyText = "It is quiet. Too quiet.",
        });
    }
}
