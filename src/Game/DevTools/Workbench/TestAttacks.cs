using Catalogue;

namespace Game;

/// <summary>
/// Lets units and guns fire repeatedly, with all effects and sounds of a real fight, but without destroying anything. Units walk up
/// to the target. Guns that cannot reach the target fire in its direction, and without a target everything fires straight ahead.
/// </summary>
sealed class TestAttacks(SceneController scene) : Battle
{
    /// <summary>Owner ID of all attackers.</summary>
    public const string Owner = "fx_builder";

    /// <summary>Owner ID of the target, and also its instance ID.</summary>
    public const string TargetOwner = "_dummyTarget";

    /// <summary>Maximum health of the target. Its damage is always reset to half of this.</summary>
    const float Health = 1e6f;

    readonly List<SceneItemBaseCtrl> _targets = [];
    readonly Dictionary<SceneItemBaseCtrl, SceneItemBaseCtrl> _invisibleTargets = [];

    /// <summary>Position of the target. Its cells are kept free, even while the target is hidden.</summary>
    public static readonly Vector3 TargetPlace = new(4, 0, -4);

    public static Items.ItemConf? TargetConf => Items.instance.GetGroupItem("TEST_ITEMS", "DUMMY_TARGET");

    public SceneItemBaseCtrl? Target => _targets is [{ IsGone: false } target] ? target : null;

    public override bool IsRaider(SceneItemBaseCtrl fighter) => fighter.walkHelper is not null;

    public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls = false) => _targets;

    public override void OnHit(SceneItemBaseCtrl fighter, SceneItemBaseCtrl source, float damage, int pulse) =>
        fighter.stats!.damage = Health / 2;

    /// <summary>Shows or removes the target. Attackers have to be started again afterwards.</summary>
    public void ShowTarget(bool isShown)
    {
        if (isShown == Target is not null || TargetConf is not { } conf) return;
        _targets.Clear();
        scene.itemsHelper.RemoveSceneItem(TargetOwner, shouldBuffer: false);
        if (!isShown) return;
        Json record = new() { [ThingField.Item] = $"{conf.itemId}", ["x"] = TargetPlace.X, ["z"] = TargetPlace.Z };
        if (scene.itemsHelper.AddSceneItem(record, TargetOwner, TargetOwner) is not { } target) return;
        target.aiHelper.SetHpMaxOverride(Health);
        target.stats!.damage = Health / 2; // healers only treat damaged items
        _targets.Add(target);
    }

    /// <summary>Starts the attack of an item and of the units stationed on it.</summary>
    public void Fire(SceneItemBaseCtrl item)
    {
        Stop(item);
        if (item.mineHelper is not null) item.aiHelper.ExplodeAsMine();
        else if (item.walkHelper is not null && Target is not null) item.aiHelper.SetSearchAndDestroy(true);
        else Aim(item);
        foreach (var man in GetStationedUnits(item)) Aim(man);
    }

    public void Stop(SceneItemBaseCtrl item)
    {
        item.aiHelper.SetSearchAndDestroy(false);
        item.aiHelper.SetEngageTarget(null);
        item.aiHelper.SetDestroyTarget(null);
        item.aiHelper.StopAttackLoop();
        foreach (var man in GetStationedUnits(item)) man.aiHelper.SetDestroyTarget(null);
    }

    /// <summary>Stops an item and removes its invisible target, before the item is removed from the scene.</summary>
    public void OnRemoved(SceneItemBaseCtrl item)
    {
        Stop(item);
        foreach (var one in (SceneItemBaseCtrl[])[item, .. GetStationedUnits(item)])
            if (_invisibleTargets.Remove(one, out var mark)) mark.Node.Destroy();
    }

    /// <summary>Returns the stationed units that fire with their own weapons. Operators of a gun don't.</summary>
    static IEnumerable<SceneItemBaseCtrl> GetStationedUnits(SceneItemBaseCtrl item) =>
        item.assignmentHelper?.GetAllUnitsList()
            .Where(static man => man.assigneeHelper is { isMovedToUnitsStand: true, isMovedAsMachineOperator: false }) ?? [];

    void Aim(SceneItemBaseCtrl item)
    {
        var (weapon, here) = ((item.assigneeHelper?.assignmentTarget ?? item).itemConf!.aiConfig, item.GetTransformCenterPoint());
        float reach = MathF.Max(1, weapon.range), angle = item.GetAngle() * MathF.PI / 180;
        var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
        if (Target is { } target)
        {
            way = target.GetTransformCenterPoint() - here;
            if (way.Length() <= reach + target.GetSize().X / 2)
            {
                item.aiHelper.SetDestroyTarget(target);
                return;
            }
            way = Vector3.Normalize(way);
        }
        var mark = GetInvisibleTarget(item);
        mark.Node.Position = here + way * reach - mark.GetSize() / 2;
        item.aiHelper.SetDestroyTarget(mark);
    }

    /// <summary>
    /// Returns the attacker's invisible target, which is used when the real
    /// target is missing or out of range. It takes no damage and blocks no cells.
    /// </summary>
    SceneItemBaseCtrl GetInvisibleTarget(SceneItemBaseCtrl item)
    {
        if (_invisibleTargets.TryGetValue(item, out var there)) return there;
        var mark = scene.SceneItemsContainer.Add(new Node { Active = false }).Attach(new SceneItemBaseCtrl());
        mark.Init("", new() { [ThingField.Item] = $"{TargetConf!.itemId}", ["x"] = 0, ["z"] = 0 }, TargetOwner);
        mark.UpdateCellInfo(isAdd: false);
        mark.attackSkippable = true;
        return _invisibleTargets[item] = mark;
    }
}
