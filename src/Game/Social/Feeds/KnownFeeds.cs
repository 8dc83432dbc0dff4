namespace Game;

/// <summary>The entries of each feed when the player last saw it. They are shown again until the feed has been loaded.</summary>
public sealed class KnownFeeds : Service<KnownFeeds>
{
    readonly Dictionary<string, IReadOnlyList<FeedItem>> _feeds = [];

    /// <param name="room">Type and id of the feed, separated by a colon.</param>
    /// <returns>Null if the player has not seen this feed yet.</returns>
    public IReadOnlyList<FeedItem>? this[string room]
    {
        get => _feeds.GetValueOrDefault(room);
        set => _feeds[room] = value ?? [];
    }
}
