namespace Game;

public class ToggleButtonOptions : WidgetItemOptions
{
    /// <summary>What it shows while it is off and on: names of pictures, or texts where there is no picture.</summary>
    public string defaultValue = "Off", selectedValue = "On";

    public bool selected;
    public bool interactable = true;
}

/// <summary>A button that is on or off.</summary>
public class ToggleButtonCtrl : WidgetItemCtrl
{
    bool _selected;

    /// <summary>The player has switched it.</summary>
    public Signal<bool> OnButtonSelect;

    [Part] public Label? Text;
    [Part] public Image? Image;
    [Part] public Animator? Animator;

    /// <summary>Shows its state by itself, without pictures or texts.</summary>
    [Part] public Switch? Switch;

    public string defaultValue = "Off", selectedValue = "On";

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not ToggleButtonOptions toggle) return;
        (defaultValue, selectedValue) = (toggle.defaultValue, toggle.selectedValue);
        SetSelected(toggle.selected);
    }

    public bool GetSelected() => _selected;

    public void SetSelected(bool selected)
    {
        _selected = selected;
        string shown = selected ? selectedValue : defaultValue;
        if (Switch is not null) Switch.On = selected;
        if (Image is not null) Image.Sprite = R.data.spriteCollection_Components.GetSprite(shown);
        else if (Text is not null) Text.Text = shown;
        Animator?.Set("Selected", selected);
    }

    public void OnClickButton()
    {
        SetSelected(!_selected);
        OnButtonSelect.Raise(_selected);
    }
}
