using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>
    /// Anything that can be configured: a level of a building or unit, a job, a sound,
    /// a text or a setting. Each of its records corresponds to one section of the file.
    /// </summary>
    public sealed class ItemConf
    {
        internal ItemConf(Json data, GroupConf group)
        {
            Section fields = new(data);
            (this.data, this.group, name) = (data, group, fields.Text("name"));
            itemId = OwnId = fields.Has("item_id") ? fields.Int("item_id")
                : throw new CatalogueException($"An item of {group.groupName} has no id: '{name}'.");
        }

        /// <summary>All data, including the values that the item has inherited from its group and its lower levels.</summary>
        public Json data { get; }

        /// <summary>Id that all levels share: that of the first level.</summary>
        public int itemId { get; internal set; }

        /// <summary>Id of this level; 0 for items without levels.</summary>
        public int itemIdOrg { get; internal set; }

        public string name { get; }
        public GroupConf group { get; }

        public ItemConf? nextMastery { get; internal set; }
        public ItemConf? prevMastery { get; internal set; }

        /// <summary>All levels, starting with the first. Empty for items without levels.</summary>
        public IReadOnlyList<ItemConf> masteries { get; internal set; } = [];

        /// <summary>Starts at 0.</summary>
        public int masteryLevel { get; internal set; }

        /// <summary>For units: the research that leads to this level. The first level refers to the first research.</summary>
        public ItemConf? linkedResearchConf { get; internal set; }

        /// <summary>For units: the building that comes with this unit.</summary>
        public ItemConf? assignedUnitLinkedConf { get; internal set; }

        /// <summary>List in which the item is offered for building or training.</summary>
        public ItemConf? marketGroup { get; internal set; }

        /// <summary>
        /// True if the item is marked as new for all players, until it expires
        /// (<see cref="IsValidityExpired"/>). Each device remembers which new items its player has already seen.
        /// </summary>
        public bool isNew { get; internal set; }

        /// <summary>True for buildings, units and everything else that can be placed in a scene.</summary>
        public bool IsSceneItem => sceneItemInfo != SceneItemConf.None;

        /// <summary>True if players see the level of this scene item. Decorations and offers have no level.</summary>
        public bool IsLevelled =>
            masteries.Count > 1
                && sceneItemInfo.classType is not (SceneItemInfoClassTypes.Decorations or SceneItemInfoClassTypes.OfferItems);

        public BasicInfo info { get; } = new();
        public LocaleInfo locale { get; internal set; } = LocaleInfo.None;

        // If a record doesn't apply to an item, the item uses a shared empty record.
        public SceneItemConf sceneItemInfo { get; internal set; } = SceneItemConf.None;
        public BuildConf buildInfo { get; internal set; } = BuildConf.None;
        public AIConfig aiConfig { get; internal set; } = AIConfig.None;
        public SoundInfo soundInfo { get; internal set; } = SoundInfo.None;

        public SceneConf? sceneInfo { get; internal set; }
        public ResearchConf? researchInfo { get; internal set; }
        public SoundAssetConfig? soundAssetConfig { get; internal set; }
        public SpriteInfo? spriteInfo { get; internal set; }
        public SpriteLinks? spriteLinks { get; internal set; }
        public MeshDataConfig? meshDataConfig { get; internal set; }
        public PrefabDataLinks? prefabDataLinks { get; internal set; }
        public ParticlesConfig? particlesConfig { get; internal set; }
        public PrefabConf? prefabConf { get; internal set; }
        public RegainPropertyConf? regainPropertyInfo { get; internal set; }
        public PlayerRaceConf? playerRaceInfo { get; internal set; }
        public MissionConf? missionConf { get; internal set; }
        public MissionSetConf? missionSetConf { get; internal set; }

        /// <summary>
        /// What the player receives for claiming the item: an offer, a day of the smuggler's boat, or a
        /// completed task. The keys are the short names of stats; the tables call this column "gives".
        /// </summary>
        public Json? Gives => data["OC"]?[Trade.Gains];

        /// <summary>What the player pays for claiming the item. The amounts are negative.</summary>
        public Json? Costs => data["OC"]?[Trade.Costs];

        /// <summary>Returns the level with this number, or the nearest one. Returns the item itself if it has no levels.</summary>
        public ItemConf AtLevel(int level) => masteries.Count == 0 ? this : masteries[Math.Clamp(level, 0, masteries.Count - 1)];

        /// <summary>Id in the file.</summary>
        internal int OwnId { get; }

        internal Section Section(string name) => new(data[name]);

        public override string ToString() => $"{name} ({OwnId})";
    }
}
