namespace Game;

/// <summary>Guards a building: he walks round it, and stands on it when it has a place for him.</summary>
public sealed partial class SI_AssigneeHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    SceneItemBaseCtrl? _assignmentTarget;

    public SceneItemBaseCtrl? assignmentTarget => _assignmentTarget.OrNull();

    /// <summary>He stands on the building, and not beside it.</summary>
    public bool isMovedToUnitsStand { get; private set; }

    /// <summary>Cells to the right of the middle of the stand.</summary>
    public float standPlace { get; private set; }

    /// <summary>He works a gun, or steers something: nobody can hit him, and he shoots with nothing else.</summary>
    public bool isMovedAsMachineOperator =>
        isMovedToUnitsStand && assignmentTarget is { turretHelper: not null } or { carrierPostHelper: not null };

    /// <summary>Whom he was after is gone. His house tells him what to do.</summary>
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

    /// <summary>He climbs up or down, as the building has a place for him or not.</summary>
    public void CheckUpdateUnitStandPosition()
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
        if (isUp)
        {
            parent.aiHelper.StopWander();
            parent.Node.Position = building.GetTransformCenterPoint() - new Vector3(0.5f, 0, 0.5f);
            parent.renderHelper.StandUp(building.itemConf!.sceneItemInfo.unitsStandHeight, standPlace);
            parent.SetAngle(parent.App.Dice.Below(3) * 45f); // over the hood, to those who look at him
        }
        else
        {
            parent.Node.Position = parent.aiHelper.FindRandomTargetFrontBoundaryCell(building);
            parent.renderHelper.StandUp(0);
            parent.aiHelper.SetWander(building);
        }
    }

    /// <summary>He has been sent somewhere else.</summary>
    public void Leave()
    {
        parent.walkHelper!.OnWalkEventCallback -= OnWalkEvent;
        if (isMovedToUnitsStand && assignmentTarget?.carrierPostHelper is { } carrier) GoOnBoard(carrier, isOn: false);
        else if (isMovedToUnitsStand && assignmentTarget is { isDestroyed: true }) parent.renderHelper.FallDown();
        else if (isMovedToUnitsStand && assignmentTarget is { } building)
        {
            parent.Node.Position = parent.aiHelper.FindRandomTargetFrontBoundaryCell(building);
            parent.renderHelper.StandUp(0);
        }
        (_assignmentTarget, isMovedToUnitsStand, parent.walkHelper.StandsOnBuilding) = (null, false, false);
        parent.aiHelper.StopWander();
    }

    void OnWalkEvent(WalkEvent walkEvent, SceneItemBaseCtrl unit) => CheckUpdateUnitStandPosition();
}
