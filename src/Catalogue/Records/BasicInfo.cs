namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Properties that all kinds of items have: pictures, requirements, and the items that this one unlocks.</summary>
    public sealed class BasicInfo
    {
        readonly List<ItemConf> _unlocksItems = [];

        public string? thumbUrl { get; private set; }
        public string? thumbUrlLarge { get; private set; }
        public string? thumbUrlSmall { get; private set; }

        /// <summary>Minimum level of the player.</summary>
        public int levelRequired { get; private set; }

        /// <summary>Other items at their minimum level, and how many of each the player must own.</summary>
        public IReadOnlyDictionary<ItemConf, int> requireItems { get; private set; } = NothingRequired;

        public ItemConf? requireTrainingCentre { get; private set; }

        /// <summary>An item that requires this one twice occurs twice.</summary>
        public IReadOnlyList<ItemConf> unlocksItems => _unlocksItems;

        static readonly OrderedDictionary<ItemConf, int> NothingRequired = [];

        internal void UpdateData(Section fields, Items items)
        {
            thumbUrl = items.Media.Of(fields.Fields, "th");
            thumbUrlLarge = items.Media.Of(fields.Fields, "thl");
            thumbUrlSmall = items.Media.Of(fields.Fields, "ths");
            levelRequired = fields.Int("rql");
            requireTrainingCentre = items.Find(fields, "rqtrc");
            if (!fields.Has("rqi")) return;
            OrderedDictionary<ItemConf, int> required = [];
            var counts = fields.Inner("rqi");
            foreach (string key in counts.Keys) required[items.Need(key, "rqi")] = counts.Int(key);
            requireItems = required;
        }

        /// <summary>
        /// Adds the item to the lists of all items that unlock it. Requirements that its previous level already had are skipped.
        /// </summary>
        internal static void ParseUnlocksInfo(ItemConf item)
        {
            var before = item.masteryLevel > 0 ? item.prevMastery?.info : null;
            foreach (var (needed, count) in item.info.requireItems)
            {
                if (count <= 1 && before?.requireItems.ContainsKey(needed) != true) needed.info._unlocksItems.Add(item);
            }
            if (item.info.requireTrainingCentre is { } centre && before?.requireTrainingCentre != centre)
                centre.info._unlocksItems.Add(item);
        }
    }
}
