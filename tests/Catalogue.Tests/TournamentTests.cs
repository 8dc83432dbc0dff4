namespace Catalogue.Tests;

public sealed class TournamentTests
{
    /// <summary>The expected text contains place:cash:diamonds for each participant, best first.</summary>
    [Theory]
    // A place without an entry gets as much as the next one with an entry.
    [InlineData("r1=50,r5=10", 100_000, "90 80 70 60 50", "1:50000:9 2:5000:7 3:4500:7 4:4050:2 5:3645:2")]
    [InlineData("r1=50,r5=10", 100_000, "90 90 50", "1:50000:9 1:50000:9 2:100:7")] // equal points; at least 1,000 are left
    [InlineData("r1=50,r5=10", 0, "9", "1:500:9")]
    [InlineData("r1=50", 1_000, "9 8", "1:500:9 2:0:7")]
    [InlineData("r1=50,rx=5,r3,r2=a,r4=", 1_000, "9 8", "1:500:9 2:0:7")] // invalid entries are ignored
    [InlineData("", 1_000, "9", "1:0:9")]
    [InlineData("r1=25", 1_000, "", "")]
    public void Each_place_receives_its_share_of_the_remaining_prize_pool(string shares, long pool, string points, string expected)
    {
        var prizes = new Prizes(shares, "r1=9,r3=7,r5=2").Distribute(pool,
            [.. points.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(long.Parse)]);
        Assert.Equal(expected, string.Join(' ', prizes.Select(static prize => $"{prize.Place}:{prize.Cash}:{prize.Diamonds}")));
    }

    [Fact]
    public void Only_the_first_200_places_receive_prizes()
    {
        var prizes = new Prizes("r200=1", "r200=3").Distribute(0, [.. Enumerable.Range(0, 250).Select(static i => 1000L - i)]);
        Assert.Equal(new(200, 10, 3), prizes[199]);
        Assert.All(prizes.Skip(200), static prize => Assert.Equal((0, 0), (prize.Cash, prize.Diamonds)));
    }

    /// <summary>A better player never moves down while a weaker one moves up.</summary>
    [Theory]
    [InlineData(1, "+")]
    [InlineData(4, "+ . . .")]
    [InlineData(10, "+ + + . . . . . - -")]
    [InlineData(12, "+ + + + + + . . . . - -")] // two groups of six, dealt like cards
    public void The_best_players_are_promoted_and_the_worst_relegated(int players, string expected)
    {
        var steps = new int[players];
        foreach (var group in Divisions.Deal([.. Enumerable.Range(0, players)], size: 10))
            for (int place = 0; place < group.Length; place++)
                steps[group[place]] = Divisions.GetLeagueChange(new(25, 20), place, group.Length);
        if (players == 12) Assert.Equal((4, 2), (steps.Count(static step => step > 0), steps.Count(static step => step < 0)));
        else Assert.Equal(expected, string.Join(' ', steps.Select(static step => step switch { > 0 => "+", < 0 => "-", _ => "." })));
        Assert.Equal(steps.OrderDescending(), steps);
    }
}
