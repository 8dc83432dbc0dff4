using System.Globalization;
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
        for (int i = 0; item.more?["u"]?[i] is { } unit; i++)
            units.Add((int)(unit.Number ?? (int.TryParse(unit.Text, CultureInfo.InvariantCulture, out int id) ? id : 0)));
        int count = Math.Max(units.Count, Util.GetInt(item.more, ["c"]));
        long end = item.time + Items.instance.BackupTime;
        return new(units, count < Items.instance.MostBackup && end > (long)User.instance.Now());
    }
}
