using Catalogue;

namespace Game;

/// <summary>The guards of a house under attack: they come out one after the other, and fight on when it has fallen.</summary>
public sealed partial class SI_AssignmentHelper
{
    /// <summary>Seconds between two who come out.</summary>
    const double _triggerSequenceInterval = 0.2;

    /// <summary>They wait inside, and nobody knows of them.</summary>
    bool _isHidden;

    /// <summary>In some jobs nobody is seen before somebody comes near.</summary>
    public bool hideAssignedUnitsTillTriggered =>
        SceneController.instance!.sceneMode == SceneModes.Missions && parent.data[ThingMark.IsAmbush]?.Text == "1";

    /// <summary>They keep to the two sides that the player sees. In jobs only some do, and in a raid they are all round.</summary>
    public bool wanderFrontEdge => SceneController.instance!.sceneMode is var mode
        && (mode == SceneModes.Missions ? parent.data[ThingMark.IsDoorGuarded]?.Text == "1" : !mode.IsFight);

    /// <summary>Somebody is in reach of their house, or it falls: out they come.</summary>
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

    /// <summary>Nobody of them can fight any more.</summary>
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

    /// <summary>Its house has somebody before it: whoever has nothing to do goes for him.</summary>
    public void OnSetDestroyTarget(SceneItemBaseCtrl target)
    {
        double wait = 0;
        foreach (var unit in _assignies)
        {
            if (!IsFree(unit)) continue;
            SceneController.instance!.combatHelper.After(wait, () =>
            {
                if (!IsFree(unit)) return; // he has found somebody by himself
                unit.aiHelper.StopWander();
                OnAssigneeFinishSearchAndDestroyTarget(unit);
            });
            wait += _triggerSequenceInterval;
        }

        static bool IsFree(SceneItemBaseCtrl unit) =>
            unit is { IsGone: false, isDestroyed: false } && unit.assigneeHelper is not { isMovedAsMachineOperator: true }
                && unit.aiHelper.GetEngageTarget() is null && unit.aiHelper.GetDestroyTarget() is null;
    }

    /// <summary>Gives one of them somebody else, or lets him walk about again.</summary>
    public void OnAssigneeFinishSearchAndDestroyTarget(SceneItemBaseCtrl unit)
    {
        if (!parent.aiHelper.GetSearchAndDestroy() || !unit.aiHelper.GetSearchAndDestroy()) return;
        bool stands = unit.assigneeHelper is { isMovedToUnitsStand: true };
        if (parent.aiHelper.Range.GetNextTarget(considerMinRange: stands, unit) is not { } target) unit.aiHelper.SetWander(parent);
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

    /// <summary>They let go of whoever runs away.</summary>
    public void OnItemExitedFromRange(SceneItemBaseCtrl target)
    {
        foreach (var unit in _assignies)
            if (!unit.isDestroyed && (unit.aiHelper.GetEngageTarget() == target || unit.aiHelper.GetDestroyTarget() == target))
                unit.aiHelper.OnFinishSearchAndDestroyTarget();
    }

    public override void OnSetDestroyed()
    {
        if (!SceneController.instance!.combatHelper.IsOn) return; // it is shown as others have left it
        OnItemEnteredInRange();
        foreach (var unit in _assignies.ToArray())
        {
            if (unit.isDestroyed) continue;
            unit.EndGuard();
            unit.aiHelper.EnableColliders(unit.aiHelper.GetSearchAndDestroy()); // his house took him out of the fight as it fell
        }
    }
}
