using Catalogue;

namespace Game;

/// <summary>
/// The line on which the server speaks first: news for the player, and from the rooms that he is in. It is opened again
/// whenever it is lost, for as long as it takes.
/// </summary>
public sealed class SocketController : Service<SocketController>, IDisposable
{
    const double LongPause = 60;
    const int LongestError = 200;

    readonly Clock _clock = App.Current.Clock;
    readonly List<string> _activeRoomIds = [];
    Socket? _socket;
    string? _host;
    string _userSignature = "";
    int _reconnectAttempt;
    DateTimeOffset? _pausedAt;

    public Signal<SocketResponse> OnRoomUpdate = new(once: true), OnFeedUpdate = new(once: true),
        OnSceneUpdate = new(once: true), OnUserUpdate = new(once: true);

    /// <summary>"connecting", "getting_host", "connected" or "disconnected".</summary>
    public Signal<string> OnConnectionStatusUpdate = new(once: true);

    /// <summary>Who the player is, for the server's end of the line.</summary>
    public string GetUserSignature() => _userSignature;

    public bool IsConnected() => _socket is { IsOpen: true };

    public void Init() => IO.instance.OnIOResponse += OnIOResponse;

    /// <summary>Begins anew, whatever there was.</summary>
    public void Connect()
    {
        OnConnectionStatusUpdate.Raise("connecting");
        Dispose();
        _userSignature = $"{User.instance.userId}:{User.instance.config.token}";
        if (_host is null)
        {
            FindHost("first_connect_no_host");
            return;
        }
        _socket = new(_host);
        _socket.Connected += OnConnected;
        _socket.ReconnectFailed += OnReconnectFailed;
        _socket.Error += error => Track("error", error.Length > LongestError ? error[..LongestError] : error);
        _socket.Received += OnReceived;
        _socket.Connect();
    }

    /// <summary>Now, and again after each time that the line was lost. Several may be in the same room.</summary>
    public void JoinRoom(string roomId)
    {
        _activeRoomIds.Add(roomId);
        _socket?.Send("join_room", roomId);
    }

    /// <summary>One of them has gone; the others go on hearing.</summary>
    public void LeaveRoom(string roomId)
    {
        _activeRoomIds.Remove(roomId);
        if (!_activeRoomIds.Contains(roomId)) _socket?.Send("leave_room", roomId);
    }

    /// <summary>Tells open lists at once what a call has added to them, as others hear it over the line.</summary>
    /// <returns>False when it has added nothing.</returns>
    public bool TellFeed(string type, string id, Json? reply)
    {
        if (reply?[ReplySection.Entry] is not { } entry) return false;
        OnFeedUpdate.Raise(new("feed_update", "", new() { ["ty"] = type, ["to"] = id, [ReplySection.Entry] = entry }));
        return true;
    }

    /// <summary>A call that goes over the line. Without one nothing happens.</summary>
    public void PythonEmit(string path, Dictionary<string, string?> parameters)
    {
        if (!IsConnected()) return;
        var user = User.instance;
        (parameters["__u"], parameters["__t"], parameters["__s"]) = (user.userId, user.config.token, user.session_id);
        Json fields = new();
        foreach (var (key, value) in parameters) fields[key] = value ?? "";
        _socket!.Send("python_emit", new Json { ["path"] = path, ["params"] = fields.ToString() });
    }

    /// <summary>After a while the line may look open and be dead.</summary>
    public void OnApplicationPause(bool isPaused)
    {
        if (isPaused) _pausedAt = _clock.Now;
        else if ((_clock.Now - _pausedAt)?.TotalSeconds > LongPause) FindHost("application_resume");
    }

    /// <summary>Says goodbye and closes the line.</summary>
    public void Dispose()
    {
        _socket?.Send("leave_user", Signature());
        _socket?.Dispose();
        _socket = null;
    }

    /// <summary>Any reply may send the game to another address.</summary>
    void OnIOResponse(IOResponse response) => _host = response.json?["host"]?.Text ?? _host;

    void FindHost(string source)
    {
        if (User.instance.userId == "") return;
        OnConnectionStatusUpdate.Raise("getting_host");
        IO.Api(
            "socket_server/get_host", new() { ["src"] = source },
            response =>
            {
                if (response.IsAccepted && _host is not null) Connect();
                else FindHostLater();
            },
            IORequestOptions.Signed with { waitTillSuccess = true });
    }

    void FindHostLater() => Main.instance?.After(1, () => FindHost("reconnect_failed_delay"));

    void OnConnected()
    {
        Track("connect");
        _reconnectAttempt = 0;
        _socket!.Send("join_user", Signature());
        foreach (string room in _activeRoomIds) _socket.Send("join_room", room);
        OnConnectionStatusUpdate.Raise("connected");
    }

    void OnReconnectFailed()
    {
        Track("reconnect_failed");
        OnConnectionStatusUpdate.Raise("disconnected");
        if (_reconnectAttempt++ == 0) FindHost("reconnect_failed");
        else FindHostLater();
    }

    void OnReceived(string name, string message)
    {
        SocketResponse response = new(name, message, Json.Parse(message) ?? new());
        switch (name)
        {
            case "room_update": OnRoomUpdate.Raise(response); break;
            case "user_update": OnUserUpdate.Raise(response); break;
            case "feed_update":
                UserStore.instance.ProcessSharedUserData(response.json[ReplySection.Players]); // whoever wrote it may be a stranger
                OnFeedUpdate.Raise(response);
                break;
            case "scene_update": OnSceneUpdate.Raise(response); break;
        }
    }

    Json Signature() => new() { ["us"] = _userSignature };

    void Track(string action, string? error = null) => Analytics.instance.TrackCustom(
        "socket_event",
        new() { ["action"] = action, ["screen"] = SceneController.instance?.GetCurrentScreen(), ["socket_error"] = error },
        new() { ["attempt"] = _reconnectAttempt, ["time_since_app_focus"] = Main.instance?.GetTimeSinceLastApplicatinFocus() ?? 0,
            ["time_since_app_start"] = _clock.RealTime },
        includePlatform: true, includeLocalisaion: true, includeGamePlayTime: true);
}
