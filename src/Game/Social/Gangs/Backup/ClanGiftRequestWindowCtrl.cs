using Catalogue;

namespace Game;

/// <summary>Lets the player request backup from the gang, with or without a message.</summary>
public sealed class ClanGiftRequestWindowCtrl : BackupCallCtrl
{
    [Part] public Label Plea;
    [Part] public Box Places;
    [Part] public Button MessageButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not null && User.instance.info.clan is { } gang)
            Show(FindFriend(gang), Texts.EscapeMarkup(gang.info.name), Items.instance.MaxBackupUnits);
    }

    /// <param name="most">Maximum number of units that the gang can send.</param>
    public void Show(UserBase? friend, string gang, int most)
    {
        Plea.Text = $"Up to <b>{most}</b> members of <b>{gang}</b> can send somebody. They fight for you in your next raids.";
        ClanGiftFeedListItemCtrl.ShowSent(Places, []);
        Greet(friend);
    }

    public void OnClickRequestButton() => Request("");

    /// <summary>Opens the window in which the player can add a message to the request.</summary>
    public void OnClickMessageButton()
    {
        if (IsWindowCloseCalled()) return;
        GetOptions()!.animate = false;
        Close();
        UIController.instance!.ShowClanGiftConfirmWindow();
    }
}
