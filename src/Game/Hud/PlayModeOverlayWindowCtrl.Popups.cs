using Catalogue;

namespace Game;

/// <summary>
/// What waits to be told when the player comes home. It comes one after the other, and never over something that he does.
/// </summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Seconds in which he may look round first, and between two looks at whether he has time.</summary>
    const float Breath = 2, Look = 0.5f;

    /// <summary>Followed by an item's id for what needs no introduction any more; alone, once the player has been here.</summary>
    const string Introduced = "introWindow:";

    /// <summary>The version of the last notes that the player has been shown, and that of the last game newer than his.</summary>
    const string NotesRead = "_rlnvc", UpdateRead = "_nrlnvc";

    /// <summary>Something is shown that is no window.</summary>
    bool _isShowing;

    Routine? _popups;

    /// <summary>The player has just come home, and is being told what happened meanwhile. Lesser news can wait.</summary>
    public bool IsWelcoming => _popups is { IsRunning: true } && !TutorialManager.instance.tutorialActive;

    /// <summary>He is at home and has been told everything: a question from outside of the game can come now.</summary>
    internal static bool HasTimeForMore => HasTime && instance is { IsWelcoming: false };

    static bool HasTime => !TutorialManager.instance.tutorialActive && OpenView.IsOpen && !App.Current.Pointer.IsDown
        && SceneController.instance is { eventsHelper: { selectedItem: null, buyItem: null } }
        && App.Current.Screen.Down<MessageWindowCtrl>() is null && UIController.instance is { IsTelling: false, IsCelebrating: false };

    /// <summary>The player reads who was here.</summary>
    public void ResetAttackLogBadge() => AttackLogsButton.Count = 0;

    /// <summary>He has only looked elsewhere meanwhile.</summary>
    public void TellOfFinished() => ShowPopups([]);

    void ShowPopups() => ShowPopups(CollectPopups());

    /// <summary>Whatever waits already is told first: only one round goes on at a time.</summary>
    void ShowPopups(IEnumerable<Action> popups)
    {
        if (_popups is not { IsRunning: true }) _popups = Run(ShowPopupsWithDelay(popups.Concat(CollectFinished())));
    }

    IEnumerator<Wait> ShowPopupsWithDelay(IEnumerable<Action> popups)
    {
        yield return Wait.Seconds(Breath);
        foreach (var popup in popups)
        {
            while (!HasTime) yield return Wait.Seconds(Look);
            popup();
            yield return Wait.Frame; // until it is open
            yield return Wait.Until(() => !_isShowing);
        }
    }

    /// <summary>In their order. Each is asked for when those before it have been seen.</summary>
    IEnumerable<Action> CollectPopups()
    {
        if (User.instance.MissedFight is { } fight) yield return () => UIController.instance!.ShowMissedFight(fight);
        foreach (var page in CollectFinished()) yield return page;
        foreach (var item in GetIntroductions()) yield return () => Introduce(item);
        if (FindNewNotes() is { } notes) yield return () => ShowNotes(NotesRead, notes);
        if (FindUpdate() is { } update) yield return () => ShowNotes(UpdateRead, update);
        if (SceneController.instance!.repairStateHelper.IsRepairState) yield return Repair;
        if (SceneController.instance.bossInfoHelper.pendingVisualizationBossReward is { } boss) yield return () => Welcome(boss);
        foreach (var reward in DynamicLinksManager.instance.TakeRewards()) yield return reward;
        if (User.instance.atomic.defenseCount > 0) yield return TellOfAttacks;
        if (UIController.FindWelcomeBack() is { } bonus) yield return () => UIController.Show(bonus, User.instance.stats.level);
        if (SI_MobGiftsPostHelper.instance?.GetNews() is { } gift) yield return () => Show(gift);
        if (SI_DailyShipmentPostHelper.instance is { IsReady: true } && User.instance.info.dailyStreakSent)
            yield return UIController.instance!.ShowDailyStreakWindow;
        if (ReviewQuestion.IsDue()) yield return ReviewQuestion.Ask;
    }

    static IEnumerable<Action> CollectFinished()
    {
        while (UIController.instance!.HasFinishedMeanwhile) yield return UIController.instance.CelebrateFinishedMeanwhile;
    }

    /// <summary>The game has learned something since the player was here. To a newcomer, everything is new.</summary>
    /// <returns>Their version.</returns>
    static double? FindNewNotes()
    {
        double notes = Items.instance.GetGameConfig("RLNVC", 0f), read = LocalStore.instance.GetUserData(NotesRead, 0d);
        if (notes <= read || __Config.versionCode < Math.Floor(notes)) return null;
        if (read > 0) return notes;
        LocalStore.instance.SetUserData(NotesRead, notes);
        return null;
    }

    /// <summary>Whoever runs the game for others has a newer one than this, and a page where it can be had.</summary>
    static double? FindUpdate()
    {
        if (__Config.storePageUrl == "") return null;
        double update = Items.instance.GetGameConfig("NRLNVC", 0f);
        return __Config.versionCode < Math.Floor(update) && update > LocalStore.instance.GetUserData(UpdateRead, 0d) ? update : null;
    }

    static void ShowNotes(string read, double version)
    {
        LocalStore.instance.SetUserData(read, version);
        UIController.instance?.ShowReleaseNotesPopupWindow(isNewVersionAvailableNote: read == UpdateRead);
    }

    /// <summary>What has come out since the player did. Whatever was here before him is as new as all the rest.</summary>
    static IEnumerable<Items.ItemConf> GetIntroductions()
    {
        bool hasJustCome = LocalStore.instance.GetUserData(Introduced, "") == "";
        if (hasJustCome) LocalStore.instance.SetUserData(Introduced, "1");
        if (Items.instance.GetGroupItem("MISC_LIST", "INTRO_LIST") is not { } list) yield break;
        foreach (var (id, _) in Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
        {
            if (Items.instance.GetItem(id) is not { } item || Items.IsValidityExpired(item, (long)User.instance.Now())
                || IsStored(Introduced + item.itemId)) continue;
            if (hasJustCome) NeedsNoIntroduction(item);
            else if (!Items.instance.IsItemOwned(item.itemId)) yield return item;
        }
    }

    static void Introduce(Items.ItemConf item) => UIController.instance?.ShowSceneItemUpgradeCompleteWindow(
        item, InfoWindowType.Introduction, () => NeedsNoIntroduction(item), () => UIController.instance!.ShowBuildWindow(item.itemId));

    static void NeedsNoIntroduction(Items.ItemConf item) => LocalStore.instance.SetUserData(Introduced + item.itemId, "1");

    void Repair()
    {
        const float Looks = 4; // enough for two of them
        var scene = SceneController.instance!;
        UIController.instance!.Flier("Restoring Dova...");
        Run(Show());

        IEnumerator<Wait> Show()
        {
            _isShowing = true;
            yield return Run(scene.repairStateHelper.StartSceneRepair(Looks));
            _isShowing = false;
        }
    }

    /// <summary>Who was here, and what it cost. The server counts them until they have been read.</summary>
    void TellOfAttacks()
    {
        int count = (int)User.instance.atomic.defenseCount;
        _isShowing = true;
        FightLog.Fetch(FeedType.Defences, defences =>
        {
            if (this.IsAlive()) Run(Show(defences ?? []));
        });

        IEnumerator<Wait> Show(IReadOnlyList<PastFight> defences)
        {
            while (!HasTime) yield return Wait.Seconds(Look); // he has opened something since it was asked for
            _isShowing = false;
            if (defences.Count == 0) yield break;
            UIController.ShowRecentAttacksPopupWindow([.. defences.Take(count)]);
            ResetAttackLogBadge();
        }
    }

    /// <summary>Whom the player has beaten stands before his penthouse, is one of his, and has something to say about it.</summary>
    void Welcome(Items.ItemConf boss)
    {
        const float There = 1, Long = 3;
        var scene = SceneController.instance!;
        scene.bossInfoHelper.pendingVisualizationBossReward = null;
        var home = scene.itemsHelper.GetSceneItems()
            .FirstOrDefault(static house => house.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.BossCamp);
        if (home is null) return;
        Ride(home, Long);
        After(There, () =>
        {
            home.unitsCampHelper?.GetAllUnitsList()
                .FirstOrDefault(unit => unit.ItemID == boss.itemId)?.uiHelper.ShowCharacterMessage("<color=#1E9E4A>Ready!</color>");
            if (boss.locale.Get("dbsj", "") is { Length: > 0 } words)
                UIController.instance!.ShowDealerMessageWindowBottom(
                    new() { characterNameLeft = boss.locale.name, characterImageSpriteNameLeft = "", characterSound = "none" },
                    new() { message = words });
        });
    }

    /// <summary>What a friend has sent meanwhile comes down now.</summary>
    void Show(Json gift)
    {
        const float Long = 9, Wide = 8, Way = 0.8f;
        var post = SI_MobGiftsPostHelper.instance!;
        if (post.GetMobGiftsStorage() is not { } crate || post.OnReceiveMobGift(gift) is null) return;
        Ride(crate, Long);
        CameraController.instance!.ZoomTo(Wide, Way); // it comes from high above
    }

    /// <summary>The camera shows something, and whatever else waits to be told waits until it has been seen.</summary>
    void Ride(SceneItemBaseCtrl house, float seconds)
    {
        const float Near = 5, Way = 0.8f;
        _isShowing = true;
        CameraController.instance!.ZoomTo(Near, Way);
        CameraController.instance.FocusToTarget(house, Way);
        After(seconds, () => _isShowing = false);
    }

    static bool IsStored(string key) => LocalStore.instance.GetUserData(key, "") == "1";
}
