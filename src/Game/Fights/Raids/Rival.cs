using Catalogue;

namespace Game;

/// <summary>Somebody to raid, as a card tells of him.</summary>
/// <param name="Face">Address of his picture.</param>
/// <param name="Mansion">Its level, as players count.</param>
/// <param name="Gang">Empty when he has none.</param>
/// <param name="Cash">What one may find, such as "1.2K - 2K".</param>
/// <param name="User">Null for a made-up one.</param>
public sealed record Rival(string Name, string Gang, string? Face, long Level,
    int Mansion, string Cash, string Product, UserBase? User = null)
{
    /// <summary>How strong he is: the first thing to know of him.</summary>
    public string Home =>
        User?.bossFightConf is { } round ? $"Round {round.masteryLevel + 1} of {round.masteries.Count}" : $"Mansion {Mansion}";

    public static Rival Of(UserBase user) => new(
        Texts.Plain(user.info.name), user.info.clan?.info.name ?? "", user.info.thumbUrl, user.stats.level, MansionOf(user),
        Loot(user, HoodField.LootCash), Loot(user, HoodField.LootProduct), user);

    static int MansionOf(UserBase user) => user.info.mansionLevel + 1;

    static string Loot(UserBase user, string key) => VisitInfo.Describe(Util.GetStr(user.info.attackListLoot, [key], "0")!);
}
