/*
 * Prefills a field with the current name and sends the edited text as a rename action through
 * User.Edit. SubmitButton.Interactable doubles as the record of a pending request: it is cleared
 * before sending and set again in OnAnswer. An accepted reply closes the panel, while a refused
 * one leaves it open and returns the focus to the field once the error has been read.
 */
using Catalogue;

namespace Game;

public sealed class PlayerNamePanelOptions : WidgetItemOptions
{
    /// <summary>The question to the player.</summary>
    public string message = "";
}

/// <summary>Asks for the player's name. The server decides whether the name is accepted.</summary>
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
            UIController.instance?.ShowError("Type your name first!");
            MessageBox.Focus();
            return;
        }
        // The Done event also leads here, so a disabled button has to be checked in code to
        // prevent a second request.
        if (!SubmitButton.Interactable || Items.instance.GetGroupItem("USER_ACTIONS", "RENAME_PLAYER") is not { } action) return;
        SubmitButton.Interactable = false;
        User.Edit(action, MessageBox.Text, callback: OnAnswer);
    }

    protected override void OnCreate() => MessageBox.Done += _ => OnClickSubmitButton();

    /// <summary>Adds typed text to the only field, even if the field has lost the focus.</summary>
    protected override void OnUpdate()
    {
        // Typing is ignored during a request, so the field keeps showing the name that was sent.
        if (App.Keys.Typed == "" || App.Keys.Owner is not null || !SubmitButton.Interactable
            || SystemOverlayManager.instance is { IsDark: true }) return; // a message covers the panel
        MessageBox.Text += App.Keys.Typed;
        MessageBox.Focus();
    }

    void WriteAgain()
    {
        if (!IsGone) MessageBox.Focus();
    }

    void OnAnswer(IOResponse reply)
    {
        // The panel can be gone before the reply arrives.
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
