using Catalogue;

namespace Game;

/// <summary>What a raid has come to.</summary>
/// <param name="Stars">Of three.</param>
/// <param name="Damage">Percent of the hood.</param>
public sealed record FightResult(bool IsWon, int Stars, string Title, long Cash, long Product, long Experience, int Damage)
{
    /// <summary>As many as find room beside each other.</summary>
    const int Most = 7;

    /// <summary>The looks of those who fought, bosses first. Whoever sent nobody finds somebody waiting for him.</summary>
    public IReadOnlyList<string> Crew { get; init; } = ["gf"];

    public bool HasFought { get; init; }

    /// <inheritdoc cref="AttackInfo.AttackerBoosts"/>
    public IReadOnlyList<(string Icon, long Percent)> Boosts { get; init; } = [];

    /// <inheritdoc cref="AttackInfo.DefenderBoosts"/>
    public IReadOnlyList<(string Icon, long Percent)> FoeBoosts { get; init; } = [];

    /// <summary>How it came about, and so where there are more like it.</summary>
    public AttackInfo.AttackType Type { get; init; }

    public bool IsAgainstBoss => Type == AttackInfo.AttackType.BossFight;

    /// <inheritdoc cref="AttackInfo.IsForFun"/>
    public bool IsForFun => Type == AttackInfo.AttackType.ClanFriendlyFight;

    /// <summary>For the first victory over a boss.</summary>
    public long Diamonds { get; init; }

    /// <summary>In the tournament; null when it was no fight of it.</summary>
    public long? Points { get; init; }

    /// <summary>The boss who works for the player from now on; null after most fights.</summary>
    public Items.ItemConf? Joining { get; init; }

    /// <param name="told">As the server judges it.</param>
    /// <param name="excuse">Said of a raid that was lost.</param>
    public static FightResult Of(Json told, string excuse)
    {
        bool isWon = Util.GetBool(told, [FightField.IsWon]);
        int stars = Util.GetInt(told, [FightField.Stars]);
        var joining = Items.instance.GetItem(Util.GetInt(told, ["dbrwu"]));
        var (from, to) = (Util.GetInt(told, ["trnm", "from"]), Util.GetInt(told, ["trnm", "to"]));
        string title = to > 0 && (from == 0 || to < from) ? $"Up to place {to}"
            : joining is not null ? $"{joining.locale.name} works for you now" : isWon ? TitleOf(stars) : excuse;
        return new(isWon, stars, title.ToUpperInvariant(), Gain(Stat.Cash), Gain(Stat.Product), Gain(Stat.Xp),
            Util.GetInt(told, [FightField.Damage]))
        {
            Type = AttackInfo.attackTypesMap.GetValueOrDefault(Util.GetStr(told, [FightField.Kind]) ?? ""),
            Diamonds = Gain(Stat.SpecialCash), Joining = joining, Points = told["trnm"]?["p"]?.Whole,
        };

        long Gain(string property) => Util.GetLong(told, [Trade.Gains, property]);
    }

    /// <summary>With what is known of the fight itself.</summary>
    public FightResult By(AttackInfo fight) =>
        By(fight.GetAllUnitsUsed()) with { Boosts = fight.AttackerBoosts, FoeBoosts = fight.DefenderBoosts };

    /// <param name="sent">How many of each unit, by its id at its level.</param>
    public FightResult By(IReadOnlyDictionary<int, int> sent)
    {
        List<string> crew = Joining is null ? [] : [LookOf(Joining)];
        var kinds = sent.Where(static unit => unit.Value > 0)
            .Select(static unit => (Item: Items.instance.GetItem(unit.Key), Count: unit.Value)).Where(static unit => unit.Item is not null)
            .OrderByDescending(static unit => unit.Item!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss)
            .ThenByDescending(static unit => unit.Count).ToList();
        // one of each kind before there are two of any
        for (int round = 0; crew.Count < Most && kinds.Exists(unit => unit.Count > round); round++)
            crew.AddRange(kinds.Where(unit => unit.Count > round).Take(Most - crew.Count).Select(static unit => LookOf(unit.Item!)));
        return crew.Count > 0 ? this with { Crew = crew, HasFought = true } : this;
    }

    static string LookOf(Items.ItemConf unit) => Assets.GetFileNameFromUrl(unit.info.thumbUrl ?? "");

    static string TitleOf(int stars) => stars switch
    {
        1 => "NICE! THEY WILL REMEMBER THAT",
        2 => "WOW! WHAT A NIGHT OUT",
        _ => "GREAT! SHOWED WHO IS THE BOSS",
    };
}
