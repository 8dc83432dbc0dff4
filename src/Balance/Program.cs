using System.Globalization;
using Balance;

// A scripted player raids the rivals of each mansion level, well prepared and carelessly.
int fights = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 100;
int[] levels = args.Length > 1 ? [.. args[1].Split(',').Select(static level => int.Parse(level, CultureInfo.InvariantCulture))] : [.. Enumerable.Range(1, 10)];
const int AtOnce = 3, CarelessPart = 4;

var items = Items.Read(Json.Parse(Content.MasterFile.Text));
var backstage = Backstage.Read(File.ReadAllText(Content.MasterFile.BackstagePath));
foreach (int mansion in levels)
{
    Army army = new(items, backstage, mansion);
    Tally tally = new();
    Parallel.For(0, fights + fights / CarelessPart, new() { MaxDegreeOfParallelism = AtOnce }, number => Fight(army, tally, mansion, number));
    tally.Print(mansion);
}

void Fight(Army army, Tally tally, int mansion, int number)
{
    bool isPrepared = number < fights;
    var units = isPrepared ? army.Prepared(number) : army.Careless(new((ulong)number));
    using QuickFight fight = new(items, Target.Hood(items, mansion, number), units.ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value));
    Dictionary<string, float> damage = [];
    fight.Attack.Struck += (target, hit) =>
    {
        string who = fight.Attack.IsRaider(hit.Source) ? "+" + hit.Source.itemConf!.locale.name : hit.Source.walkHelper is not null ? "-Guards" : "-" + hit.Source.itemConf!.locale.name;
        float beyond = MathF.Max(0, target.stats!.damage - target.aiHelper.GetMaxHP()); // nobody can lose more than he has
        damage[who] = damage.GetValueOrDefault(who) + MathF.Abs(hit.Damage) - beyond;
    };
    Commander commander = new(fight);
    if (isPrepared) commander.Attack(units);
    else commander.Rush(units);
    tally.Add(fight, isPrepared ? army.MainOf(number) : null, units, damage);
    foreach (string failure in fight.Failures.Distinct().Take(3)) Console.Error.WriteLine(failure);
}
