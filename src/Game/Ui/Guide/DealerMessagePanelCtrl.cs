namespace Game;

public sealed class DealerMessagePanelOptions : WidgetItemOptions
{
    /// <summary>If null, the text from the template is used.</summary>
    public string? buttonText;

    public string message = "";
    public bool compactMode;

    /// <summary>If true, a tap anywhere continues, and the bubble has no button of its own.</summary>
    public bool isFullScreenButton = true;

    public bool flipBubble;

    public DealerMessagePanelOptions Clone() => (DealerMessagePanelOptions)MemberwiseClone();
}

/// <summary>Speech bubble with a message from the guide.</summary>
public sealed class DealerMessagePanelCtrl : WidgetItemCtrl
{
    /// <summary>Seconds after a click during which the button is disabled.</summary>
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
        Node.Touchable = !own.isFullScreenButton; // taps on the bubble reach the full-screen button behind it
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
