namespace Game;

/// <summary>Where the player writes. What is refused stays in it.</summary>
public sealed class PostBoxCtrl : Component<Box>
{
    [Part] public Field MessageBox;
    [Part] public Button EmojiButton;

    public Signal<string> Posted;

    public void Clear() => MessageBox.Text = "";

    public void OnClickSend()
    {
        string text = MessageBox.Text.Trim();
        if (text != "") Posted.Raise(text);
    }

    protected override void OnCreate() => MessageBox.Done += _ => OnClickSend();
}
