using Catalogue;

namespace Game;

/// <summary>How long until the player may ask his gang for backup again.</summary>
public sealed class SIC_MercRequestCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public TimeLeftCtrl Timer;

    public override bool IsPickable => true;

    public void UpdateProgress() => Timer.Show(SI_ClanBuildingHelper.GetRequestRemainingTime(), Items.instance.BackupPause);
}
