using Catalogue;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Processes calls, one at a time. Each call is one transaction: its changes are stored together with the reply
/// before the reply is sent. If a client repeats a call, it receives the stored reply, and nothing changes.
/// </summary>
sealed class CallProcessor(
    Database database, Changes changes, Outbox outbox, ServerClock clock,
    Secrets secrets, Sessions sessions, Rooms rooms, Neighbours neighbours,
    DailyTasks tasks, Referee referee, FeedCalls feeds, IReadOnlyList<IFeature> features,
    IReadOnlyList<IPeriodicTask> followers, Action<string> tell) : IDisposable
{
    /// <summary>SQLite error codes for a database that another program has locked.</summary>
    const int Busy = 5, Locked = 6;

    readonly Lock _lock = new();
    readonly Dictionary<string, Route> _routes = Collect(features);
    long _followed = clock.Now, _lastReply;
    bool _isClosed;

    public async Task<string> Answer(string path, Dictionary<string, string?> form)
    {
        Dictionary<string, Json?> heard = [];
        while (true)
        {
            try
            {
                return Answer(path, form, heard, isOnLine: false);
            }
            catch (ExternalRequest inquiry)
            {
                heard[inquiry.What] = await inquiry.Ask();
            }
        }
    }

    /// <summary>Processes a call that has arrived through a socket. No reply is sent.</summary>
    public void ProcessSocketCall(string path, Dictionary<string, string?> form) => Answer(path, form, [], isOnLine: true);

    string Answer(string path, Dictionary<string, string?> form, Dictionary<string, Json?> heard, bool isOnLine)
    {
        lock (_lock)
        {
            if (_isClosed) throw new OperationCanceledException();
            Call call = new(path, form, clock.Now, heard);
            try
            {
                return Answer(call, isOnLine);
            }
            catch (Exception error)
            {
                TakeBack();
                switch (error)
                {
                    case Refusal refusal: return refusal.Reply.ToString();
                    // the client repeats the call until the database is available
                    case SqliteException { SqliteErrorCode: Busy or Locked }:
                        return new Json { [ReplySection.Status] = "f", [CallFailure.Code] = CallFailure.Busy }.ToString();
                    case ExternalRequest: throw;
                    // SavedGames replies with a message that explains the problem to the player
                    case SqliteException or IOException or UnauthorizedAccessException: throw;
                }
                tell($"{path} failed: {error}");
                return new Refusal(Refused.Fault).Reply.ToString();
            }
        }
    }

    /// <summary>Processes what has happened since the last call, and notifies players who are online.</summary>
    public void ProcessElapsedTime()
    {
        lock (_lock)
        {
            var (since, now) = (_followed, clock.Now);
            _followed = now;
            if (_isClosed || now <= since || !rooms.IsAnybodyOnline) return;
            try
            {
                neighbours.Now = now;
                foreach (var follower in followers) follower.OnTimer(since, now);
                Commit(null, "", now, "");
            }
            catch (Exception error)
            {
                TakeBack();
                tell($"What came to pass until {now} could not be told: {error}");
            }
        }
    }

    /// <summary>Waits until the current call is finished, and closes the database.</summary>
    public void Dispose()
    {
        lock (_lock)
        {
            _isClosed = true;
            database.Dispose();
        }
    }

    /// <summary>Returns the id of the player who opens a socket, or null if the token is not valid.</summary>
    /// <param name="signature">Player id and session token, separated by a colon.</param>
    public string? FindUser(string signature)
    {
        if (signature.Split(':') is not [var user, var token]) return null;
        lock (_lock) return !_isClosed && sessions.IsCurrent(user, token) ? user : null;
    }

    /// <summary>Returns true if the player may receive messages of this room.</summary>
    public bool MayJoin(string room, string user)
    {
        lock (_lock) return !_isClosed && feeds.IsOpenTo(room, user);
    }

    string Answer(Call call, bool isOnLine)
    {
        if (!_routes.TryGetValue(call.Path, out var route) || isOnLine && !route.IsOnLine) throw new Refusal(Refused.UnknownCall);
        var id = route.Access == Access.Open || isOnLine ? null : Check(call);
        if (route.Access == Access.Player) sessions.Check(call);
        if (id is not null && route.Keeps && database.FindReply(id, call.Now) is { } kept) return kept;

        neighbours.Now = call.Now;
        if (route.Access == Access.Player) referee.Settle(call.Now);
        route.Answer(call);
        if (route.Access == Access.Player) tasks.Tell(call);
        changes.AddToReply(call.Reply, call.User, call.ReportedChanges);
        // the time keeps the numbers rising after a restart
        if (changes.Count > 0) call.Reply[ReplySection.Number] = _lastReply = Math.Max(_lastReply + 1, call.Now * 1000);
        string reply = call.Text ?? call.Reply.ToString();
        Commit(route.Keeps ? id : null, reply, call.Now, call.User);
        return reply;
    }

    /// <summary>Stores the changes and the reply, and sends all notifications.</summary>
    /// <param name="user">Player who receives the changes with the reply. All others are notified through their sockets.</param>
    void Commit(CallId? id, string reply, long now, string user)
    {
        if (changes.Count > 0)
        {
            database.Commit(changes.Records(), id, reply, now, clock.Device);
            TellOthers(user);
            changes.Clear();
        }
        outbox.Send();
    }

    void TakeBack()
    {
        changes.RollBack();
        outbox.Clear();
    }

    /// <summary>Notifies players who are online of changes that another player's call has made to their records.</summary>
    void TellOthers(string user)
    {
        foreach (string other in changes.Owners)
        {
            Json news = new();
            if (other != user && rooms.IsOnline(other)) changes.AddToReply(news, other);
            if (news.Count == 0) continue;
            news["a"] = "stats_update";
            rooms.Send(Rooms.OfUser(other), "user_update", news);
        }
    }

    /// <summary>
    /// Checks the signature. It must match the parameters that have arrived, not only the text that the client claims to have signed.
    /// </summary>
    CallId Check(Call call)
    {
        string signature = call[CallSignature.Name];
        string text = CallSignature.TextOf(call.Form.Where(field => field.Key is not (CallSignature.Name or CallSignature.TextName)));
        if (signature != CallSignature.Sign(text, secrets.Calls)) throw new Refusal(Refused.BadSignature);
        if (call.Form.TryGetValue(CallSignature.TextName, out string? told) && told != text) throw new Refusal(Refused.BadSignature);
        return new(call.User, call.Session, signature);
    }

    static Dictionary<string, Route> Collect(IEnumerable<IFeature> features)
    {
        Dictionary<string, Route> routes = [];
        foreach (var feature in features) feature.AddTo(routes);
        return routes;
    }
}
