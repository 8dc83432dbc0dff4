/*
 * Fills the notification drawer and a single row with made-up messages, short or long.
 */
namespace Game;

sealed class NotificationWindowSample : Sample<NotificationWindowCtrl>
{
    /// <summary>
    /// This call toggles: if the drawer is already open, it closes it instead.
    /// </summary>
    public override void Open(UIController hub) => hub.ShowNotificationWindow();

    /// <summary>
    /// Lists nine rows in both variants; isLong only changes their text. The list is filled
    /// directly, so the choice between notifications and city news in RefreshFeed is not made here.
    /// </summary>
    protected override void Fill(NotificationWindowCtrl made, bool isLong) =>
        made.NotificationsList.Show(Templates.NotificationRow, [.. Enumerable.Range(0, 9).Select(_ => NotificationRowSample.Make(isLong))]);
}

sealed class NotificationRowSample : Sample<NotificationRowCtrl>
{
    public static FeedItem Make(bool isLong) => MadeUpLine.Create(isLong,
        isLong
            ? "Maximilian the Unforgettable has typed your code, and so have all of his cousins. You are family now, like it or not."
            : "Vera respects you. Out loud.");

    protected override void Fill(NotificationRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 400);
        made.Show(Make(isLong));
    }
}
