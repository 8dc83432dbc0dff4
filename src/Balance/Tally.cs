using System.Globalization;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>What came of many fights of one mansion level.</summary>
sealed class Tally
{
    readonly Dictionary<string, Work> _attackers = [], _defenders = [];
    readonly Dictionary<string, List<int>> _plans = [];
    readonly List<(int Stars, int Damage, double Seconds)> _prepared = [], _careless = [];

    /// <param name="plan">The kind of merc that it was built on; null for a careless attack.</param>
    public void Add(QuickFight fight, Items.ItemConf? plan, IReadOnlyDictionary<Items.ItemConf, int> army, Dictionary<string, float> damage)
    {
        lock (this)
        {
            (plan is null ? _careless : _prepared).Add((fight.Stars, fight.Damage, fight.Info.timeEnded - fight.Info.timeStarted));
            if (plan is null) return;
            if (!_plans.TryGetValue(plan.locale.name, out var stars)) _plans[plan.locale.name] = stars = [];
            stars.Add(fight.Stars);
            foreach (var (unit, count) in army) WorkOf(_attackers, unit).Add(count, Math.Max(1, unit.sceneItemInfo.unitSpace) * count, -unit.buildInfo.product * count, damage.GetValueOrDefault("+" + unit.locale.name));
            foreach (var gun in fight.Everybody.Where(static item => item.itemConf!.sceneItemInfo.classType is ClassTypes.Turret or ClassTypes.Tower or ClassTypes.Mine || item.wallHelper is { IsElectric: true }).GroupBy(static item => item.itemConf!.locale.name))
            {
                var kind = gun.First().itemConf!;
                WorkOf(_defenders, kind).Add(gun.Count(), gun.Count(), gun.Sum(static one => one.itemConf!.masteries.Take(one.itemConf.masteryLevel + 1).Sum(static level => -level.buildInfo.cash)), damage.GetValueOrDefault("-" + gun.Key));
            }
            WorkOf(_defenders, "Guards").Add(1, 1, 1, damage.GetValueOrDefault("-Guards"));
        }
    }

    public void Print(int mansion)
    {
        Console.WriteLine(Say($"\nMansion {mansion}"));
        PrintFights("prepared", _prepared);
        PrintFights("careless", _careless);
        Console.WriteLine("  stars by main unit:  " + string.Join("  ", _plans.Select(static plan => Say($"{plan.Key} {plan.Value.Average():0.0}"))));
        Console.WriteLine("  damage per bed (per product):  " + string.Join("  ", _attackers.Select(static it => Say($"{it.Key} {it.Value.Damage / it.Value.Places:0}{(it.Value.Price > 0 ? Say($" ({it.Value.Damage / it.Value.Price:0.0})") : "")}"))));
        Console.WriteLine("  damage per gun (per 1,000 cash):  " + string.Join("  ", _defenders.Select(static it => Say($"{it.Key} {it.Value.Damage / it.Value.Places:0} ({it.Value.Damage / it.Value.Price * 1000:0.0})"))));
    }

    static void PrintFights(string who, List<(int Stars, int Damage, double Seconds)> fights)
    {
        if (fights.Count == 0) return;
        string stars = string.Join(" ", Enumerable.Range(0, 4).Select(count => Say($"{100.0 * fights.Count(fight => fight.Stars == count) / fights.Count:0}%")));
        Console.WriteLine(Say($"  {who}: {fights.Count} fights; 0 to 3 stars {stars}; two or more {100.0 * fights.Count(static fight => fight.Stars >= 2) / fights.Count:0}%; damage {fights.Average(static fight => fight.Damage):0}%; {fights.Average(static fight => fight.Seconds):0} s"));
    }

    static Work WorkOf(Dictionary<string, Work> from, Items.ItemConf item) => WorkOf(from, item.locale.name);

    static Work WorkOf(Dictionary<string, Work> from, string name) => from.TryGetValue(name, out var work) ? work : from[name] = new();

    static string Say(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    sealed class Work
    {
        public double Damage { get; private set; }
        public double Places { get; private set; }
        public double Price { get; private set; }

        public void Add(int count, double places, double price, double damage)
        {
            if (count > 0) (Damage, Places, Price) = (Damage + damage, Places + places, Price + price);
        }
    }
}
