namespace Game;

/// <summary>A text field for messages. It glows while the player is writing, and shows a button to begin at other times.</summary>
public sealed class InputFieldCtrl : Component<Box>
{
    [Part] public Field? InputField;
    [Part] public Box? ActivateButton, Glow;

    public void OnClickActivateButton() => InputField?.Focus();

    public void OnSelectMessageBox() => FocusMessageBox(true);

    public void OnDeselectMessageBox() => FocusMessageBox(false);

    public void OnEndEditMessageBox() => FocusMessageBox(false);

    protected override void OnCreate()
    {
        if (InputField is not null) InputField.Focused += FocusMessageBox;
        FocusMessageBox(false);
    }

    void FocusMessageBox(bool isFocused)
    {
        if (ActivateButton is not null) ActivateButton.Active = !isFocused;
        if (Glow is not null) Glow.Active = isFocused;
    }
}
