using Catalogue;

namespace Game;

public static class QuestReward
{
    extension(Quest quest)
    {
        /// <summary>The player takes what a quest brings. Nothing of it is lost, however full his storages are.</summary>
        /// <param name="then">When he has seen it. Told false, at once, when there was nothing to see: the day is over.</param>
        /// <param name="makeRoom">Told what shows it, to do so when nothing lies there any more; null to show it at once.</param>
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
                if (quest.Kind == QuestKind.Day && User.instance.dailyTask.list.Values.All(static count => count < 0))
                    Analytics.instance.TrackCustom("all_daily_task_collected");
                SoundController.instance.Play(quest.Kind == QuestKind.Day ? "collect_reward" : "collect_achievement");
                if (makeRoom is null) Show();
                else makeRoom(Show);

                void Show() => UIController.instance?.ShowStatsCollectWindowWithIconUrl(
                    quest.Name.ToUpperInvariant(), gains, quest.Picture, () => then(true));
            }, IORequestOptions.Signed);
        }
    }
}
