namespace Game;

public sealed partial class UIController
{
    /// <param name="showsEnd">True to scroll down to the login methods.</param>
    public void ShowSettingsWindow(bool showsEnd = false) => Show<MetroOverlayManager>(Templates.ScrollWindow, new()
    {
        title = "SETTINGS",
        closableOnExitButton = true,
        closeOnMaskClick = true,
        initCallback = window =>
        {
            // update the weather, which depends on the time of day
            window.OnClose += static _ => SceneController.instance?.dayNightHelper.EnableSceneEffect();
            if (showsEnd) // after all widgets have been created
                window.OnShow += static shown => shown.After(0.3f, () => ((ScrollWindowCtrl)shown).ScrollTo(0));
        },
        widgets =
        [
            new() { prefab = Templates.SettingsPanel, options = new SettingsPanelOptions() },
            .. LoginWidgets(),
            new() { prefab = Templates.PrivacyPolicyWidget, options = new PrivacyPolicyWidgetOptions() },
        ],
    });

    static IEnumerable<ClosableWindowOptionsWidget> LoginWidgets()
    {
        if (Login.instance.ExternalLoginMethods.Count == 0) yield break;
        yield return new() { prefab = Templates.AddLoginWidget, options = new AddLoginWidgetOptions() };
    }
}
