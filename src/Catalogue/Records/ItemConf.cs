using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>
    /// Whatever can be configured: a level of a building or unit, a mission, a sound, a text, a setting. Each of its records
    /// stands for one section of the file.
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

        /// <summary>With all that it has inherited from its group and its lower levels.</summary>
        public Json data { get; }

        /// <summary>Shared by all levels: the id of the first one.</summary>
        public int itemId { get; internal set; }

        /// <summary>The level's own id; 0 for what has no levels.</summary>
        public int itemIdOrg { get; internal set; }

        public string name { get; }
        public GroupConf group { get; }

        public ItemConf? nextMastery { get; internal set; }
        public ItemConf? prevMastery { get; internal set; }

        /// <summary>All levels, from the first. Empty for what has none.</summary>
        public IReadOnlyList<ItemConf> masteries { get; internal set; } = [];

        /// <summary>Counts from 0.</summary>
        public int masteryLevel { get; internal set; }

        /// <summary>Of a unit: the research that leads to this level. The first level has the first research.</summary>
        public ItemConf? linkedResearchConf { get; internal set; }

        /// <summary>Of a unit: the building that it comes with.</summary>
        public ItemConf? assignedUnitLinkedConf { get; internal set; }

        /// <summary>The list that offers it for building or training.</summary>
        public ItemConf? marketGroup { get; internal set; }

        /// <summary>
        /// Marked as new for everybody, for as long as it is valid (<see cref="IsValidityExpired"/>). Whether a player has seen it
        /// already is kept on his device.
        /// </summary>
        public bool isNew { get; internal set; }

        /// <summary>It stands or walks in a scene. All others have no place there, whatever a record says.</summary>
        public bool IsSceneItem => sceneItemInfo != SceneItemConf.None;

        /// <summary>Of something in a scene: its level tells the player how good it is.</summary>
        public bool IsLevelled =>
            masteries.Count > 1
                && sceneItemInfo.classType is not (SceneItemInfoClassTypes.Decorations or SceneItemInfoClassTypes.OfferItems);

        public BasicInfo info { get; } = new();
        public LocaleInfo locale { get; internal set; } = LocaleInfo.None;

        // Items that are nothing of the kind share an empty record: nothing to build, nothing to fight with.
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
        /// What the player gets when he takes it: an offer, a day of the boat, a task that is done. Amounts by their short names, as the
        /// tables have them under "gives".
        /// </summary>
        public Json? Gives => data["OC"]?[Trade.Gains];

        /// <summary>What he pays for it. The amounts are below zero.</summary>
        public Json? Costs => data["OC"]?[Trade.Costs];

        /// <summary>The level of that number, or the nearest there is. Without levels, the item itself.</summary>
        public ItemConf AtLevel(int level) => masteries.Count == 0 ? this : masteries[Math.Clamp(level, 0, masteries.Count - 1)];

        /// <summary>As the file gives it.</summary>
        internal int OwnId { get; }

        internal Section Section(string name) => new(data[name]);

        public override string ToString() => $"{name} ({OwnId})";
    }
}
