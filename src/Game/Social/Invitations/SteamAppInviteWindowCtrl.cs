namespace Game;

/// <summary>A friend in the shop that the game came from.</summary>
/// <param name="thumbUrl">Of his picture; empty for none.</param>
public sealed record InvitableFriend(string id, string name, string thumbUrl, bool isOnline);

public sealed class SteamAppInviteWindowOptions : ClosableWindowOptions
{
    /// <summary>Asks the shop for the player's friends there.</summary>
    public required Action<Action<IReadOnlyList<InvitableFriend>>> load;

    /// <summary>Whether the shop has sent it.</summary>
    public required Func<InvitableFriend, bool> invite;
}

/// <summary>Whom of his friends in the shop does the player want to have here?</summary>
public sealed class SteamAppInviteWindowCtrl : RoomWindowCtrl
{
    readonly HashSet<string> _invited = [];

    [Part] public ScrollList List;
    [Part] public Box Loading;
    [Part] public EmptyLineCtrl Nothing;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is SteamAppInviteWindowOptions asked) asked.load(friends => { if (!IsGone) Show(friends); });
    }

    /// <summary>Those who can come at once stand on top.</summary>
    public void Show(IReadOnlyList<InvitableFriend> friends)
    {
        (Loading.Active, Nothing.Node.Active) = (false, friends.Count == 0);
        List.Show<SteamAppInviteItemCtrl, InvitableFriend>(
            [.. friends.OrderBy(static friend => !friend.isOnline)], (row, friend) => row.Show(friend, _invited.Contains(friend.id)));
    }

    public void Invite(SteamAppInviteItemCtrl row, InvitableFriend friend)
    {
        if (GetOptions<SteamAppInviteWindowOptions>()?.invite(friend) != true)
        {
            UIController.instance?.Refuse($"{Texts.Plain(friend.name)} could not be reached.");
            return;
        }
        _invited.Add(friend.id);
        row.Show(friend, isInvited: true);
    }
}
