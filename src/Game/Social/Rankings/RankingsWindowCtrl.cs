namespace Game;

/// <param name="Crew">Of his gang; null for none.</param>
public sealed record Ranked(UserBase User, long Place, long Score, string? Crew);

/// <summary>Who is the best at what. The first three stand there in person, and the player's own place stays at the foot.</summary>
public sealed class RankingsWindowCtrl : RoomWindowCtrl
{
    static readonly (string Id, string Text, string Icon, string Score)[] Orders =
    [
        ("level", "LEVEL", "icon_xp", "icon_xp"), ("attack", "ATTACK", "icon_attack", "icon_trnm_attackwins"),
        ("defense", "DEFENSE", "icon_defense", "icon_trnm_defensewins"), ("jobs", "JOBS", "icon_missions_button", "icon_missions_button"),
    ];

    [Part] public PodiumCtrl Podium;
    [Part] public TabsWidgetCtrl Tabs;

    /// <summary>The player wants to see them in this order, such as "level"; <see cref="Show"/> answers it.</summary>
    public Signal<string> Sorted;

    /// <param name="sortBy">What they are compared by first.</param>
    public void Open(string sortBy)
    {
        Tabs.OnTabRendered = page => Sorted.Raise(Orders[page].Id);
        Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.SubTabsWidgetTab_IconTopSmall,
            buttons = [.. Orders.Select(Tab)],
        });

        TabsWidgetTabOptions Tab((string Id, string Text, string Icon, string Score) order) =>
            new() { text = order.Text, iconSprite = order.Icon, selected = order.Id == sortBy };
    }

    /// <param name="players">The best first.</param>
    public void Show(IReadOnlyList<Ranked> players, Ranked me, bool animate = true)
    {
        string picture = Orders[Math.Max(0, Tabs.GetSelectedIndex())].Score;
        Podium.Show([.. players.Select(static player => (player.User, player.Score, 0L))], picture, animate);
        Tabs.ContentGroup.DestroyChildren();
        Tabs.StaticFooterContentGroup!.DestroyChildren();
        foreach (var player in players.Skip(PodiumCtrl.Places)) Add(Tabs.ContentGroup, player, picture);
        Add(Tabs.StaticFooterContentGroup, me, picture);
    }

    static void Add(Box list, Ranked player, string picture)
    {
        var row = Templates.PlayerRow.Create(list);
        row.Show(player.User, player.Crew, (int)player.Place, player.Score, isMe: player.User == User.instance);
        row.ScorePicture.Sprite = Sprite.Named(picture);
    }
}
