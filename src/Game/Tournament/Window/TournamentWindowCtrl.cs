namespace Game;

/// <summary>Three days against everybody.</summary>
public sealed class TournamentWindowCtrl : RoomWindowCtrl
{
    public const int Match = 0, Ranks = 4;

    /// <summary>The match fills its page.</summary>
    const float PageHeight = 354;

    [Part] public TournamentProfilePanelCtrl Head;
    [Part] public TabsWidgetCtrl Tabs;

    /// <summary>The page for matches has been opened.</summary>
    public Signal<MatchPageCtrl> MatchOpened;

    /// <summary>Another page has been opened, told by its position; <see cref="ShowRanks"/> answers the last one.</summary>
    public Signal<int> PageOpened;

    /// <param name="rewards">That wait to be taken.</param>
    public void Show(TournamentHead told, int rewards = 0, int page = Match)
    {
        Head.Show(told);
        Tabs.OnTabRendered = Open;
        Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.StageTab,
            buttons =
            [
                Tab(Match, "MATCH", "icon_attack_button"), Tab(1, "EVENTS", "gg_icon_global"), Tab(2, "REWARDS", "gift", rewards),
                Tab(3, "CHAT", "icon_chat"), Tab(Ranks, "LEADERBOARD", "icon_trophy"),
            ],
        });

        TabsWidgetTabOptions Tab(int i, string text, string icon, int count = 0) =>
            new() { text = text, iconSprite = icon, selected = i == page, badgeText = count > 0 ? $"{count}" : null };
    }

    /// <param name="best">The first of them first, with what their places would bring now.</param>
    public void ShowRanks(IReadOnlyList<Winner> best, Winner me)
    {
        foreach (var winner in best) Add(Tabs.ContentGroup, winner, isMe: false);
        Add(Tabs.StaticFooterContentGroup!, me, isMe: true);

        static void Add(Box list, Winner winner, bool isMe)
        {
            var row = Templates.TournamentHallOfFameListItem.Create(list);
            row.CellWidth = 130;
            row.Show(winner, isMe);
        }
    }

    void Open(int page)
    {
        Tabs.ContentGroup.DestroyChildren();
        Tabs.StaticFooterContentGroup!.DestroyChildren();
        if (page != Match)
        {
            PageOpened.Raise(page);
            return;
        }
        var match = Templates.MatchPage.Create(Tabs.ContentGroup);
        match.Node.Height = PageHeight;
        MatchOpened.Raise(match);
    }
}
