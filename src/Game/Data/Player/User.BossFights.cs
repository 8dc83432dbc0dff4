using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>The player's progress in the fights against a boss.</summary>
    public sealed class BossFightInfo
    {
        public int bossFightId { get; internal init; }

        /// <summary>Configuration of the next round; after the last round, this one.</summary>
        public Items.ItemConf? bossFightConf { get; internal set; }

        public int masteryLevel { get; private set; }

        /// <summary>Unix time in seconds when the boss can be fought again.</summary>
        public long eta { get; private set; }

        /// <summary>Loot that the player has already taken in this round, in fights that were not won.</summary>
        public (long Cash, long Product) taken { get; private set; }

        public void UpdateData(Json data)
        {
            if (data["ml"] is not null)
            {
                masteryLevel = Util.GetInt(data, ["ml"], masteryLevel);
                bossFightConf = bossFightConf?.AtLevel(masteryLevel);
            }
            eta = Util.GetLong(data, ["eta"], eta);
            taken = (Util.GetLong(data, ["tk", Stat.Cash]), Util.GetLong(data, ["tk", Stat.Product]));
        }
    }

    public sealed class BossFights
    {
        readonly Dictionary<int, BossFightInfo> _data = [];

        public void UpdateData(Json? data)
        {
            foreach (string key in data?.Keys ?? [])
                if (int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out int fight))
                    GetBossFightInfo(fight).UpdateData(data![key]!);
        }

        /// <summary>Returns the progress for this fight, or an empty one if the player has not fought this boss yet.</summary>
        public BossFightInfo GetBossFightInfo(int bossFightId)
        {
            if (!_data.TryGetValue(bossFightId, out var fight))
                _data[bossFightId] = fight = new() { bossFightId = bossFightId, bossFightConf = Items.instance.GetItem(bossFightId) };
            return fight;
        }
    }

    /// <summary>The squads with which the player has won recently, by index. The most recent one has the index 0.</summary>
    public sealed class AttackFormations
    {
        readonly Json _data = Json.NewObject();

        public IReadOnlyList<string> Indices => [.. _data.Keys.Order(StringComparer.Ordinal)];

        public void UpdateData(Json? data)
        {
            foreach (string key in data?.Keys ?? []) _data[key] = data![key]!;
        }

        public Json? GetFormationDataByIndex(string formationIndex) => _data[formationIndex];
    }
}
