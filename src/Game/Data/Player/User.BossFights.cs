using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>How far the player has come with a boss.</summary>
    public sealed class BossFightInfo
    {
        public int bossFightId { get; internal init; }

        /// <summary>Of the round that comes next; after the last one, the last.</summary>
        public Items.ItemConf? bossFightConf { get; internal set; }

        public int masteryLevel { get; private set; }

        /// <summary>When he can be fought again, in Unix seconds.</summary>
        public long eta { get; private set; }

        /// <summary>Carried off in this round already, by fights that were not won.</summary>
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

        /// <summary>One that he has never fought begins with nothing.</summary>
        public BossFightInfo GetBossFightInfo(int bossFightId)
        {
            if (!_data.TryGetValue(bossFightId, out var fight))
                _data[bossFightId] = fight = new() { bossFightId = bossFightId, bossFightConf = Items.instance.GetItem(bossFightId) };
            return fight;
        }
    }

    /// <summary>Squads with which the player has won, by their number: the last is 0.</summary>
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
