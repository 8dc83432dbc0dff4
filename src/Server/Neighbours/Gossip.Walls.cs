using System.Globalization;

namespace Server;

/// <summary>What somebody writes about a deed, for others to read. Null when nobody finds words.</summary>
delegate (Resident Writer, string Text)? Voice(in Deed deed, Turns turns);

/// <summary>Who writes where. Each line stands in one room, and on the walls of those whom it is about.</summary>
sealed partial class Gossip
{
    /// <summary>Of those who sit down to play: how many look for people first.</summary>
    const float Recruiting = 0.03f;

    /// <summary>Of those who lose: how many write to those who made the game.</summary>
    const float Indignant = 0.02f;

    public (Resident Writer, string Text)? Chat(in Deed deed, Turns turns) =>
        IsOfGangs(deed) || IsOfCup(deed) ? null : Comment(deed, turns);

    /// <summary>Beside the ring.</summary>
    public (Resident Writer, string Text)? Cheer(in Deed deed, Turns turns) => IsOfCup(deed) ? Comment(deed, turns) : null;

    public (Resident Writer, string Text)? Hangout(in Deed deed, Turns turns) => IsOfGangs(deed) ? Comment(deed, turns) : null;

    /// <summary>Only his own gang hears it.</summary>
    public (Resident Writer, string Text)? Confide(in Deed deed, Turns turns) => Comment(deed, turns, part: 0);

    public (Resident Writer, string Text)? Recruit(in Deed deed, Turns turns)
    {
        if (deed.Kind != DeedKind.Came) return null;
        if (!DiceOf(deed, part: 3).Chance(Recruiting)) return null;
        string code = Beginnings.CodeOf(Cast.IdOf(deed.Who)).ToString(CultureInfo.InvariantCulture);
        return (people[deed.Who], string.Format(CultureInfo.InvariantCulture, turns.Pick("recruits", Words["recruits"], deed.Time), code));
    }

    public (Resident Writer, string Text)? Complain(in Deed deed, Turns turns)
    {
        if (deed.Kind != DeedKind.Raid || deed.Stars > 0 || !DiceOf(deed, part: 3).Chance(Indignant)) return null;
        return (people[deed.Who], Fill(turns.Pick("complaints", Words["complaints"], deed.Time), deed));
    }

    /// <summary>What he says, and what others say about him.</summary>
    public Voice About(int number) => (in Deed deed, Turns turns) =>
        Chat(deed, turns) is { } said && (deed.Who == number || deed.Whom == number) ? said : null;

    /// <summary>What somebody writes on a player's own wall, unless he is too shy.</summary>
    /// <param name="topic">"joined" his mob, or "crate" for what he has sent.</param>
    /// <param name="known">What stands there already.</param>
    public static string? Greet(string topic, int who, long time, IEnumerable<string> known)
    {
        const float Polite = 0.5f;
        Dice dice = new((ulong)time * Cast.Count + (ulong)who);
        if (!dice.Chance(Polite)) return null;
        string[] left = [.. Words[topic].Except(known)];
        return dice.Pick(left.Length > 0 ? left : Words[topic]);
    }

    /// <summary>For a merc or two.</summary>
    public static string Ask(Dice dice) => dice.Pick(Words["backup"]);

    /// <summary>What the gang hears about one of its members, by his name.</summary>
    public static string Mention(string topic, string name, Dice dice) =>
        string.Format(CultureInfo.InvariantCulture, dice.Pick(Words[topic]), name);

    static bool IsOfCup(in Deed deed) => deed.Kind == DeedKind.Match;

    static bool IsOfGangs(in Deed deed) =>
        deed.For >= 0 || deed.Kind == DeedKind.Gifts || deed is { Kind: DeedKind.Respect, What: (int)DeedKind.Gifts };
}
