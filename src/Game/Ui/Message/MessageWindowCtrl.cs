namespace Game;

public sealed class MessageWindowOptions : ClosableWindowOptions
{
    public string message = "";
    public MessageWindowButtonOptions[] buttons = [];
    public Template<MessageWindowButtonCtrl>? buttonPrefab;

    /// <summary>Receives the index of the button, or -1 if the window was closed without an answer.</summary>
    public Action<int>? buttonClickCallback;

    /// <summary>There is nothing to be asked any more. Null for what has to be read whatever happens.</summary>
    public Func<bool>? isOver;
}

/// <summary>Shows a message, or asks a question with up to four answers.</summary>
public sealed class MessageWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Width of a button including the gap, and free space beside all buttons, in units.</summary>
    const float ButtonRoom = 194, Edges = 40;

    /// <summary>Width of the window for long messages or three buttons with two lines or icons, and for more than three buttons.</summary>
    const float Wide = 640, Widest = 780;

    /// <summary>Height of the buttons if one of them has two lines of text.</summary>
    const float TwoLines = 64;

    /// <summary>Space above a message without a title, for the close button.</summary>
    const float Untitled = 48;

    /// <summary>
    /// Maximum height of the message in units, so that the window fits on the
    /// smallest screen; and number of characters above which the window is wider.
    /// </summary>
    const float Highest = 440;
    const int Long = 500;

    [Part] public Scroll Page;
    [Part] public Label Message;
    [Part] public DataListCtrl ButtonList;

    int _buttonIndexSelected = -1;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not MessageWindowOptions own) return;
        Message.Text = own.message;
        bool hasTwoLines = Array.Exists(own.buttons, static button => button.text?.Contains('\n') == true);
        bool hasIcon = Array.Exists(own.buttons, static button => button.icon is not null);
        if (own.buttons.Length > 3) Node.Width = Widest;
        else if (own.message.Length > Long || own.buttons.Length == 3 && (hasTwoLines || hasIcon)) Node.Width = Wide;
        ButtonList.Node.Width = MathF.Min(own.buttons.Length * ButtonRoom, Node.Width - Edges);
        ButtonList.RenderItems(new() { items = own.buttons, componentPrefab = own.buttonPrefab });
        if (hasTwoLines)
            foreach (var button in ButtonList.GetInstances()) button.Node.Height = TwoLines;
        if (own.title is { Length: > 0 } title) SetTitle(title.ToUpperInvariant());
        else if (TitleBox is not null) (TitleBox.Active, Message.Margin) = (false, Message.Margin with { Top = Untitled });
        Page.LayoutNow();
        if (Page.Size.Y <= Highest) return;
        (Page.Height, Message.Align) = (Highest, Anchor.Left);
        OnShow += _ => Page.ShowMark();
    }

    public void OnClickButton(int buttonIndex)
    {
        if (IsGone || IsWindowCloseCalled()) return;
        _buttonIndexSelected = buttonIndex;
        Close();
    }

    /// <summary>Gives the suggested answer, if the window is completely open.</summary>
    public void OnClickSuggested()
    {
        if (GetReadyState() != ReadyState.ShowComplete || GetOptions<MessageWindowOptions>() is not { } own) return;
        int suggested = Array.FindIndex(own.buttons,
            static button => button is { selected: true, interactable: true, requiresClick: false });
        if (suggested >= 0) OnClickButton(suggested);
    }

    public override void OnClickWindowMask()
    {
        if (GetOptions() is { closeOnMaskClick: true }) OnClickButton(-1);
    }

    protected override void OnUpdate()
    {
        if (GetOptions<MessageWindowOptions>() is { isOver: { } isOver } && !IsWindowCloseCalled() && isOver()) Close();
    }

    protected override void OnClosing() => GetOptions<MessageWindowOptions>()?.buttonClickCallback?.Invoke(_buttonIndexSelected);
}
