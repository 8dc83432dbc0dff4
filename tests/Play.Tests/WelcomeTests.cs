namespace Play.Tests;

public sealed class WelcomeTests
{
    [Fact]
    public void Who_comes_home_after_ten_days_is_welcomed_with_cash()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        long cash = User.instance.stats.cash;
        home.Restart(() => home.Clock.Advance(TimeSpan.FromDays(10)));
        home.PlayToHood();
        home.PlayToOpenView();
        home.Do("until ClaimButton; wait 0.5; click ClaimButton");
        home.PlayUntil(() => User.instance.stats.cash == cash + 500, "the cash");
        home.Play(1);
        Assert.Null(home.App.Screen.Down<WelcomeBackWindowCtrl>());
    }
}
