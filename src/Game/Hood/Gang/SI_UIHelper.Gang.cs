using Catalogue;

namespace Game;

/// <summary>
/// Signs above the gang's building: the time until the next request for backup, and a sign for requests of other members.
/// </summary>
public sealed partial class SI_UIHelper
{
    SIC_MercRequestCtrl? _mercRequest;
    SIC_BackupRequestIconCtrl? _newBackupRequests;

    bool ShowsGangSigns => IsAtHome && User.instance.info.clanId != "" && SceneController.instance!.uiHelper.showsStatus
        && !item.GetSelected() && item.state == SceneItemState.Idle;

    /// <summary>Hidden if the building has no room for another unit.</summary>
    public void ShowBackupRequestTimer(bool show)
    {
        SetVisible(ref _mercRequest, show && ShowsGangSigns && item.clanBuildingHelper is { Room: > 0 }, Templates.SIC_MercRequest);
        _mercRequest?.UpdateProgress();
    }

    public void ShowNewBackupRequestIcon(bool show)
    {
        SetVisible(ref _newBackupRequests, show && ShowsGangSigns, Templates.SIC_BackupRequestIcon);
        _newBackupRequests?.RePosition(); // the timer below may have appeared or disappeared
    }
}
