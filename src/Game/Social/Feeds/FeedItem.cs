using Catalogue;

namespace Game;

/// <summary>A line of a list that players read: something that was said or done.</summary>
/// <param name="text">As it was written. Players stand in the news as {0}, {1} and so on.</param>
/// <param name="more">What belongs to it besides its words.</param>
public sealed record FeedItem(string key, UserBase from, long time, string text, Json? more = null)
{
    public bool isMine => from == User.instance;

    /// <summary>The player himself is not in the store.</summary>
    public static UserBase WhoIs(string id) => id == User.instance.userId ? User.instance : UserStore.instance.GetOrAddUser(id);

    /// <summary>Null for what makes no sense.</summary>
    public static FeedItem? Read(Json told)
    {
        if (told[EntryField.Key]?.Text is not { } key || told[EntryField.From]?.Text is not { } id) return null;
        return new(key, WhoIs(id), Util.GetLong(told, [EntryField.Time]), told[EntryField.Text]?.Text ?? "", told[EntryField.More]);
    }

    /// <summary>The text with the names of those who stand in it.</summary>
    public string Told => more?["u"] is { } people
        ? Sentences.Fill(text, UserStore.instance.GetUserNamesFromUserIds(people, userBold: true, "#FFD45E"))
        : Texts.Plain(text);

    /// <summary>Such as "12m".</summary>
    public string Age => Texts.Age((long)User.instance.Now() - time);

    /// <summary>Such as "12m ago".</summary>
    public string Ago => Age is var age && age == "now" ? age : $"{age} ago";
}
