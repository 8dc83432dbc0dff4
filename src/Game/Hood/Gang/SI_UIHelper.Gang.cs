using Catalogue;

namespace Game;

/// <summary>What hangs over the gang's house: when the player may ask for backup again, and that others wait for some.</summary>
public sealed partial class SI_UIHelper
{
    SIC_MercRequestCtrl? _mercRequest;
    SIC_BackupRequestIconCtrl? _newBackupRequests;

    bool ShowsGangSigns => IsAtHome && User.instance.info.clanId != "" && SceneController.instance!.uiHelper.showsStatus
        && !item.GetSelected() && item.state == SceneItemState.Idle;

    /// <summary>Only where there is room for somebody.</summary>
    public void ShowBackupRequestTimer(bool show)
    {
        Switch(ref _mercRequest, show && ShowsGangSigns && item.clanBuildingHelper is { Room: > 0 }, Templates.SIC_MercRequest);
        _mercRequest?.UpdateProgress();
    }

    public void ShowNewBackupRequestIcon(bool show) =>
        Switch(ref _newBackupRequests, show && ShowsGangSigns, Templates.SIC_BackupRequestIcon);
}
