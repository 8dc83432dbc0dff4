using Catalogue;

namespace Game;

public sealed class NotificationWindowOptions : SlideInWindowOptions;

/// <summary>
/// A drawer beside the hood with the player's notifications. If there are none, it shows the news of the city.
/// The window only exists while the drawer is open, because the button that opens it belongs to the HUD.
/// </summary>
public sealed class NotificationWindowCtrl : SlideInWindowCtrl
{
    [Part] public Label Heading;
    [Part] public FeedListWidgetCtrl NotificationsList;

    public static NotificationWindowCtrl? instance => Single<NotificationWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<NotificationWindowCtrl>.It = this;
        base.SetOptions(options);
        RefreshFeed();
    }

    public void RefreshFeed()
    {
        var user = User.instance;
        bool hadNone = KnownFeeds.instance[$"{FeedType.Notifications}:{user.userId}"] is { Count: 0 };
        // the badge does not count the news about friends
        if (hadNone && user.atomic.notificationCount < 1 && user.mobs.list.Count == 0) ShowCityNews();
        else Show("Your Recent Notifications", FeedType.Notifications, user.userId);
    }

    /// <summary>Slides the drawer out of view, then closes the window.</summary>
    public void CloseDrawer()
    {
        if (isOpen()) SetOpen(false);
        else Close(); // the drawer has not opened yet
    }

    public override void OnClickAndroidBack() => CloseDrawer();

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var layer in (BaseWindowManager?[])[SceneOverlayManager.instance, SceneTopOverlayManager.instance])
            if (layer is not null) layer.OnWindowEvent += MakeRoomFor;
        if (SceneController.instance is { } scene) scene.eventsHelper.OnSelected += MakeRoomFor;
        User.instance.OnAtomicUpdate += LoadNew;
        NotificationsList.OnItemsChanged += () =>
        {
            bool isOwn = NotificationsList.GetOptions<FeedListWidgetOptions>() is { feedType: FeedType.Notifications };
            if (isOwn && NotificationsList is { items.Count: 0, IsLoading: false }) ShowCityNews();
            else Heading.Visible = true;
        };
    }

    protected override void _SetSliderState(bool isOpen)
    {
        base._SetSliderState(isOpen);
        if (!isOpen) Close();
    }

    /// <summary>Loads notifications that have arrived while the drawer is open. This also marks them as read.</summary>
    void LoadNew()
    {
        if (User.instance.atomic.notificationCount > 0 && !NotificationsList.IsLoading) RefreshFeed();
    }

    /// <summary>Closes the drawer when another window opens beside the hood, such as the catalogue or a job.</summary>
    void MakeRoomFor(string what, ClosableWindowCtrl window)
    {
        if (what == "ShowWindow" && window != this) CloseDrawer();
    }

    /// <summary>Closes the drawer when the player selects something in the hood, to make room for its buttons.</summary>
    void MakeRoomFor(SceneItemBaseCtrl? chosen)
    {
        if (chosen is not null) CloseDrawer();
    }

    void ShowCityNews() => Show("Nobody has written to you. The talk of the town:", FeedType.News, FeedType.City);

    /// <summary>The heading appears together with the first entries, because it changes if there are no notifications.</summary>
    void Show(string heading, string feedType, string feedId)
    {
        Heading.Text = heading;
        NotificationsList.SetOptions(new FeedListWidgetOptions
        {
            feedItemPrefab = Templates.NotificationRow, feedType = feedType, feedID = feedId, emptyText = "It is quiet. Too quiet.",
        });
        Heading.Visible = NotificationsList.items.Count > 0;
    }
}
