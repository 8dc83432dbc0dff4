using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// Whom the city's people in a player's gang send him when he asks. It is settled at once who comes and when, whatever happens until then.
/// </summary>
sealed class Volunteers(Neighbours neighbours, Authored authored)
{
    /// <summary>Of a merc who is on his way: his item, and the request that he answers.</summary>
    public const string Unit = "iid", Request = "k";

    /// <summary>Seconds until the last one arrives.</summary>
    const int Slowest = 600;

    /// <summary>Of all whom a mansion can train, only the latest kinds are sent.</summary>
    const int Kinds = 3;

    /// <summary>Some of those who are awake send one each.</summary>
    public void Promise(Player player, Entry request, int beds)
    {
        Dice dice = new((ulong)(request.Time * 1000 + long.Parse(player.Id, CultureInfo.InvariantCulture)));
        var awake = neighbours.MembersOf(player.Gang).Where(member => !member.IsAsleep(request.Time)).ToList();
        var mercs = FindMercs(1 + player.Mansion);
        int most = authored.Items.MostBackup;
        long time = request.Time;
        for (int left = Math.Min(most, Math.Min(awake.Count, beds)); left > 0; left--)
        {
            // a bed is kept for each who follows
            Items.ItemConf[] fit = [.. mercs.Where(merc => merc.sceneItemInfo.unitSpace <= beds - left + 1).Take(Kinds)];
            if (fit.Length == 0) return;
            var (merc, member) = (dice.Pick(fit), dice.Pick(awake));
            time += dice.Between(Slowest / most / 4, Slowest / most);
            player.Backup[$"{time}"] = new($"{time}", Cast.IdOf(member.Number), time, "")
            {
                More = new Json { [Unit] = merc.itemId, [Request] = request.Key },
            };
            beds -= merc.sceneItemInfo.unitSpace;
            awake.Remove(member);
        }
    }

    /// <summary>Those whom a mansion can train, the latest first.</summary>
    IEnumerable<Items.ItemConf> FindMercs(int mansion) =>
        authored.Items.GetItems(authored.Items.GetGroupItem("TRAIN_LIST", "MERC_LIST")!.data["C"]?["sci"])
            .Where(merc => Items.IsBackup(merc) && HoodPlan.CanTrain(merc, mansion))
            .OrderByDescending(static merc => merc.info.requireTrainingCentre!.masteryLevel);
}
