/*
 * Lets the player choose graphics quality and the time of day in the hood. OnCreate connects the
 * two toggles and the slider to their handlers, and SetOptions shows the stored state. A quality
 * change needs a confirmation and a restart, while the slider acts on the scene at once. During a
 * drag the menu fades through SetTransparent, and OnUpdate or OnDestroy brings it back.
 */
namespace Game;

public sealed class SettingsWidgetGraphicsOptions : WidgetItemOptions;

/// <summary>Graphics quality and time of day in the hood.</summary>
public sealed class SettingsWidgetGraphicsCtrl : WidgetItemCtrl
{
    const int MinutesOfDay = 24 * 60;

    /// <summary>
    /// The state last requested by SetTransparent, which keeps the fade from starting again on each
    /// slider change.
    /// </summary>
    bool _isTransparent;

    /// <summary>On for HD graphics, off for SD.</summary>
    [Part] public ToggleButtonCtrl GraphicsModeButton;

    /// <summary>If on, the time of day in the hood follows the player's clock.</summary>
    [Part] public ToggleButtonCtrl AutoNightModeButton;

    /// <summary>Time of day from 0 to 1, which is from midnight to midnight.</summary>
    [Part] public Slider LightRatioSlider;
    [Part] public Box NightModeSliderPanel;
    [Part] public Label Hour;

    static User.Settings Settings => User.instance.settings;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        GraphicsModeButton.SetSelected(Settings.enableGraphicsHDMode);
        AutoNightModeButton.SetSelected(Settings.enableAutoDayNightMode);
        NightModeSliderPanel.Active = !Settings.enableAutoDayNightMode;
        // Without a chosen time the slider starts at 0.5, which is noon.
        LightRatioSlider.Value = SC_DayNightHelper.ChosenHourProgress ?? 0.5f;
    }

    public void OnClickGraphicsMode() => GraphicsModeButton.OnClickButton();

    public void OnClickAutoNightMode() => AutoNightModeButton.OnClickButton();

    protected override void OnCreate()
    {
        GraphicsModeButton.OnButtonSelect += OnSelectGraphicsQualityToggleButton;
        AutoNightModeButton.OnButtonSelect += OnSelectNightModeToggleButton;
        LightRatioSlider.Changed += OnLightRationSliderChange;
    }

    protected override void OnUpdate()
    {
        // The slider reports only changes of its value, not the release of the pointer, so the end
        // of a drag is polled here.
        if (_isTransparent && !App.Pointer.IsDown) SetTransparent(false);
    }

    protected override void OnDestroy()
    {
        // The menu's alpha belongs to the overlay, not to this widget. With the widget gone,
        // OnUpdate could no longer restore it.
        if (_isTransparent) SetTransparent(false);
    }

    void OnSelectGraphicsQualityToggleButton(bool selected) => UIController.instance?.Confirm(
        "Switch Graphics", $"Are you sure you want to switch to {(selected ? "HD" : "SD")} graphics and relaunch the game?",
        ["Cancel", "Yes, Exit Game"], ends: true, callback: answer =>
        {
            if (answer != 1)
            {
                // The toggle has already switched when the question appears, so any answer but 1
                // has to turn it back.
                if (!IsGone) GraphicsModeButton.SetSelected(!selected);
                return;
            }
            // Committed without delay, because the page reload or the quit follows directly.
            LocalStore.instance.SetLocalSetting("hdgraphics", selected ? "1" : "0", defferedCommit: false);
            if (IHostPage.instance is { } page) page.CallBrowser("ReloadPage");
            else Util.LazyExec("game_quit", 0.3f, App.Current.Quit);
        });

    void OnSelectNightModeToggleButton(bool selected)
    {
        NightModeSliderPanel.Active = !selected;
        // The slider is set before the new mode is stored. If that raises Changed, the handler
        // still sees the automatic mode and updates only the label.
        if (!selected) // the hood stays at the current time of day
            SC_DayNightHelper.ChosenHourProgress = LightRatioSlider.Value = SC_DayNightHelper.RealHourProgress;
        Settings.UpdateLocalSettings("stadnm", selected ? "1" : "0");
    }

    void OnLightRationSliderChange(float value)
    {
        // For example, 0.75 gives minute 1080, shown as 18:00. The fraction of a minute is cut
        // off, and the right end of the slider gives 24:00.
        int minute = (int)(value * MinutesOfDay);
        Hour.Text = $"{minute / 60:00}:{minute % 60:00}";
        // In automatic mode the clock decides the time, so the value must not become the chosen
        // hour.
        if (Settings.enableAutoDayNightMode) return;
        SC_DayNightHelper.ChosenHourProgress = value;
        SceneController.instance?.dayNightHelper.ApplyCurrentHourSettings(toggle: true);
        SetTransparent(App.Pointer.IsDown);
    }

    /// <summary>Makes the menu nearly transparent while the player moves the slider, so that the hood is visible.</summary>
    void SetTransparent(bool isLooking)
    {
        const float Faint = 0.22f, Seconds = 0.2f;
        // Without a menu the state stays unchanged, so a later call can still start the fade.
        if (isLooking == _isTransparent || MetroOverlayManager.instance?.Node is not { } menu) return;
        _isTransparent = isLooking;
        menu.Tween(menu.Alpha, isLooking ? Faint : 1, Seconds, alpha => menu.Alpha = alpha).InRealTime();
    }
}
