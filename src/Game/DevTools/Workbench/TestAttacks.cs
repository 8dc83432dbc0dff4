using Catalogue;

namespace Game;

/// <summary>
/// Whoever is told to fires again and again, with all that is seen and heard of a real shot, and nobody falls. Who has legs goes up to
/// the target as in any fight; the shots of a gun that does not reach it fall short. Without a target they fire straight ahead.
/// </summary>
sealed class TestAttacks(SceneController scene) : Battle
{
    /// <summary>Of all who fire.</summary>
    public const string Owner = "fx_builder";

    /// <summary>Also the id by which it is found.</summary>
    public const string TargetOwner = "_dummyTarget";

    /// <summary>It never loses more than half.</summary>
    const float Health = 1e6f;

    readonly List<SceneItemBaseCtrl> _targets = [];
    readonly Dictionary<SceneItemBaseCtrl, SceneItemBaseCtrl> _marks = [];

    /// <summary>Cells that it takes, whether it stands there or not.</summary>
    public static readonly Vector3 TargetPlace = new(4, 0, -4);

    public static Items.ItemConf? TargetConf => Items.instance.GetGroupItem("TEST_ITEMS", "DUMMY_TARGET");

    public SceneItemBaseCtrl? Target => _targets is [{ IsGone: false } target] ? target : null;

    public override bool IsRaider(SceneItemBaseCtrl fighter) => fighter.walkHelper is not null;

    public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls = false) => _targets;

    public override void OnHit(SceneItemBaseCtrl fighter, SceneItemBaseCtrl source, float damage, int pulse) =>
        fighter.stats!.damage = Health / 2;

    /// <summary>Those who fire take aim anew afterwards.</summary>
    public void ShowTarget(bool isShown)
    {
        if (isShown == Target is not null || TargetConf is not { } conf) return;
        _targets.Clear();
        scene.itemsHelper.RemoveSceneItem(TargetOwner, shouldBuffer: false);
        if (!isShown) return;
        Json record = new() { [ThingField.Item] = $"{conf.itemId}", ["x"] = TargetPlace.X, ["z"] = TargetPlace.Z };
        if (scene.itemsHelper.AddSceneItem(record, TargetOwner, TargetOwner) is not { } target) return;
        target.aiHelper.SetHpMaxOverride(Health);
        target.stats!.damage = Health / 2; // or nobody could heal it
        _targets.Add(target);
    }

    /// <summary>It, and those who stand on it.</summary>
    public void Fire(SceneItemBaseCtrl item)
    {
        Stop(item);
        if (item.mineHelper is not null) item.aiHelper.ExplodeAsMine();
        else if (item.walkHelper is not null && Target is not null) item.aiHelper.SetSearchAndDestroy(true);
        else Aim(item);
        foreach (var man in Crew(item)) Aim(man);
    }

    public void Stop(SceneItemBaseCtrl item)
    {
        item.aiHelper.SetSearchAndDestroy(false);
        item.aiHelper.SetEngageTarget(null);
        item.aiHelper.SetDestroyTarget(null);
        item.aiHelper.StopAttackLoop();
        foreach (var man in Crew(item)) man.aiHelper.SetDestroyTarget(null);
    }

    /// <summary>He leaves the scene.</summary>
    public void Forget(SceneItemBaseCtrl item)
    {
        Stop(item);
        foreach (var one in (SceneItemBaseCtrl[])[item, .. Crew(item)]) if (_marks.Remove(one, out var mark)) mark.Node.Destroy();
    }

    /// <summary>Those who shoot with weapons of their own. At a gun its own is enough.</summary>
    static IEnumerable<SceneItemBaseCtrl> Crew(SceneItemBaseCtrl item) =>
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
        var mark = MarkOf(item);
        mark.Node.Position = here + way * reach - mark.GetSize() / 2;
        item.aiHelper.SetDestroyTarget(mark);
    }

    /// <summary>Whom he fires at when nobody is there: never seen, never hurt, and in nobody's way.</summary>
    SceneItemBaseCtrl MarkOf(SceneItemBaseCtrl item)
    {
        if (_marks.TryGetValue(item, out var there)) return there;
        var mark = scene.SceneItemsContainer.Add(new Node { Active = false }).Attach(new SceneItemBaseCtrl());
        mark.Init("", new() { [ThingField.Item] = $"{TargetConf!.itemId}", ["x"] = 0, ["z"] = 0 }, TargetOwner);
        mark.UpdateCellInfo(isAdd: false);
        mark.attackSkippable = true;
        return _marks[item] = mark;
    }
}
