/*
 * Checks which scores and achievements SocialEventsHandler passes on to a phone's game service.
 * Tell raises server replies directly on IO, the handler picks out the changes, and the service's
 * Log shows what was sent. The name of the current login handler decides which identifiers are
 * used, and whether anything is sent at all.
 */
using Doors;
using Doors.Games;

namespace Play.Tests;

/// <summary>Scores and achievements are also sent to the phone's game service, if the player has signed in with it.</summary>
public sealed class GameServiceTests
{
    readonly GameServiceStandIn _service = new(Mood.Serves);

    /// <summary>
    /// Of the four replies, the first sends both scores, the repeated one and the lower one (11, 2)
    /// send nothing, and (14, 3) sends only the level. Another way of signing in sends nothing.
    /// </summary>
    [Theory]
    [InlineData("gc", "pl 12", "aw 3", "pl 14", "aw 3")]
    [InlineData("gpg", "level 12", "attacks-won 3", "level 14", "attacks-won 3")]
    [InlineData("uu")]
    public void Scores_are_sent_to_the_game_service_when_they_rise(string way, params string[] told)
    {
        using Home home = new(start: "day3", platform: ConfigPlatforms.iOS, doors: secrets => _ = new SocialEventsHandler(_service));
        home.PlayToHood();
        _service.Authenticate(static _ => { });
        home.Play(1);
        Login.instance.loginHandler = new Way(way);
        foreach (var (level, won) in ((long, long)[])[(12, 3), (12, 3), (11, 2), (14, 3)])
            Tell(new() { ["_ls"] = new Json { ["l"] = level, ["aw"] = won } });
        Assert.Equal(told, _service.Log);
    }

    [Theory, InlineData("gc"), InlineData("gpg")]
    public void New_and_missing_achievements_are_sent_to_the_game_service(string way)
    {
        using Home home = new(start: "day3", platform: ConfigPlatforms.iOS, doors: secrets => _ = new SocialEventsHandler(_service));
        home.PlayToHood();
        _service.Authenticate(static _ => { });
        home.Play(1);
        Login.instance.loginHandler = new Way(way);
        var goal = Items.instance.sceneAchievements[0];
        string[] levels = [.. goal.masteries.Select(level => way == "gc" ? $"{level.itemIdOrg}" : level.name)];
        // Level 2 is the second entry, levels[1]. An unknown number and a key that is no number
        // have to be skipped without stopping the rest.
        Tell(new() { ["_lna"] = new Json { [$"{goal.itemId}"] = 2, ["999999"] = 1, ["what"] = 1 } });
        Assert.Equal([$"{levels[1]} 100%"], _service.Log);
        // The service lacks the first level and has the second, so showing the hood adds only the
        // first. The unknown "999" must not disturb this.
        _service.Achievements = [(levels[0], false), (levels[1], true), ("999", false)];
        Main.instance!.OnHomeShown.Raise();
        Assert.Equal([$"{levels[1]} 100%", $"{levels[0]} 100%"], _service.Log);
    }

    static void Tell(Json reply) => IO.instance.OnIOResponse.Raise(new() { orgOptions = new(), json = reply });

    sealed class Way(string name) : LoginHandler(name, name)
    {
        protected override void Begin() => End(true);
    }
}
