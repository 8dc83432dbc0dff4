namespace Catalogue;

public sealed partial class Items
{
    public sealed partial class SceneItemConf
    {
        /// <summary>Used instead of a time for a boss with full health.</summary>
        public const long FullHealth = -1;

        /// <summary>Returns the boss's health in percent.</summary>
        /// <param name="fullRegainTime">Unix time at which the boss has full health again, or <see cref="FullHealth"/>.</param>
        public int GetBossHealth(long fullRegainTime, long now)
        {
            if (fullRegainTime == FullHealth || bossHealthRegainInterval <= 0 || fullRegainTime <= now) return 100;
            return (int)Math.Max(0, 100 - (fullRegainTime - now + bossHealthRegainInterval - 1) / bossHealthRegainInterval);
        }

        /// <summary>Seconds until the boss has regained this much health.</summary>
        /// <param name="percent">Required health in percent.</param>
        public long GetTimeUntilBossHealth(int percent, long fullRegainTime, long now) =>
            fullRegainTime == FullHealth ? 0 : Math.Max(0, fullRegainTime - now - (long)(100 - percent) * bossHealthRegainInterval);

        /// <summary>Returns the time at which the boss has full health again after one more fight.</summary>
        public long GetBossRegainTimeAfterFight(long fullRegainTime, long now) =>
            Math.Max(now, fullRegainTime) + (long)bossHealthDepletePerUse * bossHealthRegainInterval;
    }
}
