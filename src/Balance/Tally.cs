/*
 * Collects raid results and prints them to the console as averages and shares. Add locks the list,
 * so several threads may call it, but the printing methods read without the lock and must run
 * after the last Add. Print compares units and guns over the prepared raids alone. PrintSummary
 * writes a table row for each plan, below the columns from the static PrintHeading, so one heading
 * can serve several tallies.
 */
using System.Globalization;

namespace Balance;

/// <summary>Results of many raids at one mansion level.</summary>
sealed class Tally(int mansion)
{
    readonly List<Raid> _raids = [];

    public void Add(Raid raid)
    {
        lock (_raids) _raids.Add(raid);
    }

    /// <summary>Prints how much each unit and each gun contributes to well prepared raids.</summary>
    public void Print()
    {
        Raid[] raids = [.. _raids.Where(static raid => raid.Plan == Plan.Prepared)];
        Console.WriteLine($"\nMansion {mansion}");
        Print("attacked by", "damage a bed", "taken a bed", "damage a product", "stars as main unit");
        foreach (var unit in raids.SelectMany(static raid => raid.Units.Keys)
            .DistinctBy(static unit => unit.itemId).OrderByDescending(DoneABed))
        {
            string name = unit.locale.name;
            // Average throws on an empty array, so a unit that was never the main unit gets a
            // blank cell below.
            int[] stars = [.. raids.Where(raid => raid.Main == unit).Select(static raid => raid.Stars)];
            // Damage a bed times the beds of a unit is the damage of one unit, which is then
            // divided by its price. Prices are negative amounts, hence the minus: 30 a bed, 5 beds
            // and a product of -100 give 1.5.
            Print(name, Say(DoneABed(unit)), Say(raids.Sum(raid => raid.TakenBy(name)) / BedsOf(unit)),
                Say(DoneABed(unit) * unit.sceneItemInfo.unitSpace / -unit.buildInfo.product, 1),
                stars.Length == 0 ? "" : Say(stars.Average(), 1));
        }
        Print("defended by", "damage each", "", "for 1,000 cash");
        // Guns are grouped by name because damage is looked up by name. The price of a gun adds up
        // all levels so far: masteryLevel 2 sums the entries 0, 1 and 2.
        foreach (var guns in raids.SelectMany(static raid => raid.Guns).GroupBy(static gun => gun.locale.name)
            .OrderByDescending(guns => DoneBy(guns.Key) / guns.Count()))
            Print(guns.Key, Say(DoneBy(guns.Key) / guns.Count()), "",
                Say(1000 * DoneBy(guns.Key)
                    / guns.Sum(static gun => gun.masteries.Take(gun.masteryLevel + 1).Sum(static level => -level.buildInfo.cash)), 1));
        // Without prepared raids this is 0.0 / 0, and Say leaves the cell blank.
        Print(Raid.Guards, Say(DoneBy(Raid.Guards) / raids.Length));

        double DoneBy(string name) => raids.Sum(raid => raid.DoneBy(name));
        double DoneABed(Items.ItemConf unit) => DoneBy(unit.locale.name) / BedsOf(unit);
        // Four units of 5 beds in each of 10 raids make 200. A unit with no space counts as one
        // bed, which keeps it from causing a zero divisor.
        int BedsOf(Items.ItemConf unit) =>
            raids.Sum(raid => raid.Units.GetValueOrDefault(unit)) * Math.Max(1, unit.sceneItemInfo.unitSpace);
    }

    public static void PrintHeading()
    {
        // Order and number must match the cells in PrintSummary.
        string[] columns =
        [
            "Mansion", "Attack", "Raids", "No star", "One", "Two", "Three", "Two or more", "Damage", "Time", "By the clock", "Army left",
            "Costs product", "Brings product", "Cash",
        ];
        Console.WriteLine();
        PrintRow(columns);
        PrintRow(columns.Select(static _ => "---"));
    }

    /// <summary>Prints one line for each kind of attack.</summary>
    public void PrintSummary()
    {
        foreach (var raids in _raids.GroupBy(static raid => raid.Plan).OrderBy(static raids => raids.Key))
        {
            PrintRow(
            [
                $"{mansion}", $"{raids.Key}", $"{raids.Count()}",
                .. Enumerable.Range(0, 4).Select(count => Part(raid => raid.Stars == count)), Part(static raid => raid.Stars >= 2),
                Mean(static raid => raid.Damage) + " %", Mean(static raid => raid.Seconds) + " s", Part(static raid => raid.IsTimeUp),
                Mean(static raid => 100 * raid.Left) + " %",
                Mean(static raid => raid.ProductCosts), Mean(static raid => raid.AverageLoot.Product),
                Mean(static raid => raid.AverageLoot.Cash),
            ]);

            string Mean(Func<Raid, double> figure) => Say(raids.Average(figure));
            // A group has at least one raid, so the divisor is not zero. The factor 100.0 avoids
            // integer division: 1 of 3 raids gives 33 %.
            string Part(Func<Raid, bool> counts) => Say(100.0 * raids.Count(counts) / raids.Count()) + " %";
        }
    }

    static void PrintRow(IEnumerable<string> cells) => Console.WriteLine($"| {string.Join(" | ", cells)} |");

    static void Print(string name, params ReadOnlySpan<string> figures)
    {
        Console.Write($"  {name,-18}");
        foreach (string figure in figures) Console.Write($"{figure,20}");
        Console.WriteLine();
    }

    /// <summary>Returns an empty text for infinite values, such as the damage per price of a free item.</summary>
    static string Say(double value, int digits = 0) =>
        double.IsFinite(value) ? value.ToString($"N{digits}", CultureInfo.InvariantCulture) : "";
}
