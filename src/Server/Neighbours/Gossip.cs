using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// Writes texts about the deeds of residents. Each text refers to a deed
/// that really happened, and the same deed always leads to the same text.
/// </summary>
sealed partial class Gossip(Items items, IReadOnlyList<Resident> people)
{
    /// <summary>Number of wins in a row, and level difference between the opponents, from which a raid is worth a special text.</summary>
    const int LongRun = 10, FarUp = 6;

    /// <summary>Item ids of the bosses, by that of the boss fight.</summary>
    readonly Dictionary<int, int> _bosses = items.GetGroup("BOSS_FIGHTS")!.AllItems().ToDictionary(
        static fight => fight.itemIdOrg,
        static fight => int.Parse(Util.GetStr(fight.data, ["C", "lgi"])!.Split(':')[^1], CultureInfo.InvariantCulture));

    /// <summary>Returns a line for the news; null for ordinary deeds.</summary>
    /// <param name="turns">Avoids repeated texts; null for a random text.</param>
    /// <param name="name">Returns the text that stands for a resident in the line. By default, this is the name.</param>
    /// <param name="isForAll">False if only some players see this line, because they know the residents.</param>
    public string? Report(in Deed deed, TextRotation? turns = null, Func<int, string>? name = null, bool isForAll = true)
    {
        if (TopicOf(deed) is not { } topic || !News.TryGetValue(topic, out string[]? lines)) return null;
        var dice = DiceOf(deed, part: 2);
        string line = turns is null ? dice.Pick(lines)
            : isForAll ? turns.Pick(topic, lines, deed.Time) : turns.PickRandom(lines, dice);
        return Fill(line, deed, name);
    }

    /// <summary>
    /// Like <see cref="Report"/>, but also returns lines for ordinary deeds. For lists that only contain one kind of deeds.
    /// </summary>
    public string? Detail(in Deed deed, TextRotation turns, Func<int, string> name)
    {
        if (Report(deed, turns, name) is { } news) return news;
        string topic = $"{deed.Kind} {(deed.Stars > 0 ? "won" : "lost")}";
        return OrdinaryTexts.TryGetValue(topic, out string[]? lines) ? Fill(turns.Pick(topic, lines, deed.Time), deed, name) : null;
    }

    /// <summary>Returns a public message of one of the residents involved; null if they don't write.</summary>
    /// <param name="turns">Avoids repeated texts; null for a random text.</param>
    /// <param name="part">Selects the random numbers, so that a resident who writes in one room can be silent in another.</param>
    public (Resident Writer, string Text)? Comment(in Deed deed, TextRotation? turns = null, int part = 1)
    {
        const float Talkative = 0.12f;
        var dice = DiceOf(deed, part);
        if (!dice.Chance(deed.Kind == DeedKind.Job ? Talkative / 3 : Talkative)) return null;
        bool isWon = deed.Stars > 0, isErrand = isWon && deed.OnBehalfOf >= 0;
        bool isOthers = isWon && !isErrand && deed.Kind == DeedKind.Raid && dice.Chance(0.5f); // the victim can write about it, too
        var writer = people[isOthers ? deed.Whom : deed.Who];
        string? topic = deed.Kind switch
        {
            DeedKind.Raid when isErrand => "errand",
            DeedKind.Raid or DeedKind.Match => $"{(isOthers ? "robbed" : isWon ? "won" : "lost")} {writer.Nature}",
            DeedKind.Respect => deed.What == (int)DeedKind.Gifts ? "thanks" : "hat off",
            DeedKind.Boss when !isWon => "boss lost",
            DeedKind.Job => "job",
            DeedKind.Gifts => "gifts",
            DeedKind.Peace => "peace",
            DeedKind.Boss or DeedKind.Mansion or DeedKind.FreshStart or DeedKind.Cup => TopicOf(deed),
            _ => null,
        };
        if (topic is null) return null;
        return (writer, Fill(turns?.Pick(topic, Words[topic], deed.Time) ?? dice.Pick(Words[topic]), deed) + Face(topic, dice, deed.Stars));
    }

    static string? TopicOf(in Deed deed) => deed.Kind switch
    {
        DeedKind.Raid => TopicOfRaid(deed, deed.Stars > 0),
        DeedKind.Boss when deed.Stars > 0 => "boss",
        DeedKind.Mansion => "mansion",
        DeedKind.Level when deed.What % 5 == 0 => "level",
        DeedKind.Peace => deed.EarlierAttacks > 1 ? "peace" : "forgiven",
        DeedKind.FreshStart => "anew",
        DeedKind.Lead => "lead",
        DeedKind.Cup => "cup",
        _ => null,
    };

    /// <summary>Returns the most interesting topic of a raid.</summary>
    static string? TopicOfRaid(in Deed deed, bool isWon)
    {
        if (deed.OnBehalfOf >= 0) return isWon ? "errand" : "errand lost";
        if (deed.EarlierAttacks > 0) return !isWon ? "feud lost" : deed.EarlierAttacks > 1 ? "feud" : "even";
        if (IsOfARun(deed)) return isWon ? "run" : "run over";
        if (deed.Above >= FarUp) return isWon ? "giant" : "fool";
        if (!isWon) return "held";
        return deed.Stars < 3 ? null : deed.IsAsleep ? "asleep" : "all";
    }

    /// <summary>Returns true for everything except ordinary raids, which are not part of a feud or a long series of wins.</summary>
    public static bool IsStory(in Deed deed) =>
        deed is not { Kind: DeedKind.Raid } or { EarlierAttacks: > 0 } or { WinStreak: >= LongRun } or { Stars: 3, IsAsleep: true };

    static bool IsOfARun(in Deed deed) => deed.WinStreak >= LongRun && (deed.Stars == 0 || deed.WinStreak % LongRun == 0);

    string Fill(string line, in Deed deed, Func<int, string>? name = null) => Sentences.Fill(
        line, (name ??= NameOf)(deed.Who), name(deed.Whom), name(deed.OnBehalfOf), NumberOf(deed), NameOfThing(deed));

    /// <summary>Returns an emoji for some of the messages, and otherwise an empty string.</summary>
    /// <param name="stars">Number of stars in the fight. The emoji of a star is repeated accordingly.</param>
    static string Face(string topic, Dice dice, int stars)
    {
        if (!dice.Chance(0.35f) || !Emojis.TryGetValue(topic.Split(' ')[0], out string[]? faces)) return "";
        string face = dice.Pick(faces);
        return " " + (face == Star ? string.Concat(Enumerable.Repeat(Star, stars)) : face);
    }

    static int NumberOf(in Deed deed) => deed.Kind switch
    {
        DeedKind.Raid when deed.EarlierAttacks > 0 => deed.EarlierAttacks + 1,
        DeedKind.Raid => IsOfARun(deed) ? deed.WinStreak : deed.Above,
        DeedKind.Peace => deed.EarlierAttacks,
        _ => deed.What,
    };

    string NameOf(int number) => number < 0 ? "" : people[number].Name;

    string NameOfThing(in Deed deed) => deed.Kind switch
    {
        DeedKind.Boss => items.GetItem(_bosses[deed.What])!.locale.name,
        DeedKind.Job => items.GetItem(deed.What)!.locale.name,
        DeedKind.Lead or DeedKind.Cup => WithArticle(items.GetItem(deed.What)!.locale.name),
        _ => "",
    };

    static string WithArticle(string cup) => cup.StartsWith("The ", StringComparison.Ordinal) ? cup : $"the {cup}";

    static Dice DiceOf(in Deed deed, int part) => new(((ulong)deed.Time * ResidentDirectory.Count + (ulong)deed.Who) * 4 + (ulong)part);
}
