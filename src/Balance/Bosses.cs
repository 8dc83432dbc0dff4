using System.Globalization;

namespace Balance;

/// <summary>
/// Simulates each boss fight with the army of a player who has just reached
/// the required level. A boss is beaten when the whole hood is destroyed.
/// </summary>
static class Bosses
{
    const int AtOnce = 3;

    static readonly (int X, int Z)[] Sides = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    /// <param name="names">Names of fights or of single rounds; empty for all.</param>
    public static void Fight(Items items, Backstage backstage, int fights, string[] names)
    {
        Console.WriteLine("| Round | Level | Prepared: wins | Damage | Time | Army left "
            + "| From north, east, south, west | Careless: wins | Houses | Health |\n|---|---|---|---|---|---|---|---|---|---|");
        foreach (var round in items.GetGroup("BOSS_FIGHTS")!.AllItems()
            .Where(round => names.Length == 0 || names.Any(round.name.StartsWith)))
        {
            Army army = new(items, backstage, round);
            var hood = Target.Hood(items, backstage, round);
            Raid[] prepared = Play(Plan.Prepared, fights), careless = Play(Plan.Careless, (fights + 1) / 2);
            string sides = string.Join(", ", Sides.Select(side => Percent(Play(Plan.Prepared, (fights + 1) / 2, side))));
            double damage = prepared.Average(static raid => raid.Damage), seconds = prepared.Average(static raid => raid.Seconds),
                left = 100 * prepared.Average(static raid => raid.Left);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"| {round.name} | {round.info.levelRequired} | {Percent(prepared)} % | {damage:N0} % | {seconds:N0} s | {left:N0} % "
                + $"| {sides} % | {Percent(careless)} % | {prepared[0].Houses} | {prepared[0].Health:N0} |"));

            Raid[] Play(Plan plan, int count, (int X, int Z)? side = null) =>
                [.. Enumerable.Range(0, count).AsParallel().WithDegreeOfParallelism(AtOnce)
                    .Select(number => new Raid(items, army, plan, hood.Copy(), number, side))];
        }

        static int Percent(Raid[] raids) => 100 * raids.Count(static raid => raid.Damage == 100) / raids.Length;
    }
}
