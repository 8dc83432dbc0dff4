namespace Game;

public sealed class ClanViewContainerOptions : WidgetItemOptions
{
    /// <summary>"myclan" for the player's own.</summary>
    public string clanId = "myclan";
}

/// <summary>A gang on its group photograph; beside it everybody who belongs to it.</summary>
public sealed class ClanViewContainerCtrl : WidgetItemCtrl
{
    /// <summary>On the photograph.</summary>
    const int Most = 5;

    [Part] public ImageItemCtrl Emblem;
    [Part] public LineUpCtrl Members;
    [Part] public Label Level, Name, TagLine;
    [Part] public Box List, Page, Loading, NoGang;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        string id = options is ClanViewContainerOptions { clanId: not "myclan" } own ? own.clanId : User.instance.info.clanId;
        (NoGang.Active, Loading.Active) = (id == "", id != "");
        if (id == "") return;
        ClanStore.instance.GetOrFetchclan(id, gang =>
        {
            if (!IsGone && gang is not null) Show(gang, [.. gang.members.list.Select(static member => member.user)]);
        }, forceRefresh: true);
    }

    public void OnClickGangListButton() => UIController.instance?.ShowClanListWindow();

    /// <param name="members">The strongest first.</param>
    public void Show(ClanBase clan, IReadOnlyList<UserBase> members)
    {
        (Page.Active, Loading.Active) = (true, false);
        (Level.Text, Name.Text, TagLine.Text) = ($"{clan.stats.level}",
            Texts.Plain(clan.info.name).ToUpperInvariant(), Texts.Plain(clan.info.tagLine));
        TagLine.Active = TagLine.Text != "";
        if (clan.info.thumbUrl is { } emblem) Emblem.SetUrl(emblem);
        else Emblem.RawImage.Sprite = Sprite.Named("icon_badges");
        Members.Show([.. members.Take(Most).Select(Bodies.Of)]);
        Members.Play("wave", 1.8f, repeats: false);
        After(2.6f, () => Members.Play("idle", 2.4f));
        List.DestroyChildren();
        for (int i = 0; i < members.Count; i++)
        {
            var (member, rank) = (members[i], clan.members.GetMemberItem(members[i].userId)?.rankConf?.locale.name);
            Templates.PlayerRow.Create(List).Show(member, rank ?? $"Level {member.stats.level}", i + 1, isMe: member == User.instance);
        }
    }
}
