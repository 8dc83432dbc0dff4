using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>
/// Simulates raids of residents on a player who is offline. Nobody plays these raids: the player finds the results at the next sign-in.
/// </summary>
sealed class Absence(Neighbours neighbours, Challenges challenges, GameContent authored)
{
    /// <summary>Maximum age of a raid in seconds. Older ones are ignored.</summary>
    const long Remembered = 2 * Resident.Day;

    /// <summary>All raids of an absence together take at most 1/10 of the player's cash and product.</summary>
    const int Part = 10;

    /// <summary>Sum of both defence boosts, in percent, with which the player would repel every raid.</summary>
    const float Boosted = 200;

    /// <summary>Number of buildings that are in ruins after a lost raid, and after a repelled one.</summary>
    const int WhenBeaten = 2, WhenHeld = 1;

    /// <summary>Applies all raids since the player was last online.</summary>
    public void Settle(Player player, Facts facts, long now)
    {
        if (facts.IsTutorialActive) return;
        float walls = Defences.Rate(facts.All, authored.Items)
            + (player.Stats[Stat.DefensePower] + player.Stats[Stat.DefenseHealth]) / Boosted;
        var raids = Find(player, walls, now);
        Loot most = new(player.Stats[Stat.Cash] / Part / Math.Max(1, raids.Length),
            player.Stats[Stat.Product] / Part / Math.Max(1, raids.Length));
        foreach (var raid in raids) Suffer(player, facts, raid, new(most.Cash * raid.Damage / 100, most.Product * raid.Damage / 100));
        challenges.Settle(player, walls, player.Info[PlayerInfo.LastActive]?.Whole ?? now, now);
    }

    /// <summary>Returns the buildings that the client shows in ruins, and forgets them. Null if there are none.</summary>
    public static Json? TakeRuins(Player player)
    {
        if (player.Ruins.Count == 0) return null;
        Json ruins = new() { ["bd"] = Json.List([.. player.Ruins.Select(static row => new Json(row.Key))]) };
        foreach (var (house, _) in player.Ruins.ToArray()) player.Ruins.Remove(house);
        return ruins;
    }

    Intrusion[] Find(Player player, float walls, long now)
    {
        long seen = player.Info[PlayerInfo.LastActive]?.Whole ?? now, shield = player.Info[PlayerInfo.ShieldEnd]?.Whole ?? 0;
        HashSet<int> friends = [.. player.Mob.Select(static row => ResidentDirectory.NumberOf(row.Key)),
                .. neighbours.MembersOf(player.Gang).Select(static member => (int)member.Number)],
            foes = [.. player.Fights.Where(static row => !row.Value.IsFriendly)
                .Select(static row => ResidentDirectory.NumberOf(row.Value.Defender))];
        return [.. new Intruders(neighbours.Life).Find((int)player.Stats[Stat.Level],
            shield, Math.Max(seen, now - Remembered), now, friends, foes, walls)];
    }

    void Suffer(Player player, Facts facts, Intrusion raid, Loot taken)
    {
        bool isLost = raid.Stars > 0;
        player.Stats[Stat.Cash] -= taken.Cash;
        player.Stats[Stat.Product] -= taken.Product;
        player.Stats[Stat.CashLost] += taken.Cash;
        if (!isLost) player.Stats[Stat.DefensesWon]++;
        player.Info[PlayerInfo.ShieldEnd] = Math.Max(player.Info[PlayerInfo.ShieldEnd]?.Whole ?? 0, raid.Time + HoodOwner.ShieldOf(isLost));
        string raider = ResidentDirectory.IdOf(raid.Who);
        Defence.Add(player, new(raider, raid.Time, FightKind.Raid, isLost, raid.Damage, taken));

        Dice dice = new((ulong)raid.Time);
        var houses = facts.All.Where(thing => CanFall(player, thing))
            .Select(static thing => thing.InstanceId).OrderBy(_ => dice.Below(int.MaxValue));
        foreach (string house in houses.Take(isLost ? WhenBeaten : WhenHeld)) player.Ruins[house] = raid.Time;

        var figures = neighbours[raider]!.Stats;
        figures["ac"]++;
        figures["str"] += raid.Stars;
        figures["acg"] += authored.Items.GetKeptLoot(taken.Cash);
        if (isLost) figures["aw"]++;
    }

    /// <summary>Returns true for buildings that earn or store resources, unless they are being upgraded.</summary>
    static bool CanFall(Player player, HoodItem thing) => player.Hood[thing.InstanceId]!.NextLevel < 0
        && thing.Conf.sceneItemInfo.classType is ClassTypes.ResourceCash
            or ClassTypes.ResourceProduct or ClassTypes.CashStore or ClassTypes.ProductStore;
}
