namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Seconds in which nobody takes in somebody who has just left a gang.</summary>
    public const long GangPause = 3600;

    /// <summary>Seconds from one request for backup to the player's next, and those in which it can be answered.</summary>
    public long BackupPause => GetGameConfig("CLGFT", 1200);

    /// <inheritdoc cref="BackupPause"/>
    public long BackupTime => 3 * BackupPause;

    /// <summary>Who come for one request.</summary>
    public int MostBackup => GetGameConfig("CLGFMAXSC", 3);

    /// <summary>Seconds for which a gang takes in whoever comes, once it has opened its doors.</summary>
    public long OpenGangTime => GetGameConfig("CLRCMD", 86_400);

    /// <summary>He is far enough to join a gang.</summary>
    public bool CanJoinGang(IPlayerFacts player) => player.GetStat(Stat.Level) >= GetGameConfig("CLMML", 0);

    /// <summary>The first level of the house for backup.</summary>
    public ItemConf? gangHouse => GetItemByName("CLAN_BUILDING_L1");

    /// <summary>Where those live whom his gang has sent him; null before it stands.</summary>
    public HoodItem? FindGangHouse(IPlayerFacts player)
    {
        if (gangHouse is not { } first) return null;
        foreach (var house in player.GetInstances(first.itemId)) if (!house.IsFirstBuild) return house;
        return null;
    }

    /// <summary>Who can be sent to others: only whom one can train again.</summary>
    public static bool IsBackup(ItemConf unit) =>
        unit is { sceneItemInfo.classType: SceneItemInfoClassTypes.Merc, info.requireTrainingCentre: not null };
}
