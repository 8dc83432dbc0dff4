namespace Game;

public sealed partial class UIController
{
    /// <summary>While the player raids somebody.</summary>
    public void ShowAttackModeOverlayWindow() =>
        Show<SceneOverlayManager>(Templates.AttackModeOverlayWindow, new AttackModeOverlayWindowOptions { noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display });

    /// <summary>Whom to raid.</summary>
    public void ShowAttackMapWindow() => ShowMapWindow(MapTab("RAIDS", "icon_attack_button", new()
    {
        prefab = Templates.AttackListWidgetMapView, options = new AttackListWidgetMapViewOptions(),
    }));

    /// <summary>Lists of cards over the street. A single one needs no tab.</summary>
    internal static void ShowMapWindow(params TabsWidgetTabOptions[] lists)
    {
        TabsWidgetOptions tabs = new() { buttonPrefab = Templates.SubTabsWidgetTab_Small, buttons = lists };
        Show<SceneTopOverlayManager>(Templates.AttackWindowMapView, new()
        {
            windowId = "AttackMap", music = "beats_street_map", noQueue = true, closableOnExitButton = true, hasMask = false, tabsWidgetOptions = tabs,
        });
    }

    /// <summary>One of the lists, with the crew below it.</summary>
    internal static TabsWidgetTabOptions MapTab(string text, string icon, ClosableWindowOptionsWidget list, bool isOpen = false) => new()
    {
        text = text, iconSprite = icon, width = 130, height = 44, selected = isOpen,
        widgets = [list, new() { prefab = Templates.UnitsListWidgetMapView, options = new UnitsListWidgetMapViewOptions() }],
    };

    /// <summary>Who of the crew comes along.</summary>
    public void ShowAttackFormationSelectWindow() =>
        Show<SceneTopOverlayManager>(Templates.AttackFormationListWidget, new() { windowId = "AttackSquads", title = "ATTACK SQUADS", noQueue = true, closableOnExitButton = true, closeOnMaskClick = true });

    /// <param name="attackResult">As the server judges it.</param>
    public void ShowAttackResultWindow(Json attackResult)
    {
        var fight = SceneController.instance!.attackHelper;
        ShowResult(FightResult.Of(attackResult, fight.EndTitle).By(fight.attackInfo.unitsUsed));
    }

    internal void ShowResult(FightResult result)
    {
        if (AttackModeOverlayWindowCtrl.instance is { } display) display.Node.Visible = false; // its figures would shine through
        Show<SceneOverlayManager>(Templates.AttackResultWindow, new AttackResultWindowOptions { Result = result, noQueue = true, hasMask = false, soundEffect = false });
    }
}
