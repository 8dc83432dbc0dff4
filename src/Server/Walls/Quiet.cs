namespace Server;

/// <summary>A list to which nothing is ever added.</summary>
sealed class Quiet : IFeed
{
    public IEnumerable<Entry> Read(string id, Player reader, long now) => [];
}
