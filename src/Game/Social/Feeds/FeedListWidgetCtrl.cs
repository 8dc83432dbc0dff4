using Catalogue;

namespace Game;

public class FeedListWidgetOptions : WidgetItemOptions
{
    public required Template<FeedRowCtrl> feedItemPrefab;

    /// <summary>Id of the feed's owner, and type of the feed.</summary>
    public string feedID = "", feedType = "";

    /// <summary>If true, new entries are received over the socket while the list is open.</summary>
    public bool socketListen;

    /// <summary>
    /// An entry that the player has just posted. It is shown immediately, because the server's list may not contain it yet.
    /// </summary>
    public FeedItem? newFeedItem;

    /// <summary>True if the feed has entries by others that the player has not read yet. The newest one is highlighted.</summary>
    public bool hasNews;

    /// <summary>Text and icon that are shown while the feed is empty.</summary>
    public string emptyText = "Nobody has written anything yet.", emptyIcon = "icon_chat";
}

/// <summary>Shows a feed, with the newest entry at the top.</summary>
public sealed class FeedListWidgetCtrl : WidgetItemCtrl
{
    const float Minute = 60;

    readonly List<FeedItem> _items = [];
    FeedRowCtrl? _probe;
    string _room = "";
    bool _isMember;

    [Part] public ScrollList List;
    [Part] public Box Loading, Ruler;
    [Part] public EmptyLineCtrl Nothing;

    /// <summary>Raised each time the list is rendered, for example after an entry has been added or removed.</summary>
    public Signal OnItemsChanged;

    public IReadOnlyList<FeedItem> items => _items;

    /// <summary>True until the server has sent the list, even if previous entries are shown meanwhile.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>True if this is the player's own wall.</summary>
    public bool IsOwnWall => _room == $"{User.instance.blocked.feedType}:{User.instance.userId}";

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not FeedListWidgetOptions own) return;
        Prepare(own.feedItemPrefab, own.emptyText, own.emptyIcon);
        string room = $"{own.feedType}:{own.feedID}";
        if (_room != room) _items.Clear();
        if (_items.Count == 0) _items.AddRange(KnownFeeds.instance[room] ?? []);
        FeedItem[] old = [.. _items];
        if (own.newFeedItem is { } fresh && !_items.Exists(known => known.key == fresh.key)) _items.Insert(0, fresh);
        _room = room;
        Loading.Active = _items.Count == 0;
        ShowItems();
        if (old.Length > 0)
        {
            List.LayoutNow();
            RestoreScrollPosition(List);
        }
        SocketController.instance.OnFeedUpdate += OnFeedUpdate;
        User.instance.blocked.OnChange += Render;
        User.instance.OnAtomicUpdate += OnBadgesUpdate;
        if (_isMember = own.socketListen)
        {
            SocketController.instance.JoinRoom(_room);
            SocketController.instance.OnConnectionStatusUpdate += OnConnectionStatusUpdate;
        }
        Load(own, reply =>
        {
            if (!reply.IsAccepted) Nothing.Message = Texts.LoadingFailed;
            Take(reply.json?[own.feedType], reply.IsAccepted ? old : []);
            if (own.hasNews) ShowNewest();
            own.hasNews = false; // when the player returns to this page
        }, IORequestOptions.Signed);
    }

    public void Show(Template<FeedRowCtrl> row, IEnumerable<FeedItem> items)
    {
        Prepare(row, "Nobody has written anything yet.", "icon_chat");
        _items.AddRange(items);
        Loading.Active = false;
        Render();
    }

    /// <summary>Adds an entry at the top, or replaces the existing entry with the same key.</summary>
    public void Add(FeedItem item)
    {
        if (_items.FindIndex(known => known.key == item.key) is >= 0 and var place)
        {
            _items[place] = item;
            Render();
            return;
        }
        bool isReading = List.At > 0 && !item.isMine;
        Change(() => _items.Insert(0, item));
        if (!isReading) List.ScrollTo(0, 0.2f);
    }

    public void Remove(FeedItem item)
    {
        _items.Remove(item);
        Render();
    }

    /// <summary>Renders all entries again. Also used when data about their authors has changed.</summary>
    public void Render()
    {
        ShowItems();
        if (_room != "" && !Loading.Active) KnownFeeds.instance[_room] = [.. _items];
        OnItemsChanged.Raise();
    }

    protected override void OnDestroy()
    {
        if (_isMember) SocketController.instance.LeaveRoom(_room);
    }

    void Prepare(Template<FeedRowCtrl> row, string emptyText, string emptyIcon)
    {
        (Nothing.Icon, Nothing.Message) = (Sprite.Named(emptyIcon), emptyText);
        List.Row = row;
        _probe ??= row.Create(Ruler);
        List.HeightOf = index => List.RowWidth > 0 ? _probe.HeightFor(_items[index], List.RowWidth) : List.RowHeight;
        Run(UpdateAges());
    }

    void ShowItems()
    {
        Nothing.Node.Active = _items.Count == 0 && !Loading.Active;
        List.Show<FeedRowCtrl, FeedItem>(_items, static (row, item) => row.Show(item));
    }

    void Load(FeedListWidgetOptions own, Action<IOResponse> callback, IORequestOptions options)
    {
        IsLoading = true;
        IO.Api("feed/get_feeds", new() { ["type"] = own.feedType, ["touid"] = own.feedID }, reply =>
        {
            if (IsGone || GetOptions<FeedListWidgetOptions>() != own) return; // the list has been requested again
            IsLoading = false;
            callback(reply);
        }, options);
    }

    /// <summary>After a lost connection, loads the entries that were not received in the meantime.</summary>
    void OnConnectionStatusUpdate(string status)
    {
        if (status == "connected") LoadNew();
    }

    /// <summary>Loads posts that others write on the player's own wall while it is open. This also marks them as read.</summary>
    void OnBadgesUpdate()
    {
        if (IsOwnWall && User.instance.atomic.profileCommentCount > 0) LoadNew();
    }

    void LoadNew()
    {
        if (IsLoading || GetOptions<FeedListWidgetOptions>() is not { } own) return;
        Load(own, reply =>
        {
            if (reply.IsAccepted) Take(reply.json![own.feedType], []);
        }, IORequestOptions.Signed with { waitTillSuccess = true });
    }

    void OnFeedUpdate(SocketResponse told)
    {
        if ($"{told.json["ty"]?.Text}:{told.json["to"]?.Text}" != _room || told.json[ReplySection.Entry] is not { } entry) return;
        if (FeedItem.Read(entry) is not { } item) return;
        if (!item.isMine) UiSounds.Play("message_pop");
        Add(item);
    }

    /// <param name="old">Entries from before the request. They are removed if the response does not contain them.</param>
    void Take(Json? told, FeedItem[] old)
    {
        Loading.Active = false;
        List<FeedItem> all = [];
        for (int i = (told?.Count ?? 0) - 1; i >= 0; i--) if (FeedItem.Read(told![i]!) is { } item) all.Add(item);
        Change(() =>
        {
            // The others are newer than the response, or so old that it no longer contains them.
            _items.RemoveAll(known =>
                old.Contains(known) || all.Exists(item => item.key == known.key) || all.Count > 0 && known.time < all[^1].time);
            _items.AddRange(all);
        });
        RestoreScrollPosition(List);
    }

    /// <summary>Changes the entries and renders them. If the player has scrolled down, the first visible entry stays in place.</summary>
    void Change(Action change)
    {
        int first = List.IndexAt(List.At);
        var (read, start) = (List.At > 0 ? _items.ElementAtOrDefault(first) : null, List.StartOf(first));
        change();
        Render();
        if (read is not null && _items.FindIndex(item => item.key == read.key) is >= 0 and var now) List.At += List.StartOf(now) - start;
    }

    void ShowNewest()
    {
        const float Sight = 0.4f; // seconds until the window has finished opening
        List.LayoutNow();
        if (List.RowAt(0) is { Node: Box newest }) UIController.instance?.ShowHighlightTargetWindow(newest, Sight);
    }

    /// <summary>Updates the ages of the entries once a minute.</summary>
    IEnumerator<Wait> UpdateAges()
    {
        while (true)
        {
            yield return Wait.Seconds(Minute);
            Render();
        }
    }
}
