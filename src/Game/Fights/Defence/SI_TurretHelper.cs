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

    /// <summary>
    /// From now on, until the fight is over, whoever stands at it looks round now and then: so one sees which guns are manned.
    /// </summary>
    public void LookRound()
    {
        const float ShortestRest = 5, LongestRest = 10, Least = 30, Most = 170;
        var (combat, dice) = (SceneController.instance!.combatHelper, parent.App.Dice); // no fight depends on it
        combat.After(dice.Between(ShortestRest, LongestRest), () =>
        {
            if (parent.isDestroyed || combat.IsDecided) return;
            if (IsReadyForAttack && parent.aiHelper.GetDestroyTarget() is null)
                parent.renderHelper.LookRound(dice.Between(Least, Most) * (dice.Below(2) == 0 ? 1 : -1));
            LookRound();
        });
    }

    /// <summary>Whoever stands at it turns with it.</summary>
    /// <param name="heading">In degrees.</param>
    public void TakeAlong(float heading)
    {
        foreach (var unit in parent.assignmentHelper?.GetAllUnitsList() ?? [])
            if (unit.assigneeHelper is { isMovedToUnitsStand: true }) unit.SetAngle(heading);
    }

    /// <summary>It turns to a point.</summary>
    public void UpdateLookAtAngle(Vector3 at)
    {
        var way = at - parent.GetTransformCenterPoint();
        if (IsReadyForAttack && way.LengthSquared() > 1e-10f) parent.renderHelper.Aim(Headings.Of(new(way.X, way.Z)));
    }
}
