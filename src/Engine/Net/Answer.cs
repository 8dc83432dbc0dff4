using System.Text;

namespace Engine;

/// <summary>What came of a <see cref="Call"/>.</summary>
/// <param name="Status">As HTTP counts it; zero when no answer came.</param>
/// <param name="Error">Why no answer came, in a few plain words. Null for every answer, whatever its status.</param>
public sealed record Answer(int Status, string? Error, byte[] Body)
{
    public string Text => _text ??= Encoding.UTF8.GetString(Body.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Body.AsSpan(3) : Body);

    string? _text;
}
