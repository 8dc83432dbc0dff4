/*
 * Checks what the social network is told by searching the game's own log, to which the simulated
 * services add their lines. The tests play up to a certain moment and then compare the text logged
 * so far.
 */
using Doors;

namespace Play.Tests;

/// <summary>Analytics events that are sent to a social network.</summary>
public sealed class NetworkEventTests
{
    [Fact]
    public void The_social_network_receives_early_events_but_no_unrelated_ones()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.Android);
        using Home home = new(platform: ConfigPlatforms.Android, doors: outside.Open, providers: outside.Providers);
        // Nobody has signed in yet, so the install event has to be passed on before there is a
        // player.
        home.Play(2);
        string told = Util.GetLogsJSON().ToString();
        Assert.Contains("notes new_app_install", told, StringComparison.Ordinal);
        Assert.DoesNotContain("notes app_load_module_init", told, StringComparison.Ordinal);
    }

    [Theory, InlineData("Allow", "may"), InlineData("No", "must not")]
    public void Tracking_on_iOS_requires_the_players_consent(string answer, string told)
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.iOS);
        using Home home = new(start: "day3", platform: ConfigPlatforms.iOS, doors: outside.Open, providers: outside.Providers);
        home.PlayToHood();
        Assert.Equal("must not", Last());
        home.PlayUntil(() => home.Shows("App Tracking"), "the question");
        home.Do($"click YAH!!!; wait 1; click {answer}; wait 1");
        Assert.Equal(told, Last());

        // Finds the latest statement about tracking. A line "Facebook must not recognise" is cut
        // after "Facebook " and before " recognise", which leaves "must not".
        static string Last() => Util.GetLogsJSON().ToString().Split("Facebook ").Last(static line => line.Contains("recognise"))
            .Split(" recognise")[0];
    }
}
