using Catalogue;

namespace Server;

/// <summary>An entry in a list that players can read, such as a wall.</summary>
/// <param name="Key">Identifies the entry in its list.</param>
/// <param name="From">Id of the player who has written the text, or done what it describes.</param>
/// <param name="Text">If <see cref="More"/> has player ids under "u", the placeholders {0}, {1} and so on stand for their names.</param>
sealed record Entry(string Key, string From, long Time, string Text)
{
    /// <summary>Additional data for the client.</summary>
    public Json? More { get; init; }

    /// <summary>Ids of all players whose records a reader needs. A request for backup has item ids under "u", which are numbers.</summary>
    public IEnumerable<string> People
    {
        get
        {
            yield return From;
            for (int i = 0; More?["u"]?[i]?.Text is { } person; i++) yield return person;
        }
    }

    public static Json Write(Entry entry)
    {
        Json json = new() { [EntryField.Key] = entry.Key, [EntryField.From] = entry.From, [EntryField.Time] = entry.Time,
            [EntryField.Text] = entry.Text };
        if (entry.More is not null) json[EntryField.Data] = entry.More;
        return json;
    }

    public static Entry? Read(Json json) =>
        json[EntryField.Key]?.Text is { } key && json[EntryField.From]?.Text is { } from && json[EntryField.Text]?.Text is { } text
            ? new(key, from, Util.GetLong(json, [EntryField.Time]), text) { More = json[EntryField.Data] }
            : null;
}
