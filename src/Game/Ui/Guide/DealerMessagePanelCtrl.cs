namespace Game;

public sealed class DealerMessagePanelOptions : WidgetItemOptions
{
    /// <summary>Null leaves the template's.</summary>
    public string? buttonText;

    public string message = "";
    public bool compactMode;

    /// <summary>A tap anywhere goes on: the bubble needs no button of its own.</summary>
    public bool isFullScreenButton = true;

    public bool flipBubble;

    public DealerMessagePanelOptions Clone() => (DealerMessagePanelOptions)MemberwiseClone();
}

/// <summary>A bubble with what the guide says.</summary>
public sealed class DealerMessagePanelCtrl : WidgetItemCtrl
{
    /// <summary>Seconds in which a second tap on the button is none.</summary>
    const float Lock = 5;

    [Part] public Label Message, ButtonText;
    [Part] public Image Arrow;
    [Part] public Button ContinueButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DealerMessagePanelOptions own) return;
        Message.Text = own.message;
        ButtonText.Active = Arrow.Active = own.isFullScreenButton;
        ContinueButton.Active = !own.isFullScreenButton;
        Node.Touchable = !own.isFullScreenButton; // a tap on the bubble is one anywhere
        if (own.buttonText is { } text) (ButtonText.Text, ContinueButton.Text) = (text, text.ToUpperInvariant());
        Tween(0.8f, 1, 0.25f, size => Node.Scale = new(size, size, 1), Ease.BackOut).InRealTime();
    }

    public void OnClickContinueButton()
    {
        ContinueButton.Interactable = false;
        After(Lock, () => ContinueButton.Interactable = true);
        Up<DealerMessageWindowCtrl>()?.OnClickContinueButton();
    }
}
