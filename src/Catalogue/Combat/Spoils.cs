namespace Catalogue;

/// <summary>What a fight has brought. The game shows it while it goes on, and the server settles by it.</summary>
public static class Spoils
{
    /// <summary>Percent of damage for the first star.</summary>
    public const int Half = 50;

    /// <summary>
    /// Health that counts towards the damage: that of the houses that make up the hood. Fences, traps and people bring nothing, so it is
    /// all destroyed exactly when no house stands any more.
    /// </summary>
    public static long GetHealth(Items.ItemConf item) =>
        item.sceneItemInfo is { isAttackable: true, isWalkable: false, classType: not (Items.SceneItemInfoClassTypes.Wall
            or Items.SceneItemInfoClassTypes.Mine) } info && !info.isPrivate
            ? item.aiConfig.healthPoints : 0;

    /// <summary>Percent, rounded down: 100 only when all is gone.</summary>
    public static int GetDamage(long destroyed, long whole) => whole <= 0 ? 0 : (int)Math.Clamp(destroyed * 100 / whole, 0, 100);

    /// <summary>One for half of the hood, one for the mansion, one for everything. With the first the fight is won.</summary>
    /// <param name="damage">Percent.</param>
    public static int GetStars(int damage, bool isMansionDown) =>
        (damage >= Half ? 1 : 0) + (isMansionDown ? 1 : 0) + (damage >= 100 ? 1 : 0);

    /// <summary>The larger the mansion, the more there is to learn; half of it from a fight that was lost.</summary>
    /// <param name="mansion">Its level, from 1.</param>
    public static long GetExperience(int mansion, bool isWon) => (12 + 10 * mansion) / (isWon ? 1 : 2);
}

public sealed partial class Items
{
    /// <summary>The part of what a fight has brought to light that the attacker can carry away. The rest burns.</summary>
    public long GetKeptLoot(long loot) => loot * GetGameConfig("ATKLBR", 80) / 100;

    /// <summary>Seconds that an attacker may look round before the fight begins.</summary>
    public int longestLook => GetGameConfig("ATKMW", 30);

    /// <summary>Seconds that a fight may last.</summary>
    public int longestFight => GetGameConfig("ATKMD", 180);

    public sealed partial class SceneItemConf
    {
        /// <summary>Its owner's business alone: others neither see it nor fight it.</summary>
        public bool isPrivate =>
            classType is SceneItemInfoClassTypes.DailyBonusPost or SceneItemInfoClassTypes.MobGiftsPost or SceneItemInfoClassTypes.Bank;
    }
}
