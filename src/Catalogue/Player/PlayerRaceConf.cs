namespace Catalogue;

public sealed partial class Items
{
    /// <summary>A player's talent.</summary>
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

        // Seconds longer, or shorter when below 0, until it comes back.
        public long timerModifierCash { get; }
        public long timerModifierProduct { get; }
        public long timerModifierStamina { get; }

        // Part of the time that is added, or taken off when below 0.
        public float timerModifierPercentBuild { get; }
        public float timerModifierPercentTrain { get; }
    }
}
