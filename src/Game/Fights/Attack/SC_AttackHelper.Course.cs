using Catalogue;
using System.Globalization;

namespace Game;

/// <summary>How a fight begins, goes on and ends.</summary>
public sealed partial class SC_AttackHelper
{
    /// <summary>Nobody fights any more.</summary>
    public bool IsOver => parent.combatHelper.IsDecided;

    /// <summary>The player sees the hood.</summary>
    public void OnAttackModeOverlayWindowOpen() => attackInfo.timeWaitStarted = parent.combatHelper.Now;

    public void OnAttackWaitTimeEnded()
    {
        if (attackInfo.status == AttackStatus.Waiting) OnStartAttack("timeout");
    }

    public void OnAttackDurationEnded()
    {
        if (IsAttackActive) OnForceEndAttack("timeout");
    }

    public void OnEndAttackClickedWithoutUnitDrops()
    {
        if (attackInfo.status is AttackStatus.Waiting or AttackStatus.Active) OnForceEndAttack("cancel");
    }

    /// <param name="startType">"drop" or "timeout".</param>
    public void OnStartAttack(string startType)
    {
        if (attackInfo.status != AttackStatus.Waiting) return;
        SoundController.instance.PlaySceneSound("ATTACK_START", parent.Node);
        SoundController.instance.SwitchBackgroundMusic("attack_mode_bg");
        parent.particlesHelper.ShowRestrictedArea(RestrictedAreaSeconds);
        parent.eventsHelper.SetSelectedItem(null);
        SystemOverlayManager.instance?.CloseWindows(SquadQuestion); // too late: he would pay for nothing
        (attackInfo.timeStarted, attackInfo.begunAt) = (User.instance.Now(), parent.combatHelper.Now);
        attackInfo.status = AttackStatus.Active;
        parent.combatHelper.After(Items.instance.longestFight, OnAttackDurationEnded);
        if (Note(FightEvent.Began)) _events.Add("ts", attackInfo.timeStarted).End();
        parent.combatHelper.OnBeat(AlarmWorkers);
        _events.Flush();
        Analytics.instance.TrackCustom("attack_start",
            new() { ["attack_type"] = AttackInfo.CodeOf(attackInfo.attackType), ["start_type"] = startType }, includeUserdata: true);
        Started.Raise(startType);
        Changed.Raise();
    }

    void AlarmWorkers()
    {
        var mansion = parent.itemsHelper.GetSceneItem("tc");
        foreach (var house in parent.itemsHelper.GetSceneItems()) house.linkedGameItemsHelper?.WanderAssignedUnitsOnAttack(mansion);
    }

    /// <summary>Everybody who was dropped falls, and nobody more can be.</summary>
    /// <param name="eventType">"timeout", "cancel" or "force".</param>
    public void OnForceEndAttack(string eventType)
    {
        if (attackInfo.forcedEndAttackCalled || IsOver) return;
        (attackInfo.forcedEndAttackCalled, attackInfo.timedOut) = (true, eventType == "timeout");
        _unitCounts.Clear();
        _clanUnitCounts.Clear();
        parent.ResumeGame(); // the guide may have stopped it to explain something
        parent.combatHelper.OnBeat(() =>
        {
            if (IsOver) return; // on this very beat
            if (Note(attackInfo.timedOut ? FightEvent.TimeOver : FightEvent.GivenUp))
                _events.Add("te", Math.Round(User.instance.Now())).End();
            foreach (var unit in _droppedUnits.ToArray()) unit.aiHelper.OnHealthReachZero();
        });
        Changed.Raise();
    }

    /// <summary>The hood goes.</summary>
    public void OnUnloadScene()
    {
        _arrival?.Stop();
        _show?.Stop();
        _show = null;
        LeaveView();
        _landingEdge?.Hide();
        parent.combatHelper.End();
        _events.Stop();
    }

    void LeaveView()
    {
        _view?.Remove();
        _view = null;
    }

    /// <summary>Everybody stands still.</summary>
    /// <param name="hasDecimated">Nothing is left of the hood.</param>
    void OnEndAttack(bool hasDecimated)
    {
        if (Note(FightEvent.Ended)) _events.Add("te", User.instance.Now()).End();
        attackInfo.timeEnded = User.instance.Now();
        LeaveView();
        TakeAllOfBoss();
        EndTitle = hasDecimated ? "Great! Showed who is the Boss"
            : !attackInfo.forcedEndAttackCalled ? "Hmm... Good try!"
            : attackInfo.timedOut ? "Hmm... You took too long"
            : "Oh No! Gave up early?";
        _events.Flush();
        Ended.Raise();
    }

    /// <summary>Of a boss who is beaten nothing is left behind, wherever it lay.</summary>
    void TakeAllOfBoss()
    {
        if (attackInfo is { isBossFight: true, hpAvailable: > 0 and var all } info && info.hpDestroyed >= all)
            (info.cashLooted, info.productLooted) = (info.cashLootAvailable, info.productLootAvailable);
    }

    /// <summary>What is said while the server judges.</summary>
    public string EndTitle { get; private set; } = "";

    /// <summary>The camera draws back over what is left.</summary>
    public void ShowAttackEndEffects()
    {
        const float Seconds = 5, Far = 15;
        CameraController.instance!.ZoomTo(Far, Seconds);
        if (parent.itemsHelper.GetSceneItem("tc") is { } mansion) CameraController.instance.FocusToTarget(mansion, Seconds);
    }

    void OnJudged(Json? result)
    {
        attackInfo.status = AttackStatus.Completed;
        if (Util.GetBool(result, [FightField.IsWon])) sessionWinCount++;
        Judged.Raise(result ?? new());
        OnAttackAborted.Raise();
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
