using Catalogue;

namespace Game;

public sealed partial class UIController
{
    readonly List<Items.ItemConf> _finishedMeanwhile = [];
    int _comingPages;

    /// <summary>A page waits until the player has time. What he has earned by it comes after it.</summary>
    public bool IsCelebrating => _comingPages > 0;

    /// <summary>
    /// A house has been finished. The mansion and the first of a kind bring something new, and get their page as soon as the player's
    /// hands are free. Of all others he only hears.
    /// </summary>
    /// <param name="itemConf">At its new level.</param>
    public void CelebrateHouse(Items.ItemConf itemConf)
    {
        if (IsMansion(itemConf) || IsFirstOfItsKind(itemConf)) Celebrate(itemConf);
        else LocalPushNotificationHandler.SayFinished(itemConf);
    }

    /// <summary>It has a page to itself, as soon as the player's hands are free.</summary>
    /// <param name="itemConf">At its new level.</param>
    public void Celebrate(Items.ItemConf itemConf, InfoWindowType windowType = InfoWindowType.UpgradeComplete) =>
        SceneController.instance?.Run(CelebrateSoon(itemConf, windowType));

    /// <summary>What was finished while he was away, or only looked elsewhere: he is told when he is back.</summary>
    public void CelebrateAtHome(Items.ItemConf itemConf)
    {
        var display = SceneController.instance is { sceneMode: SceneModes.Play } ? PlayModeOverlayWindowCtrl.instance : null;
        if (display is not null && TutorialManager.instance.tutorialActive)
        {
            CelebrateHouse(itemConf); // the guide waits for it
            return;
        }
        _finishedMeanwhile.Add(itemConf);
        display?.TellOfFinished();
    }

    /// <summary>There is still something of which he has not been told.</summary>
    public bool HasFinishedMeanwhile => _finishedMeanwhile.Count > 0;

    /// <summary>
    /// Tells of the most important, once. A new mansion opens much, and some houses need an explanation; of all others only the one that
    /// took most is worth his time.
    /// </summary>
    public void CelebrateFinishedMeanwhile()
    {
        var best = _finishedMeanwhile.MaxBy(static item => (IsMansion(item), NeedsExplanation(item), item.buildInfo.xp))!;
        _finishedMeanwhile.Remove(best);
        if (!IsMansion(best))
        {
            foreach (var other in _finishedMeanwhile) if (!NeedsExplanation(other)) LocalPushNotificationHandler.SayFinished(other);
            _finishedMeanwhile.RemoveAll(static other => !NeedsExplanation(other));
        }
        ShowSceneItemUpgradeCompleteWindow(best,
            best.sceneItemInfo.isWalkable ? InfoWindowType.ResearchComplete : InfoWindowType.UpgradeComplete);
    }

    /// <summary>The player has just got it, and has no other.</summary>
    public static bool IsFirstOfItsKind(Items.ItemConf itemConf) =>
        itemConf.masteryLevel == 0 && ((IPlayerFacts)User.instance).GetInstances(itemConf.itemId).Count() == 1;

    /// <summary>There is more to say of it than numbers, once.</summary>
    public static bool NeedsExplanation(Items.ItemConf itemConf) => itemConf.locale.Get("dbldc") != "" && IsFirstOfItsKind(itemConf);

    static bool IsMansion(Items.ItemConf item) => item.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.TownCenter;

    /// <summary>He holds something, builds, or reads: whatever comes now would be in his way.</summary>
    bool HasFullHands => App.Pointer.IsDown || SceneController.instance is { eventsHelper.buyItem: not null }
        || (TutorialManager.instance.tutorialActive ? OpenView.HasWindow : !OpenView.IsOpen || IsTelling); // the guide is always there

    IEnumerator<Wait> CelebrateSoon(Items.ItemConf itemConf, InfoWindowType windowType)
    {
        const float Dust = 1.2f, Look = 0.25f; // first he sees it stand there
        _comingPages++;
        yield return Wait.Seconds(Dust);
        while (HasFullHands) yield return Wait.Seconds(Look);
        _comingPages--;
        if (SceneController.instance is { sceneMode.IsHome: true }) ShowSceneItemUpgradeCompleteWindow(itemConf, windowType);
        else CelebrateAtHome(itemConf);
    }

    /// <summary>Something is finished, or new: it is worth a moment. Several come one after the other.</summary>
    /// <param name="itemConf">At its new level.</param>
    /// <param name="callback">The player has seen it.</param>
    /// <param name="showMe">Where the last button leads; null for nowhere.</param>
    public void ShowSceneItemUpgradeCompleteWindow(
        Items.ItemConf itemConf, InfoWindowType windowType = InfoWindowType.UpgradeComplete,
        Action? callback = null, Action? showMe = null) =>
        Show<TutorialTopOverlayManager>(Templates.UpgradeCompleteWindow, new UpgradeCompleteWindowOptions
        {
            itemConf = itemConf, infoWindowType = windowType, onClose = callback, onShowMe = showMe,
            hasMask = false, closableOnExitButton = true, openSound = "beats_build_complete",
        });
}
