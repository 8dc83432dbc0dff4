/*
 * Fills the window for sending crates, and its list of friends alone, with sample players.
 */
namespace Game;

sealed class MobGiftsSendWindowSample : Sample<MobGiftsSendWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowMobGiftsSendWindow();

    protected override void Fill(MobGiftsSendWindowCtrl made, bool isLong)
    {
        made.SetTitle("SEND MOB GIFTS");
        // One friend selects the singular wording, 12,345 the plural with a formatted number. This
        // count is independent of the 40 players or 1 listed below.
        made.Show(isLong ? 12_345 : 1);
        made.Friends.Show([.. Enumerable.Range(0, isLong ? 40 : 1).Select(_ => SamplePlayer.Create(isLong))]);
    }
}

sealed class GiftFriendsSample : Sample<GiftFriendsCtrl>
{
    protected override void Fill(GiftFriendsCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 620);
        made.Node.Height = 300;
        made.Show([.. Enumerable.Range(0, 40).Select(_ => SamplePlayer.Create(isLong))]);
    }
}
