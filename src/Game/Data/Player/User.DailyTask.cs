using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>How far the player has come with the tasks of the day.</summary>
    public sealed class DailyTask
    {
        readonly Dictionary<int, long> _list = [];

        /// <summary>Seconds that a day of tasks lasts.</summary>
        long _dailyTaskResetInterval;

        /// <summary>By the task's item. Below 0: its reward has been taken.</summary>
        public IReadOnlyDictionary<int, long> list => _list;

        /// <summary>Days of tasks since the beginning of time.</summary>
        public long dayIndex { get; private set; }

        /// <param name="resetData">A new day has begun.</param>
        public void UpdateData(Json data, bool resetData)
        {
            _dailyTaskResetInterval = Items.instance.GetGameConfig("DTRI", 0);
            if (data.IsArray) return; // nothing to tell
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

        public long GetCurrentTaskCount(int taskId) => _list.GetValueOrDefault(taskId);

        /// <summary>Seconds.</summary>
        public long GetDailyTaskTimeRemaining() =>
            Math.Min(_dailyTaskResetInterval, (dayIndex + 1) * _dailyTaskResetInterval - (long)instance.Now());
    }
}
