using Catalogue;

namespace Server;

/// <summary>A line of a list that players read.</summary>
/// <param name="Key">Tells it from the others of its list.</param>
/// <param name="From">Who said or did it, by his id.</param>
/// <param name="Text">Players stand in it as {0}, {1} and so on when <see cref="More"/> has their ids under "u".</param>
sealed record Entry(string Key, string From, long Time, string Text)
{
    /// <summary>What belongs to it besides its words.</summary>
    public Json? More { get; init; }

    /// <summary>Everybody whom a reader has to know.</summary>
    public IEnumerable<string> People
    {
        get
        {
            yield return From;
            for (int i = 0; More?["u"]?[i] is { } person; i++) yield return person.Text!;
        }
    }

    public static Json Write(Entry entry)
    {
        Json json = new() { [EntryField.Key] = entry.Key, [EntryField.From] = entry.From, [EntryField.Time] = entry.Time,
            [EntryField.Text] = entry.Text };
        if (entry.More is not null) json[EntryField.More] = entry.More;
        return json;
    }

    public static Entry? Read(Json json) =>
        json[EntryField.Key]?.Text is { } key && json[EntryField.From]?.Text is { } from && json[EntryField.Text]?.Text is { } text
            ? new(key, from, Util.GetLong(json, [EntryField.Time]), text) { More = json[EntryField.More] }
            : null;
}
