namespace Server;

/// <param name="Data">Folder of the saved games. Only one server at a time can use it.</param>
/// <param name="Master">Configuration that clients also receive, as JSON text.</param>
/// <param name="Backstage">Configuration that only the server uses, as JSON text.</param>
/// <param name="Clock">Clock that the server shares with a client in the same process.</param>
public sealed record ServerOptions(string Data, string Master, string Backstage, WorldClock Clock)
{
    /// <summary>Folder with pictures, sounds and other files that clients can request. Null for none.</summary>
    public string? Media { get; init; }

    /// <summary>
    /// Name of a prepared player for testing, such as "day3"; null for none. The player is created
    /// anew at each start, in a separate folder, so that other saved games are not affected.
    /// </summary>
    public string? Prepared { get; init; }

    /// <summary>
    /// True if only the client in this process uses the server. A client
    /// that has lost its device key then receives the one of the last guest.
    /// </summary>
    public bool OneDevice { get; init; }

    /// <summary>TCP port; 0 selects a free one.</summary>
    public int Port { get; init; }

    /// <summary>Interval at which open sockets are pinged, to detect lost connections.</summary>
    public TimeSpan PingInterval { get; init; } = TimeSpan.FromSeconds(25);

    /// <summary>Interval at which players who are online are notified of what has happened.</summary>
    public TimeSpan UpdateInterval { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Allows development tools to make changes that players cannot make. Can only be set when the server is started, never by a call.
    /// </summary>
    public bool Developer { get; init; }

    /// <summary>Store or operating system for which the clients are built. Some offers exist on one platform only.</summary>
    public string Platform { get; init; } = "default";

    /// <summary>Sign-in providers of a developer's server, by kind of sign-in, such as "gg". None is built in.</summary>
    public IReadOnlyDictionary<string, Provider> Providers { get; init; } = new Dictionary<string, Provider>();

    /// <summary>Receives error messages, including what the server has done about the error. Can be called from any thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
