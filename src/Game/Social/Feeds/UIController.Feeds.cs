using Catalogue;

namespace Game;

/// <summary>Pages with lists to read and to write in, from which several windows are put together.</summary>
public sealed partial class UIController
{
    /// <summary>A place with pages, each under its tab.</summary>
    /// <param name="music">Null leaves what is playing.</param>
    /// <param name="made">Told the window before it shows.</param>
    static void ShowRoom(string id, string title, string selected, TabsWidgetTabOptions[] pages, string? music = null,
        Action<ClosableWindowCtrl>? made = null) =>
        Show<MetroOverlayManager>(Templates.TabRoom, new()
        {
            windowId = id, title = title, hasMask = false, closableOnExitButton = true, tabsWidgetOptions = Tabs(pages, selected),
            music = music, initCallback = made,
        });

    /// <param name="selected">The page that is open first; the first one if there is none of that name.</param>
    static TabsWidgetOptions Tabs(TabsWidgetTabOptions[] pages, string selected)
    {
        foreach (var page in pages) page.selected = page.buttonId == selected;
        return new() { buttonPrefab = Templates.StageTab, buttons = pages };
    }

    static TabsWidgetTabOptions Tab(string id, string text, string icon, params ReadOnlySpan<ClosableWindowOptionsWidget> widgets) =>
        new() { buttonId = id, text = text, iconSprite = icon, widgets = [.. widgets] };

    /// <summary>A list that is only read.</summary>
    static TabsWidgetTabOptions ListPage(string id, string text, string icon, string heading, ClosableWindowOptionsWidget list)
    {
        var page = Tab(id, text, icon, list);
        page.headerWidgets = [Widget(Templates.MetroInfoLabel, new MetroInfoLabelOptions { text = heading })];
        return page;
    }

    /// <summary>A wall, and the place to write on it.</summary>
    /// <param name="wall">Whose it is.</param>
    /// <param name="isLive">What others write comes at once.</param>
    /// <param name="newFeedItem">See <see cref="FeedListWidgetOptions.newFeedItem"/>.</param>
    /// <param name="hasNews">The player has not read all of it.</param>
    static TabsWidgetTabOptions WallPage(
        string id, string text, string icon, string heading, string wall, bool isLive = false, string type = FeedType.Wall,
        FeedItem? newFeedItem = null, bool hasNews = false)
    {
        var list = Feed(Templates.CommentRow, type, wall, isLive: isLive, newFeedItem: newFeedItem, hasNews: hasNews);
        var page = ListPage(id, text, icon, heading, list);
        FeedPostWidgetOptions box = new() { feedType = type, feedId = wall, socketPush = isLive };
        page.footerWidgets = [Widget(Templates.FeedPostWidget, box)];
        return page;
    }

    static ClosableWindowOptionsWidget Feed(
        Template<FeedRowCtrl> row, string type, string id, string emptyText = "Nobody has written anything yet.", bool isLive = false,
        FeedItem? newFeedItem = null, bool hasNews = false, string emptyIcon = "icon_chat")
    {
        FeedListWidgetOptions list = new()
        {
            feedItemPrefab = row, feedType = type, feedID = id, emptyText = emptyText, emptyIcon = emptyIcon, socketListen = isLive,
            newFeedItem = newFeedItem, hasNews = hasNews,
        };
        return Widget(Templates.FeedListWidget, list);
    }
}
