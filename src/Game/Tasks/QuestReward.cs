using Catalogue;

namespace Game;

public static class QuestReward
{
    extension(Quest quest)
    {
        /// <summary>Claims the reward of a quest. The player always receives all of it, even if the storage is full.</summary>
        /// <param name="then">Receives true after the player has seen the reward.
        /// Receives false immediately if there is none, because the day is over.</param>
        /// <param name="makeRoom">Receives the action that shows the reward, and has to
        /// call it when no window is in the way. Null shows the reward immediately.</param>
        public void Collect(Action<bool> then, Action<Action>? makeRoom = null)
        {
            if (quest.Item is not { } item) return;
            var (path, name, answer) = quest.Kind == QuestKind.Day
                ? ("dailytasks/collect", "iid", ReplySection.Task) : ("achievements/collect", "aid", ReplySection.Achievement);
            IO.Api(path, new() { [name] = $"{item.itemIdOrg}" }, reply =>
            {
                if (reply.json?[answer]?[Trade.Gains] is not { } gains)
                {
                    then(false);
                    return;
                }
                if (quest.Kind == QuestKind.Day) PushNotificationHandler.WithdrawDailyTaskReady(item.locale.name);
                if (quest.Kind == QuestKind.Day && User.instance.dailyTask.list.Values.All(static count => count < 0))
                    Analytics.instance.TrackCustom("all_daily_task_collected");
                if (makeRoom is null) Show();
                else makeRoom(Show);

                void Show() => UIController.instance?.ShowStatsCollectWindowWithIconUrl(
                    quest.Name.ToUpperInvariant(), gains, quest.Picture, () => then(true),
                    sound: quest.Kind == QuestKind.Day ? "collect_reward" : "collect_achievement");
            }, IORequestOptions.Signed);
        }
    }
}
