using Catalogue;
using System.Globalization;

namespace Game;

/// <summary>Starts and ends the fight.</summary>
public sealed partial class SC_AttackHelper
{
    /// <summary>Seconds between the end of the fight and its result, in which the last building collapses.</summary>
    const float Aftermath = 1.5f;

    double _endedAt;

    /// <summary>True once the fight is decided.</summary>
    public bool IsOver => parent.combatHelper.IsDecided;

    /// <summary>Seconds until the result may be shown. There is no pause if the player has ended the fight.</summary>
    internal float AftermathLeft => attackInfo.IsGivenUp ? 0
        : MathF.Max(0, (float)(_endedAt + Aftermath - parent.App.Clock.Time));

    /// <summary>Starts the time to look around, as soon as the player sees the hood.</summary>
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
        SoundController.instance.PlaySceneSound("ATTACK_START", null);
        SoundController.instance.SwitchBackgroundMusic("attack_mode_bg");
        parent.particlesHelper.ShowRestrictedArea(RestrictedAreaSeconds);
        parent.eventsHelper.SetSelectedItem(null);
        SystemOverlayManager.instance?.CloseWindows(SquadQuestion); // the squad can no longer be changed, so the player must not pay for it
        (attackInfo.timeStarted, attackInfo.begunAt) = (User.instance.Now(), parent.combatHelper.Now);
        attackInfo.status = AttackStatus.Active;
        parent.combatHelper.After(Items.instance.maxFightSeconds, OnAttackDurationEnded);
        if (BeginEvent(FightEvent.Began)) _events.Add("ts", attackInfo.timeStarted).End();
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

    /// <summary>Ends the fight early: all deployed units are destroyed, and no more can be deployed.</summary>
    /// <param name="eventType">"timeout", "cancel" or "force".</param>
    public void OnForceEndAttack(string eventType)
    {
        if (attackInfo.forcedEndAttackCalled || IsOver) return;
        (attackInfo.forcedEndAttackCalled, attackInfo.timedOut) = (true, eventType == "timeout");
        _unitCounts.Clear();
        _clanUnitCounts.Clear();
        parent.ResumeGame(); // the tutorial may have paused the game
        parent.combatHelper.OnBeat(() =>
        {
            if (IsOver) return; // the fight was decided in this very beat
            if (BeginEvent(attackInfo.timedOut ? FightEvent.TimeOver : FightEvent.GivenUp))
                _events.Add("te", Math.Round(User.instance.Now())).End();
            foreach (var unit in _droppedUnits.ToArray()) unit.aiHelper.OnHealthReachZero();
            if (_droppedUnits.Count == 0) parent.combatHelper.Decide(); // without units, nothing can change until the next check
        });
        Changed.Raise();
    }

    /// <summary>Removes everything that belongs to the fight.</summary>
    public void OnUnloadScene()
    {
        _arrival?.Stop();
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

    /// <summary>Called when the fight is decided and all units have been stopped.</summary>
    /// <param name="hasDecimated">True if the whole hood has been destroyed.</param>
    void OnEndAttack(bool hasDecimated)
    {
        if (BeginEvent(FightEvent.Ended)) _events.Add("te", User.instance.Now()).End();
        (attackInfo.timeEnded, _endedAt) = (User.instance.Now(), parent.App.Clock.Time);
        LeaveView();
        TakeAllOfBoss();
        EndTitle = hasDecimated ? FightResult.TitleOf(3)
            : CountStars() is > 0 and var stars ? FightResult.TitleOf(stars)
            : ExcuseFor(isTimeOver: attackInfo.timedOut, hasGivenUp: attackInfo.forcedEndAttackCalled);
        _events.Flush();
        Ended.Raise();
    }

    /// <summary>Returns the number of stars won so far. A boss is either defeated or not.</summary>
    int CountStars() => attackInfo.isBossFight ? 0
        : FightScore.GetStars(FightScore.GetDamage(attackInfo.hpDestroyed, attackInfo.hpAvailable), attackInfo.townCenterDestroyed);

    /// <summary>Gives the attacker all of the loot if everything in the hood of a boss has been destroyed.</summary>
    void TakeAllOfBoss()
    {
        if (attackInfo is { isBossFight: true, hpAvailable: > 0 and var all } info && info.hpDestroyed >= all)
            (info.cashLooted, info.productLooted) = (info.cashLootAvailable, info.productLootAvailable);
    }

    /// <summary>Message for the player while the server determines the result.</summary>
    public string EndTitle { get; private set; } = "";

    /// <summary>Returns the title of a fight that was not won.</summary>
    internal static string ExcuseFor(bool isTimeOver, bool hasGivenUp) =>
        isTimeOver ? "Hmm... You took too long" : hasGivenUp ? "Oh No! Gave up early?" : "Hmm... Good try!";

    /// <summary>Zooms out, so that the player sees what is left of the hood.</summary>
    public void ShowAttackEndEffects()
    {
        const float Seconds = 5, Far = 15;
        CameraController.instance!.ZoomTo(Far, Seconds);
        if (parent.itemsHelper.GetSceneItem("tc") is { } mansion) CameraController.instance.FocusToTarget(mansion, Seconds);
    }

    void OnJudged(Json? result)
    {
        string? fight = attackId;
        if (AftermathLeft is > 0 and var left) Main.instance!.After(left, () => Conclude(fight, result));
        else Conclude(fight, result);
    }

    void Conclude(string? fight, Json? result)
    {
        if (fight != attackId) return; // another fight has been loaded
        attackInfo.status = AttackStatus.Completed;
        if (Util.GetBool(result, [FightField.IsWon])) sessionWinCount++;
        ResultReceived.Raise(result ?? new());
        OnAttackAborted.Raise();
        IO.Api("attack/seen", new() { ["aid"] = fight }, options: IORequestOptions.Signed with { waitTillSuccess = true });
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
