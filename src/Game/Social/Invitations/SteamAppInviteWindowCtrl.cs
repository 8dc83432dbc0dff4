namespace Game;

/// <summary>A friend of the player in the shop from which the game was started.</summary>
/// <param name="thumbUrl">Address of the friend's picture; empty for none.</param>
public sealed record InvitableFriend(string id, string name, string thumbUrl, bool isOnline);

public sealed class SteamAppInviteWindowOptions : ClosableWindowOptions
{
    /// <summary>Loads the player's friends from the shop.</summary>
    public required Action<Action<IReadOnlyList<InvitableFriend>>> load;

    /// <summary>Invites a friend. Returns true if the shop has sent the invitation.</summary>
    public required Func<InvitableFriend, bool> invite;
}

/// <summary>Lets the player invite friends from the shop to the game.</summary>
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

    /// <summary>Lists the friends, with those who are online at the top.</summary>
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
            UIController.instance?.ShowError($"{Texts.EscapeMarkup(friend.name)} could not be reached.");
            return;
        }
        _invited.Add(friend.id);
        row.Show(friend, isInvited: true);
    }
}
