using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// Puts into words what the city's people did. Nothing is told that did not happen, and the same deed is always told the same way.
/// </summary>
sealed partial class Gossip(Items items, IReadOnlyList<Resident> people)
{
    /// <summary>Wins in a row, and levels between two who fight, that people talk about.</summary>
    const int LongRun = 10, FarUp = 6;

    /// <summary>Who is fought, by the fight's item.</summary>
    readonly Dictionary<int, int> _bosses = items.GetGroup("BOSS_FIGHTS")!.AllItems().ToDictionary(
        static fight => fight.itemIdOrg,
        static fight => int.Parse(Util.GetStr(fight.data, ["C", "lgi"])!.Split(':')[^1], CultureInfo.InvariantCulture));

    /// <summary>A line of the news. Null for everybody's daily bread.</summary>
    /// <param name="turns">Null leaves the words to chance.</param>
    /// <param name="name">How people stand in it, by their numbers.</param>
    public string? Report(in Deed deed, Turns? turns = null, Func<int, string>? name = null) =>
        TopicOf(deed) is { } topic && News.TryGetValue(topic, out string[]? lines)
            ? Fill(turns?.Pick(topic, lines, deed.Time) ?? DiceOf(deed, part: 2).Pick(lines), deed, name)
            : null;

    /// <summary>Like <see cref="Report"/>, with everybody's daily bread: for those who want to know about nothing else.</summary>
    public string? Detail(in Deed deed, Turns turns, Func<int, string> name)
    {
        if (Report(deed, turns, name) is { } news) return news;
        string topic = $"{deed.Kind} {(deed.Stars > 0 ? "won" : "lost")}";
        return Bread.TryGetValue(topic, out string[]? lines) ? Fill(turns.Pick(topic, lines, deed.Time), deed, name) : null;
    }

    /// <summary>What somebody writes about it for all to read. Null when nobody finds words.</summary>
    /// <param name="turns">Null leaves the words to chance.</param>
    /// <param name="part">Of the dice: who speaks in one place may be silent in another.</param>
    public (Resident Writer, string Text)? Comment(in Deed deed, Turns? turns = null, int part = 1)
    {
        const float Talkative = 0.12f;
        var dice = DiceOf(deed, part);
        if (!dice.Chance(deed.Kind == DeedKind.Job ? Talkative / 3 : Talkative)) return null;
        bool isWon = deed.Stars > 0, isErrand = isWon && deed.For >= 0;
        bool isOthers = isWon && !isErrand && deed.Kind == DeedKind.Raid && dice.Chance(0.5f); // it is his story as well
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
        return (writer, Fill(turns?.Pick(topic, Words[topic], deed.Time) ?? dice.Pick(Words[topic]), deed) + Face(topic, dice));
    }

    static string? TopicOf(in Deed deed) => deed.Kind switch
    {
        DeedKind.Raid => TopicOfRaid(deed, deed.Stars > 0),
        DeedKind.Boss when deed.Stars > 0 => "boss",
        DeedKind.Mansion => "mansion",
        DeedKind.Level when deed.What % 5 == 0 => "level",
        DeedKind.Peace => deed.Blows > 1 ? "peace" : "forgiven",
        DeedKind.FreshStart => "anew",
        DeedKind.Lead => "lead",
        DeedKind.Cup => "cup",
        _ => null,
    };

    /// <summary>The best story that is in it.</summary>
    static string? TopicOfRaid(in Deed deed, bool isWon)
    {
        if (deed.For >= 0) return isWon ? "errand" : "errand lost";
        if (deed.Blows > 0) return !isWon ? "feud lost" : deed.Blows > 1 ? "feud" : "even";
        if (IsOfARun(deed)) return isWon ? "run" : "run over";
        if (deed.Above >= FarUp) return isWon ? "giant" : "fool";
        if (!isWon) return "held";
        return deed.Stars < 3 ? null : deed.IsAsleep ? "asleep" : "all";
    }

    /// <summary>Something that goes on, or that nobody would believe. All else is an evening's work.</summary>
    public static bool IsStory(in Deed deed) =>
        deed is not { Kind: DeedKind.Raid } or { Blows: > 0 } or { Run: >= LongRun } or { Stars: 3, IsAsleep: true };

    static bool IsOfARun(in Deed deed) => deed.Run >= LongRun && (deed.Stars == 0 || deed.Run % LongRun == 0);

    string Fill(string line, in Deed deed, Func<int, string>? name = null) => Sentences.Fill(
        line, (name ??= NameOf)(deed.Who), name(deed.Whom), name(deed.For), NumberOf(deed), NameOfThing(deed));

    /// <summary>Some add how they feel.</summary>
    static string Face(string topic, Dice dice) =>
        dice.Chance(0.35f) && Faces.TryGetValue(topic.Split(' ')[0], out string[]? faces) ? " " + dice.Pick(faces) : "";

    static int NumberOf(in Deed deed) => deed.Kind switch
    {
        DeedKind.Raid when deed.Blows > 0 => deed.Blows + 1,
        DeedKind.Raid => IsOfARun(deed) ? deed.Run : deed.Above,
        DeedKind.Peace => deed.Blows,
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

    static Dice DiceOf(in Deed deed, int part) => new(((ulong)deed.Time * Cast.Count + (ulong)deed.Who) * 4 + (ulong)part);
}
