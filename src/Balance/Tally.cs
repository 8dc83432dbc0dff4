using System.Globalization;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>What came of many fights of one mansion level.</summary>
sealed class Tally
{
    readonly Dictionary<string, Work> _attackers = [], _defenders = [];
    readonly Dictionary<string, List<int>> _plans = [];
    readonly Dictionary<Style, List<(int Stars, int Damage, double Seconds, double Left)>> _fights = [];

    /// <param name="main">The kind of merc that the army was built on.</param>
    /// <param name="damage">Done by each, "+" before attackers and "-" before defenders, and what attackers have taken, "!".</param>
    public void Add(QuickFight fight, Style style, Items.ItemConf main, IReadOnlyDictionary<Items.ItemConf, int> army, Dictionary<string, float> damage)
    {
        lock (this)
        {
            if (!_fights.TryGetValue(style, out var fights)) _fights[style] = fights = [];
            fights.Add((fight.Stars, fight.Damage, fight.Info.timeEnded - fight.Info.timeStarted, fight.Left));
            if (style != Style.Prepared) return;
            if (!_plans.TryGetValue(main.locale.name, out var stars)) _plans[main.locale.name] = stars = [];
            stars.Add(fight.Stars);
            foreach (var (unit, count) in army) WorkOf(_attackers, unit).Add(count, Math.Max(1, unit.sceneItemInfo.unitSpace) * count, -unit.buildInfo.product * count, damage.GetValueOrDefault("+" + unit.locale.name), damage.GetValueOrDefault("!" + unit.locale.name));
            foreach (var gun in fight.Everybody.Where(static item => item.itemConf!.sceneItemInfo.classType is ClassTypes.Turret or ClassTypes.Tower or ClassTypes.Mine || item.wallHelper is { IsElectric: true }).GroupBy(static item => item.itemConf!.locale.name))
            {
                var kind = gun.First().itemConf!;
                WorkOf(_defenders, kind).Add(gun.Count(), gun.Count(), gun.Sum(static one => one.itemConf!.masteries.Take(one.itemConf.masteryLevel + 1).Sum(static level => -level.buildInfo.cash)), damage.GetValueOrDefault("-" + gun.Key), 0);
            }
            WorkOf(_defenders, "All guards").Add(1, 1, 0, damage.GetValueOrDefault("-All guards"), 0);
        }
    }

    public void Print(int mansion)
    {
        Console.WriteLine(Say($"\nMansion {mansion}"));
        foreach (var (style, fights) in _fights.OrderBy(static it => it.Key)) PrintFights(style, fights);
        Console.WriteLine("  army built on         stars  damage a bed  taken a bed  damage a product");
        foreach (var (unit, work) in _attackers.OrderByDescending(static it => it.Value.Damage / it.Value.Places))
            Console.WriteLine(Say($"  {unit,-20}  {(_plans.TryGetValue(unit, out var stars) ? stars.Average() : double.NaN),5:0.0}  {work.Damage / work.Places,12:0}  {work.Taken / work.Places,11:0}  {(work.Price > 0 ? work.Damage / work.Price : double.NaN),16:0.0}"));
        Console.WriteLine("  defended by                  damage each                    damage for 1,000 cash");
        foreach (var (gun, work) in _defenders.OrderByDescending(static it => it.Value.Damage / it.Value.Places))
            Console.WriteLine(Say($"  {gun,-20}  {work.Damage / work.Places,18:0}  {(work.Price > 0 ? work.Damage / work.Price * 1000 : double.NaN),35:0.0}"));
    }

    static void PrintFights(Style style, List<(int Stars, int Damage, double Seconds, double Left)> fights)
    {
        string stars = string.Join(" ", Enumerable.Range(0, 4).Select(count => Say($"{100.0 * fights.Count(fight => fight.Stars == count) / fights.Count:0}%")));
        Console.WriteLine(Say($"  {style,-10} {fights.Count,3} fights; 0 to 3 stars {stars}; two or more {100.0 * fights.Count(static fight => fight.Stars >= 2) / fights.Count:0}%; damage {fights.Average(static fight => fight.Damage):0}%; {fights.Average(static fight => fight.Seconds):0} s; {100 * fights.Average(static fight => fight.Left):0}% of the army left"));
    }

    static Work WorkOf(Dictionary<string, Work> from, Items.ItemConf item) => WorkOf(from, item.locale.name);

    static Work WorkOf(Dictionary<string, Work> from, string name) => from.TryGetValue(name, out var work) ? work : from[name] = new();

    static string Say(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    /// <summary>How a player attacks.</summary>
    public enum Style { Prepared, NoBosses, Careless }

    sealed class Work
    {
        public double Damage { get; private set; }
        public double Places { get; private set; }
        public double Price { get; private set; }
        public double Taken { get; private set; }

        public void Add(int count, double places, double price, double damage, double taken)
        {
            if (count > 0) (Damage, Places, Price, Taken) = (Damage + damage, Places + places, Price + price, Taken + taken);
        }
    }
}
