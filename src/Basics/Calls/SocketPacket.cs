namespace Basics;

/// <summary>
/// A message between the game and its server, in the format of a text frame (socket.io protocol, version 4).
/// The server starts with <see cref="Open"/>, and the game responds with <see cref="Connect"/>, which the
/// server returns. Then both sides send events. The server sends pings, and the game responds with pongs.
/// </summary>
/// <param name="Kind">Prefix of the frame; one of the constants.</param>
/// <param name="Name">Name of the event; empty for other messages.</param>
/// <param name="Data">Argument of the event, or other content of the message.</param>
public readonly record struct SocketPacket(string Kind, string Name = "", Json? Data = null)
{
    public const string Open = "0", Close = "1", Ping = "2", Pong = "3", Connect = "40", Disconnect = "41", Event = "42", Refused = "44";

    static readonly string[] Kinds = [Connect, Disconnect, Event, Refused, Open, Close, Ping, Pong];

    /// <summary>Returns null if the frame is not a valid message. Only keeps the first argument of an event.</summary>
    public static SocketPacket? Parse(string frame)
    {
        if (Kinds.FirstOrDefault(kind => frame.StartsWith(kind, StringComparison.Ordinal)) is not { } kind) return null;
        string rest = frame[kind.Length..];
        if (kind != Event) return rest == "" ? new(kind) : Json.Parse(rest) is { } data ? new(kind, "", data) : null;
        int start = rest.IndexOf('['); // skips the acknowledgement id, which is not used
        return start >= 0 && Json.Parse(rest[start..]) is { IsArray: true } parts && parts[0]?.Text is { } name
            ? new(kind, name, parts[1]) : null;
    }

    /// <summary>Returns the text frame.</summary>
    public override string ToString() =>
        Kind != Event ? Kind + Data
        : Kind + (Data is null ? Json.List(Name) : Json.List(Name, Data));
}
