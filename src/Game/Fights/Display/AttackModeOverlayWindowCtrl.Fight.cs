using Catalogue;

namespace Game;

/// <summary>Updates the display during the fight, and handles its buttons.</summary>
public sealed partial class AttackModeOverlayWindowCtrl
{
    const string Question = "EndAttack";

    readonly List<AttackModeOverlayUnitItemOptions> _crew = [];
    bool _looksFurther, _isCalled, _follows;

    /// <summary>The displayed time in seconds, and true if it is the time until the start of the fight.</summary>
    (int Left, bool IsWaiting) _time;

    /// <summary>
    /// True if the player has lost the first boss fight of the tutorial. There is no result then, and the fight is repeated.
    /// </summary>
    public bool IsRepeatedFight { get; private set; }

    static SC_AttackHelper Fight => SceneController.instance!.attackHelper;

    /// <summary>Shows the fight that is about to start.</summary>
    void FollowFight(bool autoSelectUnits)
    {
        var (fight, info) = (Fight, Fight.attackInfo);
        fight.OnAttackModeOverlayWindowOpen();
        SceneController.instance!.uiHelper.SetPlates(Node);
        R.FPSCounter?.ResetLowestFPS();
        if (info.otherUser is { } foe) ShowFoe(Rival.Of(foe));
        ShowBoosts(info.AttackerBoosts, info.DefenderBoosts);
        if (SC_AttackHelper.IsGodMode) FoeGang.Text += " <color=#FF0000><b>[GOD Mode]</b></color>";
        ShowGoals(info.isBossFight);
        fight.Started += OnStarted;
        fight.Changed += Refresh;
        fight.Ended += OnEnded;
        fight.ResultReceived += OnJudged;
        fight.Looted += OnLooted;
        fight.BossTapped += OnBossTapped;
        fight.OnAttackDataUpdate += ShowCrew;
        fight.FormationChanged += ShowCrew;
        SceneController.instance!.bossInfoHelper.OnBossHealthUpdate += OnBossHealthUpdate;
        // The window about the lost connection covers the fight, so the player cannot continue.
        NoInternetWindowCtrl.instance?.OnInternetDisconnected += EndAttack;
        OnUnitSelect += Choose;
        End.Click += AskToEnd;
        Next.Click += FindAnother;
        Snapshot.Click += fight.SendLogsSnapshotToServer;
        Snapshot.Active = __Config.IS_DEV_BUILD;
        EndAutomation.Click += OnClickEndAutomationButton;
        EndAutomation.Active = AutomationController.instance.IsRunning;
        Squads.Click += static () => UIController.instance!.ShowAttackFormationSelectWindow();
        CameraController.instance!.SetMinLongTapHoldTime(0.3f);
        ShowCrew();
        _follows = true;
        Tick();
        if (autoSelectUnits) ChooseFirst();
        ShowTip("Tap the ground to send your crew!");
    }

    /// <summary>Stops the automatic player, so that the fight can be continued by hand.</summary>
    void OnClickEndAutomationButton()
    {
        AutomationController.instance.StopAutomation();
        EndAutomation.Active = false;
    }

    static void LeaveFight()
    {
        CountdownWindowCtrl.instance?.Close();
        LoadingWithProgressBarWindowCtrl.instance?.Close();
        CameraController.instance?.SetMinLongTapHoldTime(-1);
    }

    void OnStarted(string reason) => Tick();

    protected override void OnUpdate()
    {
        if (_follows) Tick();
    }

    /// <summary>PERF: called in each frame, but only changes the display once per second.</summary>
    void Tick()
    {
        var info = Fight.attackInfo;
        if (!SceneController.instance!.combatHelper.IsOn) return; // this window is still closing while the next fight is being loaded
        if (info.status is not (AttackStatus.Waiting or AttackStatus.Active) || info.forcedEndAttackCalled || Fight.IsOver) return;
        bool isWaiting = info.status == AttackStatus.Waiting;
        int left = isWaiting ? info.GetWaitTimeRemaining() : info.GetAttackDurationRemaining();
        if (_time == (left, isWaiting)) return;
        _time = (left, isWaiting);
        ShowTime(Math.Max(0, left), isWaiting);
        if (isWaiting && left is > 0 and <= CountdownSeconds && !_isCalled)
        {
            _isCalled = true;
            UIController.instance?.ShowCountdownWindow(left);
        }
        if (isWaiting && left < 1) Fight.OnAttackWaitTimeEnded();
    }

    void Refresh()
    {
        var info = Fight.attackInfo;
        Cash.Node.Active = Product.Node.Active = !info.IsFriendlyFight;
        ShowLoot(info.EvalBurnRate(info.cashLooted), info.EvalBurnRate(info.cashLootAvailable),
            info.EvalBurnRate(info.productLooted), info.EvalBurnRate(info.productLootAvailable));
        ShowDamage(FightScore.GetDamage(info.hpDestroyed, info.hpAvailable), info.townCenterDestroyed);
        foreach (var unit in _crew) Count(unit);
        ShowUnits(_crew);
        if (info.timedOut) ShowTime(0, isWaiting: false);
        if (info.forcedEndAttackCalled) CountdownWindowCtrl.instance?.Close(); // the fight was cancelled
        if (Fight.GetDroppedUnitsCount(-1) == 0) return;
        if (Fight.NeedsReinforcements)
            ShowTip(Fight.IsAnybodyStanding ? "Healers don't fight! Send somebody else, Boss." : "All down! Send somebody else, Boss.");
        else if (!Fight.IsOver && !SceneController.instance!.combatHelper.IsHeld) HideTipInfo(); // a held fight shows the tutorial's tips
        CountdownWindowCtrl.instance?.Close();
    }

    void ShowCrew()
    {
        ListCrew();
        Refresh();
        if (Fight.GetSelectedUnitConf() is not { } chosen) return;
        bool isClan = Fight.SelectedOwner == SC_AttackHelper.UnitOwnerType.Clan;
        if (_crew.Exists(unit => unit.unitConf == chosen && unit.isClanUnit == isClan)) SelectUnit(chosen, isClan);
        else ChooseFirst();
    }

    void ChooseFirst()
    {
        if (_crew.Find(static unit => unit.count > 0) is not { } first) return;
        SelectUnit(first.unitConf, first.isClanUnit);
        Choose(first);
    }

    /// <summary>Lists the player's own units first, then those of the gang, in the same order as everywhere else.</summary>
    void ListCrew()
    {
        _crew.Clear();
        foreach (bool isClan in (ReadOnlySpan<bool>)[false, true])
        {
            var counts = Fight.GetUnitCounts(isClan);
            foreach (int unit in SC_UnitsHelper.AttackOrder())
                foreach (int id in counts.Keys)
                    if (Items.instance.GetItem(id) is { } conf && conf.itemId == unit && LevelOf(conf, id) is { } own)
                        _crew.Add(new() { unitConf = own, isClanUnit = isClan });
        }
        foreach (var unit in _crew) Count(unit);

        static Items.ItemConf? LevelOf(Items.ItemConf conf, int id) => conf.masteries.FirstOrDefault(level => level.itemIdOrg == id);
    }

    static void Count(AttackModeOverlayUnitItemOptions unit)
    {
        var conf = unit.unitConf!;
        // If the player has ended the fight, the card keeps the number of units that were not needed.
        if (!Fight.attackInfo.forcedEndAttackCalled) unit.count = Fight.GetUnitCount(conf.itemIdOrg, unit.isClanUnit);
        if (conf.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Boss) return;
        var dropped = Fight.GetDroppedUnits().FirstOrDefault(other => other.ItemID == conf.itemId);
        unit.isFighting = dropped is { isDestroyed: false };
        unit.health = dropped?.aiHelper.GetHealthPercentage()
            ?? SceneController.instance!.bossInfoHelper.GetBossInfo(conf.itemId).GetHealthPercentage() / 100f;
    }

    static void Choose(AttackModeOverlayUnitItemOptions unit)
    {
        Fight.SetUnitOwnerType(unit.isClanUnit ? SC_AttackHelper.UnitOwnerType.Clan : SC_AttackHelper.UnitOwnerType.User);
        Fight.SetSelectedUnitConf(unit.unitConf);
    }

    void OnBossTapped(SceneItemBaseCtrl boss)
    {
        if (_crew.Find(unit => unit.unitConf!.itemId == boss.ItemID) is not { } card) return;
        SelectUnit(card.unitConf, card.isClanUnit);
        Choose(card);
    }

    void OnBossHealthUpdate(SC_BossInfoHelper.BossInfo boss) => Refresh();

    void OnLooted(SceneItemBaseCtrl house, (long Cash, long Product) kept)
    {
        house.uiHelper.ShowFlyToUI(Stat.Cash, kept.Cash, CashIcon);
        house.uiHelper.ShowFlyToUI(Stat.Product, kept.Product, ProductIcon);
    }

    /// <summary>
    /// Ends the fight after a click on the red flag or the back key. Asks first if units have been deployed, because they would be lost.
    /// </summary>
    public void AskToEnd()
    {
        const int Yes = 1;
        string crew = Fight.NeedsReinforcements ? "Some of your crew have not had their turn yet!" : "Your crew is still at it!";
        string taken = Fight.attackInfo.IsFriendlyFight ? "And they are having such fun."
            : TutorialManager.instance.IsBossAttackTutorialActive ? "Nothing here is yours until the boss is beaten."
            : "What they have taken so far is yours.";
        if (Fight.IsOver || Fight.GetDroppedUnitsCount(-1) == 0) EndAttack();
        else UIController.instance!.Confirm(
            "End Attack?", $"{crew}\n{taken}", ["Cancel", "Yes, End Attack"], answer =>
            {
                if (answer == Yes) EndAttack();
            }, ends: true, windowId: Question);
    }

    public void EndAttack()
    {
        if (Fight.attackInfo.status is not (AttackStatus.Waiting or AttackStatus.Active) || Fight.IsOver) return;
        SceneTopOverlayManager.instance?.CloseAllActiveWindows();
        if (Fight.GetDroppedUnitsCount(-1) == 0) Fight.OnEndAttackClickedWithoutUnitDrops();
        else Fight.OnForceEndAttack("force");
    }

    /// <summary>Returns to the list of opponents. This is only possible before a unit has been deployed.</summary>
    void FindAnother()
    {
        if (Fight.attackInfo.status != AttackStatus.Waiting) return;
        _looksFurther = true;
        Fight.OnEndAttackClickedWithoutUnitDrops();
    }

    void OnEnded()
    {
        SystemOverlayManager.instance?.CloseWindows(Question);
        if (Fight.AftermathLeft > 0) ShowTip(Fight.EndTitle);
        else HideTipInfo(); // the result or the search for another opponent follows at once
        Run(WaitForVerdict());
    }

    /// <summary>Shows the progress if the server needs more than two seconds for the result.</summary>
    static IEnumerator<Wait> WaitForVerdict()
    {
        const float Patience = 2, Beat = 0.2f, Nearly = 0.9f;
        yield return Wait.Seconds(Patience);
        if (Fight.attackInfo.status == AttackStatus.Completed) yield break;
        UIController.instance!.ShowLoadingWindowWithProgressBar(Fight.EndTitle, "Please wait while we process your attack data...");
        while (LoadingWithProgressBarWindowCtrl.instance is { } window)
        {
            float told = Fight.SentEventsFraction;
            window.UpdateLoadingProgress(told, showProgressPercentage: true, told > Nearly ? "Finalizing Verification" : "Verifying Attack Data");
            yield return Wait.Seconds(Beat);
        }
    }

    void OnJudged(Json result)
    {
        LoadingWithProgressBarWindowCtrl.instance?.Close();
        if (_looksFurther)
        {
            var type = Fight.attackInfo.attackType;
            if (type == AttackInfo.AttackType.Tournament) TournamentManager.instance.TrackTournamentAnalytics("find_another_opponent");
            SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance, () => UIController.instance!.ShowTargets(type));
            return;
        }
        Track(Util.GetStr(result, [FightField.Kind]) ?? "");
        IsRepeatedFight = TutorialManager.instance.IsBossAttackTutorialActive && !Util.GetBool(result, [FightField.IsWon]);
        if (IsRepeatedFight)
        {
            HideTipInfo();
            ScrollViewRect.Active = false; // the speech bubble of the guide needs the space
            return;
        }
        Fight.ShowAttackEndEffects();
        UIController.instance!.ShowAttackResultWindow(result);
    }

    /// <summary>Reports the lowest frame rate, and the percentage of the loot that goes to the winners of the tournament.</summary>
    static void Track(string type)
    {
        Dictionary<string, double> numbers = new() { ["fps_low"] = R.FPSCounter?.GetLowestFPS() ?? 0 };
        if (Fight.attackInfo.attackType == AttackInfo.AttackType.Tournament
            && TournamentManager.instance.currentTournament?.itemConf is { } tournament)
            numbers["tournament_rake"] = Util.GetLong(tournament.data, ["C", "trp"], 1)
                * (100 - Items.instance.GetGameConfig("ATKLBR", 80)) / 100.0;
        Analytics.instance.TrackCustom("attack_end", new() { ["attack_type"] = type }, numbers, includeUserdata: true);
    }
}
