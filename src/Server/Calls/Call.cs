using Catalogue;

namespace Server;

/// <summary>A call from a client while it is being processed.</summary>
/// <param name="heard">Answers that external services have already given to questions of this call.</param>
sealed class Call(string path, IReadOnlyDictionary<string, string?> form, long now, IReadOnlyDictionary<string, Json?>? heard = null)
{
    /// <summary>Seconds by which a client's clock may be slow.</summary>
    public const int LateClock = 2;

    public string Path { get; } = path;

    /// <summary>Time of the call in Unix seconds.</summary>
    public long Now { get; } = now;

    public Json Reply { get; } = new() { [ReplySection.Status] = "s" };

    /// <summary>Text to send instead of <see cref="Reply"/>; null for none.</summary>
    public string? Text { get; set; }

    /// <summary>Number of changes that the reply already contains. Only later ones are added to it.</summary>
    public int ReportedChanges { get; set; }

    public IReadOnlyDictionary<string, string?> Form { get; } = form;

    /// <summary>Returns a parameter of the call, or an empty string.</summary>
    public string this[string name] => Form.GetValueOrDefault(name) ?? "";

    public string User => this["__u"];
    public string Token => this["__t"];
    public string Session => this["__s"];

    /// <summary>
    /// Asks an external service. If there is no answer yet, the call is rolled back, and
    /// processed again once the answer has arrived. Other calls don't have to wait meanwhile.
    /// </summary>
    /// <param name="what">Name of the question, which must be unique within the call.</param>
    public Json? Ask(string what, Func<Task<Json?>> question) =>
        heard is not null && heard.TryGetValue(what, out var answer) ? answer : throw new ExternalRequest(what, question);

    /// <summary>Adds a player's public record to the reply. Clients know only players whose records they have received.</summary>
    /// <param name="isBrief">See <see cref="Player.GetPublicRecord"/>.</param>
    /// <returns>The record, or null if there is no player.</returns>
    public Json? Show(Player? player, bool isBrief = false)
    {
        if (player is null) return null;
        var card = player.GetPublicRecord(isBrief);
        (Reply[ReplySection.Players] ??= Json.List()).Add(card);
        return card;
    }
}
