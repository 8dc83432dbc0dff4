using Catalogue;

namespace Game;

/// <summary>The result of a raid.</summary>
/// <param name="Stars">From 0 to 3.</param>
/// <param name="Damage">Destroyed part of the hood in percent.</param>
public sealed record FightResult(bool IsWon, int Stars, string Title, long Cash, long Product, long Experience, int Damage)
{
    /// <summary>Maximum number of units that fit beside each other.</summary>
    const int Most = 7;

    /// <summary>Names of the pictures of the units, bosses first. If no units were deployed, Babe is shown.</summary>
    public IReadOnlyList<string> Crew { get; init; } = ["gf"];

    public bool HasFought { get; init; }

    /// <inheritdoc cref="AttackInfo.IsGivenUp"/>
    public bool IsGivenUp { get; init; }

    /// <inheritdoc cref="AttackInfo.AttackerBoosts"/>
    public IReadOnlyList<(string Icon, long Percent)> Boosts { get; init; } = [];

    /// <inheritdoc cref="AttackInfo.DefenderBoosts"/>
    public IReadOnlyList<(string Icon, long Percent)> FoeBoosts { get; init; } = [];

    /// <summary>Kind of the fight, which also determines the opponents that are offered next.</summary>
    public AttackInfo.AttackType Type { get; init; }

    public bool IsAgainstBoss => Type == AttackInfo.AttackType.BossFight;

    /// <inheritdoc cref="AttackInfo.IsFriendlyFight"/>
    public bool IsForFun => Type == AttackInfo.AttackType.ClanFriendlyFight;

    /// <summary>Reward for the first victory over a boss.</summary>
    public long Diamonds { get; init; }

    /// <summary>Points for the tournament; null if the fight was not part of one.</summary>
    public long? Points { get; init; }

    /// <summary>The boss who works for the player from now on; null after most fights.</summary>
    public Items.ItemConf? Joining { get; init; }

    /// <param name="told">The result from the server.</param>
    /// <param name="excuse">Title for a lost raid.</param>
    public static FightResult Of(Json told, string excuse)
    {
        bool isWon = Util.GetBool(told, [FightField.IsWon]);
        int stars = Util.GetInt(told, [FightField.Stars]);
        var joining = Items.instance.GetItem(Util.GetInt(told, ["dbrwu"]));
        var (from, to) = (Util.GetInt(told, ["trnm", "from"]), Util.GetInt(told, ["trnm", "to"]));
        string title = to > 0 && (from == 0 || to < from) ? $"Up to place {to}"
            : joining is not null ? $"{joining.locale.name} works for you now"
            : Util.GetBool(told, [FightField.IsIncomplete]) ? "Not all of this raid counts"
            : isWon ? TitleOf(stars) : excuse;
        return new(isWon, stars, title.ToUpperInvariant(), Gain(Stat.Cash), Gain(Stat.Product), Gain(Stat.Xp),
            Util.GetInt(told, [FightField.Damage]))
        {
            Type = AttackInfo.attackTypesMap.GetValueOrDefault(Util.GetStr(told, [FightField.Kind]) ?? ""),
            Diamonds = Gain(Stat.SpecialCash), Joining = joining, Points = told["trnm"]?["p"]?.Whole,
        };

        long Gain(string property) => Util.GetLong(told, [Trade.Gains, property]);
    }

    /// <summary>Returns a copy with the units and boosts of the fight.</summary>
    public FightResult WithFight(AttackInfo fight) =>
        WithFight(fight.GetAllUnitsUsed()) with
        {
            Boosts = fight.AttackerBoosts, FoeBoosts = fight.DefenderBoosts, IsGivenUp = fight.IsGivenUp,
        };

    /// <param name="sent">Numbers of deployed units, by the id of the unit at its level.</param>
    public FightResult WithFight(IReadOnlyDictionary<int, int> sent)
    {
        List<string> crew = Joining is null ? [] : [LookOf(Joining)];
        var kinds = sent.Where(static unit => unit.Value > 0)
            .Select(static unit => (Item: Items.instance.GetItem(unit.Key), Count: unit.Value)).Where(static unit => unit.Item is not null)
            .OrderByDescending(static unit => unit.Item!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss)
            .ThenByDescending(static unit => unit.Count).ToList();
        // one unit of each kind before the second one of any kind
        for (int round = 0; crew.Count < Most && kinds.Exists(unit => unit.Count > round); round++)
            crew.AddRange(kinds.Where(unit => unit.Count > round).Take(Most - crew.Count).Select(static unit => LookOf(unit.Item!)));
        return crew.Count > 0 ? this with { Crew = crew, HasFought = true } : this;
    }

    static string LookOf(Items.ItemConf unit) => Assets.GetFileNameFromUrl(unit.info.thumbUrl ?? "");

    /// <summary>Returns the title of a victory.</summary>
    /// <param name="stars">From 1 to 3.</param>
    internal static string TitleOf(int stars) => stars switch
    {
        1 => "Nice! They will remember that",
        2 => "Wow! What a night out",
        _ => "Great! Showed who is the Boss",
    };
}
