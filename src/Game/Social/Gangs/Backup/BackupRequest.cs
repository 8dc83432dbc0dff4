using System.Globalization;

namespace Game;

/// <summary>What somebody's request for backup has brought him so far.</summary>
/// <param name="Sent">The units that others have sent.</param>
/// <param name="IsOpen">He still waits for more.</param>
public sealed record BackupRequest(IReadOnlyList<int> Sent, bool IsOpen)
{
    /// <summary>A request is heard for as many pauses between two of them.</summary>
    const int Pauses = 3;

    public static BackupRequest Of(FeedItem item)
    {
        List<int> units = [];
        for (int i = 0; item.more?["u"]?[i] is { } unit; i++)
            units.Add((int)(unit.Number ?? (int.TryParse(unit.Text, CultureInfo.InvariantCulture, out int id) ? id : 0)));
        int count = Math.Max(units.Count, Util.GetInt(item.more, ["c"]));
        long end = item.time + Pauses * SI_ClanBuildingHelper.Interval;
        return new(units, count < SI_ClanBuildingHelper.MostSent && end > (long)User.instance.Now());
    }
}
