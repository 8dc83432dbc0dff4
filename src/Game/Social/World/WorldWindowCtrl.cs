namespace Game;

/// <param name="Ago">Such as "2m".</param>
public sealed record ChatLine(UserBase From, string Text, string Ago);

/// <summary>Something that somebody has done.</summary>
/// <param name="Stars">That it brought; 0 for none.</param>
/// <param name="Way">What the button says; null where it leads nowhere.</param>
public sealed record WorldEvent(string Picture, UserBase Who, string Text, string Ago, int Stars = 0, string? Way = null);

/// <summary>What the city says, and what it does.</summary>
public sealed class WorldWindowCtrl : RoomWindowCtrl
{
    IReadOnlyList<ChatLine> _chat = [];
    IReadOnlyList<WorldEvent> _events = [];

    [Part] public TabsWidgetCtrl Tabs;

    /// <summary>The player has written something. It stays in its field until <see cref="PostBoxCtrl.Clear"/>.</summary>
    public Signal<PostBoxCtrl, string> Posted;

    /// <summary>He wants to see it.</summary>
    public Signal<WorldEvent> Followed;

    public void Show(IReadOnlyList<ChatLine> chat, IReadOnlyList<WorldEvent> events, bool isNews = false)
    {
        (_chat, _events) = (chat, events);
        Tabs.OnTabRendered = Open;
        Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.StageTab,
            buttons =
            [
                new TabsWidgetTabOptions { text = "CHAT", iconSprite = "icon_chat", selected = !isNews },
                new TabsWidgetTabOptions { text = "EVENTS", iconSprite = "gg_icon_global", selected = isNews },
            ],
        });
    }

    void Open(int page)
    {
        Tabs.ContentGroup.DestroyChildren();
        Tabs.StaticFooterContentGroup!.DestroyChildren();
        if (page == 0)
        {
            foreach (var line in _chat) Templates.CommentRow.Create(Tabs.ContentGroup).Show(line);
            var box = Templates.PostBox.Create(Tabs.StaticFooterContentGroup);
            box.Posted += text => Posted.Raise(box, text);
            return;
        }
        foreach (var told in _events)
        {
            var row = Templates.EventRow.Create(Tabs.ContentGroup);
            row.Show(told);
            row.Action.Click += () => Followed.Raise(told);
        }
    }
}
