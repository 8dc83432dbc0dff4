namespace Game;

public sealed class MetroButtonsPanelOptions : WidgetItemOptions;

/// <summary>The game's menu.</summary>
public sealed class MetroButtonsPanelCtrl : WidgetItemCtrl
{
    [Part] public Button FullScreenButton;
    [Part] public Box FaqButton, TermsButton, PrivacyButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        UpdateFullScreenButton();
        (FaqButton.Active, TermsButton.Active, PrivacyButton.Active) = (__Config.faqUrl != "", __Config.TermsOfServiceUrl != "", __Config.PrivacyPolicyUrl != "");
    }

    public void OnClickMetroButton(string buttonId)
    {
        switch (buttonId)
        {
            case "settings": UIController.instance?.ShowSettingsWindow(); break;
            case "fullscreen":
                AutoScale.instance?.ToggleFullScreen();
                Close();
                break;
            case "faq": Util.OpenURL(__Config.faqUrl); break;
            case "terms": Util.OpenURL(__Config.TermsOfServiceUrl); break;
            case "privacy": Util.OpenURL(__Config.PrivacyPolicyUrl); break;
        }
    }

    protected override void OnCreate()
    {
        if (AutoScale.instance is { } scale) scale.OnScreenSizeUpdate += UpdateFullScreenButton;
    }

    void UpdateFullScreenButton() => FullScreenButton.Text = App.Display.IsFull ? "EXIT FULL SCREEN" : "ENTER FULL SCREEN";
}
