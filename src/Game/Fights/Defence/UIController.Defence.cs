namespace Game;

public sealed partial class UIController
{
    /// <summary>What happened while the player was away.</summary>
    /// <param name="defences">Newest first.</param>
    public static void ShowRecentAttacksPopupWindow(IReadOnlyList<PastFight> defences)
    {
        SoundController.instance.SwitchBackgroundMusic("beats_recent_attacks", 0.5f, loop: false);
        Show<WindowOverlayManager>(Templates.RecentAttackPopupWindow, new()
        {
            windowId = "RecentAttacksPopupWindow", title = "WHILE YOU WERE AWAY", closableOnExitButton = true,
            initCallback = window => ((RecentAttacksPopupWindowCtrl)window).Show(defences),
        });
    }
}
