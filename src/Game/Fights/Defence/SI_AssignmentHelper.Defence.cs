using Catalogue;

namespace Game;

/// <summary>The guards of a building in a fight. They attack one after the other, and continue if the building is destroyed.</summary>
public sealed partial class SI_AssignmentHelper
{
    /// <summary>Seconds between two guards that start to attack.</summary>
    const double _triggerSequenceInterval = 0.2;

    /// <summary>True while the guards wait inside the building, where they cannot be detected.</summary>
    bool _isHidden;

    /// <summary>True for buildings in jobs whose guards hide until an opponent comes near.</summary>
    public bool hideAssignedUnitsTillTriggered =>
        SceneController.instance!.sceneMode == SceneModes.Missions && parent.data[ThingMark.IsAmbush]?.Text == "1";

    /// <summary>
    /// True if the guards stay on the two sides that face the player. In raids,
    /// they are all around the building, and in jobs this depends on the building.
    /// </summary>
    public bool wanderFrontEdge => SceneController.instance!.sceneMode is var mode
        && (mode == SceneModes.Missions ? parent.data[ThingMark.IsDoorGuarded]?.Text == "1" : !mode.IsFight);

    /// <summary>Brings hidden guards out when an opponent is in range of the building, or when the building is destroyed.</summary>
    public void OnItemEnteredInRange()
    {
        if (!_isHidden) return;
        _isHidden = false;
        foreach (var unit in _assignies)
        {
            (unit.attackSkippable, unit.Node.Active) = (false, true);
            unit.Node.Position = parent.aiHelper.FindRandomTargetFrontBoundaryCell(parent);
            unit.uiHelper.ShowBossHighlight(true);
            unit.uiHelper.ShowCharacterMessage("<color=#D63148>!</color>");
            unit.aiHelper.SetSearchAndDestroy(true);
        }
        parent.vehicleHelper?.OpenDoors();
        parent.vehicleHelper?.CloseDoors(delay: 1);
    }

    /// <summary>Returns true if no guard can fight any more.</summary>
    public bool IsAllAssignedUnitsDestroyed()
    {
        if (_isHidden) return false;
        foreach (var unit in _assignies) if (unit is { IsGone: false, isDestroyed: false, attackSkippable: false }) return false;
        return true;
    }

    public void SetSearchAndDestroyAssignees(bool value)
    {
        foreach (var unit in _assignies) unit.aiHelper.SetSearchAndDestroy(value);
    }

    /// <summary>Called when the building attacks a target. All guards without a target attack, too.</summary>
    public void OnSetDestroyTarget(SceneItemBaseCtrl target)
    {
        double wait = 0;
        foreach (var unit in _assignies)
        {
            if (!IsFree(unit)) continue;
            SceneController.instance!.combatHelper.After(wait, () =>
            {
                if (!IsFree(unit)) return; // the guard has found a target in the meantime
                unit.aiHelper.StopWander();
                OnAssigneeFinishSearchAndDestroyTarget(unit);
            });
            wait += _triggerSequenceInterval;
        }

        static bool IsFree(SceneItemBaseCtrl unit) =>
            unit is { IsGone: false, isDestroyed: false } && unit.assigneeHelper is not { isMovedAsMachineOperator: true }
                && unit.aiHelper.GetEngageTarget() is null && unit.aiHelper.GetDestroyTarget() is null;
    }

    /// <summary>Gives a guard its next target, or lets it walk around the building if there is none.</summary>
    public void OnAssigneeFinishSearchAndDestroyTarget(SceneItemBaseCtrl unit)
    {
        if (!parent.aiHelper.GetSearchAndDestroy() || !unit.aiHelper.GetSearchAndDestroy()) return;
        bool stands = unit.assigneeHelper is { isMovedToUnitsStand: true };
        var near = parent.aiHelper.Range.GetNextTarget(considerMinRange: stands, unit);
        if (!stands) near ??= unit.aiHelper.Range.GetNextTarget(considerMinRange: true); // the guard may reach further than the building
        if (near is not { } target) unit.aiHelper.SetWander(parent);
        else if (stands) unit.aiHelper.SetDestroyTarget(target);
        else unit.aiHelper.SetEngageTarget(target);
    }

    void Hide()
    {
        _isHidden = true;
        foreach (var unit in _assignies)
        {
            unit.aiHelper.StopWander();
            unit.uiHelper.ShowBossHighlight(false);
            (unit.attackSkippable, unit.Node.Active) = (true, false);
        }
    }

    public void OnEnableColliders(bool value)
    {
        foreach (var unit in _assignies) unit.aiHelper.EnableColliders(value);
    }

    /// <summary>Called when a target has left the range of the building. The guards stop following it.</summary>
    public void OnItemExitedFromRange(SceneItemBaseCtrl target)
    {
        foreach (var unit in _assignies)
            if (!unit.isDestroyed && (unit.aiHelper.GetEngageTarget() == target || unit.aiHelper.GetDestroyTarget() == target))
                unit.aiHelper.OnFinishSearchAndDestroyTarget();
    }

    public override void OnSetDestroyed()
    {
        if (!SceneController.instance!.combatHelper.IsOn) return; // the ruin only shows the damage of an earlier attack
        OnItemEnteredInRange();
        foreach (var unit in _assignies.ToArray())
        {
            if (unit.isDestroyed) continue;
            unit.EndGuard();
            unit.aiHelper.EnableColliders(unit.aiHelper.GetSearchAndDestroy()); // disabled when the building was destroyed
        }
    }
}
