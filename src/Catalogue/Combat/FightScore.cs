namespace Catalogue;

/// <summary>
/// Damage, stars and experience of a fight. The game shows them during the fight, and the server uses them for the result.
/// </summary>
public static class FightScore
{
    /// <summary>Damage in percent that earns the first star.</summary>
    public const int FirstStarDamage = 50;

    /// <summary>
    /// Health that counts towards the damage: only that of buildings which belong to the hood itself. Fences,
    /// traps and units don't count, so the damage is 100 percent exactly when all buildings are destroyed.
    /// </summary>
    public static long GetHealth(Items.ItemConf item) =>
        item.sceneItemInfo is { isAttackable: true, isWalkable: false, classType: not (Items.SceneItemInfoClassTypes.Wall
            or Items.SceneItemInfoClassTypes.Mine) } info && !info.isPrivate
            ? item.aiConfig.healthPoints : 0;

    /// <summary>Damage in percent, rounded down, so that 100 means that everything is destroyed.</summary>
    public static int GetDamage(long destroyed, long whole) => whole <= 0 ? 0 : (int)Math.Clamp(destroyed * 100 / whole, 0, 100);

    /// <summary>
    /// One star for half of the hood, one for the mansion and one for complete destruction. The first star wins the fight.
    /// </summary>
    /// <param name="damage">In percent.</param>
    public static int GetStars(int damage, bool isMansionDown) =>
        (damage >= FirstStarDamage ? 1 : 0) + (isMansionDown ? 1 : 0) + (damage >= 100 ? 1 : 0);

    /// <summary>Experience from a fight. It grows with the defender's mansion. A lost fight gives half.</summary>
    /// <param name="mansion">Level of the mansion, starting at 1.</param>
    public static long GetExperience(int mansion, bool isWon) => (12 + 10 * mansion) / (isWon ? 1 : 2);
}

public sealed partial class Items
{
    /// <summary>Part of the loot that the attacker keeps. The rest is lost.</summary>
    public long GetKeptLoot(long loot) => loot * GetGameConfig("ATKLBR", 80) / 100;

    /// <summary>Maximum number of seconds that an attacker may look around before the fight.</summary>
    public int maxPreparationSeconds => GetGameConfig("ATKMW", 30);

    /// <summary>Maximum duration of a fight in seconds.</summary>
    public int maxFightSeconds => GetGameConfig("ATKMD", 180);

    public sealed partial class SceneItemConf
    {
        /// <summary>True if only the owner can see this item. Others neither see nor attack it.</summary>
        public bool isPrivate =>
            classType is SceneItemInfoClassTypes.DailyBonusPost or SceneItemInfoClassTypes.MobGiftsPost or SceneItemInfoClassTypes.Bank;
    }
}
