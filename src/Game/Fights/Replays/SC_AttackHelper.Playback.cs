using Catalogue;

namespace Game;

/// <summary>A fight that is over is shown by the same means as one that is on.</summary>
public sealed partial class SC_AttackHelper
{
    public void OnCompleteLoadUserSceneForReplay() => Gather(new Playback(this));

    internal void OnStartReplay()
    {
        attackInfo.status = AttackStatus.Active;
        SoundController.instance.PlaySceneSound("ATTACK_START", parent.Node);
        parent.particlesHelper.ShowRestrictedArea(RestrictedAreaSeconds);
        AlarmWorkers();
        Changed.Raise();
    }

    internal void DropAgain(in AttackEvent told)
    {
        int id = told.ItemId;
        // he has left the game since
        if (Items.instance.GetItem(id)?.masteries.FirstOrDefault(level => level.itemIdOrg == id) is not { } unit) return;
        SetUnitOwnerType(told.IsClan ? UnitOwnerType.Clan : UnitOwnerType.User);
        _selectedUnitConf = unit;
        DropUnitToScene(told.From, told.InstanceId);
    }

    /// <summary>Nobody decides anything any more, nor can the player.</summary>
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
        }
    }
}
