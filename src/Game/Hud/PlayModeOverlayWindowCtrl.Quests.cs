namespace Game;

/// <summary>The button of the quest book says how much waits there, and calls when something can be collected.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Seconds after which what has just happened is counted.</summary>
    const float CountDelay = 1;

    /// <summary>Chains whose reward is about to be offered.</summary>
    readonly HashSet<int> _offered = [];

    Routine? _search;

    void FollowQuests()
    {
        var user = User.instance;
        user.OnStatsUpdate += CountQuestsSoon;
        user.OnStatsUpdate += CountTasksSoon; // whatever is begun costs something
        user.OnAchievementDataUpdate += CountQuestsSoon;
        if (SceneController.instance is not { } scene) return;
        scene.itemsHelper.Changed += CountQuestsSoon;
        scene.itemsHelper.Changed += CountTasksSoon;
        BuilderPanel.Node.Click += CountTasksSoon; // there he reads what they are
        CountTasksSoon();
    }

    /// <summary>What the builders could do next stands on their plate.</summary>
    void CountTasksSoon()
    {
        const float Calm = 2; // the hood is being built, or filled
        const int Most = 3;
        After(Calm, () =>
        {
            _search?.Stop();
            _search = User.GetUserTasks(Most,
                found => { if (!IsGone) BuilderPanel.Count = TutorialManager.instance.tutorialActive ? 0 : found.Count; });
        }, "tasks");
    }

    void CountQuestsSoon() => After(CountDelay, CountQuests, "quests");

    void CountQuests()
    {
        int waiting = 0;
        List<Quest> ready = [];
        foreach (var kind in Enum.GetValues<QuestKind>())
        {
            var quests = Quest.Get(kind);
            waiting += Quest.CountWaiting(kind, quests);
            ready.AddRange(quests.Where(static quest => quest.IsReady));
        }
        (UserTaskButton.Count, UserTaskButton.Calls) = (waiting, ready.Count > 0);
        Celebrate([.. ready.Where(static quest => quest.Kind != QuestKind.Day)]);
    }

    /// <summary>
    /// What the player has just reached is offered as soon as he has time, each chain once. A fight can make him known for several
    /// things: one medal is enough for the way home, and none for a newcomer who is being led. The others wait in the quest book.
    /// </summary>
    void Celebrate(IReadOnlyList<Quest> ready)
    {
        var told = User.instance.achievements;
        told.FoundReady ??= [.. ready.Select(static goal => goal.Item!.itemIdOrg)];
        bool hasMedal = TutorialManager.instance.tutorialActive;
        foreach (var goal in ready)
        {
            var level = goal.Item!;
            if (told.FoundReady.Contains(level.itemIdOrg) || told.HasAchievementShownInSession(level.itemId)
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
    /// Unless he looks into the quest book first: there he sees it himself. Whoever leaves before that is offered it when he is back.
    /// </summary>
    IEnumerator<Wait> Offer(Quest goal)
    {
        bool isSeen;
        do
        {
            yield return Wait.Seconds(Look);
            isSeen = App.Screen.Down<QuestWindowCtrl>() is not null;
        }
        while (!isSeen && (!HasTime || _isShowing));
        User.instance.achievements.UpdateAchievementShownInSession(goal.Item!.itemId);
        if (!isSeen && goal.Renew() is { IsReady: true } reached) UIController.instance?.ShowAchievementCollectWindow(reached);
    }
}
