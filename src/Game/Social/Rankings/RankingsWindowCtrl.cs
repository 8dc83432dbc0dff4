using Catalogue;

namespace Game;

public sealed class RankingsWindowOptions : ClosableWindowOptions
{
    /// <summary>Categories between which the player can switch.</summary>
    public IReadOnlyList<RankingOrder> orders = RankingOrder.OfCity;

    /// <summary>Id of the category that is shown.</summary>
    public string sortBy = RankingOrder.OfCity[0].Id;

    /// <summary>Scroll position of the list in units. It is kept while the player looks at a profile.</summary>
    public float scrollPosition;
}

public sealed record Ranked(UserBase User, int Place, long Score);

/// <summary>
/// Ranks players by different categories. The top three stand on a podium, and the player's own rank is always visible at the bottom.
/// </summary>
public sealed class RankingsWindowCtrl : RoomWindowCtrl
{
    /// <summary>Number of places per page.</summary>
    const int PageSize = 10;

    /// <summary>Top margin in units if there is only one category, and therefore no tabs.</summary>
    const float TopMarginWithoutTabs = 80;

    RankingsWindowOptions _options = new();
    IReadOnlyList<Ranked> _players = [];
    Ranked? _me;
    PaginationCtrl _pages = null!;

    [Part] public PodiumCtrl Podium;
    [Part] public StageTabsCtrl Tabs;
    [Part] public Label Subject;

    ScrollList List => Tabs.LongList;

    string ScorePicture => _options.orders[Math.Max(0, Tabs.GetSelectedIndex())].Score;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not RankingsWindowOptions own) return;
        Open(own, Ask);
    }

    /// <param name="turn">Called with the index of each category that is selected.</param>
    public void Open(RankingsWindowOptions options, Action<int> turn)
    {
        _options = options;
        if (options.orders.Count == 1)
            (Tabs.ButtonsList.Node.Active, Tabs.Node.Margin) = (false, Tabs.Node.Margin with { Top = TopMarginWithoutTabs });
        Tabs.OnTabRendered = turn;
        Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.SubTabsWidgetTab_IconTopSmall,
            buttons = [.. options.orders.Select(order => new TabsWidgetTabOptions
            {
                text = order.Text, iconSprite = order.Icon, selected = order.Id == options.sortBy,
            })],
        });
    }

    /// <param name="players">Sorted by rank, with the best first.</param>
    /// <param name="me">The player's own rank, which can be outside the list.</param>
    public void Show(IReadOnlyList<Ranked> players, Ranked me, bool animate = true)
    {
        (_players, _me) = (players, me);
        Podium.Show([.. players.Take(PodiumCtrl.Places).Select(static player => new Champion(player.User, player.Place, player.Score))],
            ScorePicture, animate);
        Tabs.IsLong = true;
        List.Show<PlayerRowCtrl, Ranked>([.. players.Skip(PodiumCtrl.Places)], Fill);
        Tabs.StaticFooterContentGroup!.DestroyChildren();
        Tabs.StaticFooterContentGroup.Active = true;
        var mine = Templates.PlayerRow.Create(Tabs.StaticFooterContentGroup);
        Fill(mine, me);
        mine.Chosen = _ => List.JumpTo(Math.Max(0, me.Place - 1 - PodiumCtrl.Places), before: List.Size.Y / 2);
        ShowPage();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _pages = Templates.Pagination.Create(Tabs.StaticHeaderContentGroup!);
        _pages.OnPageChanged += Turn;
        _pages.Node.Margin = new(0, 10, 0, 0);
        (List.Row, List.RowHeight, List.Gap) = (Templates.PlayerRow, 59, 8);
        List.Scrolled += _ =>
        {
            _options.scrollPosition = List.At;
            ShowPage();
        };
    }

    void Ask(int order)
    {
        var (id, _, _, stat, label, _) = _options.orders[order];
        if (id != _options.sortBy) (_options.sortBy, _options.scrollPosition) = (id, 0);
        Subject.Text = label;
        ShowMessage("Loading...").IsBusy = true;
        _players = [];
        IO.LoadList("leaders/get_leaders", new() { ["stat"] = stat, ["count"] = "200", ["skip"] = "0" }, reply =>
        {
            if (IsGone || id != _options.sortBy) return; // the player has selected another category meanwhile
            var players = Read(reply.json, stat);
            if (players.Count == 0)
            {
                ShowMessage(reply.IsAccepted ? "No Players In Leaderboard" : Texts.LoadingFailed);
                return;
            }
            Ranked me = new(User.instance, Util.GetInt(reply.json, [CupField.Place]), User.instance.stats[stat]);
            if (me == _me && players.SequenceEqual(_players)) return; // the previous ranking is still up to date
            Show(players, me, animate: _players.Count == 0 && _options.scrollPosition == 0);
            List.At = _options.scrollPosition;
        });
    }

    /// <summary>
    /// Reads the ranking. The response also contains the data of the listed players, so that they are in the <see cref="UserStore"/>.
    /// </summary>
    static List<Ranked> Read(Json? told, string stat)
    {
        List<Ranked> players = [];
        for (int i = 0; told?["leaders"]?[i] is { } row; i++)
        {
            string id = row[CardField.Player]?.Text ?? "";
            if ((id == User.instance.userId ? User.instance : UserStore.instance.GetUser(id)) is { } user)
                players.Add(new(user, i + 1, Util.GetLong(row, [stat])));
        }
        return players;
    }

    EmptyLineCtrl ShowMessage(string message)
    {
        Tabs.IsLong = _pages.Node.Active = false;
        Podium.Show([], ScorePicture, animate: false);
        Tabs.ContentGroup.DestroyChildren();
        Tabs.StaticFooterContentGroup!.Active = false;
        var line = Templates.EmptyLine.Create(Tabs.ContentGroup);
        line.Message = message;
        return line;
    }

    void Fill(PlayerRowCtrl row, Ranked player)
    {
        bool isMe = player.User == User.instance;
        row.Show(player.User, player.User.info.clan is { } clan ? Texts.EscapeMarkup(clan.info.name) : isMe ? "Your place" : null,
            player.Place, player.Score, isMe: isMe);
        row.ScorePicture.Sprite = Sprite.Named(ScorePicture);
        row.Chosen = static user => UIController.instance?.ShowProfile(user);
    }

    /// <summary>Index of the page that is in view.</summary>
    int Page => (List.IndexAt(List.At) + PodiumCtrl.Places) / PageSize;

    void Turn(int pages) => List.JumpTo(Math.Max(0, (Page + pages) * PageSize - PodiumCtrl.Places), seconds: 0.25f);

    void ShowPage()
    {
        int page = Page, last = Math.Min((page + 1) * PageSize, _players.Count);
        _pages.Node.Active = _players.Count > PageSize;
        _pages.SetOptions(new PaginationOptions { title = $"Places {page * PageSize + 1} to {last}", currentPage = page,
            currentPageSize = last - page * PageSize, maxPageSize = PageSize });
    }
}
