namespace Game;

public sealed class PrivacyPolicyPopupWindowOptions : ClosableWindowOptions
{
    /// <summary>Called when the player accepts the terms.</summary>
    public Action<bool>? callBack;
}

/// <summary>Asks the player to accept the terms. There is no other way to close this window.</summary>
public sealed class PrivacyPolicyPopupWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Name of the setting that is true if the terms have been accepted on this device.</summary>
    public const string Accepted = "_pps";

    [Part] public PrivacyPolicyWidgetCtrl Pages;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Pages.SetOptions(new PrivacyPolicyWidgetOptions());
    }

    public void OnTapAcceptButton()
    {
        LocalStore.instance.SetLocalSetting(Accepted, true);
        GetOptions<PrivacyPolicyPopupWindowOptions>()?.callBack?.Invoke(true);
        Close();
    }

    public override void OnClickCloseButton() => UIController.instance?.Alert("Privacy Policy",
        "Tap on <size=30><color=#00E26B>ACCEPT</color></size> to agree with our Terms of Service and Privacy Policy");

    public override void OnClickAndroidBack() => OnClickCloseButton();
}
