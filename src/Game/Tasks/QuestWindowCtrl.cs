namespace Game;

public sealed class QuestWindowOptions : ClosableWindowOptions
{
    /// <summary>The page that is open first.</summary>
    public QuestKind page;
}

/// <summary>The quest book: daily tasks, goals for the hood, and reputations.</summary>
public sealed class QuestWindowCtrl : ClosableWindowCtrl
{
    static readonly (QuestKind Kind, string Id, string Text, string Icon)[] Pages =
    [
        (QuestKind.Day, "task", "DAILY TASK", "icon_time"), (QuestKind.Goal, "achievements", "TASKS", "icon_build"),
        (QuestKind.Reputation, "reps", "REPS", "icon_badges"),
    ];

    readonly Dictionary<QuestKind, IReadOnlyList<Quest>> _quests = [];
    QuestDayCtrl? _head;
    long _day;

    [Part] public TabsWidgetCtrl Tabs;

    /// <param name="tab">"task", "achievements" or "reps".</param>
    public static QuestKind PageOf(string tab) => Pages.FirstOrDefault(page => page.Id == tab).Kind;

    public override void SetOptions(BaseComponentOptions? options)
    {
        _day = User.instance.dailyTask.dayIndex;
        foreach (var (kind, _, _, _) in Pages) _quests[kind] = Quest.Get(kind);
        Open((options as QuestWindowOptions)?.page ?? QuestKind.Day);
        base.SetOptions(options); // last, because its callback may show something else
    }

    /// <summary>Shows these quests instead of the player's own.</summary>
    public void Show(QuestKind page, IReadOnlyList<Quest> quests)
    {
        _quests[page] = quests;
        Open(page);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Main.instance is { } main) main.OnTimerTick += FollowDay;
        User.instance.OnStatsUpdate += UpdateProgress;
        ShowMoney();
    }

    /// <summary>Shows the player's money beside the title, because the rewards are added to it.</summary>
    void ShowMoney()
    {
        var money = Templates.Money.Create(TitleBox!);
        money.ShowCurrentPlayer();
        money.Node.Margin = new(0, 5, 54, 0);
        (Title!.Align, Title.Margin) = (Anchor.Left, new(18, 0, 0, 0));
    }

    void Open(QuestKind page)
    {
        Tabs.OnTabRendered = ShowPage;
        Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.StageTab,
            buttons = [.. Pages.Select(it => new TabsWidgetTabOptions { text = it.Text, iconSprite = it.Icon,
                buttonId = it.Id, selected = it.Kind == page })],
        });
        foreach (var (kind, _, _, _) in Pages) ShowBadge(kind);
    }

    void ShowBadge(QuestKind page)
    {
        int count = Quest.CountWaiting(page, _quests[page]);
        Tabs.UpdateTabBadge((int)page, count > 0 ? $"{count}" : null, isQuiet: !_quests[page].Any(static quest => quest.IsReady));
    }

    void ShowPage(int index)
    {
        var quests = _quests[(QuestKind)index];
        Tabs.StaticHeaderContentGroup!.DestroyChildren();
        Tabs.ContentGroup.DestroyChildren();
        _head = null;
        if ((QuestKind)index == QuestKind.Day)
        {
            _head = Templates.QuestDay.Create(Tabs.StaticHeaderContentGroup);
            _head.Show(quests);
            _head.ShowTime(User.instance.dailyTask.GetDailyTaskTimeRemaining());
        }
        foreach (var quest in quests)
        {
            var row = Templates.QuestRow.Create(Tabs.ContentGroup);
            row.Show(quest);
            row.Collected += Collect;
            row.Wanted += way =>
            {
                SceneVisibility.CloseAllWindows(); // other windows could hide the place
                way();
            };
        }
    }

    /// <summary>Claims a reward. The row stays in its place and shows the next level, or that the task is completed.</summary>
    void Collect(QuestRowCtrl row, Quest quest) => quest.Collect(_ =>
    {
        if (IsGone) return;
        var next = quest.GetCurrentState();
        _quests[quest.Kind] = [.. _quests[quest.Kind].Select(known => known == quest ? next : known)];
        ShowBadge(quest.Kind);
        if (row.IsAlive()) row.TurnTo(next);
        if (quest.Kind == QuestKind.Day) _head.OrNull()?.Show(_quests[QuestKind.Day]);
    });

    /// <summary>
    /// Updates the progress of all quests. Actions in the hood are sent with a delay, so the server may count them after the window opened.
    /// </summary>
    void UpdateProgress()
    {
        foreach (var (kind, _, _, _) in Pages)
        {
            _quests[kind] = [.. _quests[kind].Select(static quest => quest.GetCurrentState())];
            ShowBadge(kind);
        }
        var rows = Tabs.ContentGroup.All<QuestRowCtrl>();
        foreach (var (row, quest) in rows.Zip(_quests[(QuestKind)Tabs.GetSelectedIndex()])) row.Refresh(quest);
    }

    /// <summary>Updates the countdown. When it has ended, shows the new tasks as soon as the server has sent them.</summary>
    void FollowDay()
    {
        var today = User.instance.dailyTask;
        today.FollowDay();
        if (today.dayIndex != _day)
        {
            _day = today.dayIndex;
            _quests[QuestKind.Day] = Quest.Get(QuestKind.Day);
            ShowBadge(QuestKind.Day);
            if (_head.IsAlive()) ShowPage((int)QuestKind.Day);
        }
        _head.OrNull()?.ShowTime(Math.Max(0, today.GetDailyTaskTimeRemaining()));
    }
}
