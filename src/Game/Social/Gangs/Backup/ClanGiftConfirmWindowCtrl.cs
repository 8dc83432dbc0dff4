/*
 * Greets the player with another gang member, restores the unsent message and sends it through the
 * base class, whether by button or from the field itself.
 */
using Catalogue;

namespace Game;

/// <summary>Lets the player write a message to the gang and request backup.</summary>
public sealed class ClanGiftConfirmWindowCtrl : BackupCallCtrl
{
    [Part] public Field MessageBox;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is null || User.instance.info.clan is not { } gang) return;
        Greet(FindFriend(gang));
        UnsentPosts.instance.Keep(MessageBox, FeedType.BackupRequests);
        MessageBox.Focus();
    }

    /// <summary>
    /// The box is emptied only after acceptance, so a refused message stays for another try.
    /// </summary>
    public void OnClickRequestButton() => Request(MessageBox.Text.Trim(), () => MessageBox.Text = "");

    internal void Show(UserBase friend) => Greet(friend);

    protected override void OnCreate()
    {
        base.OnCreate();
        MessageBox.Done += _ => OnClickRequestButton();
    }
}
