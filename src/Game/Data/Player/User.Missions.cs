/*
 * Keeps what the server has reported about the player's jobs and cities, and answers the lookups
 * of IPlayerFacts from it. Login data and later replies or pushes all pass through the same
 * update, which merges them into two dictionaries. An id that has not been reported gives the
 * default value.
 */
using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    public MissionRecords missions { get; } = new();

    JobMastery IPlayerFacts.GetJob(int jobId) => missions.Jobs.GetValueOrDefault(jobId);

    CityMastery IPlayerFacts.GetCity(int cityId) => missions.Cities.GetValueOrDefault(cityId);

    /// <summary>The player's mastery of jobs and cities, by the item ids that all levels share.</summary>
    public sealed class MissionRecords
    {
        readonly Dictionary<int, JobMastery> _jobs = [];
        readonly Dictionary<int, CityMastery> _cities = [];

        public IReadOnlyDictionary<int, JobMastery> Jobs => _jobs;
        public IReadOnlyDictionary<int, CityMastery> Cities => _cities;

        public void UpdateData(Json? jobs, Json? cities)
        {
            Read(jobs, _jobs, JobMastery.Read);
            Read(cities, _cities, CityMastery.Read);
        }

        /// <summary>
        /// Overwrites the entries that are named and keeps the others, so a partial or missing
        /// section loses nothing. Keys must consist of digits only: "12" is stored under 12, while
        /// "-12" or " 12" is skipped.
        /// </summary>
        static void Read<T>(Json? told, Dictionary<int, T> into, Func<Json?, T> read)
        {
            foreach (string key in told?.Keys ?? [])
                if (int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out int id)) into[id] = read(told![key]);
        }
    }
}
