namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Effects of a player's talent.</summary>
    public sealed class PlayerRaceConf
    {
        internal PlayerRaceConf(Section fields)
        {
            timerModifierCash = fields.Long("tmc");
            timerModifierProduct = fields.Long("tmp");
            timerModifierStamina = fields.Long("tms");
            timerModifierPercentBuild = fields.Decimal("tmbld") / 100;
            timerModifierPercentTrain = fields.Decimal("tmtr") / 100;
        }

        // Seconds added to the interval in which the stat regenerates; negative for a shorter interval.
        public long timerModifierCash { get; }
        public long timerModifierProduct { get; }
        public long timerModifierStamina { get; }

        // Fraction of the time that is added; negative for less time.
        public float timerModifierPercentBuild { get; }
        public float timerModifierPercentTrain { get; }
    }
}
