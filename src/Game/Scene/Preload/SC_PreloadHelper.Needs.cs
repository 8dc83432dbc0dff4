using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SC_PreloadHelper
{
    /// <summary>Items of the first fight. Loaded in advance for new players.</summary>
    static readonly string[] FirstFight =
        ["BOSS_1_L1", "MOB_1_E_L1", "MOB_2_E_L1", "MOB_3_E_L1", "GF_L1", "PUB_GUY_L1", "BUILDER", "TC_L2"];

    /// <summary>Vehicles and buildings that belong to the posts.</summary>
    static readonly Dictionary<ClassTypes, (string Group, string Item)[]> Companions = new()
    {
        [ClassTypes.MobGiftsPost] = [("MISC_VEHICLES", "MOB_GIFTS_AIRCRAFT_L1"), ("MISC_BUILDINGS", "MOB_GIFTS_STORAGE")],
        [ClassTypes.DailyBonusPost] = [("MISC_VEHICLES", "DAILY_SHIPMENT_BOAT_L1")],
    };

    /// <summary>
    /// Returns everything that will be visible in the scene: items, their next levels, their crews and vehicles, units, and the ground.
    /// </summary>
    HashSet<Items.ItemConf> GetItemConfList(Json scene, Items.ItemConf? sceneConf)
    {
        var items = Items.instance;
        HashSet<Items.ItemConf> found = [];
        var data = scene[HoodField.Things];
        foreach (string id in data?.Keys ?? [])
        {
            var entry = data![id]!;
            if (SceneItemBaseCtrl.GetMasteryConfig(entry) is not { } conf) continue;
            found.Add(conf);
            Add(conf.sceneItemInfo.linkedGameItem);
            foreach (int unit in conf.sceneItemInfo.assignedUnitItems.Keys) Add(items.GetItem(unit));
            if (Util.GetInt(entry, [ThingField.NextLevel], -1) is >= 0 and var next && next < conf.masteries.Count)
                Add(conf.masteries[next]);
            foreach (string unit in entry[ThingField.Guards]?.Keys ?? []) Add(CrewOf(unit, isEnemy: entry[ThingField.Owner]?.Text == "e"));
        }
        foreach (int unit in parent.unitsHelper.GetAllUnitCounts(scene[HoodField.Units]).Keys)
            Add(parent.researchHelper.GetUnitConfCurrentMasteryLevel(unit));
        if (parent.sceneMode is SceneModes.Attack or SceneModes.Replay)
            foreach (int unit in parent.attackHelper.GetCombinedUnitsCounts().Keys) Add(items.GetItem(unit));
        if (sceneConf is not null) Add(items.GetLinked(sceneConf, "sbg"));
        for (int i = 0; scene["repair_info"]?["ud"]?[i] is { } unit; i++) Add(Find(unit.Text));
        if (User.instance.stats.attackCount == 0) foreach (string name in FirstFight) Add(items.GetItemByName(name));
        return found;

        void Add(Items.ItemConf? conf)
        {
            if (conf is not null) found.Add(conf);
        }

        // in the player's own hood, the level of the crew depends on the player's research
        Items.ItemConf? CrewOf(string unit, bool isEnemy) => Find(unit) is not { } conf ? null
            : isEnemy ? conf.sceneItemInfo.enemyModeSource
                : parent.sceneMode == SceneModes.Play ? parent.researchHelper.GetUnitConfCurrentMasteryLevel(conf.itemId) : conf;

        Items.ItemConf? Find(string? id) => int.TryParse(id, CultureInfo.InvariantCulture, out int number) ? items.GetItem(number) : null;
    }

    /// <summary>
    /// Returns the addresses of all files in the order in which they are needed, with the type of
    /// each file: <see cref="Bundle"/>, <see cref="Sound"/>, or the name of the atlas for a picture.
    /// </summary>
    /// <param name="sizes">Receives the size of each picture in bytes, if the configuration contains it.</param>
    static OrderedDictionary<string, string> GetAssetUrls(IEnumerable<Items.ItemConf> itemConfs, Dictionary<string, long> sizes)
    {
        OrderedDictionary<string, string> found = [];
        foreach (var conf in itemConfs)
        {
            AddAll(conf);
            foreach (var (group, item) in Companions.GetValueOrDefault(conf.sceneItemInfo.classType) ?? [])
                if (Items.instance.GetGroupItem(group, item) is { } companion) AddAll(companion);
        }
        return found;

        void AddAll(Items.ItemConf conf)
        {
            foreach (var sheets in conf.spriteLinks?.links.Values ?? [])
                foreach (var sheet in sheets)
                    if (Items.instance.GetItem(sheet.itemId)?.spriteInfo is { } sprite)
                        foreach (string url in sprite.urls.Values)
                        {
                            Add(url, sprite.atlasName);
                            sizes[url] = sprite.totalSize / sprite.urls.Count;
                        }
            foreach (string url in conf.prefabDataLinks?.bundleUrls.Values ?? []) Add(url, Bundle);
            foreach (string url in conf.soundInfo.GetAudioUrls()) Add(url, Sound);
        }

        void Add(string url, string kind)
        {
            if (url != "") found.TryAdd(url, kind);
        }
    }
}
