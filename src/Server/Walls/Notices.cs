using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Notifications for a player: what others did to the player or for the player, and news about members of the mob.</summary>
sealed class Notices(Neighbours neighbours, Tournament tournament) : IFeed
{
    /// <summary>Key of the badge for unread notifications.</summary>
    const string Unread = "n";

    /// <summary>Key in an entry for the time at which the player has read it for the first time.</summary>
    const string FirstRead = "r";

    const int Most = 50;
    const long Week = 7 * Resident.Day;

    /// <summary>
    /// Sorts notifications by the time at which the player first reads them. Otherwise, dozens
    /// of news about the mob would hide the few notifications that the badge has announced.
    /// </summary>
    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (id != reader.Id) throw new Refusal(Refused.BadRequest);
        MarkAsRead(reader, now);
        return reader.Notices.Select(static row => row.Value).Concat(NewsOfMob(reader, now))
            .OrderBy(static entry => Math.Max(entry.Time, Util.GetLong(entry.More, [FirstRead]))).ThenBy(static entry => entry.Time);
    }

    /// <param name="kind">Determines the icon, and what the notification opens: "gift", "mob", "like" or "wall".</param>
    /// <param name="text">{0} stands for the player who did it.</param>
    public void Tell(Player player, string kind, string text, string from, long now)
    {
        if (ResidentDirectory.NumberOf(player.Id) >= 0) return; // residents don't read notifications
        string key = player.NextNumber("notice").ToString("D9", CultureInfo.InvariantCulture);
        player.Notices[key] = new(key, from, now, text) { More = new Json { ["t"] = kind, ["u"] = Json.List(from) } };
        player.Badges[Unread]++;
        foreach (string old in KeysOf(player).SkipLast(Most)) player.Notices.Remove(old);
    }

    /// <summary>
    /// Marks notifications as read. Also called for a single kind when the player
    /// has opened what they are about, for example the wall with the new posts.
    /// </summary>
    /// <param name="kind">See <see cref="Tell"/>; null for all.</param>
    public static void MarkAsRead(Player reader, long now, string? kind = null)
    {
        if (reader.Badges[Unread] is not (> 0 and var unread)) return;
        var notices = KeysOf(reader).Reverse().Select(key => reader.Notices[key]!)
            .Where(static notice => notice.More![FirstRead] is null).Take((int)unread)
            .Where(notice => kind is null || notice.More!["t"]?.Text == kind).ToArray();
        foreach (var notice in notices)
        {
            var more = notice.More!.Copy();
            more[FirstRead] = now;
            reader.Notices[notice.Key] = notice with { More = more };
        }
        reader.Badges[Unread] = kind is null ? 0 : unread - notices.Length;
    }

    /// <summary>Returns the keys of the player's notifications, oldest first.</summary>
    static string[] KeysOf(Player player) => [.. player.Notices.Select(static row => row.Key).Order(StringComparer.Ordinal)];

    IEnumerable<Entry> NewsOfMob(Player reader, long now)
    {
        if (reader.Mob.Count == 0) yield break;
        var wasShut = News.FindImpossibleRaids(reader);
        TextRotation turns = new();
        foreach (var deed in neighbours.Life.Deeds((now - Week) / Resident.Day * Resident.Day, now))
        {
            if (!reader.Mob.Has(ResidentDirectory.IdOf(deed.Who)) && (deed.Whom < 0 || !reader.Mob.Has(ResidentDirectory.IdOf(deed.Whom))))
                continue;
            if (wasShut(deed) || tournament.FindBetter(deed) is not null) continue;
            if (neighbours.Gossip.Report(deed, turns, News.PlaceOf(deed), isForAll: false) is { } text) yield return News.Tell(deed, text);
        }
    }
}
