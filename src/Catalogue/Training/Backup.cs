namespace Catalogue;

public sealed partial class Items
{
    /// <summary>He is far enough to join a gang.</summary>
    public bool CanJoinGang(IPlayerFacts player) => player.GetStat("l") >= GetGameConfig("CLMML", 0);

    /// <summary>Where those live whom his gang has sent him; null before it stands.</summary>
    public HoodItem? FindGangHouse(IPlayerFacts player)
    {
        if (GetItemByName("CLAN_BUILDING_L1") is not { } first) return null;
        foreach (var house in player.GetInstances(first.itemId)) if (!house.IsFirstBuild) return house;
        return null;
    }

    /// <summary>Who can be sent to others: only whom one can train again.</summary>
    public static bool IsBackup(ItemConf unit) =>
        unit is { sceneItemInfo.classType: SceneItemInfoClassTypes.Merc, info.requireTrainingCentre: not null };
}
