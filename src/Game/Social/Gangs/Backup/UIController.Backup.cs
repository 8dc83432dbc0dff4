using Catalogue;

namespace Game;

/// <summary>Windows for requesting backup from the gang, and for sending units to other members.</summary>
public sealed partial class UIController
{
    /// <summary>
    /// Opens the page with the gang's requests for backup, where the player can also send one. Without a gang, opens a list of gangs.
    /// </summary>
    public void ShowClanGiftWindow()
    {
        if (User.instance.info.clan is { } gang) ShowTabbedWindow("backup", "REQUEST BACKUP", "", [BackupPage(gang)], GangMusic);
        else ShowClanProfile();
    }

    /// <summary>Opens the window for requesting backup, or explains why this is not possible at the moment.</summary>
    public void ShowClanGiftRequestWindow()
    {
        const string Oops = "Oops";
        if (SceneController.instance is not { sceneMode: SceneModes.Play } scene)
            ShowError(Oops, "You need to be in your hood to send a request");
        else if (scene.itemsHelper.GetClanBuilding()?.clanBuildingHelper is not { } house)
            ShowError(Oops, "You need to have a Gang House to request backup!",
                () => ShowBuildWindow(Items.instance.gangHouse!.itemId));
        else if (!house.IsOpen) ShowError(Oops, "Your Gang House has no roof yet. Nobody sleeps on a building site!");
        else if (house.Room < 1)
            ShowError(Oops, "All beds in your Gang House are taken. Take your friends on a raid first!");
        else ShowBackupPopup(Templates.ClanGiftRequestWindow, "ClanGiftRequestWindow", new());
    }

    /// <summary>Opens the window for requesting backup with a message.</summary>
    public void ShowClanGiftConfirmWindow() =>
        ShowBackupPopup(Templates.ClanGiftConfirmWindow, "ClanGiftConfirmWindow", new() { animate = false });

    /// <summary>Opens the window in which the player chooses units for another member.</summary>
    public void ShowClanGiftDonateWindow(FeedItem request) =>
        ShowBackupPopup(Templates.ClanGiftDonateWindow, "ClanGiftDonateWindow", new ClanGiftDonateWindowOptions { request = request });

    static TabsWidgetTabOptions BackupPage(ClanBase gang)
    {
        var list = Feed(
            Templates.ClanGiftFeedListItem, FeedType.BackupRequests, gang.clanId, "Nobody needs backup. A quiet night.", isLive: true);
        var page = Tab("backup", "BACKUP", "icon_hire_merc", list);
        page.badgeText = BackupBadge.Text;
        page.headerWidgets = [Widget(Templates.ClanGiftRequestWidget, new WidgetItemOptions())];
        return page;
    }

    static void ShowBackupPopup(Template<ClosableWindowCtrl> window, string id, ClosableWindowOptions options)
    {
        (options.windowId, options.soundEffect, options.noQueue) = (id, false, true);
        (options.closableOnExitButton, options.closeOnMaskClick, options.ignoreMetroWindowScroll) = (true, true, true);
        Show<PopupOverlayManager>(window, options);
    }
}
