/*
 * Feeds the shared player list with the ids in the user's own profileLikes and adds each player's
 * clan name, if any.
 */
namespace Game;

public sealed class LikeListWidgetOptions : WidgetItemOptions;

/// <summary>Lists the players whom the user respects.</summary>
public sealed class LikedUserListCtrl : PlayerListCtrl
{
    protected override IReadOnlyList<string> Ids => User.instance.profileLikes.list;

    /// <summary>
    /// Escaped, so that markup characters in a clan name show as plain text.
    /// </summary>
    protected override void Fill(PlayerRowCtrl row, UserBase user) =>
        row.Show(user, user.info.clan is { } clan ? Texts.EscapeMarkup(clan.info.name) : null);
}
