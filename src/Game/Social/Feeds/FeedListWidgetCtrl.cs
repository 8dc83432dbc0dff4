using Catalogue;

namespace Game;

public class FeedListWidgetOptions : WidgetItemOptions
{
    public required Template<FeedRowCtrl> feedItemPrefab;

    /// <summary>Whose list it is, and of what kind.</summary>
    public string feedID = "", feedType = "";

    /// <summary>What is added while it is open comes at once.</summary>
    public bool socketListen;

    /// <summary>The player has just written it; the server's list may not have it yet.</summary>
    public FeedItem? newFeedItem;

    /// <summary>Others have written something that the player has not read yet.</summary>
    public bool hasNews;

    /// <summary>Stands there when there is nothing to read.</summary>
    public string emptyText = "Nobody has written anything yet.", emptyIcon = "icon_chat";
}

/// <summary>What was said or done, the newest first.</summary>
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

    /// <summary>Something has come or gone.</summary>
    public Signal OnItemsChanged;

    public IReadOnlyList<FeedItem> items => _items;

    /// <summary>Whoever writes here writes to the player.</summary>
    public bool IsOwnWall => _room == $"{User.instance.blocked.feedType}:{User.instance.userId}";

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not FeedListWidgetOptions own) return;
        Prepare(own.feedItemPrefab, own.emptyText, own.emptyIcon);
        if (own.newFeedItem is { } fresh) _items.Add(fresh);
        _room = $"{own.feedType}:{own.feedID}";
        SocketController.instance.OnFeedUpdate += Hear;
        User.instance.blocked.OnChange += Render;
        if (_isMember = own.socketListen) SocketController.instance.JoinRoom(_room);
        IO.Api("feed/get_feeds", new() { ["type"] = own.feedType, ["touid"] = own.feedID }, reply =>
        {
            if (IsGone) return;
            if (!reply.IsAccepted) Nothing.Message = Texts.Unread;
            Take(reply.json?[own.feedType]);
            if (own.hasNews) ShowNewest();
        }, IORequestOptions.Signed);
    }

    public void Show(Template<FeedRowCtrl> row, IEnumerable<FeedItem> items)
    {
        Prepare(row, "Nobody has written anything yet.", "icon_chat");
        _items.AddRange(items);
        Loading.Active = false;
        Render();
    }

    /// <summary>On top; in its old place if it is there already, and only something about it is new.</summary>
    public void Add(FeedItem item)
    {
        if (_items.FindIndex(known => known.key == item.key) is >= 0 and var place)
        {
            _items[place] = item;
            Render();
            return;
        }
        _items.Insert(0, item);
        bool isReading = List.At > 0 && !item.isMine;
        Render();
        if (isReading) List.At += List.StartOf(1); // what he reads stays where it is
        else List.ScrollTo(0, 0.2f);
    }

    public void Remove(FeedItem item)
    {
        _items.Remove(item);
        Render();
    }

    /// <summary>Also when something has changed about those who have written.</summary>
    public void Render()
    {
        Nothing.Node.Active = _items.Count == 0 && !Loading.Active;
        List.Show<FeedRowCtrl, FeedItem>(_items, static (row, item) => row.Show(item));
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
        Run(KeepTime());
    }

    void Hear(SocketResponse told)
    {
        if ($"{told.json["ty"]?.Text}:{told.json["to"]?.Text}" != _room || told.json[ReplySection.Entry] is not { } entry) return;
        if (FeedItem.Read(entry) is not { } item) return;
        if (!item.isMine) UiSounds.Play("message_pop");
        Add(item);
    }

    void Take(Json? told)
    {
        Loading.Active = false;
        List<FeedItem> all = [];
        for (int i = (told?.Count ?? 0) - 1; i >= 0; i--) if (FeedItem.Read(told![i]!) is { } item) all.Add(item);
        _items.RemoveAll(known => all.Exists(item => item.key == known.key)); // what is left has come meanwhile
        _items.AddRange(all);
        Render();
    }

    void ShowNewest()
    {
        const float Sight = 0.4f; // then it stands still
        List.LayoutNow();
        if (List.RowAt(0) is { Node: Box newest }) UIController.instance?.ShowHighlightTargetWindow(newest, Sight);
    }

    /// <summary>What was a minute ago is two minutes ago now.</summary>
    IEnumerator<Wait> KeepTime()
    {
        while (true)
        {
            yield return Wait.Seconds(Minute);
            Render();
        }
    }
}
