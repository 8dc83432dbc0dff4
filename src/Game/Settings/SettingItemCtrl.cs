/*
 * Shows one on/off setting as a list row and stores each change. SetOptions puts the label and the
 * given value on screen. A tap on the row is handed to the toggle button, whose OnButtonSelect
 * event then brings the new state to OnSelectToggleButton for saving.
 */
namespace Game;

/// <summary>A setting that the player can switch on and off.</summary>
public sealed class SettingItemOptions
{
    public required string key, label;
    public required bool value;

    /// <summary>True if the setting is stored on this device, false if it is stored with the account.</summary>
    public bool localSetting = true;
}

public sealed class SettingItemCtrl : DataListItemCtrl
{
    [Part] public Label Label;
    [Part] public ToggleButtonCtrl ToggleButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOptions<DataListItemOptions>()?.item is not SettingItemOptions own) return;
        Label.Text = own.label;
        ToggleButton.SetSelected(own.value);
    }

    public void OnClickRow() => ToggleButton.OnClickButton();

    protected override void OnCreate() => ToggleButton.OnButtonSelect += OnSelectToggleButton;

    void OnSelectToggleButton(bool selected)
    {
        if (GetOptions<DataListItemOptions>()?.item is not SettingItemOptions own) return;
        var settings = User.instance.settings;
        // Settings are stored as text, "1" for on and "0" for off, in both stores.
        string value = selected ? "1" : "0";
        if (own.localSetting) settings.UpdateLocalSettings(own.key, value);
        else settings.UpdateViewerServerSettings(own.key, value);
        // Only the push switch has an effect beyond storage. Its state is read back from the
        // settings, so this has to come after the update above.
        if (own.key != "stpn") return;
        if (settings.enablePushNotifications) LocalPushNotificationHandler.instance.ResumeLocalNotifications();
        else LocalPushNotificationHandler.instance.CancelAllScheduledNotifications();
    }
}
