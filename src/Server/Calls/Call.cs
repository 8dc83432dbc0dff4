using Catalogue;

namespace Server;

/// <summary>One call of the game, while it is answered.</summary>
/// <param name="heard">What somebody outside has answered to its questions so far.</param>
sealed class Call(string path, IReadOnlyDictionary<string, string?> form, long now, IReadOnlyDictionary<string, Json?>? heard = null)
{
    /// <summary>Seconds by which the clock of a game may be late.</summary>
    public const int LateClock = 2;

    public string Path { get; } = path;

    /// <summary>Unix seconds.</summary>
    public long Now { get; } = now;

    public Json Reply { get; } = new() { [ReplySection.Status] = "s" };

    /// <summary>Goes out in place of the reply, when it is there already.</summary>
    public string? Text { get; set; }

    /// <summary>So many changes stand somewhere in the reply already.</summary>
    public int Told { get; set; }

    public IReadOnlyDictionary<string, string?> Form { get; } = form;

    /// <summary>A parameter, or an empty text.</summary>
    public string this[string name] => Form.GetValueOrDefault(name) ?? "";

    public string User => this["__u"];
    public string Token => this["__t"];
    public string Session => this["__s"];

    /// <summary>Asks somebody outside. Nobody else waits for him: the call is taken back, and made again when he has answered.</summary>
    /// <param name="what">No two questions of a call are called alike.</param>
    public Json? Ask(string what, Func<Task<Json?>> question) =>
        heard is not null && heard.TryGetValue(what, out var answer) ? answer : throw new Inquiry(what, question);

    /// <summary>Sends a player's public record along: the game knows only those whom a reply has shown it.</summary>
    /// <param name="isBrief">See <see cref="Player.Card"/>.</param>
    /// <returns>The record.</returns>
    public Json? Show(Player? player, bool isBrief = false)
    {
        if (player is null) return null;
        var card = player.Card(isBrief);
        (Reply[ReplySection.Players] ??= Json.List()).Add(card);
        return card;
    }
}
