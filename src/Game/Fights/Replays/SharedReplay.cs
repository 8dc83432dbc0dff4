using System.Text.RegularExpressions;

namespace Game;

/// <summary>A fight that somebody shows on his wall, and what he says of it.</summary>
sealed partial record SharedReplay(string Id, string Text)
{
    /// <summary>As it is posted.</summary>
    public override string ToString() => $"replay:{Id} {Text}";

    /// <param name="message">Of a wall; null when it speaks of something else.</param>
    public static SharedReplay? In(string message) =>
        Form.Match(message) is { Success: true } found
            ? new(found.Groups["id"].Value, found.Groups["text"].Value is { Length: > 0 } text ? text : "Look at this fight!") : null;

    [GeneratedRegex(@"^replay:(?<id>\w+)\s*(?<text>.*)$")]
    static partial Regex Form { get; }
}
