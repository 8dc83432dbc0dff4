namespace Game;

public sealed class MessageWindowButtonOptions
{
    public string? text;

    /// <summary>Name of an icon in front of the text, such as the currency that the answer costs.</summary>
    public string? icon;

    /// <summary>True for the suggested answer.</summary>
    public bool selected;

    /// <summary>True if the answer spends something. It can't be given with the Enter key then.</summary>
    public bool requiresClick;

    public bool interactable = true;

    /// <summary>True to answer when the button is pressed, not when it is released.</summary>
    public bool usePointerDown;
}

public sealed class MessageWindowButtonCtrl : DataListItemCtrl
{
    [Part] public Button Button;

    MessageWindowButtonOptions _button = new();

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        _button = GetOptions<DataListItemOptions>()?.item as MessageWindowButtonOptions ?? new();
        Button.Style = _button.selected ? Styles.Go : Styles.Plain;
        Button.Text = _button.text ?? "";
        if (_button.icon is { } icon) Button.Icon = Sprite.Named(icon);
        Button.Interactable = _button.interactable;
    }

    public void OnClickButton()
    {
        if (!_button.usePointerDown) Answer();
    }

    public void OnPointerDown()
    {
        if (_button.usePointerDown) Answer();
    }

    void Answer()
    {
        Button.Interactable = false;
        Up<MessageWindowCtrl>()?.OnClickButton(GetOptions<DataListItemOptions>()!.index);
    }
}
