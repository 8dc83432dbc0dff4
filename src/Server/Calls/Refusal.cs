using Catalogue;

namespace Server;

/// <summary>Rejects a call. Its changes are rolled back, and the client receives the error code.</summary>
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
