/*
 * Shows a claimable prize as a row of a feed list. Show keeps the entry, because a click hands its
 * key and data to the prize window, whose callback then removes the row.
 */
using Catalogue;

namespace Game;

/// <summary>A prize from a tournament that the player can claim.</summary>
public sealed class TournamentRewardListItemCtrl : FeedRowCtrl
{
    FeedItem? _item;

    [Part] public ImageItemCtrl Picture;
    [Part] public Label Message, Time;
    [Part] public Box Rewards;

    public override void Show(FeedItem item)
    {
        _item = item;
        var reward = TournamentReward.Read(item.key, item.more);
        Picture.SetUrl(reward.Picture);
        (Message.Text, Time.Text) = ($"{reward.RankType}: {reward.Rank}", $"{reward.Name}, {item.Ago}");
        RewardTags.Fill(Rewards, Price.Read(item.more?[Trade.Gains]));
    }

    public void OnClickClaimButton()
    {
        // Does nothing before Show has run or outside a feed list.
        if (_item is not { } item || Up<FeedListWidgetCtrl>() is not { } list) return;
        UIController.instance?.ShowTournamentRewardWindow(new() { [EntryField.Key] = item.key, [EntryField.Data] = item.more }, () =>
        {
            // The list can be gone by the time the prize is claimed.
            if (list.IsAlive()) list.Remove(item);
        });
    }
}
