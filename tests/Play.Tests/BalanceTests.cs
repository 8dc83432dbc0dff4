using Balance;

namespace Play.Tests;

/// <summary>A few of the raids that ./balance plays by the hundred: enough to notice that a change has made them senseless.</summary>
public sealed class BalanceTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(9)]
    public void Who_is_prepared_wins_and_who_is_careless_loses(int mansion)
    {
        var items = Items.Read(Json.Parse(Masters.Packaged));
        Army army = new(items, Backstage.Read(Masters.Backstage), mansion);
        int[] prepared = Stars(Plan.Prepared, 4), careless = Stars(Plan.Careless, 2);
        Assert.InRange(prepared.Count(static stars => stars >= 2), 3, 4);
        Assert.InRange(careless.Max(), 0, 1);

        int[] Stars(Plan plan, int raids) => [.. Enumerable.Range(0, raids).Select(number => new Raid(items, army, plan, mansion, number).Stars)];
    }
}
