/*
 * Lets the player add a message to a recorded fight and posts both to the wall. SetOptions shows
 * the fight without buttons, and Share sends the request. Success closes the window and opens the
 * wall at the new entry; failure leaves window and text for another try.
 */
using Catalogue;

namespace Game;

public sealed class ReplayShareWindowOptions : ClosableWindowOptions
{
    public required PastFight fight;
}

/// <summary>Puts a fight on the player's own wall, where others can watch it.</summary>
public sealed class ReplayShareWindowCtrl : ClosableWindowCtrl
{
    PastFight? _fight;

    [Part] public AttackLogItemCtrl Fight;
    [Part] public Field MessageBox;
    [Part] public Button ShareButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        _fight = (options as ReplayShareWindowOptions)?.fight;
        if (_fight is null) return;
        Fight.Show(_fight, hasButtons: false);
        // The key contains the recording's id, so each recorded fight has its own text.
        UnsentPosts.instance.Keep(MessageBox, $"replay:{_fight.Recording}");
        MessageBox.Focus();
    }

    public void Share()
    {
        // The message box also calls this through Done, bypassing the button, so its disabled
        // state is checked here to stop a second post while one is under way.
        if (!ShareButton.Interactable || _fight?.Recording is not { } id) return;
        ShareButton.Interactable = false;
        SharedReplay shared = new(id, MessageBox.Text.Trim());
        IO.Api("feed/post", new() { ["type"] = FeedType.Wall, ["touid"] = User.instance.userId, ["m"] = $"{shared}" }, reply =>
        {
            if (reply.IsAccepted)
            {
                MessageBox.Text = "";
                UIController.instance?.Flier("Your fight is on your wall!");
            }
            else IOErrors.ShowError(reply.json);
            // The outcome is reported even if the window was closed meanwhile; the steps below
            // need it open.
            if (IsGone) return;
            ShareButton.Interactable = true;
            if (!reply.IsAccepted) return;
            Close();
            if (reply.json![ReplySection.Entry] is { } post) UIController.instance?.ShowProfile(User.instance, "wall", FeedItem.Read(post));
        }, IORequestOptions.Signed);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        MessageBox.Done += _ => Share();
    }
}
