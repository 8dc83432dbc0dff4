using Catalogue;

namespace Game;

/// <summary>A fight that is over, as lists tell of it.</summary>
/// <param name="Other">Whom the player fought.</param>
/// <param name="Kind">Such as "Raid".</param>
/// <param name="When">Such as "2h ago".</param>
/// <param name="IsWon">By the player.</param>
/// <param name="Damage">Percent of the hood.</param>
/// <param name="Cash">What he has got out of it; below 0 what he has lost.</param>
/// <param name="Product">The same.</param>
public sealed record PastFight(UserBase Other, string Kind, string When, bool IsWon, int Damage, long Cash, long Product)
{
    /// <summary>The id under which it can be seen again; null when it was not recorded.</summary>
    public string? Recording { get; init; }

    /// <summary>He has not been paid back yet.</summary>
    public bool IsOpen { get; init; }

    /// <summary>Whose hood it was fought in.</summary>
    public UserBase Hood => IsOwnAttack(Recording) ? Other : User.instance;

    /// <summary>The player goes for him, whatever shield he has by now.</summary>
    public void HitBack() => SceneController.instance?.sceneLoadHelper.LoadUserSceneForAttack(Other, AttackInfo.AttackType.AttackBack);

    /// <param name="entry">Of the server's log.</param>
    public static PastFight Of(Json entry)
    {
        var told = entry[EntryField.More] ?? new();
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
            Recording = recording, IsOpen = isDefence && !isWon && !Util.GetBool(told, ["ab"]),
        };
    }

    /// <summary>Whoever comes to somebody records it, and all that the player has fought is recorded.</summary>
    static bool IsOwnAttack(string? recording) => recording?.Split('_')[0] == User.instance.userId;
}
