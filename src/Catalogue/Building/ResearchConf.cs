namespace Catalogue;

public sealed partial class Items
{
    public sealed class ResearchConf
    {
        /// <summary>Level of the unit that this research unlocks; null for the last research of a chain.</summary>
        public ItemConf? linkedUnitConf { get; private set; }

        /// <summary>Workshop at the level that this research requires.</summary>
        public ItemConf? requireResearchCentre { get; private set; }

        internal static void Parse(ItemConf item, Items items)
        {
            var fields = item.Section("C");
            ResearchConf info = item.researchInfo = new() { requireResearchCentre = items.Find(fields, "rqrc") };
            var levels = items.Need(fields.Text("lui"), "lui").masteries;
            if (item.masteryLevel + 1 < levels.Count)
            {
                info.linkedUnitConf = levels[item.masteryLevel + 1];
                info.linkedUnitConf.linkedResearchConf = item;
            }
            if (item.masteryLevel == 0 && levels.Count > 0) levels[0].linkedResearchConf ??= item;
        }
    }
}
