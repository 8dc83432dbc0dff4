using Catalogue;

namespace Game;

/// <summary>A possible opponent, as shown on a card.</summary>
/// <param name="Face">Address of the profile picture. Null or empty for the portrait of the player's talent.</param>
/// <param name="Mansion">Level of the mansion, counted from 1.</param>
/// <param name="Gang">Empty for none.</param>
/// <param name="Cash">The possible loot, such as "1.2K - 2K".</param>
/// <param name="User">Null for samples.</param>
public sealed record Rival(string Name, string Gang, string? Face, long Level,
    int Mansion, string Cash, string Product, UserBase? User = null)
{
    /// <summary>Level of the mansion, or the current round of a boss.</summary>
    public string StrengthText =>
        User?.bossFightConf is { } round ? $"Round {round.masteryLevel + 1} of {round.masteries.Count}" : $"Mansion {Mansion}";

    public static Rival Of(UserBase user) => new(
        Texts.EscapeMarkup(user.info.name), user.info.clan?.info.name ?? "", user.info.thumbUrl, user.stats.level, MansionOf(user),
        Loot(user, HoodField.LootCash), Loot(user, HoodField.LootProduct), user);

    public void ShowFace(ImageItemCtrl picture)
    {
        picture.SetUrl(Face);
        if (string.IsNullOrEmpty(Face)) picture.RawImage.Sprite = User?.info.raceSprite;
    }

    static int MansionOf(UserBase user) => user.info.mansionLevel + 1;

    static string Loot(UserBase user, string key) => VisitInfo.Describe(Util.GetStr(user.info.attackListLoot, [key], "0")!);
}
