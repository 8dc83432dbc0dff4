using System.Globalization;

namespace Game;

/// <summary>
/// Edits one property of an item, as text, list, switch or slider. The name is red while the value differs from the original.
/// </summary>
public sealed class FXBSceneItemPropertyListRowCtrl : Component<Box>
{
    /// <summary>Factor between cells and stored ranges (hundredths of a cell), and default maximum of the slider in cells.</summary>
    const float Hundred = 100, Farthest = 10;

    [Part] public Label SettingsName, SettingsSliderValueText;
    [Part] public Field SettingsValueText;
    [Part] public Choice SettingsValueDropdown;
    [Part] public Switch SettingsValueToggle;
    [Part] public Slider SettingsValueSlider;

    string _value = "", _original = "";
    Func<string, bool>? _change;

    /// <param name="options">Values to choose from. Empty for free text.</param>
    /// <param name="change">Receives the new value. If it returns false, the previous value is restored.</param>
    public void Show(string name, string value, string kind, bool isRange, IReadOnlyList<string> options, Func<string, bool> change)
    {
        (SettingsName.Text, _value, _original, _change) = (name, value, value, null);
        bool isSwitch = kind == ItemOverrides.Checkbox, isChoice = !isSwitch && !isRange && options.Count > 0;
        (SettingsValueToggle.Active, SettingsValueSlider.Active, SettingsSliderValueText.Active) = (isSwitch, isRange, isRange);
        (SettingsValueDropdown.Active, SettingsValueText.Active) = (isChoice, !isSwitch && !isRange && !isChoice);
        if (isChoice) SettingsValueDropdown.Options = options;
        SettingsValueSlider.Step = 0.5f;
        Fill();
        _change = change;
    }

    protected override void OnCreate()
    {
        SettingsValueText.Done += Change;
        SettingsValueText.Focused += isOn =>
        {
            if (!isOn) Change(SettingsValueText.Text);
        };
        SettingsValueToggle.Changed += isOn => Change(isOn ? "1" : "0");
        SettingsValueSlider.Changed += cells => Change(((int)(cells * Hundred)).ToString(CultureInfo.InvariantCulture));
        SettingsValueDropdown.Changed += index =>
        {
            if (index >= 0) Change(SettingsValueDropdown.Options[index]);
        };
    }

    void Change(string value)
    {
        if (_change is not { } change || value == _value) return;
        if (change(value)) _value = value;
        _change = null; // setting the controls raises their events, too
        Fill();
        _change = change;
    }

    void Fill()
    {
        SettingsValueText.Text = _value;
        SettingsValueToggle.On = _value == "1";
        SettingsValueDropdown.Chosen = SettingsValueDropdown.Options.ToList().IndexOf(_value);
        float cells = int.TryParse(_value, CultureInfo.InvariantCulture, out int hundredths) ? hundredths / Hundred : 0;
        SettingsValueSlider.Max = MathF.Max(Farthest, cells);
        SettingsValueSlider.Value = cells;
        SettingsSliderValueText.Text = _value;
        SettingsName.Color = _value == _original ? Color.White : new(1, 0.2f, 0.2f);
    }
}
