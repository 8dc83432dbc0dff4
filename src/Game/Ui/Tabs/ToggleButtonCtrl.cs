namespace Game;

public class ToggleButtonOptions : WidgetItemOptions
{
    /// <summary>Names of the pictures for both states, or their texts if the button has no picture.</summary>
    public string defaultValue = "Off", selectedValue = "On";

    public bool selected;
    public bool interactable = true;
}

/// <summary>A button that the player can switch on and off.</summary>
public class ToggleButtonCtrl : WidgetItemCtrl
{
    bool _selected;

    /// <summary>Raised when the player has toggled the button.</summary>
    public Signal<bool> OnButtonSelect;

    [Part] public Label? Text;
    [Part] public Image? Image;
    [Part] public Animator? Animator;

    /// <summary>Shows the state without a picture or text.</summary>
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
