namespace Server;

enum Access
{
    /// <summary>All clients, without a signature.</summary>
    Open,

    /// <summary>Clients that sign their calls, also before a player has signed in.</summary>
    Signed,

    /// <summary>Players who are signed in.</summary>
    Player,
}

/// <summary>A call that the server accepts.</summary>
/// <param name="Access">Who may make the call.</param>
/// <param name="Answer">Processes the call and fills in the reply.</param>
/// <param name="Keeps">If true, the reply of a call that has changed something is stored, and sent
/// again if the client repeats the call. If false, repeating the call must do no harm.</param>
sealed record Route(Access Access, Action<Call> Answer, bool Keeps = true)
{
    /// <summary>True if the call is also accepted through a socket, where calls are not signed.</summary>
    public bool IsOnLine { get; init; }
}

/// <summary>The calls of one feature.</summary>
interface IFeature
{
    void AddTo(Dictionary<string, Route> routes);
}
