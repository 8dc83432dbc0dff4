using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Answers calls, one at a time. Each is one transaction: what it changed and the reply that tells of it are on the disk before the
/// reply goes out, so a repeat of a call gets the same reply and changes nothing.
/// </summary>
sealed class CallDesk(
    Database database, Changes changes, ServerClock clock, Secrets secrets, Sessions sessions, Rooms rooms, Neighbours neighbours, DailyTasks tasks,
    IEnumerable<IFeature> features, Action<string> tell) : IDisposable
{
    /// <summary>SQLite's codes for a database that another program holds.</summary>
    const int Busy = 5, Locked = 6;

    readonly Lock _lock = new();
    readonly Dictionary<string, Route> _routes = Collect(features);
    bool _isClosed;

    public string Answer(string path, Dictionary<string, string?> form)
    {
        lock (_lock)
        {
            if (_isClosed) throw new OperationCanceledException();
            Call call = new(path, form, clock.Now);
            try
            {
                return Answer(call);
            }
            catch (Exception error)
            {
                changes.TakeBack();
                switch (error)
                {
                    case Refusal refusal: return refusal.Reply.ToString();
                    case SqliteException { SqliteErrorCode: Busy or Locked }: return """{"status":"f","__err":"lock"}"""; // the game asks again until it is free
                    case SqliteException or IOException or UnauthorizedAccessException: throw; // whoever passes the answer on tells the player why
                }
                tell($"{path} failed: {error}");
                return new Refusal(Refusal.Fault).Reply.ToString();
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

    string Answer(Call call)
    {
        if (!_routes.TryGetValue(call.Path, out var route)) throw new Refusal(Refusal.UnknownCall);
        var id = route.Access == Access.Open ? null : Check(call);
        if (route.Access == Access.Player) sessions.Check(call);
        if (id is not null && route.Keeps && database.FindReply(id, call.Now) is { } kept) return kept;

        neighbours.Now = call.Now;
        route.Answer(call);
        if (route.Access == Access.Player) tasks.Tell(call);
        changes.Tell(call.Reply, call.User, call.Told);
        string reply = call.Text ?? call.Reply.ToString();
        if (changes.Count > 0)
        {
            database.Commit(changes.Records(), route.Keeps ? id : null, reply, call.Now, clock.Device);
            TellOthers(call.User);
            changes.Clear();
        }
        return reply;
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
        if (signature != CallSignature.Sign(text, secrets.Calls)) throw new Refusal(Refusal.BadSignature);
        if (call.Form.TryGetValue(CallSignature.TextName, out string? told) && told != text) throw new Refusal(Refusal.BadSignature);
        return new(call.User, call.Session, signature);
    }

    static Dictionary<string, Route> Collect(IEnumerable<IFeature> features)
    {
        Dictionary<string, Route> routes = [];
        foreach (var feature in features) feature.AddTo(routes);
        return routes;
    }
}
