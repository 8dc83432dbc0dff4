using Catalogue;

namespace Game;

/// <summary>Chooses targets by priority and distance.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>Returns the best of all possible targets, or null if there is none.</summary>
    public SceneItemBaseCtrl? FindNearestTarget(bool considerMinRange) => Pick(Battle.OpponentsOf(item), considerMinRange);

    /// <param name="forUnit">The unit that is going to attack, if it is not the item itself.</param>
    /// <returns>The first of the best targets, or null.</returns>
    internal SceneItemBaseCtrl? Pick(IReadOnlyList<SceneItemBaseCtrl> from, bool considerMinRange, SceneItemBaseCtrl? forUnit = null)
    {
        SceneItemBaseCtrl? best = null;
        float most = 0;
        var here = (forUnit ?? item).GetTransformCenterPoint();
        for (int i = 0; i < from.Count; i++)
        {
            float score = ScoreOf(from[i], here, considerMinRange, forUnit: forUnit);
            if (score > most) (best, most) = (from[i], score);
        }
        return best;
    }

    /// <summary>Returns the priority of a target divided by its distance, or 0 if it cannot be attacked.</summary>
    /// <param name="hitsAll">True for explosions, which also hit fences.</param>
    float ScoreOf(SceneItemBaseCtrl target, Vector3 from, bool considerMinRange, bool hitsAll = false, SceneItemBaseCtrl? forUnit = null)
    {
        const float Near = 0.01f, Unhurt = 50; // healers follow unhurt units only if nobody needs them
        if (target == item || target.IsGone || target.isDestroyed || target.attackSkippable || !target.Node.ActiveInTree) return 0;
        if (FliesTooHigh(target, (forUnit?.aiHelper ?? this).Weapon)) return 0;
        bool isOwn = target.ownerId == item.ownerId;
        if (isOwn != Weapon.targetSameTeam || isOwn && target.itemConf!.aiConfig.targetSameTeam) return 0; // healers don't heal each other
        if (considerMinRange && MinRangeTo(target) is > 0 and var min
            && Vector3.Distance(item.GetTransformCenterPoint(), target.GetTransformCenterPoint()) < min) return 0;
        float affinity = AffinityFor(target, hitsAll, forUnit);
        if (isOwn && target.stats is not { damage: > 0 }) affinity /= Unhurt;
        return affinity / MathF.Max(Near, Vector3.Distance(from, target.GetTransformCenterPoint()));
    }

    int AffinityFor(SceneItemBaseCtrl target, bool hitsAll, SceneItemBaseCtrl? forUnit)
    {
        var info = target.itemConf!.sceneItemInfo;
        bool isWall = info.classType == Items.SceneItemInfoClassTypes.Wall;
        if (isWall ? item.wallBreakerHelper is null && !hitsAll : !info.isAttackable) return 0;
        if (item.assigneeHelper is { isMovedAsMachineOperator: true }
            || target.assigneeHelper is { isMovedAsMachineOperator: true }) return 0;
        if (target.assigneeHelper is { isMovedToUnitsStand: true }) return 0; // protected by the building
        if (target.aiHelper.GetAttackAffinityOverride() is > 0 and var wanted) return wanted;
        int affinity = (forUnit?.aiHelper.Weapon ?? Weapon).GetAttackAffinity(target.ItemID);
        if (affinity > 0 && item.assigneeHelper?.assignmentTarget is { } post)
            affinity = post.itemConf!.aiConfig.GetAttackAffinity(target.ItemID);
        if (affinity == 0 && item.mineHelper is not null && target.itemConf.aiConfig.hoverHeight <= 0) affinity = 100;
        return affinity;
    }

    /// <summary>Returns true if explosions on the ground don't reach the target in the air.</summary>
    static bool FliesTooHigh(SceneItemBaseCtrl target, Items.AIConfig weapon) => weapon is { splashRange: > 0, canFireToAir: false }
        && target.itemConf!.aiConfig.hoverHeight - target.itemConf.sceneItemInfo.volumeSize.X / 2 >= weapon.splashRange;

    /// <summary>Minimum distance to the target in cells. Closer targets cannot be hit.</summary>
    float MinRangeTo(SceneItemBaseCtrl target) => target.itemConf!.aiConfig.hoverHeight > 0 ? Weapon.minHoverRange : Weapon.minRange;
}
