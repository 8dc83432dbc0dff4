using Catalogue;

namespace Game;

/// <summary>Time until the player can request backup from the gang again.</summary>
public sealed class SIC_MercRequestCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public TimeLeftCtrl Timer;

    public override bool IsPickable => true;

    public void UpdateProgress() => Timer.Show(SI_ClanBuildingHelper.GetRequestRemainingTime(), Items.instance.BackupCooldown);
}
