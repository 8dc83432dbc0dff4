namespace Game;

/// <summary>The button of the quest book says how much waits there, and calls when something can be collected.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Seconds after which what has just happened is counted.</summary>
    const float CountDelay = 1;

    bool _hasCounted;
    Routine? _search;

    void FollowQuests()
    {
        var user = User.instance;
        user.OnStatsUpdate += CountQuestsSoon;
        user.OnAchievementDataUpdate += CountQuestsSoon;
        if (SceneController.instance is not { } scene) return;
        scene.itemsHelper.Changed += CountQuestsSoon;
        scene.itemsHelper.Changed += CountTasksSoon;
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
        var (waiting, isReady) = (0, false);
        foreach (var kind in Enum.GetValues<QuestKind>())
        {
            var quests = Quest.Get(kind);
            waiting += Quest.CountWaiting(kind, quests);
            isReady |= quests.Any(static quest => quest.IsReady);
            if (kind == QuestKind.Goal) Celebrate(quests);
        }
        (UserTaskButton.Count, UserTaskButton.Calls) = (waiting, isReady);
    }

    /// <summary>
    /// What the hood has just reached is offered as soon as the player has time, each chain once.
    /// What he found ready when he came is no news.
    /// </summary>
    void Celebrate(IEnumerable<Quest> goals)
    {
        var told = User.instance.achievements;
        foreach (var goal in goals)
        {
            if (!goal.IsReady || told.HasAchievementShownInSession(goal.Item!.itemId)) continue;
            told.UpdateAchievementShownInSession(goal.Item.itemId);
            if (_hasCounted) Run(Offer(goal));
        }
        _hasCounted = true;
    }

    /// <summary>Unless he looks into the quest book first: there he sees it himself.</summary>
    IEnumerator<Wait> Offer(Quest goal)
    {
        do
        {
            yield return Wait.Seconds(Look);
            if (App.Screen.Down<QuestWindowCtrl>() is not null) yield break;
        }
        while (!HasTime || _isShowing);
        if (goal.Renew() is { IsReady: true } reached) UIController.instance?.ShowAchievementCollectWindow(reached);
    }
}
