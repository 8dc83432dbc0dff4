using Catalogue;

namespace Game;

/// <summary>State of a request for backup.</summary>
/// <param name="Sent">Item ids of the units that other players have sent so far.</param>
/// <param name="IsOpen">True while more units can be sent.</param>
public sealed record BackupRequest(IReadOnlyList<int> Sent, bool IsOpen)
{
    public static BackupRequest Of(FeedItem item)
    {
        List<int> units = [];
        for (int i = 0; item.more?["u"]?[i] is { } unit; i++) units.Add((int)(unit.Whole ?? 0));
        long end = item.time + Items.instance.BackupRequestSeconds;
        return new(units, units.Count < Items.instance.MaxBackupUnits && end > (long)User.instance.Now());
    }
}
