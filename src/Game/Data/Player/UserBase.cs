using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// Somebody the game knows: the player himself, his neighbours, the bosses. There is one record of each, which is kept up to date.
/// </summary>
public class UserBase : IMortal
{
    internal const string BossFight = "bsf:";
    const string NPC = "npc:";

    public string userId { get; protected internal set; } = "";

    public User.Stats stats { get; } = new();
    public User.Info info { get; } = new();
    public User.AchievementsList achievements { get; } = new();

    /// <summary>A figure of the game whom nobody plays.</summary>
    public bool isNPC => userId.StartsWith(NPC, StringComparison.Ordinal);

    public bool isBossFight => userId.StartsWith(BossFight, StringComparison.Ordinal);

    /// <summary>The fight that such a user stands for.</summary>
    public Items.ItemConf? bossFightConf =>
        isBossFight && int.TryParse(userId.AsSpan(BossFight.Length), CultureInfo.InvariantCulture, out int fight)
            ? Items.instance.GetItem(fight) : null;

    /// <summary>A boss, or one of the cast, as he stands in the streets; null for players, and for figures who never fight.</summary>
    public Items.ItemConf? fighter => isBossFight ? bossFightConf is { } fight ? Items.instance.GetLinked(fight, "lgi") : null
        : isNPC && FindItem(userId) is { IsSceneItem: true } figure ? figure : null;

    /// <summary>What the reply does not tell stays.</summary>
    public virtual void InitData(Json response)
    {
        userId = Util.GetStr(response, [CardField.Player], userId) ?? userId;
        info.UpdateData(response[CardField.Info]);
        stats.UpdateData(response[CardField.Stats]);
        achievements.UpdateData(response["achievements"]);
    }

    /// <summary>At 1 or more the next level is due.</summary>
    public float GetLevelProgress() => Items.instance.GetLevelProgress(stats.level, stats.xp);

    /// <summary>What somebody is to this one, such as "Uncle"; the configuration writes "Uncle/Aunt".</summary>
    public string GetRelation(int relationId) => Items.instance.GetItem(relationId)?.locale.name.Split('/') switch
    {
        [_, var second, ..] when info.raceType == "f" => second,
        [var first, ..] => first,
        _ => "",
    };

    /// <summary>What he is to the player; null when he does not belong to his family.</summary>
    public string? relation => Util.GetInt(User.instance.info.family, [userId]) is > 0 and var id ? GetRelation(id) : null;

    /// <summary>Whoever has a part in the story may speak; he is known by his item.</summary>
    internal static UserBase? FindFigure(string userId) =>
        FindItem(userId) is { } figure ? Generate(figure, isBossFight: false) : null;

    /// <summary>A figure of the configuration, which is nobody's account.</summary>
    internal static UserBase Generate(Items.ItemConf item, bool isBossFight)
    {
        UserBase user = new();
        int id = item.itemIdOrg > 0 ? item.itemIdOrg : item.itemId; // each round is a hood of its own
        var fighter = isBossFight ? Items.instance.GetLinked(item, "lgi") : item.IsSceneItem ? item : null;
        user.InitData(new()
        {
            [CardField.Player] = $"{(isBossFight ? BossFight : NPC)}{id}",
            [CardField.Info] = new Json { [PlayerInfo.Name] = (fighter ?? item).locale.name, [PlayerInfo.Avatar] = $"item:{item.itemId}" },
            [CardField.Stats] = new Json { [Stat.Level] = fighter?.masteryLevel + 1 ?? 0 },
        });
        return user;
    }

    static Items.ItemConf? FindItem(string userId) =>
        userId.StartsWith(NPC, StringComparison.Ordinal)
        && int.TryParse(userId.AsSpan(NPC.Length), CultureInfo.InvariantCulture, out int item) ? Items.instance.GetItem(item) : null;

    bool IMortal.IsGone => false;
}
