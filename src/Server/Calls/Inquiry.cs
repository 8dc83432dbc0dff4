namespace Server;

/// <summary>Interrupts a call that needs an answer from an external service. See <see cref="Call.Ask"/>.</summary>
sealed class Inquiry(string what, Func<Task<Json?>> question) : Exception
{
    public string What { get; } = what;

    public Task<Json?> Ask() => question();
}
