namespace Play.Tests;

public sealed class WelcomeTests
{
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_comes_home_after_ten_days_is_welcomed_with_cash_once(bool hasTakenItElsewhere)
    {
        using Home home = new();
        home.PlayAsNewcomer();
        long cash = User.instance.stats.cash;
        home.Restart(() => home.Clock.Advance(TimeSpan.FromDays(10)));
        home.PlayToHood();
        home.PlayToOpenView();
        home.Do("until ClaimButton; wait 0.5");
        if (hasTakenItElsewhere)
        {
            Offers.instance.Claim(Items.instance.GetItemByName("WELCOME_BACK_BONUS")!.itemId);
            home.Play(1);
        }
        home.Do("click ClaimButton");
        home.PlayUntil(() => User.instance.stats.cash == cash + 500, "the cash");
        home.Play(1);
        Assert.Equal(hasTakenItElsewhere, home.Shows("Bonus claim unsuccessful!"));
        Assert.Null(home.App.Screen.Down<WelcomeBackWindowCtrl>());
    }
}
