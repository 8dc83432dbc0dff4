namespace Game;

/// <summary>The button of the quest book says how much waits there, and calls when something can be collected.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Seconds after which what has just happened is counted.</summary>
    const float CountDelay = 1;

    void FollowQuests()
    {
        var user = User.instance;
        user.OnStatsUpdate += CountQuestsSoon;
        user.OnAchievementDataUpdate += CountQuestsSoon;
        if (SceneController.instance is { } scene) scene.itemsHelper.Changed += CountQuestsSoon;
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
        }
        (UserTaskButton.Count, UserTaskButton.Calls) = (waiting, isReady);
    }
}
