using Catalogue;

namespace Game;

public sealed partial class SC_BossInfoHelper
{
    /// <summary>Health of a boss. Each fight reduces it. It then recovers by one percent at a time.</summary>
    public sealed class BossInfo(int bossId)
    {
        /// <summary>Minimum health for attacks, in percent.</summary>
        static int MinHealthForAttack => Items.instance.GetGameConfig("BSUMHA", 0);

        /// <summary>Minimum health for the defence of the hood, in percent.</summary>
        static int MinHealthForDefence => Items.instance.GetGameConfig("BSUMHD", 0);

        static long Now => (long)User.instance.Now();

        /// <summary>Unix time at which the boss has full health again, or <see cref="Items.SceneItemConf.FullHealth"/>.</summary>
        public long fullRegainTime { get; internal set; } = Items.SceneItemConf.FullHealth;

        /// <summary>The boss at the player's current research level.</summary>
        public Items.ItemConf itemConf => Items.instance.GetUnitConfCurrentMasteryLevel(bossId, User.instance)!;

        /// <summary>Health in percent when <see cref="Evaluate"/> was last called.</summary>
        public int currentHealth { get; private set; } = 100;

        public void UpdateData(Json bossInfo) => fullRegainTime = Util.GetLong(bossInfo, ["rgt"], fullRegainTime);

        public int GetHealthPercentage() => itemConf.sceneItemInfo.GetBossHealth(fullRegainTime, Now);

        public bool IsReadyForAttack() => GetHealthPercentage() >= MinHealthForAttack;

        public bool IsReadyForDefence() => GetHealthPercentage() >= MinHealthForDefence;

        /// <summary>
        /// Returns green if the boss can attack and defend, orange if only one of them is possible, and red if neither is.
        /// </summary>
        public Color GetColor() =>
            (IsReadyForAttack(), IsReadyForDefence()) switch { (true, true) => Hue.Lime, (false, false) => Hue.Coral, _ => Hue.Amber };

        /// <summary>Returns the number of seconds until the boss has full health; -1 if that is the case.</summary>
        public long GetTimeRemining() => fullRegainTime - Now is > 0 and var left ? left : -1;

        /// <summary>Returns the number of seconds until the health increases by one percent; -1 at full health.</summary>
        public long GetTimeRemainingCurrentCycle()
        {
            long left = GetTimeRemining(), interval = itemConf.sceneItemInfo.bossHealthRegainInterval;
            return left < 0 || interval <= 0 ? left : (left - 1) % interval + 1;
        }

        /// <summary>Returns the number of seconds until the boss can attack again; -1 if that is possible now.</summary>
        public long GetTimeReminingForAttackReady() =>
            itemConf.sceneItemInfo.GetTimeUntilBossHealth(MinHealthForAttack, fullRegainTime, Now) is > 0 and var left ? left : -1;

        /// <summary>Updates <see cref="currentHealth"/>. Returns true if it has changed.</summary>
        internal bool Evaluate()
        {
            int last = currentHealth;
            currentHealth = GetHealthPercentage();
            return currentHealth != last;
        }
    }
}
