using Catalogue;

namespace Game;

/// <summary>An entry of a feed, such as a post on a wall or an event in the city.</summary>
/// <param name="text">The original text. In news, it contains placeholders such as {0} for the names of players.</param>
/// <param name="more">Additional data, depending on the type of the feed: for example the names for the placeholders, or a reward.</param>
public sealed record FeedItem(string key, UserBase from, long time, string text, Json? more = null)
{
    public bool isMine => from == User.instance;

    /// <summary>Returns null if the key or the author is missing.</summary>
    public static FeedItem? Read(Json told)
    {
        if (told[EntryField.Key]?.Text is not { } key || told[EntryField.From]?.Text is not { } id) return null;
        return new(key, UserStore.instance.GetOrAddUser(id),
            Util.GetLong(told, [EntryField.Time]), told[EntryField.Text]?.Text ?? "", told[EntryField.Data]);
    }

    /// <summary>The text with the names of the players filled in. Each name is a link with the player's id.</summary>
    public string FormattedText => more?["u"] is { } people
        ? Sentences.Fill(text, [.. UserStore.instance.GetUserNamesFromUserIds(people, userBold: true, "#FFD45E")
            .Select((name, i) => name is null ? null : $"<link={people[i]!.Text}>{name}</link>")])
        : Texts.EscapeMarkup(text);

    /// <summary>Age of the entry, such as "12m".</summary>
    public string Age => Texts.Age((long)User.instance.Now() - time);

    /// <summary>Age of the entry for use in a sentence, such as "12m ago".</summary>
    public string Ago => Age is var age && age == "now" ? age : $"{age} ago";
}
