/*
 * Runs the simulated town from a fixed seed and start time and checks the deeds it records against
 * the residents' figures, the tournament ranking and the rules for raids. Live moves a Life
 * forward to a moment, and Deeds then returns what happened in a span, so a test has to call Live
 * up to the end of the span first. Intruders, Gossip and Defences are tested on top of such a
 * Life, and the last test watches a resident through two servers.
 */
using Catalogue;
using Content;

namespace Server.Tests;

/// <summary>The simulation of the residents.</summary>
public sealed class LifeTests
{
    /// <summary>
    /// Read as Unix seconds, this is midnight UTC on a Monday: 20,605 whole days after a Thursday,
    /// and 20,605 leaves 4 when divided by 7.
    /// </summary>
    const long Monday = 1_780_272_000, Week = 7 * Resident.Day;

    static readonly Items Items = Items.Read(Json.Parse(MasterFile.Text));
    static readonly Backstage Backstage = Backstage.Read(File.ReadAllText(MasterFile.BackstagePath));

    static Life Begin(ulong seed = 1)
    {
        Life life = new(Items, Backstage, seed, Monday);
        life.Live(Monday);
        return life;
    }

    [Fact]
    public void The_simulation_depends_only_on_its_seed()
    {
        Life once = Begin(), hourly = Begin(), other = Begin(seed: 2);
        // Takes many small steps where the others take a single one. The last step to the end of
        // the week follows below, for all three.
        for (long time = Monday; time < Monday + Week; time += Resident.Hour) hourly.Live(time);
        foreach (var life in new[] { once, hourly, other }) life.Live(Monday + Week);
        var week = Tell(once);
        Assert.Equal(week, Tell(hourly));
        Assert.NotEqual(week, Tell(other));
        // The figures are compared as well, since a difference in them need not show in the deeds.
        Assert.Equal(once.People.Select(static person => person.Figures), hourly.People.Select(static person => person.Figures));

        static string[] Tell(Life life)
        {
            // The texts are included in the comparison, so the choice of words has to follow from
            // the seed, too. A deed without a comment adds an empty text.
            Gossip gossip = new(Items, life.People);
            return [.. life.Deeds(Monday, Monday + Week).Select(deed => $"{deed} {gossip.Report(deed)} {gossip.Comment(deed)?.Text}")];
        }
    }

    [Fact]
    public void Residents_boast_of_as_many_stars_as_they_have_won()
    {
        var life = Begin();
        Gossip gossip = new(Items, life.People);
        HashSet<int> told = [];
        // Begin has only lived up to Monday, so this is the week that lies before the start.
        foreach (var deed in life.Deeds(Monday - Week, Monday))
        {
            // Skips deeds without a comment and comments without a star; otherwise the number of
            // stars ends up in the variable.
            if (gossip.Comment(deed)?.Text.Count(static letter => letter == '⭐') is not (> 0 and var stars)) continue;
            Assert.Equal(deed.Stars, stars);
            told.Add(stars);
        }
        // Three different numbers of stars have to occur, or the loop might have passed without
        // comparing much.
        Assert.Equal(3, told.Count);
    }

    [Fact]
    public void The_simulation_continues_identically_from_a_saved_state()
    {
        var life = Begin();
        // The array is filled before the loop runs, so both later moments refer to the tournament
        // that is active at the start, even if Live moves on to another one.
        foreach (long moment in new[] { Monday + 1, life.Cup.End, life.Cup.End + 2 * Resident.Day })
        {
            life.Live(moment);
            // Seed and start are the same as in Begin; the saved text supplies the rest.
            Life again = new(Items, Backstage, 1, Monday, life.Write(moment));
            long next = moment + Resident.Day;
            life.Live(next);
            again.Live(next);
            Assert.Equal(life.Deeds(moment, next), again.Deeds(moment, next));
            // Comparing the saved texts also finds differences that have not led to a deed yet.
            Assert.Equal(life.Write(next), again.Write(next));
        }
    }

    [Fact]
    public void Stats_and_tournament_points_match_the_simulated_events()
    {
        var life = Begin();
        // Copies the figures, because Add changes them below. Working on the residents' own
        // objects could count deeds twice and make the comparison worthless.
        ResidentStats[] figures = [.. life.People.Select(static person => person.Figures with { })];
        // Kept from before the time moves on, so that it still means this tournament afterwards.
        var cup = life.Cup;
        life.Live(cup.End);
        int[] points = new int[figures.Length];
        foreach (var deed in life.Deeds(Monday, cup.End))
        {
            // Every deed is offered to every resident, as a raid concerns both sides; the number
            // tells Add whose figures these are.
            for (int number = 0; number < figures.Length; number++) figures[number].Add(deed, number);
            if (deed.Kind is not (DeedKind.Lead or DeedKind.Cup) && cup.IsActive(deed.Time)) points[deed.Who] += deed.Points;
        }
        Assert.Equal(figures, life.People.Select(static person => person.Figures));
        Assert.All(life.People, person => Assert.Equal(person.Level, Items.GetLevelFor(0, person.Figures.Experience)));

        // The points in the tournament are the sum of its fights, too.
        life.Live(cup.End + 1);
        // The tournament is listed as ended once the simulation has passed its end, hence the
        // extra second.
        var past = life.Ended[^1];
        // The ranking is in descending order and leaves out residents without points: sums of 0, 5
        // and 9 give 9, 5.
        Assert.Equal(points.Where(static sum => sum > 0).OrderDescending(), past.Ranking.Select(static entry => entry.Contest.Points));
        Assert.All(past.Ranking, entry => Assert.Equal(points[entry.Who], entry.Contest.Points));
    }

    [Fact]
    public void Residents_respect_sleeping_times_shields_and_gangs()
    {
        var life = Begin();
        // Holds the end of each resident's shield. Zero lets the first raid on anyone pass, and
        // the check relies on the deeds being in order of time.
        long[] shields = new long[life.People.Count];
        life.Live(Monday + Week);
        foreach (var deed in life.Deeds(Monday, Monday + Week))
        {
            var person = life.People[deed.Who];
            if (deed.Kind == DeedKind.Came) Assert.False(person.IsAsleep(deed.Time), $"{person.Name} {deed}");
            if (deed.Kind != DeedKind.Raid) continue;
            Assert.True(deed.Time >= shields[deed.Whom], $"{deed}");
            // A negative number means no gang, so two residents without one may raid each other.
            Assert.False(deed.Whom == deed.Who || person.Gang >= 0 && person.Gang == life.People[deed.Whom].Gang, $"{deed}");
            shields[deed.Whom] = deed.Time + HoodOwner.ShieldOf(deed.Stars > 0);
        }
    }

    /// <summary>Even after years, players find rivals with a similar level.</summary>
    [Fact]
    public void Residents_level_up_and_every_mansion_level_has_rivals()
    {
        var life = Begin();
        int[] before = [.. life.People.Select(static person => person.Level)];
        Assert.All(life.People, static person => Assert.Equal(Items.GetLevelFor(1, person.Figures.Experience), person.Level));
        life.Live(Monday + 30 * Resident.Day);
        var small = life.People.Where(person => before[person.Number] is >= 5 and <= 8);
        Assert.InRange(small.Average(person => person.Level - before[person.Number]), 2, 5);
        for (int month = 2; month <= 36; month++)
        {
            long now = Monday + month * 30 * Resident.Day;
            life.Live(now);
            for (int mansion = 1; mansion <= 10; mansion++)
            {
                // For mansion 5, residents with mansions 3 to 6 count as rivals, provided that
                // their shield has run out.
                int rivals = life.People.Count(person => person.Shield <= now && person.Figures.Mansion - mansion is >= -2 and <= 1);
                Assert.True(rivals >= 5, $"{rivals} rivals for mansion {mansion} in month {month}");
            }
        }
    }

    [Theory]
    [InlineData(5, 0, 7, 0)]
    [InlineData(20, 0, 7, 3)]
    [InlineData(20, 3, 3, 0)] // protected by a shield
    public void Absent_players_are_raided_by_active_residents_unless_shielded(int level, int daysOfShield, int daysAway, int expected)
    {
        var life = Begin();
        long back = Monday + daysAway * Resident.Day, shield = Monday + daysOfShield * Resident.Day;
        life.Live(back);
        HashSet<int> nobody = [];
        var raids = new Intruders(life).Find(level, shield, Monday, back, nobody, nobody, walls: 0).ToArray();
        Assert.Equal(expected, raids.Length);
        foreach (var raid in raids)
        {
            Assert.True(raid.Time > shield);
            // A raid on the player has to coincide with a deed of the same resident in the
            // simulation, so the raider is known to be active at that second.
            Assert.Contains(life.Deeds(raid.Time, raid.Time + 1), deed => deed.Who == raid.Who);
            // The raid itself starts a new shield, whose length depends on whether stars were won;
            // the next raid has to come after it.
            shield = raid.Time + HoodOwner.ShieldOf(raid.Stars > 0);
        }
    }

    /// <summary>Compares a hood with all defences and guards, the same hood without guards, and one without defences.</summary>
    [Fact]
    public void Fully_guarded_defences_repel_most_simulated_raids()
    {
        HashSet<int> nobody = [];
        var life = Begin();
        // These 20 weeks are the 140 days that PartHeld goes through.
        life.Live(Monday + 20 * Week);
        for (int mansion = 2; mansion <= 10; mansion++)
        {
            HoodItem[] hood = [.. new HoodPlan(Items, mansion, fill: 1, BuildStyle.LongFence, new((ulong)mansion)).Make()
                .Select(row => new HoodItem(row.Key, Finish(row.Key, row.Value), row.Value.X, row.Value.Z, Guards: row.Value.Guards))];
            double finished = PartHeld(hood), alone = PartHeld(hood.Select(static thing => thing with { Guards = null })),
                open = PartHeld(hood.Where(static thing => thing.Conf.aiConfig.defensePower == 0));
            // Guards have to make a real difference, while unguarded defences need only be no
            // worse than none.
            Assert.True(finished > 0.5 && finished > alone && alone >= open && open < 0.25,
                $"mansion {mansion}: {finished:P0}, {alone:P0}, {open:P0}");

            // Raises a building to the highest level that the mansion allows, while "tc" keeps its
            // planned level. Levels count from zero: if three levels have their requirements met,
            // the result is AtLevel(2). Counting works as long as the requirements grow with the
            // level.
            Items.ItemConf Finish(string instance, SceneItem thing)
            {
                var first = Items.GetItem(thing.Item)!;
                int best = first.masteries.Count(level => level.info.requireItems.All(needed => needed.Key.masteryLevel < mansion));
                return first.AtLevel(instance == "tc" ? thing.Level : best - 1);
            }
        }

        // Returns the share of raids that win no star. Each day is searched separately and without
        // a shield, so a raid does not prevent those of the next day. Average throws if there was
        // no raid at all.
        double PartHeld(IEnumerable<HoodItem> hood)
        {
            float walls = Defences.Rate(hood, Items);
            return Enumerable.Range(0, 140).SelectMany(day => new Intruders(life)
                .Find(25, 0, Monday + day * Resident.Day, Monday + (day + 1) * Resident.Day, nobody, nobody, walls))
                .Average(static raid => raid.Stars == 0 ? 1 : 0);
        }
    }

    [Fact]
    public async Task Likes_from_players_are_added_to_the_stats_of_residents()
    {
        const string Somebody = "500150";
        using TestServer liked = new(), ignored = new();
        TestClient fan = await liked.SignIn(), other = await ignored.SignIn();
        Assert.Equal("s", (await liked.Call("profilelikes/like", fan.Sign(("ouid", Somebody))))["status"]!.Text);
        // Residents' stats may change on their own, so the second town, without the like, shows
        // what they would be. The difference has to stay exactly one, also after the restart in
        // the second week, and the experience must not differ.
        for (int week = 0; week < 3; week++)
        {
            Json seen = await StatsOf(liked, fan), unseen = await StatsOf(ignored, other);
            Assert.Equal(unseen["lc"]!.Whole + 1, seen["lc"]!.Whole);
            Assert.Equal(unseen["xp"]!.Whole, seen["xp"]!.Whole);
            foreach (var town in new[] { liked, ignored })
            {
                town.Clock.Advance(TimeSpan.FromDays(7));
                if (week == 1) town.Restart();
            }
            if (week == 1) (fan, other) = (await liked.SignIn(fan.Key), await ignored.SignIn(other.Key));
        }

        static async Task<Json> StatsOf(TestServer town, TestClient player) =>
            (await town.Call("user/get_shared", player.Sign(("uids", Somebody))))["_lsui"]![0]!["stats"]!;
    }
}
