using System.Globalization;
using Balance;

// A scripted player raids rivals of each mansion level: well prepared, weaker ones while his bosses rest, and carelessly.
const int AtOnce = 3, Part = 4;
bool isAgainstBosses = args is ["bosses", ..];
if (isAgainstBosses) args = args[1..];
int fights = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 100;
int[] levels = isAgainstBosses ? [] : args.Length > 1 ? [.. args[1].Split(',').Select(static level => int.Parse(level, CultureInfo.InvariantCulture))] : [.. Enumerable.Range(1, 10)];

var items = Items.Read(Json.Parse(Content.MasterFile.Text));
var backstage = Backstage.Read(File.ReadAllText(Content.MasterFile.BackstagePath));
if (isAgainstBosses)
{
    Bosses.Fight(items, backstage, fights, args.Length > 1 ? args[1].Split(',') : []);
    return;
}
List<Tally> tallies = [];
foreach (int mansion in levels)
{
    Army army = new(items, backstage, mansion);
    Tally tally = new(mansion);
    var raids = Enum.GetValues<Plan>().SelectMany(plan => Enumerable.Range(0, plan == Plan.Prepared ? fights : (fights + Part - 1) / Part).Select(number => (plan, number)));
    Parallel.ForEach(raids, new() { MaxDegreeOfParallelism = AtOnce }, raid => tally.Add(new(items, army, raid.plan, mansion, raid.number)));
    tally.Print();
    tallies.Add(tally);
}
Tally.PrintHeading();
foreach (var tally in tallies) tally.PrintSummary();
