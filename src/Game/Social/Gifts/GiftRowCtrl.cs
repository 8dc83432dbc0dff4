/*
 * Fills one row of the gift list from a feed item and hands a click on its button to the enclosing
 * GiftsWindowCtrl, which asks the server and removes the gift.
 */
using Catalogue;

namespace Game;

/// <summary>A crate that a friend has sent.</summary>
public sealed class GiftRowCtrl : FeedRowCtrl
{
    /// <summary>
    /// Null until Show has run; a click before that does nothing.
    /// </summary>
    FeedItem? _gift;

    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Time;
    [Part] public Box Rewards;
    [Part] public Button CollectButton;

    public override void Show(FeedItem item)
    {
        _gift = item;
        Profile.SetUser(item.from);
        (Name.Text, Time.Text) = (Texts.EscapeMarkup(item.from.info.name), item.Ago);
        RewardTags.Fill(Rewards, Price.Read(item.more?[Trade.Gains]));
    }

    public void OnClickCollectButton()
    {
        if (_gift is not null) Up<GiftsWindowCtrl>()?.Collect(_gift);
    }
}
