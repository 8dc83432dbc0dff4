using Catalogue;

namespace Game;

/// <summary>
/// The socket connection over which the server sends updates: news for the player, and changes
/// in the rooms that the player has joined. A lost connection is always re-established.
/// </summary>
public sealed class SocketController : Service<SocketController>, IDisposable
{
    const double LongPause = 60; // seconds
    const int LongestError = 200; // characters

    readonly Clock _clock = App.Current.Clock;
    readonly List<string> _activeRoomIds = [];
    Socket? _socket;
    string? _host;
    string _userSignature = "";
    int _reconnectAttempt;
    bool _hasBeenConnected;
    DateTimeOffset? _pausedAt;

    public Signal<SocketResponse> OnRoomUpdate = new(once: true), OnFeedUpdate = new(once: true),
        OnSceneUpdate = new(once: true), OnUserUpdate = new(once: true);

    /// <summary>Raised with "connecting", "getting_host", "connected" or "disconnected".</summary>
    public Signal<string> OnConnectionStatusUpdate = new(once: true);

    /// <summary>Identifies the player to the socket server.</summary>
    public string GetUserSignature() => _userSignature;

    public bool IsConnected() => _socket is { IsOpen: true };

    public void Init() => IO.instance.OnIOResponse += OnIOResponse;

    /// <summary>Opens a new connection. Closes the previous one first.</summary>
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

    /// <summary>Joins a room now and after each reconnection. Several callers can join the same room.</summary>
    public void JoinRoom(string roomId)
    {
        _activeRoomIds.Add(roomId);
        _socket?.Send("join_room", roomId);
    }

    /// <summary>Only leaves the room when the last caller has left it.</summary>
    public void LeaveRoom(string roomId)
    {
        _activeRoomIds.Remove(roomId);
        if (!_activeRoomIds.Contains(roomId)) _socket?.Send("leave_room", roomId);
    }

    /// <summary>Adds the new entry in a reply to open lists immediately, as if it had arrived over the socket.</summary>
    /// <returns>False if the reply contains no entry.</returns>
    public bool PublishFeedEntry(string type, string id, Json? reply)
    {
        if (reply?[ReplySection.Entry] is not { } entry) return false;
        OnFeedUpdate.Raise(new("feed_update", "", new() { ["ty"] = type, ["to"] = id, [ReplySection.Entry] = entry }));
        return true;
    }

    /// <summary>Makes a call over the socket. Does nothing if there is no connection.</summary>
    public void PythonEmit(string path, Dictionary<string, string?> parameters)
    {
        if (!IsConnected()) return;
        var user = User.instance;
        (parameters["__u"], parameters["__t"], parameters["__s"]) = (user.userId, user.config.token, user.session_id);
        Json fields = new();
        foreach (var (key, value) in parameters) fields[key] = value ?? "";
        _socket!.Send("python_emit", new Json { ["path"] = path, ["params"] = fields.ToString() });
    }

    /// <summary>Reconnects after a long pause, because the connection may be dead even if it seems open.</summary>
    public void OnApplicationPause(bool isPaused)
    {
        if (isPaused) _pausedAt = _clock.Now;
        else if ((_clock.Now - _pausedAt)?.TotalSeconds > LongPause) FindHost("application_resume");
    }

    /// <summary>Signs off and closes the connection.</summary>
    public void Dispose()
    {
        _socket?.Send("leave_user", Signature());
        _socket?.Dispose();
        _socket = null;
    }

    /// <summary>Any reply can contain a new address of the socket server.</summary>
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
        if (_hasBeenConnected) SceneController.instance?.ioHelper.Refresh(); // the server may have sent updates in the meantime
        _hasBeenConnected = true;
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
                UserStore.instance.ProcessSharedUserData(response.json[ReplySection.Players]); // the author may not be known yet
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
