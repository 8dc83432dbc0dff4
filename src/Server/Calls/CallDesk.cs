using Catalogue;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Answers calls, one at a time. Each is one transaction: what it changed and the reply that tells of it are on the disk before the
/// reply goes out, so a repeat of a call gets the same reply and changes nothing.
/// </summary>
sealed class CallDesk(
    Database database, Changes changes, Outbox outbox, ServerClock clock,
    Secrets secrets, Sessions sessions, Rooms rooms, Neighbours neighbours,
    DailyTasks tasks, Referee referee, FeedCalls feeds, IReadOnlyList<IFeature> features,
    IReadOnlyList<IFollowsTime> followers, Action<string> tell) : IDisposable
{
    /// <summary>SQLite's codes for a database that another program holds.</summary>
    const int Busy = 5, Locked = 6;

    readonly Lock _lock = new();
    readonly Dictionary<string, Route> _routes = Collect(features);
    long _followed = clock.Now;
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
            catch (Inquiry inquiry)
            {
                heard[inquiry.What] = await inquiry.Ask();
            }
        }
    }

    /// <summary>It came over an open line, where nobody waits for a reply.</summary>
    public void Hear(string path, Dictionary<string, string?> form) => Answer(path, form, [], isOnLine: true);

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
                    // the game asks again until it is free
                    case SqliteException { SqliteErrorCode: Busy or Locked }:
                        return new Json { [ReplySection.Status] = "f", [Trouble.Code] = Trouble.Busy }.ToString();
                    case Inquiry: throw;
                    // whoever passes the answer on tells the player why
                    case SqliteException or IOException or UnauthorizedAccessException: throw;
                }
                tell($"{path} failed: {error}");
                return new Refusal(Refused.Fault).Reply.ToString();
            }
        }
    }

    /// <summary>What has come to pass since the last time, for those who are online.</summary>
    public void FollowTime()
    {
        lock (_lock)
        {
            var (since, now) = (_followed, clock.Now);
            _followed = now;
            if (_isClosed || now <= since || !rooms.IsAnybodyOnline) return;
            try
            {
                neighbours.Now = now;
                foreach (var follower in followers) follower.Follow(since, now);
                Keep(null, "", now, "");
            }
            catch (Exception error)
            {
                TakeBack();
                tell($"What came to pass until {now} could not be told: {error}");
            }
        }
    }

    /// <summary>Lets the call that is being answered come to its end, and closes the database.</summary>
    public void Dispose()
    {
        lock (_lock)
        {
            _isClosed = true;
            database.Dispose();
        }
    }

    /// <summary>Who a socket belongs to.</summary>
    /// <param name="signature">The player's id and his token, with a colon between them.</param>
    public string? Recognise(string signature)
    {
        if (signature.Split(':') is not [var user, var token]) return null;
        lock (_lock) return !_isClosed && sessions.IsCurrent(user, token) ? user : null;
    }

    /// <summary>Whether a player may listen in a room.</summary>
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
        changes.Tell(call.Reply, call.User, call.Told);
        string reply = call.Text ?? call.Reply.ToString();
        Keep(route.Keeps ? id : null, reply, call.Now, call.User);
        return reply;
    }

    /// <param name="user">Who hears of it in the reply; all others hear of it now.</param>
    void Keep(CallId? id, string reply, long now, string user)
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
        changes.TakeBack();
        outbox.Clear();
    }

    /// <summary>Players who are online hear at once what somebody else has changed for them.</summary>
    void TellOthers(string user)
    {
        foreach (string other in changes.Owners)
        {
            Json news = new();
            if (other != user && rooms.IsOnline(other)) changes.Tell(news, other);
            if (news.Count == 0) continue;
            news["a"] = "stats_update";
            rooms.Send(Rooms.OfUser(other), "user_update", news);
        }
    }

    /// <summary>Whether the game signed what has arrived, and not only what it says it signed.</summary>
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
