using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the public chat and the events of the city.</summary>
    /// <param name="tabSelected">"shoutbox", "chat" for the chat of the player's
    /// gang, or "events". Any other value opens the public chat.</param>
    public void ShowWorldChatWindow(string tabSelected = "public_chat")
    {
        var news = Feed(Templates.EventRow, FeedType.News, FeedType.City, "It is quiet. Too quiet.");
        List<TabsWidgetTabOptions> tabs =
        [
            WallPage("shoutbox", "CHAT", "icon_chat", "World Chat", Items.instance.GetGameConfig("SHOUTBOX_UID", ""), isLive: true),
            ListPage("events", "EVENTS", "gg_icon_global", "Latest Global Events", news),
        ];
        if (User.instance.info.clan is { } gang)
        {
            tabs.Insert(1, WallPage(
                "chat", "GANG CHAT", "icon_chat", "Private Gang Chat", gang.clanId, isLive: true, type: FeedType.GangChat));
        }
        ShowTabbedWindow("world", "WORLD", tabSelected, [.. tabs]);
    }
}
