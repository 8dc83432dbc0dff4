namespace Game;

/// <summary>Tasks of the day, tasks for the hood, and reputations.</summary>
public sealed class QuestWindowCtrl : ClosableWindowCtrl
{
    IReadOnlyList<Quest>[] _pages = [];
    long _left;

    [Part] public TabsWidgetCtrl Tabs;

    /// <summary>The player takes the reward of this one.</summary>
    public Signal<Quest> Collected;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Show(Quest.GetDay(), User.instance.dailyTask.GetDailyTaskTimeRemaining(), Quest.GetGoals(), Quest.GetReputations());
        base.SetOptions(options); // whose callback may show something else
    }

    /// <param name="left">Seconds until there are new tasks of the day.</param>
    /// <param name="page">The one that is open first.</param>
    public void Show(IReadOnlyList<Quest> day, long left, IReadOnlyList<Quest> goals, IReadOnlyList<Quest> reputations, int page = 0)
    {
        (_pages, _left) = ([day, goals, reputations], left);
        Tabs.OnTabRendered = Open;
        Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.StageTab,
            buttons = [Tab(0, "DAILY TASK", "icon_time"), Tab(1, "TASKS", "icon_build"), Tab(2, "REPS", "icon_badges")],
        });

        TabsWidgetTabOptions Tab(int i, string text, string icon)
        {
            int ready = _pages[i].Count(static quest => quest.IsReady);
            return new() { text = text, iconSprite = icon, selected = i == page, badgeText = ready > 0 ? $"{ready}" : null };
        }
    }

    void Open(int page)
    {
        Tabs.StaticHeaderContentGroup!.DestroyChildren();
        Tabs.ContentGroup.DestroyChildren();
        if (page == 0) Templates.QuestDay.Create(Tabs.StaticHeaderContentGroup).Show(_pages[0], _left);
        foreach (var quest in _pages[page].OrderBy(static quest => quest.IsReady ? 0 : quest.IsTaken ? 2 : 1))
        {
            var row = Templates.QuestRow.Create(Tabs.ContentGroup);
            row.Show(quest);
            row.CollectButton.Click += () => Collected.Raise(quest);
        }
    }
}
