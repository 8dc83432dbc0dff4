using System.Text.RegularExpressions;

namespace Game;

/// <summary>A replay that a player has shared on a wall, with a message.</summary>
sealed partial record SharedReplay(string Id, string Text)
{
    /// <summary>Returns the text of the post.</summary>
    public override string ToString() => $"replay:{Id} {Text}";

    /// <summary>Returns the replay that a post contains, or null.</summary>
    /// <param name="message">The text of a post on a wall.</param>
    public static SharedReplay? In(string message) =>
        Form.Match(message) is { Success: true } found
            ? new(found.Groups["id"].Value, found.Groups["text"].Value is { Length: > 0 } text ? text : "Look at this fight!") : null;

    [GeneratedRegex(@"^replay:(?<id>\w+)\s*(?<text>.*)$")]
    static partial Regex Form { get; }
}
