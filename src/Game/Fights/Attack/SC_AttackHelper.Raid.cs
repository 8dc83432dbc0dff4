using Catalogue;

namespace Game;

public sealed partial class SC_AttackHelper
{
    /// <summary>For developers: makes the player's units almost invincible, so that every fight can be played to its end.</summary>
    internal static bool IsGodMode => __Config.IS_DEV_BUILD && __Config.IS_GOD_MODE_ENABLED;

    /// <summary>True if all deployed units that can attack are defeated, and the player can deploy more.</summary>
    public bool NeedsReinforcements => _droppedUnits.Count > 0 && !IsAnybodyFighting && HasAnybodyToDrop();

    /// <summary>True if a deployed unit is not defeated, even if it can only heal others.</summary>
    public bool IsAnybodyStanding => _droppedUnits.Exists(static unit => !unit.isDestroyed);

    bool IsAnybodyFighting => _droppedUnits.Exists(static unit => !unit.isDestroyed && !unit.itemConf!.aiConfig.targetSameTeam);

    /// <summary>The rules of a raid on another player's hood.</summary>
    class Raid(SC_AttackHelper helper) : Battle
    {
        /// <summary>Factor for the health of the player's units.</summary>
        readonly long _toughness = IsGodMode ? 100 : 1;

        protected SC_AttackHelper Helper => helper;

        public override bool IsActive => helper.IsAttackActive;

        public override bool IsDecided => IsTaken || !helper.HasAnybodyToDrop() && !helper.IsAnybodyFighting;

        bool IsTaken => helper._targetBuildings.TrueForAll(HasFallen);

        public override bool IsRaider(SceneItemBaseCtrl fighter) => helper.IsRaider(fighter);

        public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls) =>
            helper.GetOpponents(fighter, withWalls);

        public override (long Power, long Health) BoostOf(SceneItemBaseCtrl fighter) => helper.attackInfo is var info && IsRaider(fighter)
            ? (info.userAttackPowerBoost, (100 + info.userAttackHPBoost) * _toughness - 100)
            : (info.otherUserDefensePowerBoost, info.otherUserDefenseHPBoost);

        public override bool IsUnsafe(Vector3 point) => helper.IsDropPositionRestricted(point);

        public override bool OnTap(CameraControllerEvent tap)
        {
            if (tap.sceneItem is not { } item) helper.OnClickGround(tap);
            else if (IsLookedAt(item)) return false;
            else helper.OnItemTap(tap);
            return true;
        }

        public override void OnOrder(SceneItemBaseCtrl fighter, SceneItemBaseCtrl? target, Vector3 place) =>
            helper.OnReTargetAttackUnit(fighter, target, place);

        public override void OnWalk(SceneItemBaseCtrl fighter, Vector3 goal, List<Vector3> way) =>
            helper.OnWalkHelperWalkToPoint(fighter, goal, way);

        public override void OnAim(SceneItemBaseCtrl fighter, SceneItemBaseCtrl target) =>
            helper.OnAIHelperSetDestroyTarget(fighter, target);

        public override void OnHit(SceneItemBaseCtrl fighter, SceneItemBaseCtrl source, float damage, int pulse)
        {
            helper.OnAIHelperOnReceiveHit(fighter, source, damage, pulse);
            if (IsRaider(fighter)) helper.OnSceneItemHealthUpdated(fighter);
        }

        public override void OnTrap(SceneItemBaseCtrl trap, SceneItemBaseCtrl target) => helper.OnSceneItemMineTriggered(trap, target);

        public override void OnFallen(SceneItemBaseCtrl fallen) => helper.OnSceneItemDestroyed(fallen);

        public override void OnDecided() => helper.OnEndAttack(IsTaken);

        /// <summary>
        /// Returns true if a tap only selects the item. This applies before the fight starts. On streets, units can be deployed even then.
        /// </summary>
        bool IsLookedAt(SceneItemBaseCtrl item) => helper.attackInfo.status == AttackStatus.Waiting && item.roadHelper is null;
    }
}
