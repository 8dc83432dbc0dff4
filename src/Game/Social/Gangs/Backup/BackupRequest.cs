using Catalogue;

namespace Game;

/// <summary>What somebody's request for backup has brought him so far.</summary>
/// <param name="Sent">The units that others have sent.</param>
/// <param name="IsOpen">He still waits for more.</param>
public sealed record BackupRequest(IReadOnlyList<int> Sent, bool IsOpen)
{
    public static BackupRequest Of(FeedItem item)
    {
        List<int> units = [];
        for (int i = 0; item.more?["u"]?[i] is { } unit; i++) units.Add((int)(unit.Whole ?? 0));
        long end = item.time + Items.instance.BackupTime;
        return new(units, units.Count < Items.instance.MostBackup && end > (long)User.instance.Now());
    }
}
