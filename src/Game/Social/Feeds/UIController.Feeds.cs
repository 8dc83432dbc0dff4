using Catalogue;

namespace Game;

/// <summary>Builds the pages with feeds that several windows share.</summary>
public sealed partial class UIController
{
    /// <summary>Opens a window with several tabs.</summary>
    /// <param name="music">Null keeps the current music.</param>
    /// <param name="made">Called with the window before it is shown.</param>
    static void ShowTabbedWindow(string id, string title, string selected, TabsWidgetTabOptions[] pages, string? music = null,
        Action<ClosableWindowCtrl>? made = null) =>
        Show<MetroOverlayManager>(Templates.TabRoom, new()
        {
            windowId = id, title = title, hasMask = false, closableOnExitButton = true, tabsWidgetOptions = Tabs(pages, selected),
            music = music, initCallback = made,
        });

    /// <param name="selected">Id of the page that is open first. If there is no page with this id, the first one opens.</param>
    static TabsWidgetOptions Tabs(TabsWidgetTabOptions[] pages, string selected)
    {
        foreach (var page in pages) page.selected = page.buttonId == selected;
        return new() { buttonPrefab = Templates.StageTab, buttons = pages };
    }

    static TabsWidgetTabOptions Tab(string id, string text, string icon, params ReadOnlySpan<ClosableWindowOptionsWidget> widgets) =>
        new() { buttonId = id, text = text, iconSprite = icon, widgets = [.. widgets] };

    /// <summary>Creates a page with a heading and a list.</summary>
    static TabsWidgetTabOptions ListPage(string id, string text, string icon, string heading, ClosableWindowOptionsWidget list)
    {
        var page = Tab(id, text, icon, list);
        page.headerWidgets = [Widget(Templates.MetroInfoLabel, new MetroInfoLabelOptions { text = heading })];
        return page;
    }

    /// <summary>Creates a page with a wall and an input field for new posts.</summary>
    /// <param name="wall">Id of the wall's owner.</param>
    /// <param name="isLive">If true, new posts of other players appear immediately.</param>
    /// <param name="newFeedItem">See <see cref="FeedListWidgetOptions.newFeedItem"/>.</param>
    /// <param name="hasNews">See <see cref="FeedListWidgetOptions.hasNews"/>.</param>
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
