using Catalogue;

namespace Game;

/// <summary>The player asks his gang for backup.</summary>
public sealed class ClanGiftRequestWindowCtrl : BackupCallCtrl
{
    [Part] public Label Plea;
    [Part] public Box Places;
    [Part] public Button MessageButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not null && User.instance.info.clan is { } gang)
            Show(FindFriend(gang), Texts.Plain(gang.info.name), Items.instance.MostBackup);
    }

    /// <param name="most">Who come at most.</param>
    public void Show(UserBase? friend, string gang, int most)
    {
        Plea.Text = $"Up to <b>{most}</b> members of <b>{gang}</b> can send somebody. They fight for you in your next raids.";
        ClanGiftFeedListItemCtrl.ShowSent(Places, []);
        Greet(friend);
    }

    public void OnClickRequestButton() => Request("");

    /// <summary>He has something to say to them first.</summary>
    public void OnClickMessageButton()
    {
        if (IsWindowCloseCalled()) return;
        GetOptions()!.animate = false;
        Close();
        UIController.instance!.ShowClanGiftConfirmWindow();
    }
}
