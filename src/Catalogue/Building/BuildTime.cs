namespace Catalogue;

public sealed partial class Items
{
    public sealed partial class BuildConf
    {
        /// <summary>
        /// Seconds to build or train it for this player: his talent changes what the item's market list allows. Nothing is
        /// remembered, so a new talent counts at once. Research always takes <see cref="buildTime"/>.
        /// </summary>
        public long GetBuildTime(Items items, IPlayerFacts player) =>
            Math.Max(0, buildTime + (long)(GetTalentPart(items, player) * buildTime));

        /// <summary>What the player's talent adds to the time, as a part of it: below 0 when he is faster.</summary>
        public float GetTalentPart(Items items, IPlayerFacts player)
        {
            if (_itemConf?.marketGroup?.Section("C") is not { } market
                || items.GetRace(player.Race)?.playerRaceInfo is not { } race) return 0;
            return race.timerModifierPercentBuild != 0 && market.Flag("tmbld") ? race.timerModifierPercentBuild
                : market.Flag("tmtr") ? race.timerModifierPercentTrain : 0;
        }
    }

    /// <summary>
    /// Seconds until something is ready that was begun at that time. Never more than the whole: clocks may differ a little.
    /// </summary>
    public static long GetTimeRemaining(long begun, long seconds, long now) => Math.Clamp(begun + seconds - now, 0, seconds);
}
