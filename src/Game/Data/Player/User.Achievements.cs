using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>
    /// The levels of a player's achievements for which the reward has been collected. Progress is always that of the signed-in player.
    /// </summary>
    public sealed class AchievementsList
    {
        readonly Dictionary<int, int> _list = [];
        readonly HashSet<int> _shownAchievementsInSession = [];

        public IReadOnlyDictionary<int, int> list => _list;

        /// <summary>
        /// Achievements whose reward was already available when the game started,
        /// so that they are not announced. Null until this has been checked.
        /// </summary>
        public HashSet<int>? ReadyAtStart { get; set; }

        public void UpdateData(Json? data)
        {
            if (data is null or { IsArray: true }) return;
            foreach (string key in data.Keys)
                if (int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out int achievement))
                    _list[achievement] = Util.GetInt(data, [key]);
            instance.OnAchievementDataUpdate.Raise();
        }

        public int GetCurrentMasteryLevel(int id) => _list.GetValueOrDefault(id);

        /// <summary>Returns the next level, or the last one if all have been reached.</summary>
        public Items.ItemConf? GetCurrentMasteryConf(int id) => Items.instance.GetItem(id)?.AtLevel(GetCurrentMasteryLevel(id));

        public long GetCountForMastery(int id) =>
            Items.instance.GetItem(id) is { } achievement ? Items.GetAchievementTarget(achievement) : 0;

        public long GetCurrentCount(int id) =>
            Items.instance.GetItem(id) is { } achievement ? Items.instance.GetAchievementProgress(achievement, instance) : 0;

        public bool HasUnlockedAchievement(Items.ItemConf achievement) => Items.instance.HasReachedAchievement(achievement, instance);

        /// <summary>Remembers that the player has been notified of this achievement.</summary>
        public void UpdateAchievementShownInSession(int id) => _shownAchievementsInSession.Add(id);

        public bool HasAchievementShownInSession(int id) => _shownAchievementsInSession.Contains(id);
    }
}
