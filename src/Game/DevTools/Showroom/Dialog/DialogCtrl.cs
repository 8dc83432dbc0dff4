namespace Game;

/// <param name="Answer">Told the number of the button, or -1 when the window was closed without one.</param>
public sealed record DialogOptions(string Title, string Message, Sprite Picture, string No, string Yes, Action<int> Answer);

/// <summary>Asks the player a question with two answers.</summary>
public sealed class DialogCtrl : WindowCtrl
{
    [Part] public Label Title, Message;
    [Part] public Image Picture;
    [Part] public Button No, Yes;

    DialogOptions? _options;
    int _answer = -1;

    public void SetOptions(DialogOptions options)
    {
        _options = options;
        Title.Text = options.Title;
        Message.Text = options.Message;
        Picture.Sprite = options.Picture;
        No.Text = options.No;
        Yes.Text = options.Yes;
    }

    public void OnClickAnswer(int answer)
    {
        _answer = answer;
        Close();
    }

    public override void OnHidden()
    {
        base.OnHidden();
        _options?.Answer(_answer);
    }
}
