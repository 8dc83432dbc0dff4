namespace Game;

/// <summary>Somebody to raid, as a card tells of him.</summary>
/// <param name="Face">Address of his picture.</param>
/// <param name="Mansion">Its level, as players count.</param>
/// <param name="Gang">Or how large his house is.</param>
/// <param name="Cash">What one may find, such as "1.2K - 2K".</param>
/// <param name="User">Null for a made-up one.</param>
public sealed record Rival(string Name, string Gang, string? Face, long Level, int Mansion, string Cash, string Product, UserBase? User = null)
{
    public static Rival Of(UserBase user) => new(
        Texts.Plain(user.info.name), GangOf(user), user.info.thumbUrl, user.stats.level, MansionOf(user),
        Loot(user, "cl"), Loot(user, "pl"), user);

    static string GangOf(UserBase user) =>
        user.bossFightConf is { } round ? $"Round {round.masteryLevel + 1} of {round.masteries.Count}"
        : user.info.clan?.info.name is { Length: > 0 } gang ? gang : $"Mansion {MansionOf(user)}";

    static int MansionOf(UserBase user) => Util.GetInt(user.info.sceneSummary, ["tcml"]) + 1;

    static string Loot(UserBase user, string key) => VisitInfo.Describe(Util.GetStr(user.info.attackListLoot, [key], "0")!);
}
