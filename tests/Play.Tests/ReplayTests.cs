using Balance;

namespace Play.Tests;

public sealed class ReplayTests
{
    static readonly Items Known = Items.Read(Json.Parse(Masters.Packaged));
    static readonly Backstage Hidden = Backstage.Read(Masters.Backstage);

    /// <summary>All mansion levels, all bosses, won and lost.</summary>
    [Fact]
    public void Fifty_replays_end_exactly_as_their_fights_did()
    {
        var rounds = Known.GetGroup("BOSS_FIGHTS")!.AllItems().ToArray();
        var faults = Enumerable.Range(0, 50).AsParallel().WithDegreeOfParallelism(4).SelectMany(number =>
        {
            bool isBoss = number % 5 == 4;
            int mansion = 1 + number % 10;
            var round = rounds[number * 7 % rounds.Length];
            Army army = isBoss ? new(Known, Hidden, round) : new(Known, Hidden, mansion);
            var hood = isBoss ? Target.Hood(Known, Hidden, round) : Target.Hood(Known, mansion, number);
            foreach (string house in hood.Keys) (hood[house]!["_cl"], hood[house]!["_pl"]) = (100 + house.Length, 7);
            using QuickFight fight = new(Known, hood.Copy(), (number % 3 == 0 ? army.Careless(new((ulong)number)) : army.Prepared(number)).ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value));
            new Commander(fight).Attack(fight.Attack.GetUnitCounts(isClan: false).ToDictionary(static unit => Known.GetItem(unit.Key)!.masteries.First(level => level.itemIdOrg == unit.Key), static unit => unit.Value));
            Assert.True(fight.Attack.IsOver);

            Json info = new() { ["u"] = "1", ["ou"] = "2", ["s"] = "ac", ["al"] = new Json { ["hp"] = fight.Info.hpAvailable }, ["uu"] = Json.NewObject() };
            foreach (var (unit, count) in fight.Info.unitsUsed) info["uu"]![$"{unit}"] = count;
            using QuickReplay replay = new(Known, hood, info, Json.Parse(fight.Attack.UnsentEvents)!, frame: number % 2 == 0 ? 1 / 60f : 0.05f);
            replay.PlayToEnd();
            return Compare(number, fight, replay).Concat(fight.Failures).Concat(replay.Failures).ToArray();
        }).ToArray();
        Assert.Empty(faults);
    }

    static IEnumerable<string> Compare(int number, QuickScene fight, QuickScene replay)
    {
        if (!replay.Attack.IsOver) yield return $"{number} does not end";
        string then = Describe(fight), now = Describe(replay);
        if (then != now) yield return $"{number}\n{then}\n{now}";

        static string Describe(QuickScene scene) =>
            $"{scene.Damage}% {scene.Stars} {scene.Info.cashLooted} {scene.Info.productLooted} {string.Join(' ', scene.Everybody.Where(static item => item.isDestroyed).Select(static item => item.instanceId).Order(StringComparer.Ordinal))}";
    }
}
