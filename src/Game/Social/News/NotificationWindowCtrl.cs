namespace Game;

public sealed class NotificationWindowOptions : SlideInWindowOptions;

/// <summary>What concerns the player, in a drawer beside his hood. Shut, it is gone: the display has its handle.</summary>
public sealed class NotificationWindowCtrl : SlideInWindowCtrl
{
    [Part] public FeedListWidgetCtrl NotificationsList;

    public static NotificationWindowCtrl? instance => Single<NotificationWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<NotificationWindowCtrl>.It = this;
        base.SetOptions(options);
        RefreshFeed();
    }

    public void RefreshFeed() => NotificationsList.SetOptions(new FeedListWidgetOptions
    {
        feedItemPrefab = Templates.NotificationRow, feedType = "notifications", feedID = User.instance.userId,
        emptyText = "Nobody sends regards. Who raids you stands in your log.",
    });

    protected override void _SetSliderState(bool isOpen)
    {
        base._SetSliderState(isOpen);
        if (!isOpen) Close();
    }
}
