namespace Server;

enum Access
{
    /// <summary>Anybody, unsigned.</summary>
    Open,

    /// <summary>The game, also before a player has signed in.</summary>
    Signed,

    /// <summary>The player who is signed in.</summary>
    Player,
}

/// <param name="Access">Who may call.</param>
/// <param name="Answer">Fills the reply.</param>
/// <param name="Keeps">Whether a repeat gets the first reply again, if the call changed something.
/// Otherwise the call must do no harm when it comes twice.</param>
sealed record Route(Access Access, Action<Call> Answer, bool Keeps = true)
{
    /// <summary>Also comes over the open line, where nothing is signed.</summary>
    public bool IsOnLine { get; init; }
}

/// <summary>The calls of one feature.</summary>
interface IFeature
{
    void AddTo(Dictionary<string, Route> routes);
}
