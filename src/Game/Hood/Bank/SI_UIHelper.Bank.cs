namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_BankInfoCtrl? _bankInfo;

    /// <param name="seconds">Until the bank pays; null while nothing is due, or when it waits to be collected.</param>
    public void ShowBankInfo(long? seconds)
    {
        Switch(ref _bankInfo, seconds is not null && IsAtHome && SceneController.instance!.uiHelper.showsStatus, Templates.SIC_BankInfo);
        _bankInfo?.SetInfo(seconds!.Value);
    }
}
