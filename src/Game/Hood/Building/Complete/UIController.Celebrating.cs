using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>
    /// Maximum number of seconds for which a finished item is celebrated at
    /// once. After a long absence, many items can be finished at the same time.
    /// </summary>
    const long CelebrationSeconds = 20;

    readonly List<Items.ItemConf> _finishedMeanwhile = [];
    int _pendingPages;

    /// <summary>True if a celebration waits until the player has time. The rewards for it are shown afterwards.</summary>
    public bool IsCelebrating => _pendingPages > 0;

    /// <param name="end">Time at which an upgrade or a research ended.</param>
    /// <returns>False if the player was away then. Use <see cref="CelebrateAtHome"/> in this case.</returns>
    public static bool IsNews(long end) => User.instance.Now() - end < CelebrationSeconds;

    /// <summary>
    /// Celebrates a finished building. The mansion and the first building of its kind get their
    /// own page as soon as the player is not busy. For all others, a notification is sufficient.
    /// </summary>
    /// <param name="itemConf">The building at its new level.</param>
    public void CelebrateHouse(Items.ItemConf itemConf)
    {
        if (IsMansion(itemConf) || IsFirstOfItsKind(itemConf)) Celebrate(itemConf);
        else LocalPushNotificationHandler.NotifyFinished(itemConf);
    }

    /// <summary>Opens a page for a finished item as soon as the player is not busy.</summary>
    /// <param name="itemConf">The item at its new level.</param>
    public void Celebrate(Items.ItemConf itemConf, InfoWindowType windowType = InfoWindowType.UpgradeComplete) =>
        SceneController.instance?.Run(CelebrateSoon(itemConf, windowType));

    /// <summary>
    /// Celebrates an item that was finished while the player was away or looked at something else. The page opens when the player is back.
    /// </summary>
    public void CelebrateAtHome(Items.ItemConf itemConf)
    {
        var display = SceneController.instance is { sceneMode: SceneModes.Play } ? PlayModeOverlayWindowCtrl.instance : null;
        if (display is not null && TutorialManager.instance.tutorialActive)
        {
            CelebrateHouse(itemConf); // the tutorial waits for this page
            return;
        }
        UnseenPages.Add(itemConf);
        if (!_finishedMeanwhile.Contains(itemConf)) _finishedMeanwhile.Add(itemConf);
        display?.TellOfFinished();
    }

    /// <summary>Called when the game has started. Celebrates the items whose page was still waiting when the game was closed.</summary>
    public void CelebrateUnseen()
    {
        foreach (var item in UnseenPages.GetAll()) CelebrateAtHome(item);
    }

    /// <summary>True if there are finished items of which the player has not been told yet.</summary>
    public bool HasFinishedMeanwhile => _finishedMeanwhile.Count > 0;

    /// <summary>
    /// Opens the page of the most important finished item: the mansion, then a building with an explanation, then the item
    /// with the most experience. Unless it is the mansion, a notification is sufficient for the items without an explanation.
    /// </summary>
    public void CelebrateFinishedMeanwhile()
    {
        var best = _finishedMeanwhile.MaxBy(static item => (IsMansion(item), NeedsExplanation(item), item.buildInfo.xp))!;
        _finishedMeanwhile.Remove(best);
        if (!IsMansion(best))
        {
            foreach (var other in _finishedMeanwhile.FindAll(static other => !NeedsExplanation(other)))
            {
                LocalPushNotificationHandler.NotifyFinished(other);
                _finishedMeanwhile.Remove(other);
                UnseenPages.Remove(other);
            }
        }
        ShowSceneItemUpgradeCompleteWindow(best,
            best.sceneItemInfo.isWalkable ? InfoWindowType.ResearchComplete : InfoWindowType.UpgradeComplete);
    }

    /// <summary>Returns true if the item has its first level, and the player owns no other one of this kind.</summary>
    public static bool IsFirstOfItsKind(Items.ItemConf itemConf) =>
        itemConf.masteryLevel == 0 && ((IPlayerFacts)User.instance).GetInstances(itemConf.itemId).Count() == 1;

    /// <summary>Returns true if the player has just built the first building of a kind that comes with an explanation.</summary>
    public static bool NeedsExplanation(Items.ItemConf itemConf) => itemConf.locale.Get("dbldc") != "" && IsFirstOfItsKind(itemConf);

    static bool IsMansion(Items.ItemConf item) => item.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.TownCenter;

    /// <summary>
    /// True if a new page would disturb the player, who is clicking, places a building, reads a window or is asked a question.
    /// </summary>
    bool IsPlayerBusy => App.Pointer.IsDown || SceneVisibility.HasQuestion || SceneController.instance is { eventsHelper.buyItem: not null }
        || (TutorialManager.instance.tutorialActive ? SceneVisibility.HasWindow // the tutorial is always open
            : !SceneVisibility.IsUncovered || IsShowingNews || CameraController.instance is { IsInUse: true });

    IEnumerator<Wait> CelebrateSoon(Items.ItemConf itemConf, InfoWindowType windowType)
    {
        // Seconds for which the finished building is visible before the page opens, and seconds between two checks.
        const float Dust = 1.2f, Look = 0.25f;
        _pendingPages++;
        UnseenPages.Add(itemConf);
        yield return Wait.Seconds(Dust);
        while (IsPlayerBusy) yield return Wait.Seconds(Look);
        _pendingPages--;
        _finishedMeanwhile.Remove(itemConf); // after a restart, it can be in both
        if (SceneController.instance is { sceneMode.IsHome: true }) ShowSceneItemUpgradeCompleteWindow(itemConf, windowType);
        else CelebrateAtHome(itemConf);
    }

    /// <summary>Opens the page that celebrates a finished or new item. Several pages open one after the other.</summary>
    /// <param name="itemConf">The item at its new level.</param>
    /// <param name="callback">Called when the page has been closed.</param>
    /// <param name="showMe">Called by the last button, to lead the player to the item; null if the button only closes the page.</param>
    public void ShowSceneItemUpgradeCompleteWindow(
        Items.ItemConf itemConf, InfoWindowType windowType = InfoWindowType.UpgradeComplete,
        Action? callback = null, Action? showMe = null) =>
        Show<TutorialTopOverlayManager>(Templates.UpgradeCompleteWindow, new UpgradeCompleteWindowOptions
        {
            itemConf = itemConf, infoWindowType = windowType, onClose = callback, onShowMe = showMe,
            hasMask = false, closableOnExitButton = true, openSound = "beats_build_complete",
        });
}
