using Server;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>Average gains and costs of a won raid for a player with a certain mansion level.</summary>
/// <param name="Costs">Product for the army.</param>
/// <param name="Training">Seconds for training the same army again.</param>
/// <param name="TrainingExperience">XP for training it.</param>
/// <param name="Beds">Camp space that the army takes.</param>
readonly record struct RaidWorth(
    long Cash, long Product, long Costs, long Training, long TrainingExperience, int Houses, int Mercs, int Beds);

/// <summary>Gains and uses of product while the player's mansion had a certain level.</summary>
sealed class ProductStats
{
    public long FromLabs { get; set; }
    public long FromRaids { get; set; }
    public long ForCrews { get; set; }
    public long ForResearch { get; set; }
    public long ForHouses { get; set; }
    public long ForBoat { get; set; }

    public int Visits { get; set; }

    /// <summary>
    /// Numbers of visits: those in which the labs had produced more than the player could store, those
    /// that ended without room for more product, and those that ended with too little product for an army.
    /// </summary>
    public int OverflowVisits { get; set; }
    public int Full { get; set; }
    public int ShortageVisits { get; set; }

    public int Fights { get; set; }
}

/// <summary>State at the end of a day.</summary>
/// <param name="LongestWait">Seconds until the last construction is finished.</param>
/// <param name="Done">Average number of actions per visit.</param>
readonly record struct DayOfRegular(int Mansion, long Level, long Income,
    long Builders, long LongestWait, int Finished, double Done, int Open);

/// <summary>
/// Simulates a player who plays at the same hours each day, builds the cheapest things first, and saves for the next mansion.
/// </summary>
/// <param name="master">Text of the configuration. <paramref name="backstage"/> is the text of the server's data.</param>
/// <param name="hours">Hours of the day at which the player plays.</param>
/// <param name="raids">By mansion level, starting at 1.</param>
sealed class SimulatedPlayer(string master, string backstage, double[] hours, IReadOnlyList<RaidWorth> raids) : IDisposable
{
    const long Hour = 3600, Day = 24 * Hour;

    /// <summary>Minutes of a normal visit, of the first visit, and of each kind of action.</summary>
    const double VisitMinutes = 10, First = 25, Building = 0.2, Job = 1, Fight = 2.5;

    /// <summary>Percentage of attacks that the player wins.</summary>
    const int Won = 85;

    /// <summary>Maximum number of attacks per visit.</summary>
    const int MostFights = 2;

    /// <summary>Part of the building levels of a mansion that the player builds before saving for the next mansion.</summary>
    const double BuildFraction = 2 / 3.0;

    readonly Career _career = new(new(master, backstage), Neighbours.Opened);
    readonly List<DayOfRegular> _days = [];
    int _finished, _done, _fights, _houses;

    /// <summary>
    /// Camp space of all mercs that the player has paid for, including those in training. Unix time at which the last one is trained.
    /// </summary>
    int _crew = raids[0].Beds;
    long _crewReady;

    public IReadOnlyList<DayOfRegular> Days => _days;

    /// <summary>Cash from buildings, cash from jobs, and all earned cash.</summary>
    public long Collected { get; private set; }
    public long FromJobs { get; private set; }
    public long Earned { get; private set; }

    /// <summary>
    /// Numbers of visits: those with something finished or under construction, those that left no room for more cash, and all.
    /// </summary>
    public int Busy { get; private set; }
    public int Full { get; private set; }
    public int Visits { get; private set; }

    /// <summary>By mansion level, starting at 1.</summary>
    public IReadOnlyList<ProductStats> Product { get; } = [.. raids.Select(static _ => new ProductStats())];

    Player Player => _career.Player;
    Items Items => _career.Items;
    int Mansion => Player.Hood["tc"]!.Level + 1;
    ProductStats Book => Product[Mansion - 1];
    bool HasRoom => Player.Stats[Stat.Product] < Player.Stats[Stat.ProductStorage];

    public void Live(int days)
    {
        for (int day = 0; day < days; day++)
        {
            (_finished, _done) = (0, 0);
            foreach (double hour in hours) Visit(Neighbours.Opened + day * Day + (long)(hour * Hour), Visits == 0 ? First : VisitMinutes);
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
        if (!HasRoom) Book.OverflowVisits++;
        _career.Ask("dailystreak/claim");
        Book.ForBoat += Spend(() => _career.Ask("dailystreak/send") is not null);
        Train();
        while (_career.Now < end)
        {
            Finish();
            double took = Build() ? Building : fights < MostFights && Raid() ? Fight : DoJob() ? Job : 0;
            if (took == Fight) fights++;
            if (took > 0) _done++;
            _career.Now += (long)(60 * (took > 0 ? took : Building)); // without an action, time passes as well
        }
        TakeRewards();
        Train();
        Visits++;
        Book.Visits++;
        if (!HasRoom) Book.Full++;
        if (_crew < raids[Mansion - 1].Beds && Player.Stats[Stat.Product] < raids[Mansion - 1].Costs / 4) Book.ShortageVisits++;
        if (Player.Stats[Stat.Cash] >= Player.Stats[Stat.CashStorage]) Full++;
        if (_finished > finished || Player.Hood.Any(static row => row.Value.NextLevel >= 0)) Busy++;
    }

    /// <summary>Collects from one building of each kind, which includes all others of that kind.</summary>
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

    /// <summary>Starts the cheapest thing that the player can start.</summary>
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
            // While the player saves for the mansion, only build the storage that its price requires.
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
    /// Everything that the player could build or upgrade now with enough money. Fences and
    /// decorations are left out, and so is the gang house, because the player is in no gang.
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
        return built >= before + BuildFraction * (StepsAt(Mansion) - before);
    }

    /// <summary>Number of building levels that a mansion level allows.</summary>
    int StepsAt(int mansion) => Sold.Sum(item => Math.Max(0, Items.GetTownCenterLimit(mansion - 1, item.itemId))
        * item.masteries.Count(level => level.info.requireItems.All(needed => needed.Key.masteryLevel < mansion)));

    /// <summary>Attacks a similar rival if the army is trained.</summary>
    bool Raid()
    {
        var worth = raids[Mansion - 1];
        if (Trained(worth) < worth.Beds) return false;
        bool isWon = _fights++ * 37 % 100 < Won;
        _crew -= worth.Beds;
        Book.Fights++;
        Player.Stats[Stat.MercsTrained] += worth.Mercs;
        Player.Stats[Stat.Attacks]++;
        Player.AddExperience(worth.TrainingExperience + FightScore.GetExperience(Mansion, isWon), new());
        if (isWon)
        {
            long cash = Player.AddUpToLimit(Stat.Cash, worth.Cash);
            Book.FromRaids += Player.AddUpToLimit(Stat.Product, worth.Product);
            Earned += cash;
            Player.Stats[Stat.AttacksWon]++;
            Player.Stats[Stat.CashWon] += cash;
            Player.Stats[Stat.Stars] += 2;
            Player.Stats[Stat.HousesDestroyed] += worth.Houses;
        }
        Train();
        return true;
    }

    /// <summary>
    /// Fills the training queue of the pub. The player does this at the beginning and the end of each visit, and after each fight.
    /// </summary>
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

    /// <returns>Camp space of the mercs that are trained.</returns>
    int Trained(RaidWorth worth) => _crew - (int)(Math.Max(0, _crewReady - _career.Now) * worth.Beds / worth.Training);

    /// <summary>Performs an action.</summary>
    /// <returns>The product that it cost.</returns>
    long Spend(Func<bool> act)
    {
        long before = Player.Stats[Stat.Product];
        return act() ? before - Player.Stats[Stat.Product] : 0;
    }

    /// <summary>
    /// Does the job with the best pay. Jobs that can still be mastered come first. The player is assumed to have the required thugs.
    /// </summary>
    bool DoJob()
    {
        var facts = _career.Facts;
        ElapsedTime.RestoreStamina(Player, facts, Items, _career.Now);
        var open = Items.GetCities().SelectMany(Items.GetJobs).Where(job => Items.FindJobLocks(job, facts).Count == 0
            && Items.GetPresentJob(job, facts).missionConf!.staminaRequired <= Player.Stats[Stat.Stamina]);
        var job = open.OrderBy(job => Items.IsMastered(job, facts))
            .ThenByDescending(job => Util.GetLong(Items.GetJobGains(Items.GetPresentJob(job, facts), facts), [Stat.Cash])).FirstOrDefault();
        if (job is null) return false;
        long before = Player.Stats[Stat.Cash];
        new JobSettlement(Player, Items, new()).Settle(job, isDone: true);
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
