namespace Game;

/// <summary>
/// A notification. A click on a name opens that player's profile; elsewhere, it opens the window that the notification is about.
/// </summary>
public sealed class NotificationRowCtrl : FeedRowCtrl
{
    FeedItem? _item;

    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Message, Time;

    public override void Show(FeedItem item)
    {
        _item = item;
        Profile.SetUser(item.from);
        Write(item);
    }

    public override float HeightFor(FeedItem item, float width)
    {
        Write(item);
        return Node.HeightFor(width);
    }

    public void OnClickRow()
    {
        if (_item is not { } item || UIController.instance is not { } hub || OpenPlayerNamedIn(Message)) return;
        switch (item.more?["t"]?.Text)
        {
            case "gift": hub.ShowSceneItemMobGiftsWindow(); break;
            case "gang": hub.ShowClanGiftWindow(); break;
            case "wall": hub.ShowProfile(User.instance, "wall"); break;
            case "mob": hub.ShowCrimeFamilyWindow(); break;
            default: hub.VisitProfile(item.from, asksFirst: false); break;
        }
    }

    void Write(FeedItem item) => (Message.Text, Time.Text) = (item.FormattedText, item.Ago);
}
