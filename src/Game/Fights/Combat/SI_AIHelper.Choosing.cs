using Catalogue;

namespace Game;

/// <summary>Whom it would like to hit: what it prefers, and what is near.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>The best of all whom it could go for. Null when there is nobody.</summary>
    public SceneItemBaseCtrl? FindNearestTarget(bool considerMinRange) => Pick(Battle.OpponentsOf(item), considerMinRange);

    /// <param name="forUnit">Who is going to attack, if it is not the item itself.</param>
    /// <returns>Of equally good ones the first.</returns>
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

    /// <summary>How gladly it hits somebody, over how far away he is. 0: not at all.</summary>
    /// <param name="hitsAll">A blast asks nobody whether he is meant.</param>
    float ScoreOf(SceneItemBaseCtrl target, Vector3 from, bool considerMinRange, bool hitsAll = false, SceneItemBaseCtrl? forUnit = null)
    {
        const float Near = 0.01f, Unhurt = 50; // a nurse goes with the others as long as nobody needs her
        if (target == item || target.IsGone || target.isDestroyed || target.attackSkippable || !target.Node.ActiveInTree) return 0;
        if (FliesTooHigh(target, (forUnit?.aiHelper ?? this).Weapon)) return 0;
        bool isOwn = target.ownerId == item.ownerId;
        if (isOwn != Weapon.targetSameTeam || isOwn && target.itemConf!.aiConfig.targetSameTeam) return 0; // nurses don't nurse each other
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
        if (target.assigneeHelper is { isMovedToUnitsStand: true }) return 0; // his house protects him
        if (target.aiHelper.GetAttackAffinityOverride() is > 0 and var wanted) return wanted;
        int affinity = (forUnit?.aiHelper.Weapon ?? Weapon).GetAttackAffinity(target.ItemID);
        if (affinity > 0 && item.assigneeHelper?.assignmentTarget is { } post)
            affinity = post.itemConf!.aiConfig.GetAttackAffinity(target.ItemID);
        if (affinity == 0 && item.mineHelper is not null && target.itemConf.aiConfig.hoverHeight <= 0) affinity = 100;
        return affinity;
    }

    /// <summary>What bursts on the ground does nothing to him.</summary>
    static bool FliesTooHigh(SceneItemBaseCtrl target, Items.AIConfig weapon) => weapon is { splashRange: > 0, canFireToAir: false }
        && target.itemConf!.aiConfig.hoverHeight - target.itemConf.sceneItemInfo.volumeSize.X / 2 >= weapon.splashRange;

    /// <summary>Cells within which it can do nothing to him.</summary>
    float MinRangeTo(SceneItemBaseCtrl target) => target.itemConf!.aiConfig.hoverHeight > 0 ? Weapon.minHoverRange : Weapon.minRange;
}
