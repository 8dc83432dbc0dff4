using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Who lives in the city besides the players: the named rivals of the design, then others. They go by numbers from 0.</summary>
sealed class Cast(Items items, Backstage backstage)
{
    public const int Count = 200;

    const int FirstId = 500_001, HighestLevel = 60;

    /// <summary>Null for those who have no part in the story.</summary>
    public Rival? RivalOf(int number) => number < backstage.Rivals.Count ? backstage.Rivals[number] : null;

    public string NameOf(int number) =>
        RivalOf(number) is { } rival ? items.GetItemByName(rival.Item)!.locale.name : MadeUpNames.Make(number);

    /// <summary>With which he begins. Evenly spread, so there are always some near a player's own level.</summary>
    public int LevelOf(int number)
    {
        int named = backstage.Rivals.Count;
        return RivalOf(number)?.Level ?? 1 + (number - named) * HighestLevel / (Count - named);
    }

    /// <summary>The design puts the rivals into gangs; half of the others have joined one too. -1 for none.</summary>
    public int GangOf(int number)
    {
        var gangs = backstage.Gangs;
        int gang = RivalOf(number) is { } rival ? gangs.TakeWhile(gang => gang.Name != rival.Gang).Count() : number % (2 * gangs.Count);
        return gang < gangs.Count ? gang : -1;
    }

    /// <summary>Like everybody's.</summary>
    public static string IdOf(int number) => $"{FirstId + number}";

    /// <summary>-1 when the id is none of theirs.</summary>
    public static int NumberOf(string id)
    {
        bool isNumber = int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int number);
        return isNumber && number is >= FirstId and < FirstId + Count ? number - FirstId : -1;
    }

    /// <summary>Hours by which his day is ahead: the whole world is not in one time zone.</summary>
    public static int ZoneOf(int number) => (int)(Beginnings.CodeOf(IdOf(number)) % 24);
}
