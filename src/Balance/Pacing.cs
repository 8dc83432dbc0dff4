/*
 * Estimates what a raid brings and costs at each mansion level, then lets two simulated players
 * with different daily visiting hours live through the same number of days with these estimates.
 * Print does this in a fixed order: Weigh runs the raids first because the players are constructed
 * with the results, and the tables are written only after both players have finished. The helpers
 * below it turn the recorded days and the product statistics into table cells.
 */
using System.Globalization;

namespace Balance;

/// <summary>Simulates the progress of a player who plays rarely, and of one who plays often.</summary>
static class Pacing
{
    const int AtOnce = 3, Highest = 10, Quarter = 90;

    /// <summary>
    /// Days that get a row in the progress table. Each has to lie between 1 and Quarter, because it
    /// is used as an index into the recorded days.
    /// </summary>
    static readonly int[] Told = [1, 3, 7, 14, 30, 60, 90];

    /// <param name="fights">Number of fights that are simulated for each mansion level, to determine what a raid brings.</param>
    public static void Print(Items items, Backstage backstage, int fights)
    {
        string master = Content.MasterFile.Text, hidden = File.ReadAllText(Content.MasterFile.BackstagePath);
        RaidWorth[] raids =
            [.. Enumerable.Range(1, Highest).Select(mansion => Weigh(items, new(items, backstage, mansion), mansion, fights))];
        using SimulatedPlayer casual = new(master, hidden, [9, 14, 20], raids),
            keen = new(master, hidden, [8, 10, 12, 14, 16, 18, 20, 22], raids);
        (string Name, SimulatedPlayer Player)[] players = [("Casual", casual), ("Keen", keen)];
        // Returns only when both players have lived all days, so the code below reads finished
        // records.
        Parallel.ForEach(players, static one => one.Player.Live(Quarter));

        Row(["", .. Enumerable.Range(2, Highest - 1).Select(static mansion => $"M{mansion}")]);
        // One label cell and the nine columns M2 to M10 make ten cells, which is why Highest is
        // also the width of this table.
        Row(Enumerable.Repeat("---", Highest));
        foreach (var (name, player) in players)
            Row([$"{name}, day", .. Enumerable.Range(2, Highest - 1).Select(mansion => DayOf(player, mansion))]);
        Console.WriteLine();
        string[] columns =
            ["Day", "Mansion", "Level", "Income/h", "Builders", "Longest wait",
                "Builds finished that day", "Things done per visit", "Open builds and upgrades"];
        Row(columns);
        Row(columns.Select(static _ => "---"));
        // Days are counted from 1 but stored from index 0. The row of day 1 also carries the
        // player's name, which marks where the second player's rows begin.
        foreach (var (name, player) in players)
            foreach (int day in Told) Row(Describe(player.Days[day - 1], day == 1 ? $"*{name.ToLowerInvariant()}* 1" : $"{day}"));
        Console.WriteLine();
        foreach (var (name, player) in players)
            Console.WriteLine($"{name}: something is finished or in the making in {100 * player.Busy / player.Visits} of 100 visits, " +
                $"{100 * player.Full / player.Visits} end with no room for more cash; " +
                $"{100 * player.Collected / player.Earned} % of the cash comes from businesses, " +
                $"{100 * player.FromJobs / player.Earned} % from jobs; " +
                $"all is built on day {player.Days.TakeWhile(static day => day.Open > 0 || day.LongestWait > 0).Count() + 1}.");
        Console.WriteLine();
        // The order has to match the cells that the ProductStats version of Describe returns.
        columns = ["Product of a visit", "From labs", "From raids", "For crews", "For research", "For houses", "For the boat",
            "Raids", "Labs had more than fits", "No room at the end", "Too little for a crew"];
        Row(columns);
        Row(columns.Select(static _ => "---"));
        foreach (var (name, player) in players)
            for (int mansion = 1; mansion <= Highest; mansion++)
                if (player.Product[mansion - 1] is { Visits: > 0 } book)
                    Row(Describe(book, $"{name} M{mansion}"));
    }

    /// <summary>
    /// Needs a book with at least one visit, because all figures are divided by the visits. Print
    /// skips mansion levels without any.
    /// </summary>
    static IEnumerable<string> Describe(ProductStats book, string name) =>
    [
        name, .. new[] { book.FromLabs, book.FromRaids, book.ForCrews, book.ForResearch, book.ForHouses, book.ForBoat }
            .Select(amount => Say((double)amount / book.Visits)),
        $"{(double)book.Fights / book.Visits:0.0}",
        .. new[] { book.OverflowVisits, book.Full, book.ShortageVisits }.Select(visits => $"{100 * visits / book.Visits} %"),
    ];

    /// <summary>
    /// Looks for the first day at or above the level, so a level that was passed within a day still
    /// gets a number. With mansions 1, 1, 3 on the first three days, both M2 and M3 give "3"; a
    /// level that is not reached gives "-".
    /// </summary>
    static string DayOf(SimulatedPlayer player, int mansion) =>
        player.Days.ToList().FindIndex(day => day.Mansion >= mansion) is >= 0 and var index ? $"{index + 1}" : "-";

    /// <summary>
    /// The cells follow the order of the first columns array in Print.
    /// </summary>
    static IEnumerable<string> Describe(DayOfRegular day, string name) =>
    [
        name, $"{day.Mansion}", $"{day.Level}", Say(day.Income), $"{day.Builders}", Wait(day.LongestWait),
        $"{day.Finished}", Say(day.Done), $"{day.Open}",
    ];

    /// <summary>
    /// Minutes are cut off and hours are rounded: 3599 seconds give "59 min", 7000 seconds give "2
    /// h".
    /// </summary>
    static string Wait(long seconds) => seconds == 0 ? "-" : seconds < 3600 ? $"{seconds / 60} min" : $"{Say(seconds / 3600.0)} h";

    static RaidWorth Weigh(Items items, Army army, int mansion, int fights)
    {
        // The raids may come back in any order, which doesn't matter because only sums and
        // averages are taken from them.
        Raid[] raids = [.. Enumerable.Range(0, fights).AsParallel().WithDegreeOfParallelism(AtOnce)
            .Select(number => new Raid(items, army, Plan.Prepared, mansion, number))];
        // Keeps the units whose training costs product, which is stored as a negative amount; the
        // others don't count towards training time, experience, number and space.
        var mercs = raids.SelectMany(static raid => raid.Units).Where(static unit => unit.Key.buildInfo.product < 0).ToArray();
        // The merc totals cover all fights and are divided once at the end, which gives the values
        // per raid.
        return new(
            (long)raids.Average(static raid => raid.AverageLoot.Cash), (long)raids.Average(static raid => raid.AverageLoot.Product),
            (long)raids.Average(static raid => raid.ProductCosts),
            mercs.Sum(static unit => unit.Key.buildInfo.buildTime * unit.Value) / fights,
            mercs.Sum(static unit => unit.Key.buildInfo.xp * unit.Value) / fights, (int)raids.Average(static raid => raid.Houses),
            mercs.Sum(static unit => unit.Value) / fights,
            mercs.Sum(static unit => unit.Key.sceneItemInfo.unitSpace * unit.Value) / fights);
    }

    static void Row(IEnumerable<string> cells) => Console.WriteLine($"| {string.Join(" | ", cells)} |");

    /// <summary>
    /// The invariant culture keeps the tables the same on every computer: 12345.6 becomes "12,346".
    /// </summary>
    static string Say(double value) => value.ToString("N0", CultureInfo.InvariantCulture);
}
