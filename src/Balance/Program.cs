using System.Globalization;
using Balance;

// A scripted player raids the rivals of each mansion level, well prepared and carelessly.
int fights = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 100;
int[] levels = args.Length > 1 ? [.. args[1].Split(',').Select(static level => int.Parse(level, CultureInfo.InvariantCulture))] : [.. Enumerable.Range(1, 10)];
const int AtOnce = 3, Part = 4;

var items = Items.Read(Json.Parse(Content.MasterFile.Text));
var backstage = Backstage.Read(File.ReadAllText(Content.MasterFile.BackstagePath));
foreach (int mansion in levels)
{
    Army army = new(items, backstage, mansion);
    Tally tally = new();
    (Tally.Style Style, int Number)[] plans =
    [
        .. Enumerable.Range(0, fights).Select(static number => (Tally.Style.Prepared, number)),
        .. Enumerable.Range(0, (fights + Part - 1) / Part).SelectMany(static number => new[] { (Tally.Style.NoBosses, number), (Tally.Style.Careless, number) }),
    ];
    Parallel.ForEach(plans, new() { MaxDegreeOfParallelism = AtOnce }, plan => Fight(army, tally, plan.Style, mansion, plan.Number));
    tally.Print(mansion);
}

void Fight(Army army, Tally tally, Tally.Style style, int mansion, int number)
{
    var units = style == Tally.Style.Careless ? army.Careless(new((ulong)number)) : army.Prepared(number, withBosses: style == Tally.Style.Prepared);
    using QuickFight fight = new(items, Target.Hood(items, mansion, number), units.ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value));
    Dictionary<string, float> damage = [];
    fight.Attack.Struck += (target, hit) =>
    {
        if (target.wallHelper is not null) return;
        string who = fight.Attack.IsRaider(hit.Source) ? "+" + hit.Source.itemConf!.locale.name : hit.Source.walkHelper is not null ? "-All guards" : "-" + hit.Source.itemConf!.locale.name;
        float beyond = MathF.Max(0, target.stats!.damage - target.aiHelper.GetMaxHP()); // nobody can lose more than he has
        damage[who] = damage.GetValueOrDefault(who) + MathF.Abs(hit.Damage) - beyond;
        if (who[0] == '-') damage["!" + target.itemConf!.locale.name] = damage.GetValueOrDefault("!" + target.itemConf.locale.name) + hit.Damage - beyond;
    };
    Commander commander = new(fight);
    if (style == Tally.Style.Careless) commander.Rush(units);
    else commander.Attack(units);
    tally.Add(fight, style, army.MainOf(number), units, damage);
    foreach (string failure in fight.Failures.Distinct().Take(3)) Console.Error.WriteLine(failure);
}
