using Catalogue;

namespace Game;

/// <summary>A past fight, as shown in lists.</summary>
/// <param name="Other">The player's opponent.</param>
/// <param name="Kind">Such as "Raid".</param>
/// <param name="When">Such as "2h ago".</param>
/// <param name="IsWon">True if the player has won.</param>
/// <param name="Damage">Destroyed part of the hood in percent.</param>
/// <param name="Cash">Cash that the player has won; negative if it was lost.</param>
/// <param name="Product">Product that the player has won; negative if it was lost.</param>
public sealed record PastFight(UserBase Other, string Kind, string When, bool IsWon, int Damage, long Cash, long Product)
{
    /// <summary>Id for the replay; null if the fight was not recorded.</summary>
    public string? Recording { get; init; }

    /// <summary>True if the player can still take revenge.</summary>
    public bool CanRevenge { get; init; }

    /// <summary>The owner of the hood in which the fight took place.</summary>
    public UserBase Hood => IsOwnAttack(Recording) ? Other : User.instance;

    /// <summary>Attacks the opponent, even if the opponent has a shield.</summary>
    public void AttackBack() => SceneController.instance?.sceneLoadHelper.LoadUserSceneForAttack(Other, AttackInfo.AttackType.AttackBack);

    /// <param name="entry">An entry of the server's log.</param>
    public static PastFight Of(Json entry)
    {
        var told = entry[EntryField.Data] ?? new();
        string? recording = told["aid"]?.Text;
        bool isDefence = !IsOwnAttack(recording);
        bool isWon = Util.GetBool(told, [FightField.IsWon]) != isDefence;
        int sign = isDefence ? -1 : 1;
        return new(
            UserStore.instance.GetOrAddUser(Util.GetStr(entry, [EntryField.From]) ?? ""),
            AttackInfo.attackTypeNames.GetValueOrDefault(Util.GetStr(told, [FightField.Kind]) ?? "", "Fight"),
            Util.TimeAgo(Util.GetLong(entry, [EntryField.Time])), isWon, Util.GetInt(told, [FightField.Damage]),
            sign * Util.GetLong(told, [Stat.Cash]), sign * Util.GetLong(told, [Stat.Product]))
        {
            Recording = recording, CanRevenge = isDefence && !isWon && !Util.GetBool(told, ["ab"]),
        };
    }

    /// <summary>Returns true if the player was the attacker. The id of a recorded fight starts with the id of the attacker.</summary>
    static bool IsOwnAttack(string? recording) => recording?.Split('_')[0] == User.instance.userId;
}
