/*
 * Plays the game on a simulated phone through scripted steps and checks when diamonds are paid for
 * a linked account, a rating or a visit to another game, and that a guest has to accept the terms.
 * Most tests create the simulated services first and hand them to Open, which starts a prepared
 * player and returns once the hood is visible; the order of the using lines disposes of the game
 * before its services. Rewards are measured as a difference in Diamonds, so the balance is read
 * after Open and before the steps. Win plays a whole fight for the test that counts victories.
 */
using Doors;

namespace Play.Tests;

/// <summary>Rewards for ratings, additional accounts and visits to other games. They only exist on platforms with a shop.</summary>
public sealed class ThanksTests
{
    static long Diamonds => User.instance.stats.specialCash;

    [Theory]
    [InlineData(ConfigPlatforms.Default, false)]
    [InlineData(ConfigPlatforms.Android, true)]
    [InlineData(ConfigPlatforms.iOS, true)]
    public void Buttons_for_extra_rewards_only_appear_on_phones(string platform, bool isCalled)
    {
        using SimulatedServices outside = new(Mood.Serves, platform);
        using Home home = Open(outside, platform);
        var display = PlayModeOverlayWindowCtrl.instance!;
        // Both buttons are compared as one pair, so a platform that shows just one of them fails
        // as well.
        Assert.Equal((isCalled, isCalled), (display.ShowAddLoginButton.Node.Active, display.ShowRatingButton.Node.Active));
    }

    [Fact]
    public void Adding_a_second_account_is_rewarded()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.iOS);
        using Home home = Open(outside, ConfigPlatforms.iOS);
        long before = Diamonds;
        home.Do("open AddLoginPopupWindow; until FACEBOOK; click FACEBOOK; click Not Now; wait 2");
        // Not Now has declined the sign-in, so no account is linked yet. The claim goes straight
        // to Offers, past the popup that would normally guard it.
        Offers.instance.Claim(Items.instance.GetItemByName("LOGIN_REWARD_FB")!.itemId); // the server has to refuse this
        home.Play(1);
        Assert.Equal(before, Diamonds);
        home.Do("click FACEBOOK; click Yes, Sign In; wait 6");
        Assert.Equal(before + 20, Diamonds);
        Assert.Contains(User.instance.accounts.list.Keys, static key => key.StartsWith("fb:", StringComparison.Ordinal));
        Assert.Null(home.App.Screen.Down<AddLoginPopupWindowCtrl>());
        Assert.False(PlayModeOverlayWindowCtrl.instance!.ShowAddLoginButton.Node.Active);
        Assert.DoesNotContain(AddLoginPopupWindowCtrl.GetWays(), static way => way.GetAuthType() == "fb");
    }

    /// <summary>Otherwise, the player could add it again before the reward comes, and would read that it was already claimed.</summary>
    [Fact]
    public void An_account_that_was_taken_over_cannot_be_added_twice()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.iOS);
        using Home home = new(start: "day3", platform: ConfigPlatforms.iOS, doors: outside.Open, providers: outside.Providers);
        // Signs in on the start screen, which Open would already have passed. After LogOut and a
        // new start, adding the same Facebook account leads to the question USER EXISTS.
        home.Do("until FACEBOOK; wait 1; click FACEBOOK; click Yes, Sign In");
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood of the other player");
        Login.instance.LogOut();
        home.Play(2);
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("open AddLoginPopupWindow; until FACEBOOK; click FACEBOOK; click Yes, Sign In; "
            + "until USER EXISTS; click Yes, Continue; wait 1");
        // First throws if no button has this text, so the button has to be present and locked, not
        // just gone.
        Assert.False(home.App.Screen.All<Button>().First(static button => button.Text == "FACEBOOK").Interactable);
    }

    /// <summary>If the phone cannot ask for a rating, the shop's page opens.</summary>
    [Theory]
    [InlineData(Mood.Serves, "click Five Stars; ", null)]
    [InlineData(Mood.Refuses, "", "/pages/storePageUrl")]
    public void A_rating_is_rewarded(Mood mood, string steps, string? page)
    {
        using SimulatedServices outside = new(mood, ConfigPlatforms.iOS);
        using Home home = Open(outside, ConfigPlatforms.iOS);
        long before = Diamonds;
        home.Do("open RatingPopupWindow; wait 1; click RATE US");
        // Null means that no page was opened, since ?. passes a missing address on. A phone that
        // can ask needs the extra click on Five Stars instead.
        Assert.Equal(page, home.Launch.Browser.TakeLastOpened()?.AbsolutePath);
        home.Do(steps + "until CLAIM; click CLAIM; wait 3");
        Assert.Equal(before + 25, Diamonds);
        Assert.False(PlayModeOverlayWindowCtrl.instance!.ShowRatingButton.Node.Active);
    }

    [Fact]
    public void The_game_asks_for_a_rating_once_after_two_victories()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.iOS);
        using Home home = Open(outside, ConfigPlatforms.iOS);
        for (int wins = 1; wins <= 2; wins++)
        {
            Win(home, wins);
            home.Do("key Escape; home; wait 16"); // after the notifications about finished tasks
            // One assertion covers both rounds: the question must be absent after the first
            // victory and present after the second.
            Assert.Equal(wins == 2, home.Shows("Enjoying Vornhaven?"));
        }
        // Leaving for another hood and coming home gives the game a new occasion to ask, which it
        // must not use after Not Now.
        home.Do("click Not Now; wait 1; visit 500040; wait 1; visit; home; wait 9");
        Assert.False(home.Shows("Enjoying Vornhaven?"));
    }

    /// <summary>The game can be closed while the player is in the shop.</summary>
    [Theory]
    [InlineData(12, "Processing Rewards...")]
    [InlineData(20, "Claim Rewards")]
    [InlineData(360, "Get 25")]
    public void The_reward_for_visiting_another_game_has_a_delay_and_expires(int seconds, string told)
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.iOS);
        using Home home = Open(outside, ConfigPlatforms.iOS);
        home.Do("open AppPromoPopupWindow; wait 1; click DynamicLinkButton");
        double went = User.instance.Now();
        Assert.NotNull(home.Launch.Browser.TakeLastOpened());
        home.Restart();
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // Moves the clock by what is still missing, because the restart has used up time too. With
        // seconds = 12 and 5 seconds gone since the click, it advances 12 - 1 - 5 = 6 seconds, and
        // the last one passes in the wait below.
        home.Clock.Advance(TimeSpan.FromSeconds(seconds - 1 - (User.instance.Now() - went)));
        home.Do("open AppPromoPopupWindow; wait 1");
        Assert.Equal(told, home.App.Screen.Down<AppPromoPopupWindowCtrl>()!.DynamicLinkButton.Text);
    }

    [Fact]
    public void The_terms_must_be_accepted_once_before_playing()
    {
        using Home home = new(addresses: new() { ["TermsOfServiceUrl"] = "https://vornhaven.example/terms" });
        home.Do("until PLAY AS GUEST; click PLAY AS GUEST; until ACCEPT; wait 1; click CloseButton; wait 1; click OK; wait 1");
        home.Do("key Escape; wait 1; click OK; wait 5");
        // Closing the terms by button or by Escape must not count as acceptance, so there is no
        // user yet.
        Assert.Equal("", User.instance.userId);
        home.Do("click ACCEPT");
        home.PlayToHood();
        home.Restart();
        // No step clicks ACCEPT here, so the hood is reached only if the acceptance outlived the
        // restart.
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
    }

    /// <summary>Wins a fight with every second type of unit, so that there are units left for the next fight.</summary>
    static void Win(Home home, int fight)
    {
        home.Do($"attack {500039 + fight}; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        int kind = fight;
        foreach (var (unit, count) in attack.GetUnitCounts(isClan: false).ToArray())
        {
            // The parity of the fight picks the types: fight 1 uses the first, third and so on,
            // fight 2 the second, fourth and so on. ToArray fixes the counts before units are
            // dropped.
            if (kind++ % 2 == 0) continue;
            attack.SetSelectedUnitConf(Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit));
            for (int i = 0; i < count; i++) attack.DropUnitToScene(new(25, 0, i % 20 - 10));
        }
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Play(2);
        Assert.Equal(fight, attack.sessionWinCount);
    }

    static Home Open(SimulatedServices outside, string platform)
    {
        Home home = new(
            start: "month", platform: platform, doors: outside.Open, providers: outside.Providers, addresses: outside.Addresses);
        // With addresses the game first stops at the start screen and the terms, which have to be
        // passed before the hood can load.
        if (outside.Addresses is not null) home.Do("until PLAY AS GUEST; click PLAY AS GUEST; until ACCEPT; wait 1; click ACCEPT");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Play(2);
        return home;
    }
}
