/*
 * Opens the windows about gangs: the player's own gang, a single gang, the gang lists and the
 * shared wall. The methods only put together tabs and widgets with their options; the widgets load
 * their content themselves once they receive these options. GangPage and Gangs build the pages
 * that several tabs or windows have in common.
 */
using Catalogue;

namespace Game;

public sealed partial class UIController
{
    const string GangMusic = "beats_clan";

    /// <summary>Opens the page of the player's own gang, with its chat, its requests for backup and a list of the top gangs.</summary>
    /// <param name="page">"members", "chat", "backup" or "dova".</param>
    /// <param name="newFeedItem">See <see cref="FeedListWidgetOptions.newFeedItem"/>.</param>
    public void ShowClanProfile(string page = "members", FeedItem? newFeedItem = null)
    {
        var others = Tab("dova", "DOVA", "icon_attack_white", Widget(Templates.DovaMenuWidget, new DovaMenuWidgetOptions()));
        // Without a gang there is no chat or backup page, so the requested page and newFeedItem
        // are ignored and the window starts on the top gangs.
        if (User.instance.info.clan is not { } gang)
        {
            ShowTabbedWindow("gang", "GANG", "dova",
                [others, Tab("members", "MY GANG", "mob_friends_icon", GangPage("myclan"))], GangMusic);
            return;
        }
        // Index of BackupPage in the tabs below, counted from 0, which tells BackupBadge its tab.
        // It must change when a tab is added or moved before that page.
        const int Backup = 2;
        ShowTabbedWindow("gang", "GANG", page,
        [
            Tab("members", "GANG", "mob_friends_icon", GangPage("myclan")),
            WallPage("chat", "CHAT", "icon_chat", "Private Gang Chat", gang.clanId, isLive: true, type: FeedType.GangChat,
                newFeedItem: newFeedItem),
            BackupPage(gang),
            others,
        ], GangMusic, static window => window.Node.Attach(new BackupBadge((TabsWidgetCtrl)window.TabsWidget!, Backup)));
    }

    /// <summary>Opens the page of one gang.</summary>
    public void ShowClanWindowSingle(string clanId) => Show<MetroOverlayManager>(Templates.RoomSheet, new()
    {
        windowId = $"clan_{clanId}", title = "GANGS", hasMask = false, closableOnExitButton = true, widgets = [GangPage(clanId)],
        music = GangMusic,
    });

    /// <param name="page">"latest", "open" or "top".</param>
    public void ShowClanListWindow(string page = "latest") => ShowTabbedWindow("ganglist", "GANG LIST", page,
    [
        Gangs("latest", "LATEST", "icon_time", new() { stat = "info.tc", label = "Recently Created Gangs" }),
        Gangs("open", "OPEN", "icon_assign_space", new() { stat = "info.t_rms", label = "Open Recruit Mode Gangs", onlyOpen = true }),
        Gangs("top", "TOP GANGS", "icon_trophy", new() { stat = "stats.clxp", label = "Top Gangs", hasRanking = true }),
    ], GangMusic);

    /// <summary>Opens the wall that all gangs share.</summary>
    public void ShowClanHangoutWindow()
    {
        string wall = Items.instance.GetGameConfig("CLANSHOUTUID", "");
        ShowTabbedWindow("hangout", "GANG HANGOUT", "", [WallPage("hangout", "HANGOUT", "icon_chat", "Hangout Wall", wall)], GangMusic);
    }

    /// <summary>
    /// Passes "myclan" on as it is; ClanViewContainerCtrl replaces it with the player's current
    /// gang id whenever it receives its options.
    /// </summary>
    static ClosableWindowOptionsWidget GangPage(string clanId) =>
        Widget(Templates.ClanViewContainer, new ClanViewContainerOptions { clanId = clanId });

    /// <summary>
    /// Each tab needs its own options object, because ClanListWidgetCtrl writes the search text and
    /// the scroll position into it. With a shared one, a search in one tab would carry over to the
    /// others.
    /// </summary>
    static TabsWidgetTabOptions Gangs(string id, string text, string icon, ClanListWidgetOptions list) =>
        Tab(id, text, icon, Widget(Templates.ClanListWidget, list));
}
