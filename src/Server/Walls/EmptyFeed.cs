namespace Server;

/// <summary>A list that is always empty.</summary>
sealed class EmptyFeed : IFeed
{
    public IEnumerable<Entry> Read(string id, Player reader, long now) => [];
}
