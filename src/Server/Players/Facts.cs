/*
 * Presents a player's records in the form that the rules in Items expect. Stats, hood, jobs and
 * cities are read from the player at each request. Units, queues and researches are loaded on
 * first use and then kept, so later changes to the player's own rows do not show up in them.
 * Changes made to them here reach the player only through Save.
 */
using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// A player's data, for the rules. Units, queues and research can be changed here. <see cref="Save()"/> stores the changes.
/// </summary>
sealed class Facts(Player player, Items items) : IPlayerFacts
{
    /// <summary>Key of the setting with the progress in the tutorial.</summary>
    public const string Tutorial = "tuts";

    Json? _units, _queues, _researches;

    public string Race => player.Info[PlayerInfo.Race]?.Text ?? "";

    public bool IsTutorialActive => items.IsTutorialActive(this, TutorialStatus);

    /// <summary>
    /// A setting that is not a plain number counts as a finished tutorial.
    /// </summary>
    int TutorialStatus =>
        int.TryParse(player.Settings[Tutorial], NumberStyles.None, CultureInfo.InvariantCulture, out int step) ? step : Items.TutorialOver;

    public TutorialStage TutorialStage => items.GetTutorialStage(this, TutorialStatus);

    /// <summary>
    /// The copy keeps the player's rows unchanged until Save, which also compares against them.
    /// </summary>
    public Json Units => _units ??= player.Units.ToJson().Copy();
    public Json TrainingQueue => _queues ??= player.Queues.ToJson().Copy();
    public Json Researches => _researches ??= player.Researches.ToJson();

    public long GetStat(string key) => player.Stats[key];

    public HoodItem? GetInstance(string instanceId) => player.Hood[instanceId] is { } item ? Describe(instanceId, item) : null;

    public IEnumerable<HoodItem> GetInstances(int itemId) =>
        player.Hood.Where(row => row.Value.Item == itemId).Select(row => Describe(row.Key, row.Value));

    public IEnumerable<HoodItem> All => player.Hood.Select(row => Describe(row.Key, row.Value));

    public JobMastery GetJob(int jobId) => JobMastery.Read(player.Missions[$"{jobId}"]);

    public CityMastery GetCity(int cityId) => CityMastery.Read(player.Cities[$"{cityId}"]);

    public void Save()
    {
        Save(_units, player.Units);
        Save(_queues, player.Queues);
        // Researches that were never read are skipped; otherwise each id is written, with 0 for a
        // missing value.
        foreach (string id in _researches?.Keys ?? []) player.Researches[id] = _researches![id]!.Whole ?? 0;
    }

    static void Save(Json? changed, Rows<Json> rows)
    {
        foreach (string id in changed?.Keys ?? [])
        {
            // Comparing the text avoids writing unchanged rows. The copy detaches the stored row
            // from later changes made here.
            if (rows[id]?.ToString() != changed![id]!.ToString()) rows[id] = changed[id]!.Copy();
        }
    }

    /// <summary>
    /// Combines the stored position and state with the catalogue item at the stored level. The item
    /// must exist in the catalogue.
    /// </summary>
    HoodItem Describe(string instance, SceneItem item) => new(
        instance, items.GetItem(item.Item)!.AtLevel(item.Level), item.X, item.Z,
        item.IsFirstBuild, item.NextLevel > 0, item.Research != "", item.Guards, item.Marks);
}
