namespace Game;

/// <summary>What a raid has come to.</summary>
/// <param name="Stars">Of three.</param>
/// <param name="Damage">Percent of the hood.</param>
public sealed record FightResult(bool IsWon, int Stars, string Title, long Cash, long Product, long Experience, int Damage)
{
    /// <param name="told">As the server judges it.</param>
    /// <param name="excuse">Said of a raid that was lost.</param>
    public static FightResult Of(Json told, string excuse)
    {
        bool isWon = Util.GetBool(told, ["w"]);
        int stars = Util.GetInt(told, ["str"]);
        return new(isWon, stars, isWon ? TitleOf(stars) : excuse.ToUpperInvariant(), Util.GetLong(told, ["dbup", "c"]), Util.GetLong(told, ["dbup", "p"]), Util.GetLong(told, ["dbup", "xp"]), Util.GetInt(told, ["dmp"]));
    }

    static string TitleOf(int stars) => stars switch
    {
        1 => "NICE! THEY WILL REMEMBER THAT",
        2 => "WOW! WHAT A NIGHT OUT",
        _ => "GREAT! SHOWED WHO IS THE BOSS",
    };
}
