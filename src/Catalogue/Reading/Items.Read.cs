/*
 * Builds the item catalogue from parsed JSON in three passes that depend on each other. First,
 * groups and items become objects and are indexed by id and name; then inherited values are
 * written into the items' JSON; finally, typed records are created from that completed JSON. A
 * CatalogueException in any pass ends the read, so the caller never receives a partly filled
 * catalogue. After reading, the combat, sound and animation records of a single scene item can be
 * replaced and then restored from its JSON.
 */
using Basics;

namespace Catalogue;

public sealed partial class Items
{
    readonly Dictionary<string, string> _languageIndex = [];
    readonly Dictionary<string, ItemConf> _propertyNamesIndex = [];
    readonly Dictionary<long, long> _levelXPMap = [], _clanLevelXPMap = [];
    readonly List<ItemConf> _regainProperties = [];
    readonly List<Dictionary<int, int>> _townCenterLimits = [];
    List<ItemConf> _clanRanks = [];

    /// <summary>Names that players cannot choose.</summary>
    public IReadOnlySet<string> reservedAccountNames { get; private set; } = new HashSet<string>();

    /// <summary>Stats that regenerate over time.</summary>
    public IReadOnlyList<ItemConf> GetRegainProperties() => _regainProperties;

    /// <summary>Reads the complete configuration.</summary>
    /// <param name="master">Will be modified: inherited values are added to its items.</param>
    /// <exception cref="CatalogueException">The configuration is invalid.</exception>
    public static Items Read(Json? master, MediaAddresses? media = null)
    {
        // The pattern also fails if master is null or "groups" is missing.
        if (master?["groups"] is not { IsArray: true } groups) throw new CatalogueException("This is no configuration.");
        Items items = new(media ?? new());
        for (int i = 0; i < groups.Count; i++) items.PopulateItemIndex(groups[i]!, null);
        // Inheritance finds groups and items through the indexes, so it runs after them. The
        // records copy values out of the JSON, so they would lack inherited values if they were
        // created earlier.
        new Inheritance(items, master["structure"]).Apply();
        items.PopulateRecords();
        return items;
    }

    /// <summary>
    /// Indexes a group with everything below it, and returns it so that the caller can attach it to
    /// its parent. A null parent marks a top-level group, where Inheritance starts passing sections
    /// down.
    /// </summary>
    GroupConf PopulateItemIndex(Json data, GroupConf? parent)
    {
        GroupConf group = new(data, parent);
        if (!_groupIndex.TryAdd(group.groupId, group))
            throw new CatalogueException($"Two groups have the id {group.groupId}: {group.groupName} and {_groupIndex[group.groupId].groupName}.");
        // Unlike ids, group names may repeat; the first group keeps the name.
        _groupNameIndex.TryAdd(group.groupName, group);
        for (int i = 0; i < (data["items"]?.Count ?? 0); i++)
        {
            ItemConf item = new(data["items"]![i]!, group);
            group.Add(item);
            // For a duplicate id the last item wins, but for a duplicate name the first one does.
            // Subgroups are read after the group's own items, so an item in a subgroup replaces
            // one of its parent group with the same id.
            _itemIndex[item.OwnId] = item;
            _itemNameIndex.TryAdd(item.name, item);
        }
        for (int i = 0; i < (data["sub_groups"]?.Count ?? 0); i++) group.Add(PopulateItemIndex(data["sub_groups"]![i]!, group));
        return group;
    }

    /// <summary>Creates the records of all items. The order matters, because some records depend on others.</summary>
    void PopulateRecords()
    {
        // These apply to all items, including an item that was replaced by another one with the same id but is still in its group.
        Each(Groups.SelectMany(group => group.items), item =>
        {
            item.info.UpdateData(item.Section("C"), this);
            if (item.data["LEN"] is { } texts) item.locale = new(texts);
            if (item.data["S"] is { Count: > 0 }) item.spriteInfo = new(item.Section("S"), Media);
        });
        // Needs its own pass: it compares an item's requirements with those of its previous level,
        // which may come later in the file.
        Each(Groups.SelectMany(group => group.items), BasicInfo.ParseUnlocksInfo);

        foreach (string sounds in (string[])["SOUND_ASSETS", "TUTORIAL_SOUND_ASSETS"])
            Each(sounds, item => item.soundAssetConfig = new(Media.Of(item.data["C"], "m")));
        Each("MESH_ASSETS", item => item.meshDataConfig = new(item.Section("C"), this));
        Each("SCENES", item => item.sceneInfo = new(item.Section("C")));
        Each("SCENE_ITEMS", PopulateSceneItem);
        // Runs separately so that all scene items, including the other levels of the same item,
        // already have their buildInfo.
        Each("SCENE_ITEMS", item => item.buildInfo.UpdateDataTotal());
        Each("RESEARCHES", item =>
        {
            item.buildInfo = new(item, item.Section("OB"));
            ResearchConf.Parse(item, this);
        });
        // Must follow the scene items, because until those are read IsSceneItem is false and the
        // fight would be skipped.
        Each("BOSS_FIGHTS", PopulateBossFight);
        Each("MISSIONS", item => item.missionConf = new(item.Section("C"), item.Section("ODI"), this));
        // Must follow the missions: a set is linked only to missions whose missionConf exists.
        Each("MISSION_SETS", PopulateMissionSet);
        Each("BUILD_LIST", PopulateMarketId);
        Each("TRAIN_LIST", PopulateMarketId);

        PopulateXPMap("LEVELS", _levelXPMap);
        PopulateXPMap("CLAN_LEVELS", _clanLevelXPMap);
        Each("DB", item =>
        {
            _propertyNamesIndex.TryAdd(item.name, item);
            // Leaves only this callback. Properties without "rgi" stay findable by name but don't
            // regenerate.
            if (!item.Section("C").Has("rgi")) return;
            item.regainPropertyInfo = new(item.Section("C"));
            _regainProperties.Add(item);
        });
        Each("PLAYER_RACES", item => item.playerRaceInfo = new(item.Section("C")));
        Each("LANGUAGE", item =>
        {
            if (item.data["LEN"]?["v"]?.Text is { } text) _languageIndex.TryAdd(item.name, text);
        });
        // Highest "clrv" first. The sort is stable, so ranks with equal values keep the order of
        // the file.
        _clanRanks = [.. (GetGroup("CLAN_RANKS")?.items ?? []).OrderByDescending(rank => rank.Section("C").Int("clrv"))];

        string reserved = Util.DecodeEncodedNonAsciiCharacters(GetGameConfig("RESERVED_ACCOUNTS", ""))!;
        reservedAccountNames = reserved.Replace("\r", "").Split('\n').ToHashSet();

        PopulateTownCenterLinkedLimits();
        MarkItemsAsNew("INTRO_LIST");
        MarkItemsAsNew("NEW_TAG_LIST");
    }

    void PopulateSceneItem(ItemConf item)
    {
        SceneItemConf.Parse(item, this);
        item.buildInfo = new(item, item.Section("OB"));
        UpdateData(item, item.data);
        if (item.data["PF"] is { Count: > 0 }) item.prefabDataLinks = new(item.Section("PF"), this);
        // Units with a model need no sprites.
        if (item.data["SP"] is { Count: > 0 })
            item.spriteLinks = new(item.sceneItemInfo.isWalkable && item.Section("PF").Has("idl") ? default : item.Section("SP"));
    }

    /// <summary>
    /// Replaces the combat, sound and animation values of a scene item, to try out other values. Missing sections stay as they are.
    /// </summary>
    /// <param name="data">In the same form as the item's own data.</param>
    public void UpdateData(ItemConf item, Json data)
    {
        if (data["AIC"] is { Count: > 0 } fighting) item.aiConfig = new(new(fighting), this);
        if (data["PF"] is { Count: > 0 } models) item.prefabConf = new(new(models));
        if (data["P"] is { Count: > 0 } effects) item.particlesConfig = new(new(effects));
        if (data["SO"] is not { Count: > 0 } sounds) return;
        // SoundInfo.None is shared by all items without sounds. Updating it in place would give
        // these sounds to all of them, so the item gets its own object first.
        if (item.soundInfo == SoundInfo.None) item.soundInfo = new();
        item.soundInfo.UpdateData(new(sounds), this);
    }

    /// <summary>Resets the values of a scene item to those of the configuration, after <see cref="UpdateData"/>.</summary>
    public void ResetData(ItemConf item)
    {
        (item.aiConfig, item.soundInfo, item.prefabConf, item.particlesConfig) = (AIConfig.None, SoundInfo.None, null, null);
        // UpdateData skips missing sections, so without the clearing above, a tried-out value
        // would survive wherever the item has no such section itself.
        UpdateData(item, item.data);
    }

    /// <summary>
    /// Links a boss to the fight that rewards it. The second part of "dbrwu" is the item id, so
    /// "a:120:1" leads to item 120. All levels of the boss get the link, and the first fight that
    /// names it is kept.
    /// </summary>
    void PopulateBossFight(ItemConf fight)
    {
        string[] reward = fight.Section("OM").Text("dbrwu").Split(':');
        if (reward.Length < 2 || GetItem(Section.Int(reward[1], "dbrwu")) is not { IsSceneItem: true } boss) return;
        boss.sceneItemInfo.rewardingBossFightConf ??= fight;
        foreach (var level in boss.masteries) level.sceneItemInfo.rewardingBossFightConf ??= fight;
    }

    void PopulateMissionSet(ItemConf set)
    {
        set.missionSetConf = new(set.Section("C"), this);
        // Only the first level of a set claims missions, so linkedMissionSet refers to that level.
        // If several sets list a mission, the last one read wins.
        if (set.masteryLevel > 0) return;
        foreach (string key in set.Section("C").Inner("ml").Keys)
            if (Find(key, "ml")?.missionConf is { } mission) mission.linkedMissionSet = set;
    }

    /// <summary>Sets this list for all items on it, from the listed level upwards.</summary>
    void PopulateMarketId(ItemConf list)
    {
        foreach (string key in list.Section("C").Inner("sci").Keys)
        {
            if (!key.StartsWith(ItemPrefix, StringComparison.Ordinal) || Find(key, "sci") is not { } item) continue;
            item.marketGroup = list;
            // If the list names level 2 of an item with levels 0 to 4, levels 2, 3 and 4 are set,
            // while 0 and 1 keep their list. Items without levels have no masteries and are
            // covered by the line above.
            foreach (var level in item.masteries.Skip(item.masteryLevel)) level.marketGroup = list;
        }
    }

    /// <summary>
    /// Maps level numbers to XP: "LEVEL_12" gives key 12. A level without XP gets 9999999, and a
    /// name that leaves no number makes the configuration invalid.
    /// </summary>
    void PopulateXPMap(string group, Dictionary<long, long> map)
    {
        foreach (var level in GetGroup(group)?.items ?? [])
            map[Section.Int(level.name.Replace("LEVEL_", ""), group)] = level.Section("C").Long(Stat.Xp, 9999999);
    }

    /// <summary>
    /// Only sets the flag and never clears it, so the items of several lists add up. A missing list
    /// or an unknown id is ignored.
    /// </summary>
    void MarkItemsAsNew(string list)
    {
        if (GetGroupItem("MISC_LIST", list) is not { } conf) return;
        foreach (var (id, _) in GetItemsListSortByOrder(conf.data["C"]?["sci"], conf.itemId))
            if (GetItem(id) is { } item) item.isNew = true;
    }

    /// <summary>
    /// Includes the items of subgroups. A missing group counts as empty, so configurations may omit
    /// it.
    /// </summary>
    void Each(string group, Action<ItemConf> read) => Each(GetGroup(group)?.AllItems() ?? [], read);

    /// <summary>Calls a function for each item. Errors are extended by the name of the item.</summary>
    static void Each(IEnumerable<ItemConf> items, Action<ItemConf> read)
    {
        foreach (var item in items)
        {
            try
            {
                read(item);
            }
            catch (CatalogueException e)
            {
                // Gives messages such as "HUT (120): rql: 'x' is not a number." Other exception
                // types pass through unchanged.
                throw new CatalogueException($"{item}: {e.Message}", e);
            }
        }
    }
}
