namespace Server;

/// <summary>Ends a call for now: it needs an answer from outside first. See <see cref="Call.Ask"/>.</summary>
sealed class Inquiry(string what, Func<Task<Json?>> question) : Exception
{
    public string What { get; } = what;

    public Task<Json?> Ask() => question();
}
