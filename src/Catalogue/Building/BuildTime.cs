namespace Catalogue;

public sealed partial class Items
{
    public sealed partial class BuildConf
    {
        /// <summary>
        /// Seconds to build or train the item for this player. The player's talent changes them if the item's market list allows
        /// it. They are not cached, so a new talent has an immediate effect. Research always takes <see cref="buildTime"/>.
        /// </summary>
        public long GetBuildTime(Items items, IPlayerFacts player) =>
            Math.Max(0, buildTime + (long)(GetTalentPart(items, player) * buildTime));

        /// <summary>Change of the build time by the player's talent, as a fraction: below 0 if the player is faster.</summary>
        public float GetTalentPart(Items items, IPlayerFacts player)
        {
            if (_itemConf?.marketGroup?.Section("C") is not { } market
                || items.GetRace(player.Race)?.playerRaceInfo is not { } race) return 0;
            return race.timerModifierPercentBuild != 0 && market.Flag("tmbld") ? race.timerModifierPercentBuild
                : market.Flag("tmtr") ? race.timerModifierPercentTrain : 0;
        }
    }

    /// <summary>
    /// Seconds until something is finished that started at <paramref name="begun"/>.
    /// At most <paramref name="seconds"/>, because clocks may differ a little.
    /// </summary>
    public static long GetTimeRemaining(long begun, long seconds, long now) => Math.Clamp(begun + seconds - now, 0, seconds);
}
