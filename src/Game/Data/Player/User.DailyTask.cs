using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>The player's progress in the daily tasks.</summary>
    public sealed class DailyTask
    {
        readonly Dictionary<int, long> _list = [];

        /// <summary>Length of a task day in seconds.</summary>
        long _dailyTaskResetInterval;

        /// <summary>The latest day after which the tasks of the next day were requested.</summary>
        long _requestedAfter = -1;

        /// <summary>Progress by item id of the task. Negative if the reward has been collected.</summary>
        public IReadOnlyDictionary<int, long> list => _list;

        /// <summary>Number of task days since 1970.</summary>
        public long dayIndex { get; private set; }

        /// <param name="resetData">True when a new day has begun.</param>
        public void UpdateData(Json data, bool resetData)
        {
            _dailyTaskResetInterval = Items.instance.GetGameConfig("DTRI", 0);
            if (data.IsArray) return; // the server sends an empty array if there is no progress
            if (resetData)
            {
                dayIndex = Util.GetLong(data, ["info", "di"]);
                _list.Clear();
            }
            foreach (string key in data["stats"]?.Keys ?? [])
                if (int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out int task))
                    _list[task] = Util.GetInt(data, ["stats", key]);
            if (resetData) LocalPushNotificationHandler.instance.SheduleDailyTaskReminderNotification();
        }

        /// <summary>
        /// Requests the tasks of the next day once the current day is over. Called every second by everything that shows the tasks.
        /// </summary>
        public void FollowDay()
        {
            if (_requestedAfter == dayIndex || GetDailyTaskTimeRemaining() > 0) return;
            _requestedAfter = dayIndex;
            IO.Api("dailytasks/get_tasks", new() { ["uid"] = instance.userId }, null,
                IORequestOptions.Signed with { waitTillSuccess = true });
        }

        public long GetCurrentTaskCount(int taskId) => _list.GetValueOrDefault(taskId);

        /// <summary>Seconds until the next task day.</summary>
        public long GetDailyTaskTimeRemaining() =>
            Math.Min(_dailyTaskResetInterval, (dayIndex + 1) * _dailyTaskResetInterval - (long)instance.Now());
    }
}
