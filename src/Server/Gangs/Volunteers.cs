using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// Determines which units the residents in a player's gang send in answer to a request, and
/// when they arrive. This is decided at the time of the request, and does not change later.
/// </summary>
sealed class Volunteers(Neighbours neighbours, GameContent authored)
{
    /// <summary>Keys in the entry of a unit on its way: the unit's item, and the request that it answers.</summary>
    public const string Unit = "iid", Request = "k";

    /// <summary>Maximum number of seconds until the last unit arrives.</summary>
    const int Slowest = 600;

    /// <summary>Only this many kinds of units are sent: the most advanced ones that the player's mansion can train.</summary>
    const int Kinds = 3;

    /// <summary>Selects residents who are awake. Each of them sends one unit.</summary>
    public void ScheduleUnits(Player player, Entry request, int beds)
    {
        Dice dice = new((ulong)(request.Time * 1000 + long.Parse(player.Id, CultureInfo.InvariantCulture)));
        var awake = neighbours.MembersOf(player.Gang).Where(member => !member.IsAsleep(request.Time)).ToList();
        var mercs = FindMercs(1 + player.Mansion);
        int most = authored.Items.MaxBackupUnits;
        long time = request.Time;
        for (int left = Math.Min(most, Math.Min(awake.Count, beds)); left > 0; left--)
        {
            // each of the following units also needs a bed
            Items.ItemConf[] fit = [.. mercs.Where(merc => merc.sceneItemInfo.unitSpace <= beds - left + 1).Take(Kinds)];
            if (fit.Length == 0) return;
            var (merc, member) = (dice.Pick(fit), dice.Pick(awake));
            time += dice.Between(Slowest / most / 4, Slowest / most);
            player.Backup[$"{time}"] = new($"{time}", ResidentDirectory.IdOf(member.Number), time, "")
            {
                More = new Json { [Unit] = merc.itemId, [Request] = request.Key },
            };
            beds -= merc.sceneItemInfo.unitSpace;
            awake.Remove(member);
        }
    }

    /// <summary>Returns the mercs that can be trained with this mansion, most advanced first.</summary>
    IEnumerable<Items.ItemConf> FindMercs(int mansion) =>
        authored.Items.GetItems(authored.Items.GetGroupItem("TRAIN_LIST", "MERC_LIST")!.data["C"]?["sci"])
            .Where(merc => Items.IsBackup(merc) && HoodPlan.CanTrain(merc, mansion))
            .OrderByDescending(static merc => merc.info.requireTrainingCentre!.masteryLevel);
}
