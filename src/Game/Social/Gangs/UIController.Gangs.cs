using Catalogue;

namespace Game;

public sealed partial class UIController
{
    const string GangMusic = "beats_clan";

    /// <summary>The player's own gang, and the ways to the others.</summary>
    public void ShowClanProfile()
    {
        bool hasGang = User.instance.info.clan is not null;
        ShowRoom("gang", "GANG", hasGang ? "myclan" : "dova",
        [
            Tab("dova", "DOVA", "icon_attack_white", Widget(Templates.DovaMenuWidget, new DovaMenuWidgetOptions())),
            Tab("myclan", hasGang ? "GANG" : "MY GANG", "mob_friends_icon", GangPage("myclan")),
        ], GangMusic);
    }

    /// <summary>One gang's page.</summary>
    public void ShowClanWindowSingle(string clanId) => Show<MetroOverlayManager>(Templates.RoomSheet, new()
    {
        windowId = $"clan_{clanId}", title = "GANGS", hasMask = false, closableOnExitButton = true, widgets = [GangPage(clanId)],
        music = GangMusic,
    });

    public void ShowClanListWindow() => ShowRoom("ganglist", "GANG LIST", "latest",
    [
        Gangs("latest", "LATEST", "icon_time", new() { stat = "info.tc", label = "Recently Created Gangs" }),
        Gangs("open", "OPEN", "icon_assign_space", new() { stat = "info.t_rms", label = "Open Recruit Mode Gangs" }),
        Gangs("top", "TOP GANGS", "icon_trophy", new() { stat = "stats.clxp", label = "Top Gangs", hasRanking = true }),
    ], GangMusic);

    /// <summary>Where the gangs talk.</summary>
    public void ShowClanHangoutWindow()
    {
        string wall = Items.instance.GetGameConfig("CLANSHOUTUID", "");
        ShowRoom("hangout", "GANG HANGOUT", "", [WallPage("hangout", "HANGOUT", "icon_chat", "Hangout Wall", wall)], GangMusic);
    }

    static ClosableWindowOptionsWidget GangPage(string clanId) =>
        Widget(Templates.ClanViewContainer, new ClanViewContainerOptions { clanId = clanId });

    static TabsWidgetTabOptions Gangs(string id, string text, string icon, ClanListWidgetOptions list) =>
        Tab(id, text, icon, Widget(Templates.ClanListWidget, list));
}
