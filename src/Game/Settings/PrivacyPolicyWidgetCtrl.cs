namespace Game;

public sealed class PrivacyPolicyWidgetOptions : WidgetItemOptions;

/// <summary>Links to the operator's terms of service and privacy policy. Each is hidden if its address is not configured.</summary>
public sealed class PrivacyPolicyWidgetCtrl : WidgetItemCtrl
{
    [Part] public Box Terms, Policy;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        (Terms.Active, Policy.Active) = (__Config.TermsOfServiceUrl != "", __Config.PrivacyPolicyUrl != "");
    }

    public void OnTapTermsOfServiceButton() => Util.OpenTermsOfService();

    public void OnTapPrivacyPolicyButton() => Util.OpenPrivacyPolicy();
}
