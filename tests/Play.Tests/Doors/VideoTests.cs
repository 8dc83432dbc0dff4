/*
 * Watches simulated reward videos and compares the diamonds gained, the message shown and the
 * videos left for the day. Open connects a video source with the given mood and plays to the hood,
 * and Watch holds the steps that start one video. How the video ends is up to the steps that
 * follow it.
 */
using Doors;
using Doors.Videos;

namespace Play.Tests;

/// <summary>Videos with a reward. They only count if they are watched to the end, up to a daily limit.</summary>
public sealed class VideoTests
{
    const string Watch = "until WatchButton; wait 3; click WatchButton; wait 1";

    static long Diamonds => User.instance.stats.specialCash;

    [Theory]
    [InlineData(Mood.Serves, Watch + "; wait 10", 3, "You have <b>4</b> video(s)")]
    [InlineData(Mood.Serves, Watch + "; click Skip; wait 5", 0, "Video not available now")]
    [InlineData(Mood.Refuses, "wait 3", 0, "initialization failed")]
    [InlineData(Mood.Stalls, "wait 35", 0, "initialization failed")]
    [InlineData(Mood.Lies, Watch, 0, "Video not available now")]
    [InlineData(Mood.Dies, Watch + "; wait 330", 0, "Video not available now")]
    public void Only_complete_videos_are_rewarded(Mood mood, string steps, long gain, string told)
    {
        using Home home = Open(mood);
        long before = Diamonds;
        home.Do("open VideoRewardWindow; " + steps);
        Assert.Equal(gain, Diamonds - before);
        Assert.True(home.Shows(told));
    }

    [Fact]
    public void The_daily_video_limit_resets_on_the_next_day()
    {
        using Home home = Open(Mood.Serves);
        long before = Diamonds;
        home.Do("open VideoRewardWindow");
        for (int i = 0; i < 5; i++) home.Do($"{Watch}; wait {15 + i}"); // varying intervals, so that no two requests are equal
        Assert.Null(home.App.Screen.Down<VideoRewardWindowCtrl>());
        // Null means that no reply has come yet, so the wait below can tell a refusal from a
        // missing answer.
        bool? isTaken = null;
        Offers.instance.Claim(RewardedAds.Offer!.itemId, reply => isTaken = reply.IsAccepted); // without watching a video
        home.PlayUntil(() => isTaken is not null, "the answer");
        // Five videos at 3 diamonds each give 15. The sixth claim must be refused and add nothing.
        Assert.Equal((15, 0, false), (Diamonds - before, RewardedAds.Remaining, isTaken));

        home.Clock.Advance(TimeSpan.FromDays(1)); // without a restart
        // Any signed request would not do for a reader to guess at: this one fetches the tasks
        // after the date has changed, and Remaining is back at 5 once its reply is in.
        IO.Api("dailytasks/get_tasks", options: IORequestOptions.Signed);
        home.Play(1);
        Assert.Equal(5, RewardedAds.Remaining);
    }

    static Home Open(Mood mood)
    {
        Home home = new(start: "day3", platform: ConfigPlatforms.Android, doors: _ =>
            RewardedAds.instance.videos = new RewardedVideos(new VideoStandIn(mood)));
        home.PlayToHood();
        return home;
    }
}
