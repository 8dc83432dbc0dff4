namespace Game;

/// <summary>A few words that rise from a roof and fade.</summary>
public sealed class SIC_FlierCtrl : SIC_UIComponentBaseCtrl, IWindowMoments
{
    [Part] public Label Message;

    public void Show(string message)
    {
        Message.Text = message;
        Node.Get<Animator>()!.Trigger("show");
    }

    public void OnFinishShowAnimation() => Close();
}
