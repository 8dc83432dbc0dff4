using Catalogue;

namespace Game;

public sealed class PlayerNamePanelOptions : WidgetItemOptions
{
    /// <summary>What the guide asks.</summary>
    public string message = "";
}

/// <summary>Takes the player's name down. The server says whether it can be his.</summary>
public sealed class PlayerNamePanelCtrl : WidgetItemCtrl
{
    [Part] public Label Message;
    [Part] public Field MessageBox;
    [Part] public Button SubmitButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not PlayerNamePanelOptions own) return;
        Message.Text = own.message;
        MessageBox.Text = User.instance.info.name;
        MessageBox.Focus();
    }

    public void OnClickSubmitButton()
    {
        if (MessageBox.Text == "")
        {
            MessageBox.Focus();
            return;
        }
        if (!SubmitButton.Interactable || Items.instance.GetGroupItem("USER_ACTIONS", "RENAME_PLAYER") is not { } action) return;
        SubmitButton.Interactable = false;
        User.Edit(action, MessageBox.Text, callback: OnAnswer);
    }

    protected override void OnCreate() => MessageBox.Done += _ => OnClickSubmitButton();

    /// <summary>There is nothing else to write in: what is typed belongs here, even after a tap beside the field.</summary>
    protected override void OnUpdate()
    {
        if (App.Keys.Typed == "" || App.Keys.Owner is not null || !SubmitButton.Interactable
            || SystemOverlayManager.instance is { IsDark: true }) return; // a question lies over it
        MessageBox.Text += App.Keys.Typed;
        MessageBox.Focus();
    }

    void WriteAgain()
    {
        if (!IsGone) MessageBox.Focus();
    }

    void OnAnswer(IOResponse reply)
    {
        if (IsGone) return;
        SubmitButton.Interactable = true;
        if (reply.IsAccepted)
        {
            SoundController.instance.Play("gf_nice");
            Close();
        }
        else IOErrors.ShowError(reply.json, whenRead: WriteAgain);
    }
}
