namespace Game;

public sealed class PrivacyPolicyWidgetOptions : WidgetItemOptions;

/// <summary>What whoever runs the game for others has written down. On one's own computer there is nothing of the kind.</summary>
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
