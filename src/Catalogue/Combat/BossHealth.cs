namespace Catalogue;

public sealed partial class Items
{
    public sealed partial class SceneItemConf
    {
        /// <summary>A boss that is well has no time to wait for.</summary>
        public const long FullHealth = -1;

        /// <summary>Percent.</summary>
        /// <param name="fullRegainTime">When he is well again, or <see cref="FullHealth"/>.</param>
        public int GetBossHealth(long fullRegainTime, long now)
        {
            if (fullRegainTime == FullHealth || bossHealthRegainInterval <= 0 || fullRegainTime <= now) return 100;
            return (int)Math.Max(0, 100 - (fullRegainTime - now + bossHealthRegainInterval - 1) / bossHealthRegainInterval);
        }

        /// <summary>Seconds until he has so much of his health.</summary>
        /// <param name="percent">That he needs.</param>
        public long GetTimeUntilBossHealth(int percent, long fullRegainTime, long now) =>
            fullRegainTime == FullHealth ? 0 : Math.Max(0, fullRegainTime - now - (long)(100 - percent) * bossHealthRegainInterval);

        /// <summary>When he is well again after one more fight.</summary>
        public long GetBossRegainTimeAfterFight(long fullRegainTime, long now) =>
            Math.Max(now, fullRegainTime) + (long)bossHealthDepletePerUse * bossHealthRegainInterval;
    }
}
