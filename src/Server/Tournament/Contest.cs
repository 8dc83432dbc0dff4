using Catalogue;

namespace Server;

/// <summary>The results of a player or resident in one tournament.</summary>
readonly record struct Contest(int Points, int Attacks, int AttacksWon, int Defences, int DefencesHeld)
{
    public static Contest OfAttack(bool isWon, int points) => new(points, 1, isWon ? 1 : 0, 0, 0);

    public static Contest OfDefence(bool isHeld) => new(0, 0, 0, 1, isHeld ? 1 : 0);

    public static Contest operator +(Contest one, Contest other) => new(
        one.Points + other.Points, one.Attacks + other.Attacks, one.AttacksWon + other.AttacksWon,
        one.Defences + other.Defences, one.DefencesHeld + other.DefencesHeld);

    public static Contest operator -(Contest one, Contest other) => new(
        one.Points - other.Points, one.Attacks - other.Attacks, one.AttacksWon - other.AttacksWon,
        one.Defences - other.Defences, one.DefencesHeld - other.DefencesHeld);

    /// <param name="cup">Id of the tournament.</param>
    public Json Write(string cup) => new()
    {
        [CupField.Id] = cup, [Stat.CupPoints] = Points, [CupField.Attacks] = Attacks, [CupField.AttacksWon] = AttacksWon,
        [CupField.Defenses] = Defences, [CupField.DefensesWon] = DefencesHeld, [CupField.DefensesLost] = Defences - DefencesHeld,
    };

    /// <returns>Zero for everything if the data belongs to another tournament.</returns>
    public static Contest Read(Json? told, string cup) => Util.GetStr(told, [CupField.Id]) != cup ? default : new(
        Util.GetInt(told, [Stat.CupPoints]), Util.GetInt(told, [CupField.Attacks]), Util.GetInt(told, [CupField.AttacksWon]),
        Util.GetInt(told, [CupField.Defenses]), Util.GetInt(told, [CupField.DefensesWon]));
}

/// <summary>A resident who took part in a tournament that is over.</summary>
/// <param name="League">League in which the resident played.</param>
readonly record struct Contender(int Who, int League, Contest Contest);

/// <summary>A tournament that is over.</summary>
/// <param name="Pool">Amount that residents have paid into it.</param>
/// <param name="Ranking">All residents with points, best first.</param>
sealed record PastCup(Cup Cup, long Pool, IReadOnlyList<Contender> Ranking);
