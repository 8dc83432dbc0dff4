namespace Server;

/// <summary>Ends a call that cannot be done. Whatever it has changed so far is taken back, and the game gets the code.</summary>
/// <param name="code">The game has a text or a reaction for it.</param>
sealed class Refusal(string code) : Exception(code)
{
    public const string UnknownCall = "nocall", BadSignature = "insig", BadRequest = "inv", TooLarge = "toolarge", Fault = "fault";

    /// <summary>The server's own code: what is wrong with the call itself.</summary>
    public Json Reply { get; } = new() { ["status"] = "f", ["err"] = code };

    public Refusal With(string key, Json value)
    {
        Reply[key] = value;
        return this;
    }
}
