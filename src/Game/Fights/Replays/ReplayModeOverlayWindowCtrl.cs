/*
 * Shows who raided whom, the remaining time, the loot and the surviving units while a replay runs.
 * SetOptions calls FollowReplay in a replay scene, which fills the display from the attack helper
 * and subscribes to its signals. From then on Changed leads to Refresh for loot and units, and
 * OnUpdate moves the clock between those calls. When the replay helper raises Ended, the result
 * opens after the aftermath. In other scenes nothing is followed, and the display keeps what Show
 * and ShowCourse were given.
 */
using Catalogue;

namespace Game;

/// <summary>The display during a replay. No units can be deployed.</summary>
public sealed class ReplayModeOverlayWindowCtrl : ClosableWindowCtrl, IModeWindow, ITakesBackKey
{
    /// <summary>
    /// Window id of the question in OnClickAndroidBack, by which ShowResult can close it if the
    /// replay ends while it is still open.
    /// </summary>
    const string Question = "EndReplay";

    /// <summary>
    /// In the same order as the cards in Units: Refresh uses one index for both, so neither may be
    /// sorted or filtered alone.
    /// </summary>
    AttackLogUnitItemOptions[] _units = [];

    /// <summary>The displayed number of seconds; -1 if no replay is running.</summary>
    int _seconds = -1;

    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Note, TimeText;
    [Part] public ResourceCounterCtrl Cash, Product;
    [Part] public Box Units, Light, Boosts, FoeBoosts;
    [Part] public Button End;

    public static ReplayModeOverlayWindowCtrl? instance => Single<ReplayModeOverlayWindowCtrl>.It;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.ReplayMode;

    static SC_AttackHelper Fight => SceneController.instance!.attackHelper;
    static SC_ReplayHelper Replay => SceneController.instance!.replayHelper;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<ReplayModeOverlayWindowCtrl>.It = this;
        base.SetOptions(options);
        if (SceneController.instance is { sceneMode: SceneModes.Replay }) FollowReplay();
    }

    /// <summary>Ends the replay, or returns home from its result.</summary>
    public override void OnClickAndroidBack()
    {
        // Position of "Yes, End Replay" in the answers, counted from 0.
        const int Yes = 1;
        // Once the result is open there is nothing left to end, so the key is passed on to that
        // window.
        if (AttackResultWindowCtrl.instance is { } result) result.OnClickAndroidBack();
        else UIController.instance!.Confirm("", "End Replay?", ["Cancel", "Yes, End Replay"], static answer =>
        {
            if (answer == Yes) Replay.ForceEndReplay();
        }, ends: true, windowId: Question);
    }

    /// <param name="note">Such as "raided you 2h ago".</param>
    /// <param name="units">All units that are deployed in the course of the replay.</param>
    public void Show(UserBase raider, string note, IReadOnlyList<AttackLogUnitItemOptions> units)
    {
        // Only the array is copied. The elements remain the caller's objects, and Refresh writes
        // new counts into them.
        _units = [.. units];
        Profile.SetUser(raider);
        (Name.Text, Note.Text) = (Texts.EscapeMarkup(raider.info.name).ToUpperInvariant(), note);
        AttackLogUnitItemCtrl.Fill(Units, _units);
    }

    /// <summary>Shows the remaining seconds, the loot so far, and the total that was available.</summary>
    public void ShowCourse(int seconds, long cash, long cashAvailable, long product, long productAvailable, bool animate = true)
    {
        TimeText.Text = Texts.Clock(seconds);
        Cash.ShowLoot(cash, cashAvailable, animate);
        Product.ShowLoot(product, productAvailable, animate);
    }

    /// <summary>PERF: called in each frame, but only changes the text once per second.</summary>
    protected override void OnUpdate()
    {
        // The test for -1 comes first, so that the replay helper is not asked when no replay is
        // followed. The cast drops fractions: 66.9 and 66.1 both give 66, and the text stays as it
        // is.
        if (_seconds < 0 || (int)Replay.GetTimeRemaining() is var left && left == _seconds) return;
        TimeText.Text = Texts.Clock(_seconds = left);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Cash.HideMoreButton();
        Product.HideMoreButton();
        Tween(1, 0.3f, 0.6f, alpha => Light.Alpha = alpha, Ease.SineInOut).Repeat(int.MaxValue, back: true);
    }

    void FollowReplay()
    {
        SceneController.instance!.uiHelper.SetPlates(Node);
        var info = Fight.attackInfo;
        string whom = info.otherUser == User.instance ? "you" : Texts.EscapeMarkup(info.otherUser?.info.name ?? "");
        // Taken before the first landing is played, the counts still include the whole crew. Units
        // with a count of 0 get no card, and the others keep the sequence of AttackOrder.
        AttackLogUnitItemOptions[] units = [.. SC_UnitsHelper.AttackOrder()
            .Select(unit => new AttackLogUnitItemOptions { itemId = unit, unitCount = CountLeft(unit) })
            .Where(static unit => unit.unitCount > 0)];
        string verb = info.isBossFight || info.IsFriendlyFight ? "fought" : "raided";
        Show(info.user ?? User.instance, $"{verb} {whom} {Util.TimeAgo(info.timeEnded)}", units);
        // A friendly fight shows no loot counters.
        Cash.Node.Active = Product.Node.Active = !info.IsFriendlyFight;
        AttackBoostItemCtrl.Fill(Boosts, info.AttackerBoosts);
        AttackBoostItemCtrl.Fill(FoeBoosts, info.DefenderBoosts);
        Fight.Changed += Refresh;
        Fight.Looted += OnLooted;
        Replay.Ended += OnEnded;
        // The button ends the replay at once, whereas the back key asks first.
        End.Click += Replay.ForceEndReplay;
        // Sets _seconds to 0 or more, which lets OnUpdate start moving the clock.
        Refresh();
    }

    /// <summary>Returns the number of units of all levels that are not defeated, including those that will be deployed later.</summary>
    static int CountLeft(int unit)
    {
        // Adds the survivors in the scene to those still waiting, the player's and the gang's.
        // With 5 landed, 2 of them destroyed, and 13 waiting, the result is 3 + 13 = 16.
        int count = 0;
        var dropped = Fight.GetDroppedUnits();
        for (int i = 0; i < dropped.Count; i++) if (!dropped[i].isDestroyed && dropped[i].ItemID == unit) count++;
        return count + CountWaiting(unit, isClan: false) + CountWaiting(unit, isClan: true);
    }

    /// <summary>
    /// The keys are ids of a unit at its level, so each is resolved to its item before comparing: 3
    /// of one level and 4 of another count as 7. An id that is no longer in the catalogue matches
    /// nothing.
    /// </summary>
    static int CountWaiting(int unit, bool isClan)
    {
        int count = 0;
        foreach (var (id, left) in Fight.GetUnitCounts(isClan)) if (Catalogue.Items.instance.GetItem(id)?.itemId == unit) count += left;
        return count;
    }

    void Refresh()
    {
        var info = Fight.attackInfo;
        _seconds = (int)Replay.GetTimeRemaining();
        ShowCourse(_seconds, info.EvalBurnRate(info.cashLooted), info.EvalBurnRate(info.cashLootAvailable),
            info.EvalBurnRate(info.productLooted), info.EvalBurnRate(info.productLootAvailable));
        // Only cards whose count has changed are set up again. The new count is stored first,
        // because the next call compares with it.
        for (int i = 0; i < _units.Length; i++)
        {
            int left = CountLeft(_units[i].itemId);
            if (left == _units[i].unitCount) continue;
            _units[i].unitCount = left;
            Units.Children[i].Get<AttackLogUnitItemCtrl>()?.SetOptions(_units[i]);
        }
    }

    /// <summary>
    /// Only starts the flying pictures towards the counters. The numbers in them are set by
    /// Refresh.
    /// </summary>
    void OnLooted(SceneItemBaseCtrl house, (long Cash, long Product) kept)
    {
        house.uiHelper.ShowFlyToUI(Stat.Cash, kept.Cash, Cash.Picture);
        house.uiHelper.ShowFlyToUI(Stat.Product, kept.Product, Product.Picture);
    }

    /// <summary>
    /// The delay is read when Ended is raised, by which time the combat helper has already decided
    /// the fight.
    /// </summary>
    void OnEnded() => After(Fight.AftermathLeft, ShowResult);

    void ShowResult()
    {
        // Without this the question would stay open beside the result and offer to end a replay
        // that is already over.
        SystemOverlayManager.instance?.CloseWindows(Question);
        Fight.ShowAttackEndEffects();
        UIController.instance!.ShowReplayEndWindow();
    }
}
