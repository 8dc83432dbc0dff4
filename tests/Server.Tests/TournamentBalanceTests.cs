/*
 * Simulates three weeks of the residents' life without a server and examines the last six
 * tournaments. One test counts the different winners; the other works out which place a player
 * with a given number of fights would have reached in each larger league.
 */
using Catalogue;

namespace Server.Tests;

/// <summary>The tournament is fair: a player who fights as much as the residents also reaches similar places.</summary>
public sealed class TournamentBalanceTests
{
    /// <summary>
    /// Unix time in seconds, at midnight UTC.
    /// </summary>
    const long Monday = 1_780_272_000;
    const int Weeks = 3, Cups = 6;

    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    static PastCup[] Play(ulong seed)
    {
        // A new Life for each call, so that the result depends on the seed and not on other tests.
        Life life = new(Items, Backstage.Read(File.ReadAllText(Content.MasterFile.BackstagePath)), seed, Monday);
        life.Live(Monday + Weeks * 7 * Resident.Day);
        return [.. life.Ended.TakeLast(Cups)];
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Six_tournaments_have_at_least_three_different_winners(ulong seed) =>
        Assert.InRange(Play(seed).Select(static past => past.Ranking[0].Who).Distinct().Count(), Weeks, Cups);

    /// <summary>Assumes two stars per fight, which is a typical result.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Active_players_reach_the_top_quarter_and_casual_ones_do_not(ulong seed)
    {
        foreach (var past in Play(seed))
            foreach (var league in past.Ranking.GroupBy(static entry => entry.League).Where(static league => league.Count() >= 12))
            {
                Contender[] others = [.. league];
                // With 20 contenders, this is the third highest number of attacks (index 2).
                int keen = others.Select(static other => other.Contest.Attacks).OrderDescending().ElementAt(others.Length / 10);
                // Place 0 is the first. With 20 contenders, the keen player must have at most 5
                // ahead, and one with two fights at least 8.
                Assert.InRange(PlaceOf(keen), 0, others.Length / 4);
                Assert.InRange(PlaceOf(2), others.Length * 2 / 5, others.Length); // in the middle, or below

                // Counts those with strictly more points, so a tie is decided in the player's
                // favour.
                int PlaceOf(int fights) =>
                    others.Count(other => other.Contest.Points > fights * past.Cup.GetPoints(2, league.Key, past.Cup.Start));
            }
    }
}
