/*
 * Checks that what a returning player is owed, a promo code or referral from a link or the bonus
 * after a long absence, is offered again until it has been taken. The tests drive a simulated
 * home: they play to some point, restart or reload the game, play to the hood again and look at
 * the windows that appear. What matters is therefore the state that outlives a restart.
 */
namespace Play.Tests;

public sealed class WelcomeTests
{
    /// <summary>The next time, the game is started without the link.</summary>
    [Fact]
    public void A_promo_code_from_a_link_can_be_claimed_after_a_restart()
    {
        using Home home = new();
        Util.ParseUpdateUrlParams("vornhaven://join?promoCode=hotsauce");
        home.PlayToHood(); // the player leaves without entering a name
        home.Restart();
        home.PlayAsNewcomer();
        home.Do("until CLAIM; wait 1; click CLAIM; wait 3");
        home.Restart();
        home.PlayToHood();
        // The message needs time to appear, so the game runs for eight seconds before its absence
        // can count as proof that the claim was stored.
        home.Play(8);
        Assert.False(home.Shows("You brought a code"));
    }

    /// <summary>The game reloads after a long absence, and can also end while a message is open.</summary>
    [Fact]
    public void Unanswered_messages_about_a_link_return_after_a_reload()
    {
        using Home home = new();
        Util.ParseUpdateUrlParams("vornhaven://join?mobCode=845081509&promoCode=hotsauce"); // the code of player 500007
        home.PlayAsNewcomer();
        home.Do("until COLLECT");
        Util.ReloadApplication();
        home.Play(1);
        home.PlayToHood();
        home.Do("until COLLECT; wait 1; click COLLECT; until CLAIM");
        // COLLECT answers the message about the mob code and sets the referrer. The promo code is
        // still unanswered here, so its message has to come back after the next restart.
        Assert.Equal("500007", User.instance.info.referralId);
        home.Restart();
        home.PlayToHood();
        home.Do("until CLAIM; wait 1; click CLAIM; wait 3");
        home.Restart();
        home.PlayToHood();
        home.Play(8);
        Assert.False(home.Shows("You brought a code") || home.Shows("So "));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Players_who_return_after_ten_days_get_one_cash_bonus(bool hasTakenItElsewhere)
    {
        using Home home = new();
        home.PlayAsNewcomer();
        long cash = User.instance.stats.cash;
        home.Restart(() => home.Clock.Advance(TimeSpan.FromDays(10)));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("until ClaimButton; wait 0.5");
        // The offer is claimed while its window is already open, so the click that follows comes
        // too late. It has to report a failure, yet the cash must rise by exactly 500 and not by
        // 1000.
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

    /// <summary>The player visits a rival immediately. The reward waits until the player is home again.</summary>
    [Fact]
    public void The_welcome_back_bonus_waits_until_a_visit_is_over()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.Restart(() => home.Clock.Advance(TimeSpan.FromDays(10)));
        home.PlayToHood();
        var scene = SceneController.instance!.sceneLoadHelper;
        scene.LoadUserSceneForVisit(UserStore.instance.GetOrAddUser("500103"));
        home.Play(20);
        Assert.Equal((SceneModes.Visit, null), (SceneController.instance.sceneMode, home.App.Screen.Down<WelcomeBackWindowCtrl>()));
        scene.LoadUserSceneForPlay(User.instance);
        home.PlayUntil(() => home.App.Screen.Down<WelcomeBackWindowCtrl>() is not null, "the cash");
    }
}
