namespace Server;

/// <summary>The sockets in each room. Each player has a private room for personal messages, which others cannot join.</summary>
sealed class Rooms
{
    readonly Lock _lock = new();
    readonly Dictionary<string, HashSet<SocketConnection>> _rooms = [];

    public static string OfUser(string user) => "\n" + user; // clients can only join rooms with the name of a list

    public void Join(SocketConnection line, string room)
    {
        lock (_lock)
        {
            if (!_rooms.TryGetValue(room, out var lines)) _rooms[room] = lines = [];
            lines.Add(line);
        }
    }

    public void Leave(SocketConnection line, string room)
    {
        lock (_lock)
        {
            if (_rooms.TryGetValue(room, out var lines) && lines.Remove(line) && lines.Count == 0) _rooms.Remove(room);
        }
    }

    /// <summary>Removes a player from a room.</summary>
    public void Expel(string user, string room)
    {
        lock (_lock)
        {
            if (!_rooms.TryGetValue(OfUser(user), out var lines)) return;
            foreach (var line in lines.ToArray()) Leave(line, room);
        }
    }

    /// <summary>Removes all sockets from a room.</summary>
    public void RemoveAllSockets(string room)
    {
        lock (_lock) _rooms.Remove(room);
    }

    public void LeaveAll(SocketConnection line)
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

    /// <summary>Players with an open socket.</summary>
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

    /// <summary>Returns true if one of the player's sockets is in the room.</summary>
    public bool IsIn(string user, string room)
    {
        lock (_lock)
            return _rooms.TryGetValue(OfUser(user), out var own) && _rooms.TryGetValue(room, out var lines) && lines.Overlaps(own);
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
