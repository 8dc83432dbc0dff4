namespace Catalogue;

public sealed partial class Items
{
    /// <summary>A city with its missions.</summary>
    public sealed class MissionSetConf
    {
        internal MissionSetConf(Section fields, Items items)
        {
            stepsToMastery = fields.Int("stm");
            missionSceneColor = fields.Text("clr", "#FFFFFF");
            missionSetsRequired = [.. fields.Inner("msrq").Keys.Select(key => items.Find(key, "msrq")).OfType<ItemConf>()];
        }

        public int stepsToMastery { get; }

        /// <summary>As text. Tints the scene.</summary>
        public string missionSceneColor { get; }

        /// <summary>Levels of other cities.</summary>
        public IReadOnlyList<ItemConf> missionSetsRequired { get; }

        /// <summary>Those that are still to be mastered.</summary>
        /// <param name="masteryOf">How far the player has come in a city, by its id.</param>
        public List<ItemConf> GetRemainingRequiredMissionSets(Func<int, int> masteryOf) =>
            [.. missionSetsRequired.Where(level => level.masteryLevel >= masteryOf(level.itemId))];

        /// <inheritdoc cref="GetRemainingRequiredMissionSets"/>
        public List<string> GetRemainingRequiredMissionSetsMessages(Func<int, int> masteryOf) =>
            [.. GetRemainingRequiredMissionSets(masteryOf).Select(level => $"{level.locale.name} [Mastery-{level.masteryLevel + 1}]")];
    }
}
