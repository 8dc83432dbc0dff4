/*
 * Checks when an offer is open and which day of a daily streak a player is on. Both tests pass the
 * current time in as a number, so the results do not depend on the clock.
 */
namespace Catalogue.Tests;

public sealed class OfferTests
{
    /// <summary>
    /// The time is 1000. With rgi the record is the time of the last claim: 900 is 100 seconds ago
    /// and passes, 901 does not. With mxcc it is the number of claims, so 2 of 3 passes.
    /// </summary>
    [Theory]
    [InlineData("{}", 0, true)]
    [InlineData("{}", 1, false)]
    [InlineData("""{"rgi":"100"}""", 901, false)]
    [InlineData("""{"rgi":"100"}""", 900, true)]
    [InlineData("""{"vt":"1000"}""", 0, true)]
    [InlineData("""{"vt":"999"}""", 0, false)]
    [InlineData("""{"vt":"999","mxcc":"3"}""", 2, true)]
    [InlineData("""{"mxcc":"3"}""", 3, false)]
    [InlineData("""{"plt":"android,default"}""", 0, true)]
    [InlineData("""{"plt":"android,ios"}""", 0, false)]
    [InlineData("""{"rql":"6"}""", 0, false)]
    public void Offer_availability_depends_on_time_claims_platform_and_level(string fields, long record, bool isOpen)
    {
        var items = new Master().Group("OFFERS", $$$"""1 IT {"C":{{{fields}}}}""").Read();
        Assert.Equal(isOpen, Items.IsOfferActive(items.GetItem(1)!, record, new Player(items).Has("l=5"), "default", 1000));
    }

    /// <summary>
    /// Days count from 0, and a claim is due every 100 seconds. After 250 seconds one day was
    /// missed, so 4 becomes 3, while 200 is just in time. The result stays between 0 and the last
    /// level, 4.
    /// </summary>
    [Theory]
    [InlineData(4, 250, 3)]
    [InlineData(4, 200, 4)]
    [InlineData(0, 250, 0)]
    [InlineData(9, 0, 4)]
    [InlineData(4, 100_000, 0)]
    public void Each_missed_day_sets_the_daily_streak_back_by_one(int day, long ago, int today)
    {
        // Each day names the next through nim, and the fifth leaves it empty to end the chain.
        var items = new Master().Group("OFFERS").Below("OFFERS", "DAILY_STREAK", "{}",
            [.. Enumerable.Range(1, 5)
                .Select(i => $$$"""{{{i}}} DAY_{{{i}}} {"C":{"rgi":"100","nim":"{{{(i < 5 ? i + 1 : "")}}}"}}""")]).Read();
        Assert.Equal(today, items.GetCurrentDailyStreakItem(day, 1_000_000 - ago, 1_000_000)!.masteryLevel);
    }
}
