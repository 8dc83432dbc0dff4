namespace Game;

/// <summary>A gun on a swivel. It shoots as long as somebody stands at it, if it needs anybody.</summary>
public sealed class SI_TurretHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    public bool IsReadyForAttack =>
        !parent.isDestroyed && (parent.itemConf!.sceneItemInfo.assignCapacity == 0 || GetOperatorAssignStatus());

    /// <summary>Somebody stands at it.</summary>
    public bool GetOperatorAssignStatus()
    {
        foreach (var unit in parent.assignmentHelper?.GetAllUnitsList() ?? [])
            if (!unit.isDestroyed && unit.assigneeHelper is { isMovedToUnitsStand: true }) return true;
        return false;
    }

    /// <summary>It turns to a point.</summary>
    public void UpdateLookAtAngle(Vector3 at)
    {
        var way = at - parent.GetTransformCenterPoint();
        if (IsReadyForAttack && way.LengthSquared() > 1e-10f) parent.renderHelper.Aim(Headings.Of(new(way.X, way.Z)));
    }
}
