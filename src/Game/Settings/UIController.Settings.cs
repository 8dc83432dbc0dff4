namespace Game;

public sealed partial class UIController
{
    public void ShowSettingsWindow() => Show<MetroOverlayManager>(Templates.ScrollWindow, new()
    {
        title = "SETTINGS",
        closableOnExitButton = true,
        closeOnMaskClick = true,
        // the weather of the chosen hour
        initCallback = static window => window.OnClose += static _ => SceneController.instance?.dayNightHelper.EnableSceneEffect(),
        widgets =
        [
            new() { prefab = Templates.SettingsPanel, options = new SettingsPanelOptions() },
            .. LoginWidgets(),
            new() { prefab = Templates.PrivacyPolicyWidget, options = new PrivacyPolicyWidgetOptions() },
        ],
    });

    static IEnumerable<ClosableWindowOptionsWidget> LoginWidgets()
    {
        if (Login.instance.OtherWays.Count == 0) yield break;
        yield return new() { prefab = Templates.AddLoginWidget, options = new AddLoginWidgetOptions() };
    }
}
