namespace Game;

public sealed partial class UIController
{
    /// <summary>Who has attacked whom, and how it ended.</summary>
    /// <param name="defences">Newest first, as the others.</param>
    public static void ShowAttackLogWindow(IReadOnlyList<PastFight> defences, IReadOnlyList<PastFight> attacks)
    {
        TabsWidgetTabOptions[] tabs =
        [
            LogTab("DEFENSE", "icon_defense", new() { fights = defences, nobody = "Nobody dares to attack you." }),
            LogTab("ATTACK", "icon_attack", new() { fights = attacks, nobody = "You have not raided anybody yet." }),
        ];
        Show<MetroOverlayManager>(Templates.AttackLogWindow, new()
        {
            windowId = "FightLogs", title = "FIGHT LOGS", noQueue = true, closableOnExitButton = true, closeOnMaskClick = true,
            tabsWidgetOptions = new TabsWidgetOptions { buttonPrefab = Templates.SubTabsWidgetTab_IconLeft, buttons = tabs },
        });
    }

    /// <summary>While a fight is shown once more.</summary>
    public static void ShowReplayModeOverlayWindow() => Show<SceneOverlayManager>(Templates.ReplayModeOverlayWindow, new()
    {
        noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display,
    });

    static TabsWidgetTabOptions LogTab(string text, string icon, AttackLogListOptions list) => new()
    {
        text = text, iconSprite = icon, width = 150, height = 36, widgets = [new() { prefab = Templates.AttackLogList, options = list }],
    };
}
