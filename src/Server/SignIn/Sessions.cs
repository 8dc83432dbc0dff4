using System.Security.Cryptography;
using System.Text;
using Catalogue;

namespace Server;

/// <summary>Who is signed in where: each player in the session that he began last.</summary>
sealed class Sessions(Drawer shared, Secrets secrets, Rooms rooms)
{
    /// <summary>Ended sessions of a player that are remembered.</summary>
    const int Kept = 20;

    readonly Rows<string> _current = shared.Texts("session");
    readonly Rows<Json> _ended = shared.Values("ended");

    /// <summary>Signs a player in, and ends his earlier session. Returns the token of the new one.</summary>
    /// <exception cref="Refusal">It has ended already: an old call has come late, or again.</exception>
    public string Begin(string user, string session)
    {
        string[] ended = [.. Enumerable.Range(0, _ended[user]?.Count ?? 0).Select(index => _ended[user]![index]!.Text!)];
        if (ended.Contains(session)) throw Ended();
        if (_current[user] is { } before && before != session)
        {
            _ended[user] = Json.List([.. ended.Append(before).TakeLast(Kept).Select(static text => new Json(text))]);
            rooms.Empty(Rooms.OfUser(user)); // his news are for the new one
        }
        _current[user] = session;
        return TokenOf(user, session);
    }

    /// <summary>Whether the token is that of the player's newest session.</summary>
    public bool IsCurrent(string user, string token) => _current[user] is { } session && IsGenuine(user, session, token);

    /// <exception cref="Refusal">Nobody signed in like this, or he has signed in elsewhere since.</exception>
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
