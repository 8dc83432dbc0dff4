namespace Game;

public sealed class SettingsWidgetGraphicsOptions : WidgetItemOptions;

/// <summary>How finely the hood is drawn, and in which light.</summary>
public sealed class SettingsWidgetGraphicsCtrl : WidgetItemCtrl
{
    const int MinutesOfDay = 24 * 60;

    /// <summary>On: HD.</summary>
    [Part] public ToggleButtonCtrl GraphicsModeButton;

    /// <summary>On: the hour of the hood is that of the player.</summary>
    [Part] public ToggleButtonCtrl AutoNightModeButton;

    /// <summary>From midnight to midnight.</summary>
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

    void OnSelectGraphicsQualityToggleButton(bool selected) => UIController.instance?.Confirm(
        "Switch Graphics", $"Are you sure to switch to {(selected ? "HD" : "SD")} graphics and relaunch the game.", ["Cancel", "Yes, Exit Game"], ends: true, callback: answer =>
        {
            if (answer != 1)
            {
                if (!IsGone) GraphicsModeButton.SetSelected(!selected);
                return;
            }
            LocalStore.instance.SetLocalSetting("hdgraphics", selected ? "1" : "0", defferedCommit: false);
            Util.LazyExec("game_quit", 0.3f, App.Current.Quit);
        });

    void OnSelectNightModeToggleButton(bool selected)
    {
        NightModeSliderPanel.Active = !selected;
        if (!selected)
        {
            // It stands still where it is.
            float now = SceneController.instance?.dayNightHelper.hourProgress ?? (float)App.Clock.Now.ToLocalTime().TimeOfDay.TotalDays;
            SC_DayNightHelper.ChosenHourProgress = LightRatioSlider.Value = now;
        }
        Settings.UpdateLocalSettings("stadnm", selected ? "1" : "0");
    }

    void OnLightRationSliderChange(float value)
    {
        int minute = (int)(value * MinutesOfDay);
        Hour.Text = $"{minute / 60:00}:{minute % 60:00}";
        if (Settings.enableAutoDayNightMode) return;
        SC_DayNightHelper.ChosenHourProgress = value;
        SceneController.instance?.dayNightHelper.ApplyCurrentHourSettings(toggle: true);
    }
}
