namespace Server;

/// <summary>Interrupts a call that needs an answer from an external service. See <see cref="Call.Ask"/>.</summary>
sealed class ExternalRequest(string what, Func<Task<Json?>> question) : Exception
{
    public string What { get; } = what;

    public Task<Json?> Ask() => question();
}
