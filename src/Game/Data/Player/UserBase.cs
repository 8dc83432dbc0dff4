using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// A player, or a character of the game such as a boss. The game has only one instance for each of them, and keeps it up to date.
/// </summary>
public class UserBase : IDestroyable
{
    internal const string BossFight = "bsf:";
    const string NPC = "npc:";

    public string userId { get; protected internal set; } = "";

    /// <summary>True while the game only knows the id of this player, for example from the list of a gang's members.</summary>
    internal bool isPlaceholder { get; set; }

    public User.Stats stats { get; } = new();
    public User.Info info { get; } = new();
    public User.AchievementsList achievements { get; } = new();

    /// <summary>True for a character of the game who is not a boss.</summary>
    public bool isNPC => userId.StartsWith(NPC, StringComparison.Ordinal);

    public bool isBossFight => userId.StartsWith(BossFight, StringComparison.Ordinal);

    /// <summary>Configuration of the fight that this boss stands for; null for all others.</summary>
    public Items.ItemConf? bossFightConf =>
        isBossFight && int.TryParse(userId.AsSpan(BossFight.Length), CultureInfo.InvariantCulture, out int fight)
            ? Items.instance.GetItem(fight) : null;

    /// <summary>Scene item of a boss or of another character who can fight; null for players and all other characters.</summary>
    public Items.ItemConf? fighter => isBossFight ? bossFightConf is { } fight ? Items.instance.GetLinked(fight, "lgi") : null
        : isNPC && FindItem(userId) is { IsSceneItem: true } figure ? figure : null;

    /// <summary>Values that are missing in the response do not change.</summary>
    public virtual void InitData(Json response)
    {
        isPlaceholder = false;
        userId = Util.GetStr(response, [CardField.Player], userId) ?? userId;
        info.UpdateData(response[CardField.Info]);
        stats.UpdateData(response[CardField.Stats]);
        achievements.UpdateData(response["achievements"]);
    }

    /// <summary>Returns the progress from this level to the next. At 1 or more, the next level has been reached.</summary>
    public float GetLevelProgress() => Items.instance.GetLevelProgress(stats.level, stats.xp);

    /// <summary>
    /// Returns the word for a family relationship in the form that fits this player. The configuration contains both forms: "Uncle/Aunt".
    /// </summary>
    public string GetRelation(int relationId) => Items.instance.GetItem(relationId)?.locale.name.Split('/') switch
    {
        [_, var second, ..] when info.raceType == "f" => second,
        [var first, ..] => first,
        _ => "",
    };

    /// <summary>What this player is to the signed-in player, such as "Uncle"; null if they are not related.</summary>
    public string? relation => Util.GetInt(User.instance.info.family, [userId]) is > 0 and var id ? GetRelation(id) : null;

    /// <summary>Returns a character of the story, who can write messages like a player, or null if the id belongs to a player.</summary>
    internal static UserBase? FindCharacter(string userId) =>
        FindItem(userId) is { } figure ? Generate(figure, isBossFight: false) : null;

    /// <summary>Creates a character from the configuration. Characters have no account.</summary>
    internal static UserBase Generate(Items.ItemConf item, bool isBossFight)
    {
        UserBase user = new();
        int id = item.itemIdOrg > 0 ? item.itemIdOrg : item.itemId; // each round of a boss fight has its own hood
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

    bool IDestroyable.IsGone => false;
}
