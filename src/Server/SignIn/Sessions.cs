using System.Security.Cryptography;
using System.Text;
using Catalogue;

namespace Server;

/// <summary>The current session of each player. A new sign-in ends the previous one.</summary>
sealed class Sessions(RecordStore shared, Secrets secrets, Rooms rooms)
{
    /// <summary>Number of ended sessions that are stored for each player.</summary>
    const int Kept = 20;

    readonly Rows<string> _current = shared.Texts("session");
    readonly Rows<Json> _ended = shared.Values("ended");

    /// <summary>Signs a player in, and ends the previous session. Returns the token of the new one.</summary>
    /// <exception cref="Refusal">The session has already ended: the call is late or repeated.</exception>
    public string Begin(string user, string session)
    {
        string[] ended = [.. Enumerable.Range(0, _ended[user]?.Count ?? 0).Select(index => _ended[user]![index]!.Text!)];
        if (ended.Contains(session)) throw Ended();
        if (_current[user] is { } before && before != session)
        {
            _ended[user] = Json.List([.. ended.Append(before).TakeLast(Kept).Select(static text => new Json(text))]);
            rooms.Send(Rooms.OfUser(user), "user_update", new Json { ["a"] = "stats_update", [ReplySection.SignedInElsewhere] = 1 });
            rooms.RemoveAllSockets(Rooms.OfUser(user)); // only the new session receives notifications
        }
        _current[user] = session;
        return TokenOf(user, session);
    }

    /// <summary>Returns true if the token belongs to the player's current session.</summary>
    public bool IsCurrent(string user, string token) => _current[user] is { } session && IsGenuine(user, session, token);

    /// <summary>Checks the session of a call.</summary>
    /// <exception cref="Refusal">The token is not valid, or the player has signed in elsewhere.</exception>
    public void Check(Call call)
    {
        if (!IsGenuine(call.User, call.Session, call.Token)) throw new Refusal(Refused.BadSignature);
        if (_current[call.User] != call.Session) throw Ended();
    }

    static Refusal Ended() => new Refusal(Refused.BadSignature).With(ReplySection.SignedInElsewhere, 1);

    bool IsGenuine(string user, string session, string token) =>
        user != ""
            && CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(token), Encoding.ASCII.GetBytes(TokenOf(user, session)));

    string TokenOf(string user, string session) => SecureHash.sha256(user + "\n" + session, secrets.Sessions);
}
