using Server;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>What an attack of a player's mansion level brings when it is won, on average.</summary>
/// <param name="Costs">Product for the crew.</param>
/// <param name="Training">Seconds until the same crew is there again, and what he learns from that.</param>
/// <param name="Beds">That the crew takes.</param>
readonly record struct RaidWorth(
    long Cash, long Product, long Costs, long Training, long TrainingExperience, int Houses, int Mercs, int Beds);

/// <summary>What became of a player's product while his mansion had some level.</summary>
sealed class ProductBook
{
    public long FromLabs { get; set; }
    public long FromRaids { get; set; }
    public long ForCrews { get; set; }
    public long ForResearch { get; set; }
    public long ForHouses { get; set; }
    public long ForBoat { get; set; }

    public int Visits { get; set; }

    /// <summary>Visits in which the labs had made more than fits in, after which there was no room, or too little for a crew.</summary>
    public int Over { get; set; }
    public int Full { get; set; }
    public int Short { get; set; }

    public int Fights { get; set; }
}

/// <summary>How a day went, as it was at its end.</summary>
/// <param name="LongestWait">Seconds.</param>
/// <param name="Done">Things done in a visit.</param>
readonly record struct DayOfRegular(int Mansion, long Level, long Income,
    long Builders, long LongestWait, int Finished, double Done, int Open);

/// <summary>Somebody who comes at the same hours each day, builds what is cheap first, and saves for his mansion.</summary>
/// <param name="master">The text of the authored game, as of <paramref name="backstage"/>.</param>
/// <param name="hours">At which he comes.</param>
/// <param name="raids">By mansion level, from 1.</param>
sealed class Regular(string master, string backstage, double[] hours, IReadOnlyList<RaidWorth> raids) : IDisposable
{
    const long Hour = 3600, Day = 24 * Hour;

    /// <summary>Minutes of a visit, of the first one, and of what is done in it.</summary>
    const double Usual = 10, First = 25, Building = 0.2, Job = 1, Fight = 2.5;

    /// <summary>Of a hundred attacks.</summary>
    const int Won = 85;

    /// <summary>Attacks in one visit.</summary>
    const int MostFights = 2;

    /// <summary>Part of what a mansion level brings that is built before he saves for the next one.</summary>
    const double Enough = 2 / 3.0;

    readonly Career _career = new(new(master, backstage), Neighbours.Opened);
    readonly List<DayOfRegular> _days = [];
    int _finished, _done, _fights, _houses;

    /// <summary>Beds of all mercs whom he has paid, those in the pub's line too, and when the last of them is trained.</summary>
    int _crew = raids[0].Beds;
    long _crewReady;

    public IReadOnlyList<DayOfRegular> Days => _days;

    /// <summary>Cash that has come out of the tills, what jobs have paid, and all that he has earned.</summary>
    public long Collected { get; private set; }
    public long FromJobs { get; private set; }
    public long Earned { get; private set; }

    /// <summary>Visits in which something was finished or in the making, those that left no room for more cash, and all.</summary>
    public int Busy { get; private set; }
    public int Full { get; private set; }
    public int Visits { get; private set; }

    /// <summary>By mansion level, from 1.</summary>
    public IReadOnlyList<ProductBook> Product { get; } = [.. raids.Select(static _ => new ProductBook())];

    Player Player => _career.Player;
    Items Items => _career.Items;
    int Mansion => Player.Hood["tc"]!.Level + 1;
    ProductBook Book => Product[Mansion - 1];
    bool HasRoom => Player.Stats[Stat.Product] < Player.Stats[Stat.ProductStorage];

    public void Live(int days)
    {
        for (int day = 0; day < days; day++)
        {
            (_finished, _done) = (0, 0);
            foreach (double hour in hours) Visit(Neighbours.Opened + day * Day + (long)(hour * Hour), Visits == 0 ? First : Usual);
            var waits = Player.Hood.Select(row => row.Value).Where(static house => house.NextLevel >= 0)
                .Select(house => Items.GetTimeRemaining(house.BuildBegan,
                    Server.Building.Level(house, Items).buildInfo.buildTime, _career.Now));
            _days.Add(new(
                Mansion, Player.Stats[Stat.Level], Player.Stats[Stat.Income], Player.Stats[Stat.Builders], waits.DefaultIfEmpty().Max(),
                _finished,
                (double)_done / hours.Length, FindSteps(_career.Facts).Count()));
        }
    }

    public void Dispose() => _career.Dispose();

    void Visit(long time, double minutes)
    {
        (_career.Now, long end) = (Math.Max(_career.Now, time), time + (long)(minutes * 60));
        int finished = _finished, fights = 0;
        Collect();
        if (!HasRoom) Book.Over++;
        _career.Ask("dailystreak/claim");
        Book.ForBoat += Spend(() => _career.Ask("dailystreak/send") is not null);
        Train();
        while (_career.Now < end)
        {
            Finish();
            double took = Build() ? Building : fights < MostFights && Raid() ? Fight : DoJob() ? Job : 0;
            if (took == Fight) fights++;
            if (took > 0) _done++;
            _career.Now += (long)(60 * (took > 0 ? took : Building)); // or he looks on
        }
        TakeRewards();
        Train();
        Visits++;
        Book.Visits++;
        if (!HasRoom) Book.Full++;
        if (_crew < raids[Mansion - 1].Beds && Player.Stats[Stat.Product] < raids[Mansion - 1].Costs / 4) Book.Short++;
        if (Player.Stats[Stat.Cash] >= Player.Stats[Stat.CashStorage]) Full++;
        if (_finished > finished || Player.Hood.Any(static row => row.Value.NextLevel >= 0)) Busy++;
    }

    /// <summary>One till empties all of its kind.</summary>
    void Collect()
    {
        foreach (bool isCash in (bool[])[true, false])
        {
            var till = Player.Hood.FirstOrDefault(row => !row.Value.IsFirstBuild && ConfOf(row.Value).buildInfo is var gives
                && (isCash ? gives.incomeTotal : gives.productIncomeTotal) > 0).Key;
            long before = Player.Stats[Stat.Cash];
            bool isDone = false;
            Book.FromLabs -= Spend(() => isDone = till is not null && _career.Act(till, HoodAction.Collect));
            if (!isDone) continue;
            Collected += Player.Stats[Stat.Cash] - before;
            Earned += Player.Stats[Stat.Cash] - before;
            _done++;
        }
    }

    void Finish()
    {
        foreach (var (instance, house) in Player.Hood.ToArray())
        {
            if (house.NextLevel >= 0 && _career.Act(instance, HoodAction.FinishLevel)) (_finished, _done) = (_finished + 1, _done + 1);
            else if (house.Research != "" && _career.Act(instance, HoodAction.FinishResearch)) _done++;
        }
        _career.Ask("user/check_level_update");
    }

    /// <summary>Begins the cheapest thing that can be begun.</summary>
    bool Build()
    {
        var facts = _career.Facts;
        if (Spend(() => Research(facts)) is > 0 and var price)
        {
            Book.ForResearch += price;
            return true;
        }
        Totals.Update(Player, facts, Items, _career.Now);
        if (Player.Stats[Stat.BuildersBusy] >= Player.Stats[Stat.Builders]) return false;
        foreach (var offer in Items.GetOfferItems("BUILDER_OFFERS"))
            if (_career.Ask("offers/claim", ("ofid", $"{offer.itemId}")) is not null) return true;
        var mansion = ConfOf(Player.Hood["tc"]!).nextMastery;
        bool saves = mansion is not null && HasBuiltEnough();
        if (saves && _career.Act("tc", HoodAction.Upgrade)) return true;
        long spare = saves ? Player.Stats[Stat.Cash] - Items.GetPrice(mansion!, facts).Cash : long.MaxValue;
        foreach (var (instance, level) in FindSteps(facts).OrderBy(step => Items.GetPrice(step.Level, facts).Cash).ToArray())
        {
            // while he saves, only what makes room for so much
            bool isMeant = spare >= Items.GetPrice(level, facts).Cash
                || level.sceneItemInfo.classType == ClassTypes.CashStore
                && Player.Stats[Stat.CashStorage] < Items.GetPrice(mansion!, facts).Cash;
            if (!isMeant || !Items.CanPay(Items.GetPrice(level, facts), facts)) continue;
            bool isBegun = false;
            Book.ForHouses += Spend(() => isBegun = instance is null ? _career.Act($"house{++_houses}", HoodAction.Place, level)
                : _career.Act(instance, HoodAction.Upgrade));
            if (isBegun) return true;
        }
        return false;
    }

    bool Research(Facts facts)
    {
        foreach (var (instance, house) in Player.Hood.ToArray())
        {
            if (house.Research != "" || house.NextLevel >= 0 || ConfOf(house).sceneItemInfo.classType is not
                (ClassTypes.MercResearch or ClassTypes.MobResearch or ClassTypes.BossResearch)) continue;
            var open = Items.GetGroup("RESEARCHES")!.AllItems()
                .Where(item => item.masteryLevel == Items.GetResearchMasteryLevel(item.itemId, facts)
                && Items.EvalItemBuildRequirements(item, facts, facts.GetInstance(instance)).Count == 0);
            if (open.MinBy(item => Items.GetPrice(item, facts).Cash) is { } next
                && _career.Act(instance, HoodAction.Research, next)) return true;
        }
        return false;
    }

    /// <summary>
    /// All that could be built or grow now, if he had the money. Fences and decorations are a matter of taste, and he is in no gang.
    /// </summary>
    IEnumerable<(string? Instance, Items.ItemConf Level)> FindSteps(Facts facts)
    {
        foreach (var item in Sold)
            if (Items.EvalItemBuildRequirements(item, facts, checkResources: false).Count == 0) yield return (null, item);
        foreach (var thing in facts.All)
        {
            if (thing.InstanceId == "tc" || thing.IsUpgrading || !IsHouse(thing.Conf) || thing.Conf.nextMastery is not { } next) continue;
            if (Items.EvalItemBuildRequirements(next, facts, thing, isBuild: false, checkResources: false).Count == 0)
                yield return (thing.InstanceId, next);
        }
    }

    HashSet<Items.ItemConf> Sold => field ??= [.. Items.GetGroup("SCENE_ITEMS")!.AllItems()
        .Where(static item => item.masteryLevel == 0 && item.marketGroup?.group.groupName == "BUILD_LIST" && IsHouse(item))];

    static bool IsHouse(Items.ItemConf item) =>
        item.sceneItemInfo is
        {
            isWalkable: false, classType: not (ClassTypes.Wall or ClassTypes.Road or ClassTypes.Decorations or ClassTypes.Gang),
        };

    bool HasBuiltEnough()
    {
        int built = Player.Hood.Select(static row => row.Value)
            .Where(house => Sold.Contains(ConfOf(house).AtLevel(0))).Sum(static house => house.Level + 1);
        int before = Mansion > 1 ? StepsAt(Mansion - 1) : 0;
        return built >= before + Enough * (StepsAt(Mansion) - before);
    }

    /// <summary>Levels of all houses that a mansion allows.</summary>
    int StepsAt(int mansion) => Sold.Sum(item => Math.Max(0, Items.GetTownCenterLimit(mansion - 1, item.itemId))
        * item.masteries.Count(level => level.info.requireItems.All(needed => needed.Key.masteryLevel < mansion)));

    /// <summary>A rival like himself, as soon as the crew is there that he needs for it.</summary>
    bool Raid()
    {
        var worth = raids[Mansion - 1];
        if (Trained(worth) < worth.Beds) return false;
        bool isWon = _fights++ * 37 % 100 < Won;
        _crew -= worth.Beds;
        Book.Fights++;
        Player.Stats[Stat.MercsTrained] += worth.Mercs;
        Player.Stats[Stat.Attacks]++;
        Player.Learn(worth.TrainingExperience + Spoils.GetExperience(Mansion, isWon), new());
        if (isWon)
        {
            long cash = Player.Store(Stat.Cash, worth.Cash);
            Book.FromRaids += Player.Store(Stat.Product, worth.Product);
            Earned += cash;
            Player.Stats[Stat.AttacksWon]++;
            Player.Stats[Stat.CashWon] += cash;
            Player.Stats[Stat.Stars] += 2;
            Player.Stats[Stat.HousesDestroyed] += worth.Houses;
        }
        Train();
        return true;
    }

    /// <summary>Fills the pub's line. He does that when he comes, after each fight and when he leaves, and does not stand by.</summary>
    void Train()
    {
        var worth = raids[Mansion - 1];
        int line = Player.Hood.Select(row => ConfOf(row.Value).sceneItemInfo)
            .Where(static house => house.classType == ClassTypes.MercTrain).Sum(static house => house.trainingCapacity);
        int waiting = _crew - Math.Min(worth.Beds, Trained(worth));
        int more = (int)Math.Clamp(Player.Stats[Stat.Product] * worth.Beds / worth.Costs, 0, Math.Max(0, line - waiting));
        _crew += more;
        _crewReady = Math.Max(_crewReady, _career.Now) + more * worth.Training / worth.Beds;
        Player.Stats[Stat.Product] -= more * worth.Costs / worth.Beds;
        Book.ForCrews += more * worth.Costs / worth.Beds;
    }

    /// <returns>Beds of those who are through.</returns>
    int Trained(RaidWorth worth) => _crew - (int)(Math.Max(0, _crewReady - _career.Now) * worth.Beds / worth.Training);

    /// <returns>The product that it took.</returns>
    long Spend(Func<bool> act)
    {
        long before = Player.Stats[Stat.Product];
        return act() ? before - Player.Stats[Stat.Product] : 0;
    }

    /// <summary>The best paid, first of those from which he can learn something. His thugs are taken for granted.</summary>
    bool DoJob()
    {
        var facts = _career.Facts;
        Due.Regain(Player, facts, Items, _career.Now);
        var open = Items.GetCities().SelectMany(Items.GetJobs).Where(job => Items.FindJobLocks(job, facts).Count == 0
            && Items.GetPresentJob(job, facts).missionConf!.staminaRequired <= Player.Stats[Stat.Stamina]);
        var job = open.OrderBy(job => Items.IsMastered(job, facts))
            .ThenByDescending(job => Util.GetLong(Items.GetJobGains(Items.GetPresentJob(job, facts), facts), [Stat.Cash])).FirstOrDefault();
        if (job is null) return false;
        long before = Player.Stats[Stat.Cash];
        new Payday(Player, Items, new()).Settle(job, isDone: true);
        Earned += Player.Stats[Stat.Cash] - before;
        FromJobs += Player.Stats[Stat.Cash] - before;
        return true;
    }

    void TakeRewards()
    {
        long before = Player.Stats[Stat.Cash];
        foreach (var task in Items.dailyTasks) _career.Ask("dailytasks/collect", ("iid", $"{task.itemIdOrg}"));
        foreach (var chain in Items.sceneAchievements.Concat(Items.reputations))
            while (_career.Ask("achievements/collect", ("aid", $"{Next(chain).itemIdOrg}"))?[ReplySection.Achievement] is not null) { }
        _career.Ask("dailytasks/get_tasks");
        Earned += Player.Stats[Stat.Cash] - before;

        Items.ItemConf Next(Items.ItemConf chain) => chain.AtLevel((int)Player.Achievements[$"{chain.itemId}"]);
    }

    Items.ItemConf ConfOf(SceneItem house) => Items.GetItem(house.Item)!.AtLevel(house.Level);
}
