using Catalogue;

namespace Game;

public sealed partial class SC_MissionHelper
{
    /// <summary>The rules of the fight in a job.</summary>
    sealed class JobBattle(SC_MissionHelper helper, MissionExecInfo run) : Battle
    {
        public override bool IsActive => run.status == MissionExecInfo.Status.Active;

        public override bool IsDecided => IsActive && (run.forceEndCalled || helper.IsSquadSpent || helper.IsTaken(run));

        public override bool IsRaider(SceneItemBaseCtrl fighter) => fighter.ownerId == User.instance.userId;

        public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls) =>
            !IsRaider(fighter) ? helper._droppedUnits : withWalls ? helper._withWalls : helper._opponents;

        public override bool IsUnsafe(Vector3 point) => helper.IsDropPositionRestricted(point);

        public override bool OnTap(CameraControllerEvent tap)
        {
            helper.OnTapDuringJob(tap);
            return true;
        }

        public override bool StaysUndestroyed(SceneItemBaseCtrl fighter) => run.Rules.isNoTargetDestroy && fighter == run.sceneItem;

        public override void OnHit(SceneItemBaseCtrl fighter, SceneItemBaseCtrl source, float damage, int pulse) => helper.Changed.Raise();

        public override void OnFallen(SceneItemBaseCtrl fallen)
        {
            ShowWay(fallen, isShut: false);
            if (fallen.wallHelper is not null) helper.HiddenTarget?.missionRelatedHelper!.OnStartMission();
            helper.Changed.Raise();
        }

        public override void OnDecided() => helper.OnEndMission(run);
    }

    /// <summary>Returns the remaining health of everything that has to be destroyed, from 0 to 1.</summary>
    public float GetHealthLeft()
    {
        float left = 0, whole = 0;
        IReadOnlyList<SceneItemBaseCtrl> all = missionExecInfo is not { Rules: var rules } run ? []
            : rules.isFreeAssignedUnits ? _opponents : rules.isNeedToDestroyAllRelated ? _targetBuildings : [GetawayOf(run).Target];
        foreach (var item in all)
        {
            if (item.IsGone || item.missionCopHelper is not null) continue; // the police don't have to be defeated
            left += item.aiHelper.GetMaxHP() * (item.isDestroyed ? 0 : item.aiHelper.GetHealthPercentage());
            whole += item.aiHelper.GetMaxHP();
        }
        return whole > 0 ? left / whole : 0;
    }

    bool IsSquadSpent =>
        _unitCounts.Values.All(static count => count <= 0) && _droppedUnits.TrueForAll(static unit => unit.IsGone || unit.isDestroyed);

    bool IsTaken(MissionExecInfo run) => HiddenTarget is { } man ? IsBeaten(man)
        : run.Rules.isNoTargetAttack || run.Rules.isNeedToDestroyAllRelated
            ? _targetBuildings.TrueForAll(target => IsDone(target, withGuards: run.Rules.isFreeAssignedUnits)) : IsBeaten(run.sceneItem);

    /// <summary>Returns true if the target is defeated, or does not have to be.</summary>
    /// <param name="withGuards">True if its guards must be defeated, too.</param>
    static bool IsDone(SceneItemBaseCtrl target, bool withGuards) =>
        (IsBeaten(target) || target.data[ThingMark.NeedsNoDefeat]?.Text == "1" || !target.itemConf!.sceneItemInfo.isAttackable)
        && (!withGuards || target.assignmentHelper?.IsAllAssignedUnitsDestroyed() != false);

    /// <summary>Returns true if the target is destroyed, or is spared and has no health left.</summary>
    static bool IsBeaten(SceneItemBaseCtrl target) => target.isDestroyed || target.aiHelper.GetHealthPercentage() <= 0;
}
