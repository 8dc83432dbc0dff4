namespace Game;

/// <summary>A gun that turns towards its targets. Some guns need a unit that operates them.</summary>
public sealed class SI_TurretHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    public bool IsReadyForAttack =>
        !parent.isDestroyed && (parent.itemConf!.sceneItemInfo.assignCapacity == 0 || GetOperatorAssignStatus());

    /// <summary>Returns true if a unit operates the gun.</summary>
    public bool GetOperatorAssignStatus()
    {
        foreach (var unit in parent.assignmentHelper?.GetAllUnitsList() ?? [])
            if (!unit.isDestroyed && unit.assigneeHelper is { isMovedToUnitsStand: true }) return true;
        return false;
    }

    /// <summary>
    /// Makes the gun look around from time to time until the fight is decided. So the player can see which guns are manned.
    /// </summary>
    public void LookRound()
    {
        const float ShortestRest = 5, LongestRest = 10, Least = 30, Most = 170;
        // Does not use the dice of the fight, because this must not affect the result.
        var (combat, dice) = (SceneController.instance!.combatHelper, parent.App.Dice);
        combat.After(dice.Between(ShortestRest, LongestRest), () =>
        {
            if (parent.isDestroyed || combat.IsDecided) return;
            if (IsReadyForAttack && parent.aiHelper.GetDestroyTarget() is null)
                parent.renderHelper.TurnIdleGun(dice.Between(Least, Most) * (dice.Below(2) == 0 ? 1 : -1));
            LookRound();
        });
    }

    /// <summary>Turns the units on the gun together with it.</summary>
    /// <param name="heading">In degrees.</param>
    public void TurnOperators(float heading)
    {
        foreach (var unit in parent.assignmentHelper?.GetAllUnitsList() ?? [])
            if (unit.assigneeHelper is { isMovedToUnitsStand: true }) unit.SetAngle(heading);
    }

    /// <summary>Turns the gun towards a point.</summary>
    public void UpdateLookAtAngle(Vector3 at)
    {
        var way = at - parent.GetTransformCenterPoint();
        if (IsReadyForAttack && way.LengthSquared() > 1e-10f) parent.renderHelper.Aim(Headings.Of(new(way.X, way.Z)));
    }
}
