/*
 * Fills the records of a player from a prepared description, which names items, while the records
 * use item ids; IdOf translates between them. Prepare first copies plain values and progress, then
 * builds the hood with its units. Only after that does it update the totals and mark achievements
 * as taken, since both are worked out from the finished state through Facts.
 */
using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Sets the initial state of new players.</summary>
sealed class Beginnings(GameContent authored)
{
    public void Prepare(Player player, PreparedPlayer from, long now)
    {
        var items = authored.Items;
        foreach (var (stat, value) in from.Stats) player.Stats[stat] = value;
        player.Info[PlayerInfo.Name] = from.Name;
        // Players without a name have to choose both.
        player.Info[PlayerInfo.Race] = from.Name == "" ? "" : items.GetGroup("PLAYER_RACES")!.items[0].name;
        // The number of gangs before the named one is its index: the third gang in the list has
        // index 2.
        player.Info[PlayerInfo.Gang] = from.Gang == "" ? ""
            : Neighbours.GangId(authored.Backstage.Gangs.TakeWhile(gang => gang.Name != from.Gang).Count());
        player.Info[PlayerInfo.MobCode] = CodeOf(player.Id);
        player.Info[PlayerInfo.ShieldEnd] = now + from.ShieldHours * Resident.Hour;
        foreach (string key in (string[])
            [PlayerInfo.Joined, PlayerInfo.LastActive, PlayerInfo.CashCounted, PlayerInfo.ProductCounted, PlayerInfo.StaminaCounted])
            player.Info[key] = now;
        player.Settings[Facts.Tutorial] = from.IsGuided ? "0" : $"{Items.TutorialOver}";

        foreach (var (item, level) in from.Researches) player.Researches[IdOf(item)] = level;
        foreach (var (item, rounds) in from.BossFights) player.BossFights[IdOf(item)] = new Json { ["ml"] = rounds, ["eta"] = 0 };
        // The stored time is one regain interval ahead for each missing point of health: with 70
        // health, 30 intervals from now. Full health gives the current time.
        foreach (var (item, health) in from.TiredBosses)
            player.Bosses[IdOf(item)] = now + (100 - health) * items.GetItemByName(item)!.sceneItemInfo.bossHealthRegainInterval;
        foreach (var (item, count) in from.Offers) player.Offers[IdOf(item)] = count;
        foreach (var (item, mastery) in from.Cities) Master(player, items.GetItemByName(item)!, mastery);
        Build(player, from.Hood);
        // Facts keeps the units as they were when first read, so the hood must be complete before
        // anything asks for them.
        Facts facts = new(player, items);
        Totals.Update(player, facts, items, now);
        foreach (var chain in items.sceneAchievements) TakeReached(player, chain, facts);
        foreach (var chain in items.reputations) TakeReached(player, chain, facts, left: 1);
    }

    /// <summary>Marks the rewards that the player would have taken by now.</summary>
    /// <param name="left">Number of the latest rewards that can still be collected.</param>
    void TakeReached(Player player, Items.ItemConf chain, Facts facts, int left = 0)
    {
        int reached = authored.Items.CountReached(chain, facts);
        // With 3 reached and 1 left, 2 are marked as taken. If no more than the number left are
        // reached, no entry is written.
        if (reached > left) player.Achievements[$"{chain.itemId}"] = reached - left;
    }

    /// <summary>Sets the mastery of a city and of all its jobs.</summary>
    void Master(Player player, Items.ItemConf city, int mastery)
    {
        long done = 0;
        foreach (var job in authored.Items.GetJobs(city))
        {
            // Adds up the steps of the levels already mastered: if the first two need 5 and 10,
            // mastery 2 gives 15 times. The city's total is the sum over its jobs.
            int times = job.masteries.Take(mastery).Sum(level => level.missionConf!.stepsToMastery);
            player.Missions[$"{job.itemId}"] = new JobMastery(times, 0, mastery).Write();
            done += times;
        }
        player.Cities[$"{city.itemId}"] = new CityMastery(done, 0, mastery).Write();
    }

    void Build(Player player, IReadOnlyList<HoodThing> hood)
    {
        foreach (var thing in hood)
        {
            var item = authored.Items.GetItemByName(thing.Item)!;
            player.Hood[thing.Instance] = new(item.itemId, item.masteryLevel, thing.X, thing.Z)
            {
                Guards = thing.Guards.Count > 0 ? Counts(thing.Guards, IdOf) : null,
                Marks = thing.Marks.Count > 0 ? Counts(thing.Marks, mark => mark) : null,
            };
            // Only things with units get a row, and Assign looks for beds in these rows alone.
            // That is why guards are assigned after the whole hood is placed.
            if (thing.Units.Count > 0) player.Units[thing.Instance] = Counts(thing.Units, IdOf);
        }
        // Guards keep their beds in the camps.
        foreach (var (unit, count) in hood.SelectMany(thing => thing.Guards))
            Assign(player, authored.Items.GetItemByName(unit)!.itemId, count);
    }

    /// <summary>
    /// Fills one camp after the other: of 5 units, 3 go to a camp with 3 free places, and the next
    /// camp is offered the remaining 2.
    /// </summary>
    static void Assign(Player player, int unit, int count)
    {
        // The keys are collected first because the loop replaces rows of the same table.
        foreach (string camp in player.Units.Select(row => row.Key).ToArray())
        {
            int here = Math.Min(Camp.Free(player.Units[camp], unit), count);
            if (here <= 0) continue;
            var units = player.Units[camp]!.Copy();
            Camp.Assign(units, unit, here);
            player.Units[camp] = units;
            count -= here;
        }
    }

    /// <summary>
    /// An unknown name throws, so a prepared player may only refer to items in the catalogue.
    /// </summary>
    string IdOf(string item) => authored.Items.GetItemByName(item)!.itemId.ToString(CultureInfo.InvariantCulture);

    static Json Counts(IReadOnlyDictionary<string, int> counts, Func<string, string> key)
    {
        Json json = new();
        foreach (var (name, count) in counts) json[key(name)] = count;
        return json;
    }

    /// <summary>Returns the nine-digit mob code with which others can recruit the player. It is different for each player.</summary>
    public static long CodeOf(string user) => 100_000_000 + long.Parse(user, CultureInfo.InvariantCulture) * 7_368_787 % 900_000_000;
}
