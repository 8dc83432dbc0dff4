namespace Game;

public sealed class PrivacyPolicyPopupWindowOptions : ClosableWindowOptions
{
    /// <summary>Told when the player agrees.</summary>
    public Action<bool>? callBack;
}

/// <summary>Whoever wants to play agrees first. It leaves no other way.</summary>
public sealed class PrivacyPolicyPopupWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Set on a device on which somebody has agreed.</summary>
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
