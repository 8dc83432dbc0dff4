namespace Basics;

/// <summary>
/// One message of the socket between the game and its server, as it stands in a text frame (the fourth version of socket.io's
/// protocol). The server begins with <see cref="Open"/>, the game answers with <see cref="Connect"/>, and gets the same back;
/// from then on both send events. The server pings, the game answers with a pong.
/// </summary>
/// <param name="Kind">What the frame begins with; see the constants.</param>
/// <param name="Name">Of an event.</param>
/// <param name="Data">The event's argument, or what else the message carries.</param>
public readonly record struct SocketPacket(string Kind, string Name = "", Json? Data = null)
{
    public const string Open = "0", Close = "1", Ping = "2", Pong = "3", Connect = "40", Disconnect = "41", Event = "42", Refused = "44";

    static readonly string[] Kinds = [Connect, Disconnect, Event, Refused, Open, Close, Ping, Pong];

    /// <summary>Null for what is no message. Events with more than one argument keep the first.</summary>
    public static SocketPacket? Parse(string frame)
    {
        if (Kinds.FirstOrDefault(kind => frame.StartsWith(kind, StringComparison.Ordinal)) is not { } kind) return null;
        string rest = frame[kind.Length..];
        if (kind != Event) return rest == "" ? new(kind) : Json.Parse(rest) is { } data ? new(kind, "", data) : null;
        int start = rest.IndexOf('['); // behind the number of an answer, which nobody here asks for
        return start >= 0 && Json.Parse(rest[start..]) is { IsArray: true } parts && parts[0]?.Text is { } name
            ? new(kind, name, parts[1]) : null;
    }

    /// <summary>The text frame.</summary>
    public override string ToString() =>
        Kind != Event ? Kind + Data
        : Kind + (Data is null ? Json.List(Name) : Json.List(Name, Data));
}
