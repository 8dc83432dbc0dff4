namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Seconds after leaving a gang during which a player cannot join another one.</summary>
    public const long GangJoinCooldown = 3600;

    /// <summary>Seconds between two requests for backup by the same player.</summary>
    public long BackupCooldown => GetGameConfig("CLGFT", 1200);

    /// <summary>Seconds during which a request for backup can be answered.</summary>
    public long BackupRequestSeconds => 3 * BackupCooldown;

    /// <summary>Maximum number of units that are sent for one request.</summary>
    public int MaxBackupUnits => GetGameConfig("CLGFMAXSC", 3);

    /// <summary>Seconds during which a gang accepts all new members after it was opened.</summary>
    public long OpenGangTime => GetGameConfig("CLRCMD", 86_400);

    /// <summary>Returns true if the player's level is high enough to join a gang.</summary>
    public bool CanJoinGang(IPlayerFacts player) => player.GetStat(Stat.Level) >= GetGameConfig("CLMML", 0);

    /// <summary>First level of the building for backup units.</summary>
    public ItemConf? gangHouse => GetItemByName("CLAN_BUILDING_L1");

    /// <summary>Returns the building in which the player's backup units live; null until it is finished.</summary>
    public HoodItem? FindGangHouse(IPlayerFacts player)
    {
        if (gangHouse is not { } first) return null;
        foreach (var house in player.GetInstances(first.itemId)) if (!house.IsFirstBuild) return house;
        return null;
    }

    /// <summary>Returns true if the unit can be sent to other players: only mercs that the sender can train again.</summary>
    public static bool IsBackup(ItemConf unit) =>
        unit is { sceneItemInfo.classType: SceneItemInfoClassTypes.Merc, info.requireTrainingCentre: not null };
}
