using Catalogue;

namespace Game;

/// <summary>Shows replays with the same code as current fights.</summary>
public sealed partial class SC_AttackHelper
{
    public void OnCompleteLoadUserSceneForReplay() => PrepareFight(new Playback(this));

    internal void OnStartReplay()
    {
        attackInfo.status = AttackStatus.Active;
        SoundController.instance.PlaySceneSound("ATTACK_START", null);
        parent.particlesHelper.ShowRestrictedArea(RestrictedAreaSeconds);
        AlarmWorkers();
        Changed.Raise();
    }

    internal void ReplayLanding(in AttackEvent told)
    {
        int id = told.ItemId;
        // the unit may have been removed from the game since the fight
        if (Items.instance.GetItem(id)?.masteries.FirstOrDefault(level => level.itemIdOrg == id) is not { } unit) return;
        SetUnitOwnerType(told.IsClan ? UnitOwnerType.Clan : UnitOwnerType.User);
        _selectedUnitConf = unit;
        if (DropUnitToScene(told.From, told.InstanceId) is { } landed)
            parent.combatHelper.Join(landed.aiHelper); // so that the next units land beside it
    }

    /// <summary>The rules of a replay: its course is fixed, and the player cannot influence it.</summary>
    sealed class Playback(SC_AttackHelper helper) : Raid(helper)
    {
        public override bool IsPlayedBack => true;
        public override bool IsDecided => false;
        public override bool IsOwn(SceneItemBaseCtrl fighter) => IsRaider(fighter) != Helper.attackInfo.IsAgainstPlayer;
        public override bool OnTap(CameraControllerEvent tap) => true;
        public override void OnDecided()
        {
            Helper.TakeAllOfBoss();
            Helper.attackInfo.status = AttackStatus.Completed;
            Helper._endedAt = Helper.parent.App.Clock.Time;
        }
    }
}
