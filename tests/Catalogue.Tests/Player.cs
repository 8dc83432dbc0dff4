/*
 * Answers the questions of IPlayerFacts from plain collections that a test fills. Has and Owns
 * change this player and return it, so calls can be chained, and later changes show up in the next
 * answer.
 */
namespace Catalogue.Tests;

/// <summary>A player with freely chosen stats and items.</summary>
sealed class Player(Items items) : IPlayerFacts
{
    public Dictionary<string, long> Stats { get; } = [];
    public List<HoodItem> Hood { get; } = [];

    public string Race { get; set; } = "";
    public bool IsTutorialActive { get; set; }
    public Json Units { get; set; } = Json.NewObject();
    public Json TrainingQueue { get; set; } = Json.NewObject();
    public Json Researches { get; set; } = Json.NewObject();

    public Dictionary<int, JobMastery> Jobs { get; } = [];
    public Dictionary<int, CityMastery> Cities { get; } = [];

    public JobMastery GetJob(int jobId) => Jobs.GetValueOrDefault(jobId);
    public CityMastery GetCity(int cityId) => Cities.GetValueOrDefault(cityId);
    /// <summary>
    /// A stat that was not set counts as 0.
    /// </summary>
    public long GetStat(string key) => Stats.GetValueOrDefault(key);
    /// <summary>
    /// The cast to a nullable type lets a search without a match give null.
    /// </summary>
    public HoodItem? GetInstance(string instanceId) => Hood.Where(item => item.InstanceId == instanceId).Cast<HoodItem?>().FirstOrDefault();
    public IEnumerable<HoodItem> GetInstances(int itemId) => Hood.Where(item => item.Conf.itemId == itemId);

    /// <param name="stats"><c>"c=100 p=5"</c></param>
    public Player Has(string stats)
    {
        // Needs at least one pair, since an empty text has no value to read. A key given again
        // replaces the earlier value.
        foreach (string stat in stats.Split(' ')) Stats[stat.Split('=')[0]] = long.Parse(stat.Split('=')[1], null);
        return this;
    }

    /// <summary>
    /// The item has to exist in the catalogue given to the constructor. Instance ids are not
    /// checked for duplicates, and GetInstance finds the first.
    /// </summary>
    public Player Owns(string instanceId, int itemId, int x = 0, int z = 0, bool isFirstBuild = false)
    {
        Hood.Add(new(instanceId, items.GetItem(itemId)!, x, z, isFirstBuild));
        return this;
    }
}
