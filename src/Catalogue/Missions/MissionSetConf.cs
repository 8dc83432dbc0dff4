namespace Catalogue;

public sealed partial class Items
{
    /// <summary>A city with its jobs.</summary>
    public sealed class MissionSetConf
    {
        internal MissionSetConf(Section fields, Items items)
        {
            stepsToMastery = fields.Int("stm");
            missionSceneColor = fields.Text("clr", "#FFFFFF");
            missionSetsRequired = [.. fields.Inner("msrq").Keys.Select(key => items.Find(key, "msrq")).OfType<ItemConf>()];
        }

        public int stepsToMastery { get; }

        /// <summary>Colour that tints the scene, such as "#FFFFFF".</summary>
        public string missionSceneColor { get; }

        /// <summary>Mastery levels of other cities that the player needs.</summary>
        public IReadOnlyList<ItemConf> missionSetsRequired { get; }

        /// <summary>Required mastery levels of other cities that the player has not reached yet.</summary>
        /// <param name="masteryOf">Returns the player's mastery of a city by its id.</param>
        public List<ItemConf> GetRemainingRequiredMissionSets(Func<int, int> masteryOf) =>
            [.. missionSetsRequired.Where(level => level.masteryLevel >= masteryOf(level.itemId))];

        /// <inheritdoc cref="GetRemainingRequiredMissionSets"/>
        public List<string> GetRemainingRequiredMissionSetsMessages(Func<int, int> masteryOf) =>
            [.. GetRemainingRequiredMissionSets(masteryOf).Select(level => $"{level.locale.name} [Mastery-{level.masteryLevel + 1}]")];
    }
}
