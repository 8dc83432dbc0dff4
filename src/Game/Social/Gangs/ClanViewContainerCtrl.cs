namespace Game;

/// <summary>A gang on its group photograph; beside it everybody who belongs to it.</summary>
public sealed class ClanViewContainerCtrl : WidgetItemCtrl
{
    /// <summary>On the photograph.</summary>
    const int Most = 5;

    [Part] public ImageItemCtrl Emblem;
    [Part] public LineUpCtrl Members;
    [Part] public Label Level, Name, TagLine;
    [Part] public Box List;

    /// <param name="members">The strongest first.</param>
    public void Show(ClanBase clan, IReadOnlyList<UserBase> members)
    {
        (Level.Text, Name.Text, TagLine.Text) = ($"{clan.stats.level}", Texts.Plain(clan.info.name).ToUpperInvariant(), Texts.Plain(clan.info.tagLine));
        TagLine.Active = TagLine.Text != "";
        if (clan.info.thumbUrl is { } emblem) Emblem.SetUrl(emblem);
        else Emblem.RawImage.Sprite = Sprite.Named("icon_badges");
        Members.Show([.. members.Take(Most).Select(Bodies.Of)]);
        Members.Play("wave", 1.8f, repeats: false);
        After(2.6f, () => Members.Play("idle", 2.4f));
        List.DestroyChildren();
        for (int i = 0; i < members.Count; i++) Templates.PlayerRow.Create(List).Show(members[i], $"Level {members[i].stats.level}", i + 1, members[i].stats.xp > 0 ? members[i].stats.xp : null, isMe: members[i] == User.instance);
    }
}
