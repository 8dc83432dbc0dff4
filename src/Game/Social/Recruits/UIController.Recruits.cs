using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <param name="defaultTab">"tab_add", "tab_recruit" or "tab_mobs".</param>
    public void ShowRecruitWindow(string defaultTab = "tab_recruit")
    {
        string wall = Items.instance.GetGameConfig("RCRWUID", "");
        TabsWidgetTabOptions[] tabs =
        [
            Tab("tab_add", "ADD", "add_mob_icon", Widget(Templates.MobInvitesWidget), Widget(Templates.MobAddWidget)),
            WallPage("tab_recruit", "SHOUTBOX", "icon_chat", "Public ShoutBox Wall", wall),
            Tab("tab_mobs", "MOBS", "mob_friends_icon", Widget(Templates.MobListWidget, new MobListWidgetContainerOptions())),
        ];
        Show<SceneTopOverlayManager>(Templates.RecruitWindow, new()
        {
            windowId = "recruit", title = "MOB RECRUIT", music = "beats_recruit",
            hasMask = false, noQueue = true, closableOnExitButton = true, tabsWidgetOptions = Tabs(tabs, defaultTab),
        });
    }
}
