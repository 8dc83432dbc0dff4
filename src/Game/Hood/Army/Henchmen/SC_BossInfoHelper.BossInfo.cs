using Catalogue;

namespace Game;

public sealed partial class SC_BossInfoHelper
{
    /// <summary>The health of one boss. A fight costs him much of it, and it comes back percent by percent.</summary>
    public sealed class BossInfo(int bossId)
    {
        /// <summary>Percent below which he stays at home, and below which he doesn't even guard it.</summary>
        static int MinHealthForAttack => Items.instance.GetGameConfig("BSUMHA", 0);

        static int MinHealthForDefence => Items.instance.GetGameConfig("BSUMHD", 0);

        static long Now => (long)User.instance.Now();

        /// <summary>When he is well again, in the server's seconds, or <see cref="Items.SceneItemConf.FullHealth"/>.</summary>
        public long fullRegainTime { get; internal set; } = Items.SceneItemConf.FullHealth;

        /// <summary>At the player's level of research.</summary>
        public Items.ItemConf itemConf => Items.instance.GetUnitConfCurrentMasteryLevel(bossId, User.instance)!;

        /// <summary>Percent, as it was told last.</summary>
        public int currentHealth { get; private set; } = 100;

        public void UpdateData(Json bossInfo) => fullRegainTime = Util.GetLong(bossInfo, ["rgt"], fullRegainTime);

        /// <summary>Percent.</summary>
        public int GetHealthPercentage() => itemConf.sceneItemInfo.GetBossHealth(fullRegainTime, Now);

        public bool IsReadyForAttack() => GetHealthPercentage() >= MinHealthForAttack;

        public bool IsReadyForDefence() => GetHealthPercentage() >= MinHealthForDefence;

        /// <summary>Green for who can attack and defend, orange for who can do only one of both, red for who has to rest.</summary>
        public Color GetColor() =>
            (IsReadyForAttack(), IsReadyForDefence()) switch { (true, true) => Hue.Lime, (false, false) => Hue.Coral, _ => Hue.Amber };

        /// <summary>Seconds until he is well; -1 when he is.</summary>
        public long GetTimeRemining() => fullRegainTime - Now is > 0 and var left ? left : -1;

        /// <summary>Seconds until his next percent; -1 when he has them all.</summary>
        public long GetTimeRemainingCurrentCycle()
        {
            long left = GetTimeRemining(), interval = itemConf.sceneItemInfo.bossHealthRegainInterval;
            return left < 0 || interval <= 0 ? left : (left - 1) % interval + 1;
        }

        /// <summary>Seconds until he can fight; -1 when he can.</summary>
        public long GetTimeReminingForAttackReady() =>
            itemConf.sceneItemInfo.GetTimeUntilBossHealth(MinHealthForAttack, fullRegainTime, Now) is > 0 and var left ? left : -1;

        /// <summary>Whether his health is another one than when somebody was told last.</summary>
        internal bool Evaluate()
        {
            int last = currentHealth;
            currentHealth = GetHealthPercentage();
            return currentHealth != last;
        }
    }
}
