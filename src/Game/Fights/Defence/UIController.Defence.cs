namespace Game;

public sealed partial class UIController
{
    /// <summary>Shows the attacks that happened while the player was away.</summary>
    /// <param name="defences">Newest first.</param>
    public static void ShowRecentAttacksPopupWindow(IReadOnlyList<PastFight> defences) =>
        Show<WindowOverlayManager>(Templates.RecentAttackPopupWindow, new()
        {
            windowId = "RecentAttacksPopupWindow", title = "WHILE YOU WERE AWAY",
            closableOnExitButton = true, music = "beats_recent_attacks",
            initCallback = window => ((RecentAttacksPopupWindowCtrl)window).Show(defences),
        });
}
