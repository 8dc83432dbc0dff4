namespace Game;

/// <summary>A message box: it glows while the player writes in it, and offers a button to begin while he does not.</summary>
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
