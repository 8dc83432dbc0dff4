using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>The residents of the city: first the named rivals from the story, then the others. They are numbered from 0.</summary>
sealed class ResidentDirectory(Items items, Backstage backstage)
{
    public const int Count = 200;

    const int FirstId = 500_001, HighestLevel = 60;

    /// <summary>Returns null for residents who are not part of the story.</summary>
    public Rival? RivalOf(int number) => number < backstage.Rivals.Count ? backstage.Rivals[number] : null;

    public string NameOf(int number) =>
        RivalOf(number) is { } rival ? items.GetItemByName(rival.Item)!.locale.name : MadeUpNames.Make(number);

    /// <summary>
    /// Returns the initial level of a resident. The levels are spread evenly, so that each player finds residents with a similar level.
    /// </summary>
    public int LevelOf(int number)
    {
        int named = backstage.Rivals.Count;
        return RivalOf(number)?.Level ?? 1 + (number - named) * HighestLevel / (Count - named);
    }

    /// <summary>
    /// Returns the index of the resident's gang, or -1. The gangs of rivals are
    /// part of the story. Half of the other residents have joined one, too.
    /// </summary>
    public int GangOf(int number)
    {
        var gangs = backstage.Gangs;
        int gang = RivalOf(number) is { } rival ? gangs.TakeWhile(gang => gang.Name != rival.Gang).Count() : number % (2 * gangs.Count);
        return gang < gangs.Count ? gang : -1;
    }

    /// <summary>Returns a player id. It has the same format as those of real players.</summary>
    public static string IdOf(int number) => $"{FirstId + number}";

    /// <summary>Returns -1 if the id does not belong to a resident.</summary>
    public static int NumberOf(string id)
    {
        bool isNumber = int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int number);
        return isNumber && number is >= FirstId and < FirstId + Count ? number - FirstId : -1;
    }

    /// <summary>Returns the resident's time zone, in hours ahead of UTC.</summary>
    public static int ZoneOf(int number) => (int)(Beginnings.CodeOf(IdOf(number)) % 24);
}
