/*
 * Turns what happens in a fight into entries of the shared _events. Raid passes the battle's
 * callbacks to the handlers here. A handler checks its conditions, lets BeginEvent open the entry
 * with attack id, time and running number, adds its fields and closes it with End. BeginEvent
 * changes the counter in attackInfo, so it has to be the last condition.
 */
using Catalogue;

namespace Game;

/// <summary>Records the events of the fight for the server, which determines the result from them.</summary>
public sealed partial class SC_AttackHelper
{
    readonly AttackEvents _events;

    /// <inheritdoc cref="AttackEvents.Unsent"/>
    public string UnsentEvents => _events.Unsent;

    /// <inheritdoc cref="AttackEvents.SentFraction"/>
    public float SentEventsFraction => _events.SentFraction;

    /// <inheritdoc cref="AttackEvents.SendNow"/>
    public void SendEventsNow() => _events.SendNow();

    public SC_AttackHelper() => _events = new(OnJudged);

    public void OnWalkHelperWalkToPoint(SceneItemBaseCtrl inst, Vector3 targetPoint, List<Vector3> nodes)
    {
        if (!IsNoted(inst) || attackInfo.forcedEndAttackCalled || !BeginEvent(FightEvent.Walks)) return;
        float length = 0;
        // Adds up the legs of the path: nodes at x = 0, 3 and 7 give 3 + 4 = 7. Fewer than two
        // nodes give 0.
        for (int i = 1; i < nodes.Count; i++) length += Vector3.Distance(nodes[i - 1], nodes[i]);
        _events.Add("fr", inst.Node.Position).Add("to", targetPoint).Add("id", inst.instanceId)
            .Add("nl", length).Add("tid", inst.aiHelper.GetEngageTarget()?.instanceId).End();
    }

    public void OnAIHelperSetDestroyTarget(SceneItemBaseCtrl inst, SceneItemBaseCtrl target)
    {
        if (!IsNoted(inst) || !BeginEvent(FightEvent.Aims)) return;
        _events.Add("p", inst.Node.Position).Add("id", inst.instanceId).Add("tid", target.instanceId);
        if (inst.walkHelper is { } legs) _events.Add("nlt", Walked(legs, inst.Node.Position));
        _events.End();
    }

    /// <summary>Raised when an item is hit, with the attacker and the damage.</summary>
    public Signal<SceneItemBaseCtrl, (SceneItemBaseCtrl Source, float Damage)> ItemHit;

    public void OnAIHelperOnReceiveHit(SceneItemBaseCtrl inst, SceneItemBaseCtrl source, float damage, int pulseIndex)
    {
        // Raised before the checks, so listeners also learn of hits that are not recorded, as in a
        // replay.
        ItemHit.Raise(inst, (source, damage));
        if (!IsNoted(inst) || !BeginEvent(FightEvent.IsHit)) return;
        _events.Add("id", inst.instanceId).Add("sid", source.instanceId).Add("d", damage);
        if (pulseIndex > 0) _events.Add("pl", pulseIndex);
        _events.End();
    }

    public void OnReTargetAttackUnit(SceneItemBaseCtrl unit, SceneItemBaseCtrl? targetSceneItem, Vector3 targetPosition)
    {
        // Without IsNoted, orders given while the attack is still waiting are recorded too. The
        // casts cut off fractions towards zero, so 7.9 becomes 7.
        if (BeginEvent(FightEvent.TargetChanged))
            _events.Add("i", Text(unit.itemConf!.itemIdOrg)).Add("tid", targetSceneItem?.instanceId)
                .Add("x", (int)targetPosition.X).Add("z", (int)targetPosition.Z).Add("id", unit.instanceId).End();
    }

    public void OnSceneItemMineTriggered(SceneItemBaseCtrl sceneItem, SceneItemBaseCtrl target)
    {
        if (IsNoted(sceneItem) && BeginEvent(FightEvent.MineWentOff))
            _events.Add("id", sceneItem.instanceId).Add("i", Text(sceneItem.itemConf!.itemIdOrg)).Add("tid", target.instanceId).End();
    }

    /// <summary>
    /// Stricter than BeginEvent, which also accepts the waiting status.
    /// </summary>
    bool IsNoted(SceneItemBaseCtrl item) => IsAttackActive && !IsOver && !item.attackSkippable;

    /// <summary>
    /// Starts an event, which must be completed with <see cref="AttackEvents.End"/>. Its time is that of the current beat.
    /// </summary>
    /// <returns>False if no events are recorded at the moment.</returns>
    bool BeginEvent(string action)
    {
        if (parent.combatHelper.Battle.IsPlayedBack || attackInfo.status is not (AttackStatus.Waiting or AttackStatus.Active)) return false;
        _events.AttackId = attackId;
        _events.IsOver = action == FightEvent.Ended;
        // A start time later than now gives 0 instead of a negative time. The counter rises only
        // after the check above, so refused events leave no gaps in the numbering.
        _events.Begin(action, Math.Max(0, parent.combatHelper.Now - attackInfo.begunAt), ++attackInfo.eventCounter);
        return true;
    }

    /// <summary>
    /// Measures the way covered so far: the legs up to the current node, then a straight line to
    /// the present position. With nodes at x = 0, 4 and 10, index 1 and position 6, that is 4 + 2 =
    /// 6.
    /// </summary>
    static float Walked(SI_WalkHelper legs, Vector3 here)
    {
        var nodes = legs.GetWalkNodes();
        float length = 0;
        // An index past the end is limited to the last node. An empty path gives -1, which skips
        // the loop and returns 0 before nodes[last] is read.
        int last = Math.Min(legs.GetWalkNodeIndex(), nodes.Count - 1);
        for (int i = 1; i <= last; i++) length += Vector3.Distance(nodes[i - 1], nodes[i]);
        return last < 0 ? 0 : length + Vector3.Distance(nodes[last], here);
    }
}
