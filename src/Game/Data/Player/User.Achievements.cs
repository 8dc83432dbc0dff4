using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>Levels of achievements whose reward a player has taken. Progress is always that of the player himself.</summary>
    public sealed class AchievementsList
    {
        readonly Dictionary<int, int> _list = [];
        readonly HashSet<int> _shownAchievementsInSession = [];

        public IReadOnlyDictionary<int, int> list => _list;

        /// <summary>Levels whose reward already waited when the player came, and are no news. Null until they have been counted.</summary>
        public HashSet<int>? FoundReady { get; set; }

        public void UpdateData(Json? data)
        {
            if (data is null or { IsArray: true }) return;
            foreach (string key in data.Keys)
                if (int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out int achievement))
                    _list[achievement] = Util.GetInt(data, [key]);
            instance.OnAchievementDataUpdate.Raise();
        }

        public int GetCurrentMasteryLevel(int id) => _list.GetValueOrDefault(id);

        /// <summary>The level that comes next; after the last one, the last.</summary>
        public Items.ItemConf? GetCurrentMasteryConf(int id) => Items.instance.GetItem(id)?.AtLevel(GetCurrentMasteryLevel(id));

        public long GetCountForMastery(int id) =>
            Items.instance.GetItem(id) is { } achievement ? Items.GetAchievementTarget(achievement) : 0;

        public long GetCurrentCount(int id) =>
            Items.instance.GetItem(id) is { } achievement ? Items.instance.GetAchievementProgress(achievement, instance) : 0;

        public bool HasUnlockedAchievement(Items.ItemConf achievement) => Items.instance.HasReachedAchievement(achievement, instance);

        /// <summary>The player has been told that he has reached it.</summary>
        public void UpdateAchievementShownInSession(int id) => _shownAchievementsInSession.Add(id);

        public bool HasAchievementShownInSession(int id) => _shownAchievementsInSession.Contains(id);
    }
}
