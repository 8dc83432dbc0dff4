namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_BankInfoCtrl? _bankInfo;

    /// <param name="seconds">Seconds until the next interest payment. Null hides the sign.</param>
    public void ShowBankInfo(long? seconds)
    {
        SetVisible(ref _bankInfo, seconds is not null && IsAtHome && SceneController.instance!.uiHelper.showsStatus,
            Templates.SIC_BankInfo);
        _bankInfo?.SetInfo(seconds!.Value);
    }
}
