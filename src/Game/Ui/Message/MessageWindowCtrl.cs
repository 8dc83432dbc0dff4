namespace Game;

public sealed class MessageWindowOptions : ClosableWindowOptions
{
    public string message = "";
    public MessageWindowButtonOptions[] buttons = [];
    public Template<MessageWindowButtonCtrl>? buttonPrefab;

    /// <summary>Told the number of the button, or -1 when the window was closed without one.</summary>
    public Action<int>? buttonClickCallback;

    /// <summary>There is nothing to be asked any more. Null for what has to be read whatever happens.</summary>
    public Func<bool>? isOver;
}

/// <summary>Says something, or asks a question with up to four answers.</summary>
public sealed class MessageWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Units that a button takes with the gap beside it, and what stays free beside all of them.</summary>
    const float ButtonRoom = 194, Edges = 40;

    /// <summary>Width for a long message or three answers of two lines, and for more answers, which name what they cost.</summary>
    const float Wide = 640, Widest = 780;

    /// <summary>Height of the buttons when one of them has two lines.</summary>
    const float TwoLines = 64;

    /// <summary>Room above a message without a title, where the close button is.</summary>
    const float Untitled = 48;

    /// <summary>
    /// Units that fit on the smallest screen between title and buttons; and letters from which on a message is a page to read.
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
        if (own.buttons.Length > 3) Node.Width = Widest;
        else if (own.message.Length > Long || own.buttons.Length == 3 && hasTwoLines) Node.Width = Wide;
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

    /// <summary>Once the player has had time to see it.</summary>
    public void OnClickSuggested()
    {
        if (GetReadyState() != ReadyState.ShowComplete || GetOptions<MessageWindowOptions>() is not { } own) return;
        int suggested = Array.FindIndex(own.buttons, static button => button is { selected: true, interactable: true, needsHand: false });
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
