namespace Game;

/// <summary>The quest button shows the number of open tasks and rewards. It hops while a reward can be collected.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Seconds between a change and the new count. Further changes in this time restart the delay.</summary>
    const float CountDelay = 1;

    /// <summary>Item IDs of the achievements whose reward is waiting to be offered.</summary>
    readonly HashSet<int> _offered = [];

    Routine? _search;

    /// <summary>Day whose tasks have been counted.</summary>
    long _taskDay;

    void FollowQuests()
    {
        var user = User.instance;
        user.OnStatsUpdate += CountQuestsSoon;
        user.OnStatsUpdate += CountTasksSoon; // every new task costs something, and this changes the stats
        user.OnAchievementDataUpdate += CountQuestsSoon;
        if (Main.instance is { } main) main.OnTimerTick += FollowTaskDay;
        if (SceneController.instance is not { } scene) return;
        scene.itemsHelper.Changed += CountQuestsSoon;
        scene.itemsHelper.Changed += CountTasksSoon;
        BuilderPanel.Count = user.SuggestionCount;
        BuilderPanel.Node.Click += CountTasksSoon; // the popup searches for tasks again, and the badge has to match it
        CountTasksSoon();
    }

    /// <summary>Updates the number of suggested tasks on the builder panel after a short delay.</summary>
    void CountTasksSoon()
    {
        const float Calm = 2; // seconds without changes; there are many while the hood is loading
        const int Most = 3;
        After(Calm, () =>
        {
            _search?.Stop();
            _search = User.GetUserTasks(Most, found =>
            {
                if (!IsGone) BuilderPanel.Count = User.instance.SuggestionCount = TutorialManager.instance.tutorialActive ? 0 : found.Count;
            });
        }, "tasks");
    }

    /// <summary>Counts the new tasks when the next day begins.</summary>
    void FollowTaskDay()
    {
        var today = User.instance.dailyTask;
        today.FollowDay();
        if (today.dayIndex != _taskDay) CountQuests();
    }

    void CountQuestsSoon() => After(CountDelay, CountQuests, "quests");

    void CountQuests()
    {
        _taskDay = User.instance.dailyTask.dayIndex;
        int waiting = 0;
        List<Quest> ready = [];
        foreach (var kind in Enum.GetValues<QuestKind>())
        {
            var quests = Quest.Get(kind);
            waiting += Quest.CountWaiting(kind, quests);
            ready.AddRange(quests.Where(static quest => quest.IsReady));
        }
        (UserTaskButton.Count, UserTaskButton.Calls) = (waiting, ready.Count > 0);
        OfferRewards([.. ready.Where(static quest => quest.Kind != QuestKind.Day)]);
    }

    /// <summary>
    /// Offers the rewards that the player has just earned as soon as the player is not busy, each achievement once. A fight can complete
    /// several reputation achievements: only one of them is offered, and none during the tutorial. The others remain in the quest book.
    /// </summary>
    void OfferRewards(IReadOnlyList<Quest> ready)
    {
        var told = User.instance.achievements;
        told.ReadyAtStart ??= [.. ready.Select(static goal => goal.Item!.itemIdOrg)];
        bool hasMedal = TutorialManager.instance.tutorialActive;
        foreach (var goal in ready)
        {
            var level = goal.Item!;
            if (told.ReadyAtStart.Contains(level.itemIdOrg) || told.HasAchievementShownInSession(level.itemId)
                || _offered.Contains(level.itemId)) continue;
            if (goal.Kind != QuestKind.Goal && hasMedal) told.UpdateAchievementShownInSession(level.itemId);
            else
            {
                _offered.Add(level.itemId);
                Run(Offer(goal));
            }
            hasMedal |= goal.Kind == QuestKind.Reputation;
        }
    }

    /// <summary>
    /// Offers the reward as soon as the player is not busy, unless the player opens the quest book
    /// before that. If the player leaves the hood first, the reward is offered after the return.
    /// </summary>
    IEnumerator<Wait> Offer(Quest goal)
    {
        bool isSeen;
        do
        {
            yield return Wait.Seconds(IdleCheckInterval);
            isSeen = App.Screen.Down<QuestWindowCtrl>() is not null;
        }
        while (!isSeen && (!IsPlayerIdle || _isShowing));
        User.instance.achievements.UpdateAchievementShownInSession(goal.Item!.itemId);
        if (!isSeen && goal.GetCurrentState() is { IsReady: true } reached) UIController.instance?.ShowAchievementCollectWindow(reached);
    }
}
