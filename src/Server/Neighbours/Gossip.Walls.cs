using System.Globalization;

namespace Server;

/// <summary>Returns what a resident writes about a deed, for other players to read. Null if there is no message.</summary>
delegate (Resident Writer, string Text)? Voice(in Deed deed, TextRotation turns);

/// <summary>
/// Determines which residents write in which room. Each message appears in one room, and on the walls of the residents concerned.
/// </summary>
sealed partial class Gossip
{
    /// <summary>Probability that a resident who goes online looks for recruits.</summary>
    const float Recruiting = 0.03f;

    /// <summary>Number of residents who look for recruits on a busy day.</summary>
    const int RecruitersPerDay = 20;

    /// <summary>Probability that a resident who has lost a raid complains to the developers.</summary>
    const float Indignant = 0.02f;

    public (Resident Writer, string Text)? Chat(in Deed deed, TextRotation turns) =>
        IsOfGangs(deed) || IsOfCup(deed) ? null : Comment(deed, turns);

    /// <summary>Returns a comment for the chat of the tournament.</summary>
    public (Resident Writer, string Text)? GetTournamentComment(in Deed deed, TextRotation turns) =>
        IsOfCup(deed) ? Comment(deed, turns) : null;

    public (Resident Writer, string Text)? Hangout(in Deed deed, TextRotation turns) => IsOfGangs(deed) ? Comment(deed, turns) : null;

    /// <summary>Returns a message that only the resident's own gang can read.</summary>
    public (Resident Writer, string Text)? GetGangMessage(in Deed deed, TextRotation turns) => Comment(deed, turns, part: 0);

    public (Resident Writer, string Text)? Recruit(in Deed deed, TextRotation turns)
    {
        if (deed.Kind != DeedKind.Came) return null;
        if (!DiceOf(deed, part: 3).Chance(Recruiting)) return null;
        string code = Beginnings.CodeOf(ResidentDirectory.IdOf(deed.Who)).ToString(CultureInfo.InvariantCulture);
        string text = turns.Pick("recruits", Words["recruits"], deed.Time, RecruitersPerDay);
        return (people[deed.Who], string.Format(CultureInfo.InvariantCulture, text, code));
    }

    public (Resident Writer, string Text)? Complain(in Deed deed, TextRotation turns)
    {
        if (deed.Kind != DeedKind.Raid || deed.Stars > 0 || !DiceOf(deed, part: 3).Chance(Indignant)) return null;
        return (people[deed.Who], Fill(turns.Pick("complaints", Words["complaints"], deed.Time), deed));
    }

    /// <summary>Returns messages by a resident and about this resident.</summary>
    public Voice About(int number) => (in Deed deed, TextRotation turns) =>
        Chat(deed, turns) is { } said && (deed.Who == number || deed.Whom == number) ? said : null;

    /// <summary>Returns a message from a resident for a player's own wall. Null in half of the cases.</summary>
    /// <param name="topic">"joined" if the resident has joined the player's mob, or "crate" if the resident has sent one.</param>
    /// <param name="known">Messages that are already on the wall, with the newest at the end.</param>
    public static string? Greet(string topic, int who, long time, IEnumerable<string> known)
    {
        const float Polite = 0.5f;
        Dice dice = new((ulong)time * ResidentDirectory.Count + (ulong)who);
        return dice.Chance(Polite) ? PickNew(Words[topic], known, dice) : null;
    }

    /// <summary>Returns a request for backup.</summary>
    /// <param name="number">Number of the request. Successive requests have different texts.</param>
    public static string Ask(long number) => Words["backup"][number % Words["backup"].Length];

    /// <summary>Returns a message to the gang about one of its members.</summary>
    /// <param name="known">Messages that are already in the chat, with the newest at the end.</param>
    public static string Mention(string topic, string name, Dice dice, IEnumerable<string> known) =>
        PickNew(Array.ConvertAll(Words[topic], text => string.Format(CultureInfo.InvariantCulture, text, name)), known, dice);

    /// <summary>Returns a text that has not been used yet, or at least not recently.</summary>
    static string PickNew(string[] all, IEnumerable<string> known, Dice dice)
    {
        string[] said = [.. known.Where(all.Contains)], left = [.. all.Except(said)];
        return dice.Pick(left.Length > 0 ? left : [.. all.Except(said.TakeLast(all.Length / 2))]);
    }

    static bool IsOfCup(in Deed deed) => deed.Kind == DeedKind.Match;

    static bool IsOfGangs(in Deed deed) =>
        deed.OnBehalfOf >= 0 || deed.Kind == DeedKind.Gifts || deed is { Kind: DeedKind.Respect, What: (int)DeedKind.Gifts };
}
