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

    /// <param name="told">As the server judges it.</param>
    /// <param name="excuse">Said of a raid that was lost.</param>
    public static FightResult Of(Json told, string excuse)
    {
        bool isWon = Util.GetBool(told, ["w"]);
        int stars = Util.GetInt(told, ["str"]);
        return new(isWon, stars, isWon ? TitleOf(stars) : excuse.ToUpperInvariant(), Util.GetLong(told, ["dbup", "c"]), Util.GetLong(told, ["dbup", "p"]), Util.GetLong(told, ["dbup", "xp"]), Util.GetInt(told, ["dmp"]));
    }

    /// <param name="sent">How many of each unit, by its id at its level.</param>
    public FightResult By(IReadOnlyDictionary<int, int> sent)
    {
        List<string> crew = [];
        var kinds = sent.Where(static unit => unit.Value > 0).Select(static unit => (Item: Items.instance.GetItem(unit.Key), Count: unit.Value)).Where(static unit => unit.Item is not null)
            .OrderByDescending(static unit => unit.Item!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss).ThenByDescending(static unit => unit.Count).ToList();
        for (int round = 0; crew.Count < Most && kinds.Exists(unit => unit.Count > round); round++) // one of each kind before there are two of any
            crew.AddRange(kinds.Where(unit => unit.Count > round).Take(Most - crew.Count).Select(static unit => Assets.GetFileNameFromUrl(unit.Item!.info.thumbUrl ?? "")));
        return crew.Count > 0 ? this with { Crew = crew, HasFought = true } : this;
    }

    static string TitleOf(int stars) => stars switch
    {
        1 => "NICE! THEY WILL REMEMBER THAT",
        2 => "WOW! WHAT A NIGHT OUT",
        _ => "GREAT! SHOWED WHO IS THE BOSS",
    };
}
