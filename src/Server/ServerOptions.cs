namespace Server;

/// <param name="Data">The folder in which the players' state lies. It belongs to this server alone while it runs.</param>
/// <param name="Master">The game's configuration, as JSON text.</param>
/// <param name="Backstage">What only the server knows of it, as JSON text too.</param>
/// <param name="Clock">The one that the game in this process has too.</param>
public sealed record ServerOptions(string Data, string Master, string Backstage, WorldClock Clock)
{
    /// <summary>Pictures, sounds and other files that the game may ask for.</summary>
    public string? Media { get; init; }

    /// <summary>
    /// One of the players prepared for looking and testing, such as "day3". He is made afresh at each start, in a folder of his own, and
    /// nobody's saved game is touched.
    /// </summary>
    public string? Prepared { get; init; }

    /// <summary>Only the game in this process plays here: whoever has lost the key of his device is the guest who played last.</summary>
    public bool OneDevice { get; init; }

    /// <summary>0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>How often an open socket has to show that somebody is still there.</summary>
    public TimeSpan PingEvery { get; init; } = TimeSpan.FromSeconds(25);

    /// <summary>How often those who are online hear what has come to pass meanwhile.</summary>
    public TimeSpan FollowEvery { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Lets the game's development tools change what a player could not. Set by whoever starts the server, never by a call.
    /// </summary>
    public bool Developer { get; init; }

    /// <summary>The shop or system that its players' games are made for: some offers are for one alone.</summary>
    public string Platform { get; init; } = "default";

    /// <summary>Those who tell a developer's server who a player is elsewhere, by the kind of sign-in ("gg"). None is built in.</summary>
    public IReadOnlyDictionary<string, Provider> Providers { get; init; } = new Dictionary<string, Provider>();

    /// <summary>Hears what went wrong, and what the server did about it. May be called from any thread.</summary>
    public Action<string> Tell { get; init; } = Console.Error.WriteLine;
}
