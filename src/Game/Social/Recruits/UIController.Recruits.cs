using Catalogue;

namespace Game;

public sealed partial class UIController
{
    bool _isAskingForRecruits;

    /// <summary>
    /// Tells the player that there are no recruits left to train as thugs, and offers to open the wall with the codes of other players.
    /// </summary>
    public void ShowNeedMoreMobRecruits()
    {
        if (_isAskingForRecruits) return;
        _isAskingForRecruits = true;
        const string Message = "You need to Recruit more Mob Members to train more!";
        Confirm("Need Mob Recruits!", Message, ["Cancel", "Recruit Now"], answer =>
        {
            _isAskingForRecruits = false;
            if (answer != 1) return;
            SceneTopOverlayManager.instance?.CloseAllActiveWindows();
            ShowRecruitWindow(pointsAtCode: true);
        });
    }

    /// <param name="defaultTab">"tab_add", "tab_recruit" or "tab_mobs".</param>
    /// <param name="pointsAtCode">If true, the tutorial hand points at a code on the wall.</param>
    public void ShowRecruitWindow(string defaultTab = "tab_recruit", bool pointsAtCode = false)
    {
        string wall = Items.instance.GetGameConfig("RCRWUID", "");
        TabsWidgetTabOptions[] tabs =
        [
            Tab("tab_add", "ADD", "add_mob_icon", Widget(Templates.MobInvitesWidget), Widget(Templates.MobAddWidget)),
            WallPage("tab_recruit", "SHOUTBOX", "icon_chat", "Public ShoutBox Wall", wall),
            Tab("tab_mobs", "MOBS", "mob_friends_icon", Widget(Templates.MobListWidget, new MobListWidgetContainerOptions())),
        ];
        SceneVisibility.CloseHigherWindows();
        Show<SceneTopOverlayManager>(Templates.RecruitWindow, new RecruitWindowOptions
        {
            pointsAtCode = pointsAtCode,
            windowId = "recruit", title = "MOB RECRUIT", music = "beats_recruit",
            hasMask = false, noQueue = true, closableOnExitButton = true, tabsWidgetOptions = Tabs(tabs, defaultTab),
        });
    }
}
