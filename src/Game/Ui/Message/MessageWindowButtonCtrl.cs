namespace Game;

public sealed class MessageWindowButtonOptions
{
    public string? text;

    /// <summary>Name of a picture before the text, such as that of what the answer costs.</summary>
    public string? icon;

    /// <summary>The answer that is suggested.</summary>
    public bool selected;

    /// <summary>It spends something, so Enter alone does not give it.</summary>
    public bool needsHand;

    public bool interactable = true;

    /// <summary>Answers as soon as it is pressed.</summary>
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
