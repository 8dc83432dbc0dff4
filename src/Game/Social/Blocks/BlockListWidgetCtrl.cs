namespace Game;

public sealed class BlockListWidgetOptions : WidgetItemOptions
{
    /// <summary>Type and owner of the wall whose block list is shown.</summary>
    public string feedType = "", feedId = "";
}

/// <summary>Lists the players who are blocked from writing on a wall.</summary>
public sealed class BlockListWidgetCtrl : PlayerListCtrl
{
    FeedBlockList _blocked = User.instance.blocked;

    protected override IReadOnlyList<string> Ids => _blocked.list;

    public override void SetOptions(BaseComponentOptions? options)
    {
        if (options is BlockListWidgetOptions { feedType: "clan_comments" } gang)
            _blocked = ClanStore.instance.GetOrAddClan(gang.feedId).blocked;
        base.SetOptions(options);
    }

    protected override void Fill(PlayerRowCtrl row, UserBase user)
    {
        row.Show(user, $"Level {user.stats.level}", action: "UNBLOCK");
        row.Action.Interactable = true;
        row.OnClickAction = () =>
        {
            row.Action.Interactable = false;
            _blocked.UnblockUser(user.userId, (_, _) => Render());
        };
    }
}
