using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>What the city's people did to a player while he was away. Nobody fights these raids: he finds what has come of them.</summary>
sealed class Absence(Neighbours neighbours, Challenges challenges, Authored authored)
{
    /// <summary>Seconds: of what was longer ago nobody talks any more.</summary>
    const long Remembered = 2 * Resident.Day;

    /// <summary>All of them together take a tenth of what he holds.</summary>
    const int Part = 10;

    /// <summary>Percent, of both boosts for defence together, with which he would hold every raid.</summary>
    const float Boosted = 200;

    /// <summary>Houses in ruins after a raid that was lost, and after one that was held.</summary>
    const int WhenBeaten = 2, WhenHeld = 1;

    /// <summary>Up to now, from when he was seen last.</summary>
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

    /// <summary>What the game shows in ruins, once.</summary>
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
        HashSet<int> friends = [.. player.Mob.Select(static row => Cast.NumberOf(row.Key)), .. neighbours.MembersOf(player.Gang)
            .Select(static member => (int)member.Number)],
            foes = [.. player.Fights.Where(static row => !row.Value.IsFriendly).Select(static row => Cast.NumberOf(row.Value.Defender))];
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
        string raider = Cast.IdOf(raid.Who);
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

    /// <summary>Where there is something to take; and nobody builds there just now.</summary>
    static bool CanFall(Player player, HoodItem thing) => player.Hood[thing.InstanceId]!.NextLevel < 0
        && thing.Conf.sceneItemInfo.classType is ClassTypes.ResourceCash
            or ClassTypes.ResourceProduct or ClassTypes.CashStore or ClassTypes.ProductStore;
}
