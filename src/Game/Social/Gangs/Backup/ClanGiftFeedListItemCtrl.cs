using Catalogue;

namespace Game;

/// <summary>A gang member's request for backup, with the message and the units that have been sent.</summary>
public sealed class ClanGiftFeedListItemCtrl : FeedRowCtrl
{
    FeedItem? _request;

    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Message, Status;
    [Part] public Box Sent;
    [Part] public Button DonateButton;

    public override void Show(FeedItem item)
    {
        _request = item;
        var state = BackupRequest.Of(item);
        Profile.SetUser(item.from);
        Name.Text = item.isMine ? "You" : Texts.EscapeMarkup(item.from.info.name);
        Message.Text = $"{(item.text == "" ? "Needs backup" : Texts.EscapeMarkup(Util.FilterLanguage(item.text)))}  {item.Ago}";
        DonateButton.Active = state.IsOpen && !item.isMine;
        (Status.Active, Status.Text) = (!DonateButton.Active, state.IsOpen ? "Waiting" : "Done");
        ShowSent(Sent, state.Sent);
    }

    public void OnClickDonateButton()
    {
        if (_request is not null) UIController.instance!.ShowClanGiftDonateWindow(_request);
    }

    /// <summary>Shows the units that have been sent, and an empty slot for each unit that can still be added.</summary>
    internal static void ShowSent(Box row, IReadOnlyList<int> units)
    {
        while (row.Children.Length < Items.instance.MaxBackupUnits) Templates.BackupSlot.Create(row);
        for (int i = 0; i < row.Children.Length; i++)
            row.Children[i].Get<ImageItemCtrl>()!.SetUrl(i < units.Count ? Items.instance.GetItem(units[i])?.info.thumbUrl : null);
    }
}
