/*
 * Shows the window for a reached goal, either with a made-up quest or with the first of the
 * player's goals or reputations.
 */
namespace Game;

sealed class AchievementCollectWindowSample : Sample<AchievementCollectWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowAchievementCollectWindow(Quest.Get(QuestKind.Goal)[0]);

    /// <summary>
    /// Make sets no Item, so the window shows the quest's own text.
    /// </summary>
    protected override void Fill(AchievementCollectWindowCtrl made, bool isLong) =>
        made.SetOptions(new AchievementCollectWindowOptions { goal = QuestRowSample.Make(0, isLong) });
}

sealed class AchievementCollectWindowRepSample : Sample
{
    public override void Open(UIController hub) => hub.ShowAchievementCollectWindow(Quest.Get(QuestKind.Reputation)[0]);
}
