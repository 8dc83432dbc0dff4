using Catalogue;

namespace Game;

/// <summary>
/// Windows and scenes that are shown when the player comes home. They appear one after another, and never while the player is busy.
/// </summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Seconds before the first popup, and between two checks whether the player is still busy.</summary>
    const float FirstPopupDelay = 2, IdleCheckInterval = 0.5f;

    /// <summary>
    /// Storage key. Followed by an item's ID, it marks this item as introduced.
    /// Without an ID, it marks that the player has been here before.
    /// </summary>
    const string Introduced = "introWindow:";

    /// <summary>Storage keys: version of the last release notes shown, and version of the last available update announced.</summary>
    const string NotesRead = "_rlnvc", UpdateRead = "_nrlnvc";

    /// <summary>True while a popup that is not a window is shown, such as a camera movement. The next popup waits for its end.</summary>
    bool _isShowing;

    Routine? _popups;

    /// <summary>True while the popups for the player's return are being shown. Less important messages wait for their end.</summary>
    public bool IsShowingPopups => _popups is { IsRunning: true } && !TutorialManager.instance.tutorialActive;

    /// <summary>
    /// True if the player is at home, not busy, and has seen all popups. Less important questions, such as a system dialog, wait for this.
    /// </summary>
    internal static bool CanShowSystemDialog => IsPlayerIdle && instance is { IsShowingPopups: false };

    /// <summary>Like <see cref="CanShowSystemDialog"/>, but also returns true while this item is selected.</summary>
    internal static bool CanExplain(SceneItemBaseCtrl item) => IsIdleWith(item) && instance is { IsShowingPopups: false };

    static bool IsBoatBack => SI_DailyShipmentPostHelper.instance is { IsReady: true } && User.instance.info.dailyStreakSent;

    static SceneItemBaseCtrl? BossHome => SceneController.instance!.itemsHelper.GetSceneItems()
        .Find(static house => house.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.BossCamp);

    static bool IsPlayerIdle => IsIdleWith(null);

    /// <param name="item">The only item that may be selected. Null for none.</param>
    static bool IsIdleWith(SceneItemBaseCtrl? item) =>
        !TutorialManager.instance.tutorialActive && SceneVisibility.IsUncovered
        && App.Current.Pointer is { IsDown: false, IsResting: true } // the player may be about to click on something
        && SceneController.instance is { eventsHelper: { selectedItem: var selected, buyItem: null } }
        && (selected is null || selected == item) && CameraController.instance is { IsInUse: false }
        && UIController.instance is { IsShowingNews: false, IsCelebrating: false };

    /// <summary>Called when the player has seen the latest attacks.</summary>
    public void ResetAttackLogBadge() => AttackLogsButton.Count = 0;

    /// <summary>Shows the pages about items that were finished while the player was looking at something else.</summary>
    public void TellOfFinished() => ShowPopups([]);

    void ShowPopups() => ShowPopups(CollectPopups());

    /// <summary>
    /// Shows the popups, and then the pages about finished items. If earlier popups are still
    /// being shown, only these pages are added to them, because there is one sequence at a time.
    /// </summary>
    void ShowPopups(IEnumerable<Action> popups)
    {
        if (_popups is not { IsRunning: true }) _popups = Run(ShowPopupsWithDelay(popups.Concat(CollectFinished())));
    }

    IEnumerator<Wait> ShowPopupsWithDelay(IEnumerable<Action> popups)
    {
        const double AfterKey = 1.5; // players often press Escape several times
        yield return Wait.Seconds(FirstPopupDelay);
        bool isFirst = true; // the others follow as soon as the one before is closed
        foreach (var popup in popups)
        {
            while (!IsPlayerIdle || isFirst && App.Clock.RealTime - App.Keys.PressedAt < AfterKey)
                yield return Wait.Seconds(IdleCheckInterval);
            isFirst = false;
            popup();
            yield return Wait.Frame; // the window is open from the next frame on
            yield return Wait.Until(() => !_isShowing);
        }
    }

    /// <summary>
    /// Returns the popups in their order. Each popup waits until the player is idle. Those about something that
    /// the player can open without them check their condition again then, because it may be out of date.
    /// </summary>
    IEnumerable<Action> CollectPopups()
    {
        if (User.instance.MissedFight is { } fight) yield return () => UIController.instance!.ShowMissedFight(fight);
        if (User.instance.atomic.defenseCount > 0) yield return TellOfAttacks; // before the player starts to collect
        foreach (var building in BuildingExplanation.GetInterrupted()) yield return () => BuildingExplanation.Show(building);
        foreach (var page in CollectFinished()) yield return page;
        foreach (var item in GetIntroductions()) yield return () => Introduce(item);
        if (FindNewNotes() is { } notes) yield return () => ShowNotes(NotesRead, notes);
        if (FindUpdate() is { } update) yield return () => ShowNotes(UpdateRead, update);
        if (SceneController.instance!.repairStateHelper.IsRepairState) yield return Repair;
        if (SceneController.instance.bossInfoHelper.pendingVisualizationBossRewards.ToArray() is [_, ..] bosses)
        {
            yield return ShowBossHome;
            foreach (var boss in bosses) yield return () => Greet(boss);
        }
        foreach (var reward in DynamicLinksManager.instance.TakeRewards()) yield return reward;
        if (UIController.FindWelcomeBack() is { } bonus) yield return () => UIController.Show(bonus, User.instance.stats.level);
        if (SI_MobGiftsPostHelper.instance?.GetNews() is not null) yield return ShowGift;
        if (IsBoatBack) yield return ShowBoat;
        if (ReviewQuestion.IsDue()) yield return ReviewQuestion.Ask;
    }

    static IEnumerable<Action> CollectFinished()
    {
        while (UIController.instance!.HasFinishedMeanwhile) yield return UIController.instance.CelebrateFinishedMeanwhile;
    }

    /// <summary>Returns the version of release notes that the player has not seen yet, or null. New players don't get any.</summary>
    static double? FindNewNotes()
    {
        double notes = Items.instance.GetGameConfig("RLNVC", 0f), read = LocalStore.instance.GetUserData(NotesRead, 0d);
        if (notes <= read || __Config.versionCode < Math.Floor(notes)) return null;
        if (read > 0) return notes;
        LocalStore.instance.SetUserData(NotesRead, notes);
        return null;
    }

    /// <summary>
    /// Returns the version of an available update that has not been announced yet, or null. Requires the address of a store page.
    /// </summary>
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

    /// <summary>
    /// Returns new items that have not been introduced yet. For a new player, all existing items are marked as introduced.
    /// </summary>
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

    static void Introduce(Items.ItemConf item)
    {
        if (Items.instance.IsItemOwned(item.itemId)) return; // the player has built the item since the return
        UIController.instance?.ShowSceneItemUpgradeCompleteWindow(item, InfoWindowType.Introduction,
            () => NeedsNoIntroduction(item), () => UIController.instance!.ShowBuildWindow(item.itemId));
    }

    static void NeedsNoIntroduction(Items.ItemConf item) => LocalStore.instance.SetUserData(Introduced + item.itemId, "1");

    void Repair()
    {
        const float Looks = 4; // seconds, enough for two buildings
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

    /// <summary>Shows the attacks since the player's last visit. The server resets their number when the log is fetched.</summary>
    void TellOfAttacks()
    {
        int count = (int)User.instance.atomic.defenseCount;
        if (count == 0) return;
        _isShowing = true;
        FightLog.Fetch(FeedType.Defences, defences =>
        {
            if (this.IsAlive()) Run(Show(defences ?? []));
        });

        IEnumerator<Wait> Show(IReadOnlyList<PastFight> defences)
        {
            while (!IsPlayerIdle) yield return Wait.Seconds(IdleCheckInterval); // the player may have opened a window since the request
            _isShowing = false;
            if (defences.Count == 0) yield break;
            UIController.ShowRecentAttacksPopupWindow([.. defences.Take(count)]);
            ResetAttackLogBadge();
        }
    }

    /// <summary>Moves the camera to the new home of a defeated boss who has joined the player.</summary>
    void ShowBossHome()
    {
        const float Way = 1;
        SceneController.instance!.bossInfoHelper.pendingVisualizationBossRewards.Clear();
        if (BossHome is { } home) FocusCamera(home, Way);
    }

    /// <summary>Lets a boss who has joined the player say a few words.</summary>
    void Greet(Items.ItemConf boss)
    {
        const float Long = 2;
        if (BossHome is not { } home) return;
        HoldPopups(Long);
        home.unitsCampHelper?.GetAllUnitsList()
            .FirstOrDefault(unit => unit.ItemID == boss.itemId)?.uiHelper.ShowCharacterMessage("<color=#1E9E4A>Ready!</color>");
        if (boss.locale.Get("dbsj", "") is { Length: > 0 } words)
            UIController.instance!.ShowDealerMessageWindowBottom(
                new() { characterNameLeft = boss.locale.name, characterImageSpriteNameLeft = "", characterSound = "none" },
                new() { message = words });
    }

    static void ShowBoat()
    {
        if (IsBoatBack) UIController.instance!.ShowDailyStreakWindow();
    }

    /// <summary>Shows the delivery of a gift that a friend sent while the player was away.</summary>
    void ShowGift()
    {
        const float Long = 9, Wide = 8, Way = 0.8f;
        if (SI_MobGiftsPostHelper.instance is not { } post || post.GetNews() is not { } gift
            || post.GetMobGiftsStorage() is not { } crate || post.OnReceiveMobGift(gift) is null) return;
        FocusCamera(crate, Long);
        CameraController.instance!.ZoomTo(Wide, Way); // the gift is dropped from a plane high above
    }

    /// <summary>Moves the camera to a building. The next popup waits for the given number of seconds.</summary>
    void FocusCamera(SceneItemBaseCtrl house, float seconds)
    {
        const float Near = 5, Way = 0.8f;
        HoldPopups(seconds);
        CameraController.instance!.ZoomTo(Near, Way);
        CameraController.instance.FocusToTarget(house, Way);
    }

    /// <summary>Delays the next popup.</summary>
    void HoldPopups(float seconds)
    {
        _isShowing = true;
        After(seconds, () => _isShowing = false);
    }

    static bool IsStored(string key) => LocalStore.instance.GetUserData(key, "") == "1";
}
