using Catalogue;

namespace Server;

/// <summary>Ends a call that cannot be done. Whatever it has changed so far is taken back, and the game gets the code.</summary>
/// <param name="code">One of <see cref="Refused"/>.</param>
sealed class Refusal(string code) : Exception(code)
{
    public Json Reply { get; } = new() { [ReplySection.Status] = "f", [Refused.Code] = code };

    public Refusal With(string key, Json value)
    {
        Reply[key] = value;
        return this;
    }
}
