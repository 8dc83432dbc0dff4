namespace Game;

/// <summary>Lists the friends who will receive a crate.</summary>
public sealed class GiftFriendsCtrl : PlayerListCtrl
{
    protected override IReadOnlyList<string> Ids => User.instance.mobs.list;

    protected override void Fill(PlayerRowCtrl row, UserBase user) => row.Show(user, $"Level {user.stats.level}");
}
