namespace Game;

/// <summary>A gang in a list. A click opens the page of the gang.</summary>
public sealed class ClanListItemCtrl : DataListItemCtrl
{
    ClanBase? _clan;

    [Part] public ImageItemCtrl Emblem;
    [Part] public Image RankBadge;
    [Part] public Label Rank, Name, TagLine, Open, MemberCount, Level;

    /// <param name="rank">Position in the ranking; 0 if the list is not a ranking.</param>
    public void Show(ClanBase clan, int rank = 0)
    {
        _clan = clan;
        (RankBadge.Sprite, RankBadge.Active) = (rank is 1 or 2 or 3 ? Sprite.Named($"icon_rank_badge_{rank}") : null, rank is 1 or 2 or 3);
        (Rank.Text, Rank.Active, Name.Text, TagLine.Text) = ($"{rank}", rank > 3,
            Texts.EscapeMarkup(clan.info.name), Texts.EscapeMarkup(clan.info.tagLine));
        (MemberCount.Text, Level.Text) = ($"{clan.stats.memberCount}", $"{clan.stats.level}");
        (TagLine.Active, Open.Active) = (TagLine.Text != "", GangAccess.Of(clan).CanJoin);
        if (clan.info.thumbUrl is { } emblem) Emblem.SetUrl(emblem);
        else Emblem.RawImage.Sprite = Sprite.Named("mob_friends_icon");
    }

    public void OnClickRow()
    {
        if (_clan is not null) UIController.instance?.ShowClanWindowSingle(_clan.clanId);
    }
}
