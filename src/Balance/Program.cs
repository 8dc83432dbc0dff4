/*
 * Reads the items and the backstage data, then takes one of two paths. If the first argument is
 * jobs, bosses or pacing, it hands over to that simulation and ends. Otherwise it plays raids for
 * each mansion level and collects them in one tally per level, whose details are printed at once
 * and whose summary follows after the last level.
 */
using System.Globalization;
using Balance;

// Simulates raids on rivals of each mansion level: well prepared ones,
// some against weaker rivals while the bosses recover, and careless ones.
const int AtOnce = 3, Part = 4;
var items = Items.Read(Json.Parse(Content.MasterFile.Text));
var backstage = Backstage.Read(File.ReadAllText(Content.MasterFile.BackstagePath));
if (args is ["jobs" or "bosses" or "pacing", ..])
{
    int times = args.Length > 1 ? Whole(args[1]) : 5;
    string[] names = args.Length > 2 ? args[2].Split(',') : [];
    if (args[0] == "pacing") Pacing.Print(items, backstage, times);
    else if (args[0] == "jobs") Jobs.Do(items, backstage, times, names);
    else Bosses.Fight(items, backstage, times, names);
    return;
}
// For example, the arguments "40 7,8" play 40 prepared raids at each of the levels 7 and 8.
int fights = args.Length > 0 ? Whole(args[0]) : 100;
int[] levels = args.Length > 1 ? [.. args[1].Split(',').Select(Whole)] : [.. Enumerable.Range(1, 10)];
List<Tally> tallies = [];
foreach (int mansion in levels)
{
    Army army = new(items, backstage, mansion);
    Tally tally = new(mansion);
    // Plans other than Prepared get a quarter of the fights, rounded up so that one fight still
    // gives one raid: 100 become 25, and 10 become 3.
    var raids = Enum.GetValues<Plan>()
        .SelectMany(plan => Enumerable.Range(0, plan == Plan.Prepared ? fights : (fights + Part - 1) / Part)
            .Select(number => (plan, number)));
    // Each raid is created on a worker thread, so up to three threads call Add on the same tally.
    Parallel.ForEach(raids, new() { MaxDegreeOfParallelism = AtOnce },
        raid => tally.Add(new(items, army, raid.plan, mansion, raid.number)));
    tally.Print();
    tallies.Add(tally);
}
Tally.PrintHeading();
foreach (var tally in tallies) tally.PrintSummary();

static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
