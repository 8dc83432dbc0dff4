namespace Server;

/// <summary>Who listens where. A player's own events go to a room of his, which nobody else can join.</summary>
sealed class Rooms
{
    readonly Lock _lock = new();
    readonly Dictionary<string, HashSet<SocketLine>> _rooms = [];

    public static string OfUser(string user) => "\n" + user; // no name that arrives from a game begins like this: see Join

    public void Join(SocketLine line, string room)
    {
        lock (_lock)
        {
            if (!_rooms.TryGetValue(room, out var lines)) _rooms[room] = lines = [];
            lines.Add(line);
        }
    }

    public void Leave(SocketLine line, string room)
    {
        lock (_lock)
        {
            if (_rooms.TryGetValue(room, out var lines) && lines.Remove(line) && lines.Count == 0) _rooms.Remove(room);
        }
    }

    /// <summary>A player has no business there any more.</summary>
    public void Expel(string user, string room)
    {
        lock (_lock)
        {
            if (!_rooms.TryGetValue(OfUser(user), out var lines)) return;
            foreach (var line in lines.ToArray()) Leave(line, room);
        }
    }

    /// <summary>Whoever still listens there hears no more.</summary>
    public void Empty(string room)
    {
        lock (_lock) _rooms.Remove(room);
    }

    public void LeaveAll(SocketLine line)
    {
        lock (_lock)
        {
            foreach (string room in _rooms.Keys.ToArray()) Leave(line, room);
        }
    }

    public bool IsAnybodyOnline
    {
        get { lock (_lock) return _rooms.Count > 0; }
    }

    /// <summary>Players whom the server can reach.</summary>
    public string[] Online
    {
        get
        {
            lock (_lock) return [.. from room in _rooms.Keys where room.StartsWith(OfUser(""), StringComparison.Ordinal) select room[1..]];
        }
    }

    public bool IsOnline(string user)
    {
        lock (_lock) return _rooms.ContainsKey(OfUser(user));
    }

    public void Send(string room, string name, Json data)
    {
        string frame = new SocketPacket(SocketPacket.Event, name, data).ToString();
        lock (_lock)
        {
            if (!_rooms.TryGetValue(room, out var lines)) return;
            foreach (var line in lines) line.Send(frame);
        }
    }
}
