namespace Game;

/// <summary>A unit that guards a building. It walks around the building, or stands on it if there is a place for the unit.</summary>
public sealed partial class SI_AssigneeHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    SceneItemBaseCtrl? _assignmentTarget;

    public SceneItemBaseCtrl? assignmentTarget => _assignmentTarget.OrNull();

    /// <summary>True if the unit stands on the building, not beside it.</summary>
    public bool isMovedToUnitsStand { get; private set; }

    /// <summary>Distance from the centre of the building's platform to the right, in cells.</summary>
    public float standPlace { get; private set; }

    /// <summary>True if the unit operates a gun or a vehicle. It cannot be hit then, and uses no other weapon.</summary>
    public bool isMovedAsMachineOperator =>
        isMovedToUnitsStand && assignmentTarget is { turretHelper: not null } or { carrierPostHelper: not null };

    /// <summary>Called when the unit's target is gone. The guarded building decides what the unit does next.</summary>
    public void OnFinishSearchAndDestroyTarget()
    {
        if (!isMovedAsMachineOperator) assignmentTarget?.assignmentHelper?.OnAssigneeFinishSearchAndDestroyTarget(parent);
    }

    public void SetAssignmentTarget(SceneItemBaseCtrl building)
    {
        _assignmentTarget = building;
        parent.walkHelper!.OnWalkEventCallback += OnWalkEvent;
        parent.aiHelper.SetWander(building);
    }

    /// <summary>Moves the unit onto the building or down from it, depending on whether there is a place for the unit.</summary>
    /// <param name="jumps">False if the unit appears there without an animation.</param>
    public void CheckUpdateUnitStandPosition(bool jumps = false)
    {
        if (assignmentTarget is not { assignmentHelper: { } post } building) return;
        bool isUp = post.CanMoveAssigneeToStandHeight(parent);
        if (isUp == isMovedToUnitsStand) return;
        if (isUp) standPlace = post.FindStandPlace();
        (isMovedToUnitsStand, parent.walkHelper!.StandsOnBuilding) = (isUp, isUp);
        if (building.carrierPostHelper is { } carrier)
        {
            GoOnBoard(carrier, isUp);
            return;
        }
        var (from, height) = (parent.Node.Position, parent.renderHelper.Thing?.Lift ?? 0);
        if (isUp)
        {
            parent.aiHelper.StopWander();
            parent.Node.Position = building.GetTransformCenterPoint() - new Vector3(0.5f, 0, 0.5f);
            parent.renderHelper.PlaceOnBuilding(building.itemConf!.sceneItemInfo.unitsStandHeight, standPlace);
            parent.SetAngle(parent.App.Dice.Below(3) * 45f); // towards the player
        }
        else
        {
            parent.Node.Position = parent.aiHelper.FindRandomTargetFrontBoundaryCell(building);
            parent.renderHelper.PlaceOnBuilding(0);
            parent.aiHelper.SetWander(building);
        }
        if (jumps) JumpFrom(from, height);
    }

    /// <summary>Called when the unit has been assigned to something else.</summary>
    public void Leave()
    {
        parent.walkHelper!.OnWalkEventCallback -= OnWalkEvent;
        if (isMovedToUnitsStand && assignmentTarget?.carrierPostHelper is { } carrier) GoOnBoard(carrier, isOn: false);
        else if (isMovedToUnitsStand && assignmentTarget is { isDestroyed: true }) parent.renderHelper.FallDown();
        else if (isMovedToUnitsStand && assignmentTarget is { } building)
        {
            var (from, height) = (parent.Node.Position, parent.renderHelper.Thing?.Lift ?? 0);
            parent.Node.Position = parent.aiHelper.FindRandomTargetFrontBoundaryCell(building);
            parent.renderHelper.PlaceOnBuilding(0);
            JumpFrom(from, height);
        }
        (_assignmentTarget, isMovedToUnitsStand, parent.walkHelper.StandsOnBuilding) = (null, false, false);
        parent.aiHelper.StopWander();
    }

    /// <summary>Animates the way from a previous position, except in fights.</summary>
    void JumpFrom(Vector3 position, float height)
    {
        if (SceneController.instance!.sceneMode.IsHome) parent.renderHelper.JumpFrom(position - parent.Node.Position, height);
    }

    void OnWalkEvent(WalkEvent walkEvent, SceneItemBaseCtrl unit) => CheckUpdateUnitStandPosition(jumps: true);
}
