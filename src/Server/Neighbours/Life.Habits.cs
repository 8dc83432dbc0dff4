/*
 * Simulates what residents do over time. Act is one step for one resident: it either opens a
 * sitting or spends one action of it through Choose, and returns when the next step is due. Choose
 * tries the possible actions in a fixed order until one reports true, with Work as the fallback.
 * Results are recorded as deeds through AddDeed, while plans such as Grudge, Liked and
 * MansionReady stay on the resident between steps. Random choices come from the resident's own
 * Dice, so adding or reordering draws changes that resident's later behaviour.
 */
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>The daily life of residents.</summary>
sealed partial class Life
{
    /// <summary>Mansion level of residents, by their own level.</summary>
    readonly int[] _mansions;

    /// <summary>
    /// Residents by mansion level, each in the list of its Figures.Mansion. Search picks from these
    /// lists by dice, so their order affects who is found. Move keeps both in step.
    /// </summary>
    readonly List<Resident>[] _byMansion;

    /// <summary>Cash per hour, by mansion level.</summary>
    readonly long[] _incomes;

    /// <summary>Members of each gang.</summary>
    readonly Resident[][] _gangs;

    /// <summary>Jobs and boss fights, easiest first.</summary>
    readonly Chore[] _jobs, _bosses;

    /// <summary>Number of available jobs, by level.</summary>
    readonly int[] _jobsKnown;

    readonly record struct Chore(int Item, int Level, int Experience);

    /// <summary>
    /// Sorted by required level because FaceBoss and Work use positions in the array as progress.
    /// </summary>
    Chore[] ChoresOf(string group, string reward)
    {
        return [.. _items.GetGroup(group)!.AllItems().Select(ChoreOf).OrderBy(static chore => chore.Level)];

        Chore ChoreOf(Items.ItemConf item) =>
            new(item.itemIdOrg, Util.GetInt(item.data, ["C", "rql"]), Util.GetInt(item.data, [reward, Trade.Gains, Stat.Xp]));
    }

    /// <summary>Estimates the income of an average hood with this mansion.</summary>
    static long GuessIncome(Items items, int mansion)
    {
        const double Built = 0.85, Raised = 0.8;
        double income = 0;
        foreach (var item in items.GetGroup("SCENE_ITEMS")!.AllItems())
        {
            if (item.masteryLevel > 0 || item.sceneItemInfo.classType != ClassTypes.ResourceCash) continue;
            // Mastery levels count from 0, so mansion 3 meets requirements with levels 0 to 2.
            int best = item.masteries.Count(level => level.info.requireItems.All(needed => needed.Key.masteryLevel < mansion));
            int count = Math.Max(0, items.GetTownCenterLimit(mansion - 1, item.itemId));
            // Truncation keeps the level below best: 10 gives 8, and 1 gives 0, the first level.
            if (best > 0) income += count * Built * item.AtLevel((int)(best * Raised)).buildInfo.incomeTotal;
        }
        return (long)income;
    }

    /// <summary>Initializes a resident with statistics that are typical for a player at this level.</summary>
    void MoveIn(Resident person, int level, long time)
    {
        long start = _items.levelXPMap.GetValueOrDefault(level - 1), end = _items.levelXPMap[level];
        // At level 20 with a Zeal of 1, this is 108 + 1 = 109 raids, of which 109 * 85 / 100 = 92
        // are won.
        int raids = (int)(0.27 * level * level * person.Zeal) + 1;
        (person.Level, person.League) = (level, Math.Min(_backstage.Leagues.Count, 1 + level / 12));
        // DrawEnough may return a level that is already passed. The second value keeps the goal at
        // least 2 levels ahead, up to LastLevel, so that the resident doesn't start again at once.
        person.Enough = Math.Max(DrawEnough(person), Math.Min(LastLevel, level + person.Dice.Between(2, 12)));
        person.Figures = new()
        {
            Experience = start + 1 + person.Dice.Below((int)(end - start)),
            Mansion = _mansions[level],
            Raids = raids,
            RaidsWon = raids * 85 / 100,
            Avenged = raids * 8 / 100,
            Held = raids * 14 / 100,
            Stars = raids * 2,
            Jobs = (int)(0.37 * level * level * person.Zeal) + 1,
            Bosses = _bosses.Count(boss => boss.Level < level - 2),
            Respect = person.Dice.Below(level + 5),
            Days = Math.Max(1, level * level / 30),
        };
        person.Next = person.NextSitting(time);
    }

    /// <summary>
    /// Returns the level at which the resident will start again. Few reach the highest ones, so that there are always beginners.
    /// </summary>
    int DrawEnough(Resident person) => person.Dice.Between(12, person.Dice.Between(36, LastLevel + 16));

    /// <summary>Lets the resident do something.</summary>
    /// <returns>Time of the resident's next action.</returns>
    long Act(Resident person, long time)
    {
        if (person.Left > 0)
        {
            person.Left--;
            Choose(person, time);
        }
        else
        {
            person.Left = person.DeedsNow(Cup.IsActive(time));
            // Compares with the previous sitting, so Came must be updated afterwards. What is 1
            // for the first sitting of a day, otherwise 0.
            AddDeed(new(time, DeedKind.Came, person.Number) { What = person.DayOf(person.Came) == person.DayOf(time) ? 0 : 1 });
            person.Came = time;
        }
        // Also ends the sitting early after BeginAnew, which sets Left to 0.
        return person.Left > 0 ? time + person.Dice.Between(100, 500) : person.NextSitting(time);
    }

    /// <summary>Chooses an action. Pending ones come first, the others depend on the resident's nature.</summary>
    void Choose(Resident person, long time)
    {
        // A method that returns false may still have changed something: Build starts its waiting
        // time, and Avenge can drop a grudge.
        if (BeginAnew(person, time) || Build(person, time) || Thank(person, time) || Avenge(person, time)) return;
        if (Compete(person, time) || FaceBoss(person, time) || SendGifts(person, time) || Raid(person, time)) return;
        Work(person, time);
    }

    bool BeginAnew(Resident person, long time)
    {
        if (person.Level < person.Enough) return false;
        // Subtracting this leaves levelXPMap[0] + 1, which matches start + 1 in MoveIn for level
        // 1.
        int all = (int)(person.Figures.Experience - _items.levelXPMap[0] - 1);
        // The deed needs the old level, so it comes before the reset.
        Move(person, new(time, DeedKind.FreshStart, person.Number) { What = person.Level, Experience = -all });
        (person.Level, person.League, person.Enough, person.Grudge, person.Left) = (1, 1, DrawEnough(person), null, 0);
        return true;
    }

    bool Build(Resident person, long time)
    {
        int next = person.Figures.Mansion + 1;
        if (_mansions[person.Level] < next) return false;
        // The first call only sets the time, for example 30 hours ahead for mansion 5. Later calls
        // return false until then, so the resident does other things meanwhile.
        if (person.MansionReady == 0) person.MansionReady = time + next * 6 * Resident.Hour;
        if (time < person.MansionReady) return false;
        Move(person, new(time, DeedKind.Mansion, person.Number) { What = next });
        return true;
    }

    void Move(Resident person, in Deed deed)
    {
        // Uses the old mansion level, so it must run before AddDeed; the lookup after it needs the
        // new one.
        _byMansion[person.Figures.Mansion].Remove(person);
        AddDeed(deed);
        var others = _byMansion[person.Figures.Mansion];
        others.Insert(others.TakeWhile(other => other.Number < person.Number).Count(), person); // the order must not depend on history
        person.MansionReady = 0;
    }

    /// <summary>
    /// Liked holds one entry, set by React or SendGifts. A newer one replaces it, and clearing it
    /// prevents a second thanks.
    /// </summary>
    bool Thank(Resident person, long time)
    {
        if (person.Liked is not { } liked) return false;
        person.Liked = null;
        AddDeed(new(time, DeedKind.Respect, person.Number, liked.Who) { What = (int)liked.For });
        return true;
    }

    bool FaceBoss(Resident person, long time)
    {
        const int Prepared = 2; // levels above the required one
        if (person.Figures.Bosses == _bosses.Length) return false;
        // The number of beaten bosses is also the index of the next one, because they are sorted
        // by level.
        var boss = _bosses[person.Figures.Bosses];
        if (person.Level < boss.Level + Prepared || !person.Dice.Chance(0.15f)) return false;
        Deed deed = new(time, DeedKind.Boss, person.Number) { What = boss.Item };
        AddDeed(person.Dice.Chance(0.7f) ? deed with { Stars = 3, Experience = boss.Experience } : deed);
        return true;
    }

    bool SendGifts(Resident person, long time)
    {
        if (time < person.GiftsSent + _items.GetGameConfig("MGFSIN", 0) || !person.Dice.Chance(person.Temper.Gifts)) return false;
        person.GiftsSent = time;
        AddDeed(new(time, DeedKind.Gifts, person.Number));
        if (person.Gang < 0) return true;
        var lucky = person.Dice.Pick(_gangs[person.Gang]);
        // The dice may pick the sender, and then nobody owes thanks.
        if (lucky != person) lucky.Liked = (person.Number, DeedKind.Gifts);
        return true;
    }

    void Work(Resident person, long time)
    {
        const int Fresh = 15; // only the latest of the available jobs
        int known = _jobsKnown[person.Level];
        // With 40 known jobs the range starts at index 25; with fewer than 15 it starts at 0.
        var job = _jobs[person.Dice.Between(Math.Max(0, known - Fresh), known)];
        AddDeed(new(time, DeedKind.Job, person.Number) { What = job.Item, Experience = job.Experience });
    }
}
