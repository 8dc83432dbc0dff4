using System.Text;

namespace Engine;

/// <summary>Response to a <see cref="Call"/>.</summary>
/// <param name="Status">HTTP status code, or 0 if there was no response.</param>
/// <param name="Error">Short reason why there was no response. Null for every response, whatever its status.</param>
public sealed record Answer(int Status, string? Error, byte[] Body)
{
    public string Text => _text ??= Encoding.UTF8.GetString(Body.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Body.AsSpan(3) : Body);

    string? _text;
}
