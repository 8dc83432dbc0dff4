namespace Play.Tests;

/// <summary>Whoever buys, is given something or is sent by a friend has it once, and sees it.</summary>
public sealed class MarketTests : IDisposable
{
    readonly Home _home = new(start: "day3");

    static User.Stats Stats => User.instance.stats;

    public void Dispose() => _home.Dispose();

    /// <summary>Ten taps are one purchase.</summary>
    [Fact]
    public void Diamonds_become_what_the_player_chooses()
    {
        _home.PlayToHood();
        var (cash, diamonds) = (Stats.cash, Stats.specialCash);
        UIController.instance!.ShowMarketWindow("deals", dealType: "cash");
        _home.Play(2);
        var deal = _home.App.Screen.All<MarketDealItemCtrl>().First(static row => row.Kind.Text == "Cash");
        deal.Slider.Value = 1;
        Assert.Equal(($"${95_000:#,0}", "95"), (deal.Name.Text, deal.BuyButton.Amount.Text));
        deal.Slider.Value = 0.1f;
        for (int i = 0; i < 10; i++) _home.App.Pointer.Click(deal.BuyButton.Button);
        _home.Do("wait 0.5; click Yes");
        for (int i = 0; i < 10; i++) deal.OnClickBuyButton();
        _home.Play(6);
        Assert.Equal((cash + 10_000, diamonds - 10), (Stats.cash, Stats.specialCash));
        Books.AssertEqual(_home);
    }

    /// <summary>What is shown in a window may be over when he has made up his mind.</summary>
    [Fact]
    public void What_has_ended_meanwhile_is_not_sold()
    {
        _home.PlayToHood();
        _home.PlayToOpenView();
        var (cash, product) = (Stats.cash, Stats.product);
        var dealer = SceneController.instance!.itemsHelper.GetSceneItems().First(static item => item.sceneDealsHelper is not null);
        var offer = dealer.sceneDealsHelper!.GetOfferConf()!;
        UIController.instance!.ShowDealWindow(dealer);
        _home.Play(1);
        bool isTaken = false;
        Offers.instance.Claim(offer.itemId, _ => isTaken = true); // in another window, or on another device
        _home.PlayUntil(() => isTaken, "the first deal");
        _home.Do("click DEAL; wait 1");
        Assert.True(_home.Shows("This offer has either expired"));
        Assert.Equal((cash + 12_000, product - 400), (Stats.cash, Stats.product));
    }

    /// <summary>Uncle Vin thanks for the friend, then Babe opens the word. Both only once.</summary>
    [Fact]
    public void An_invitation_is_worth_something()
    {
        string code = "";
        _home.PlayToHood();
        IO.Api("user/get_shared", new() { ["uids"] = "500007" }, _ => code = $"{UserStore.instance.GetUser("500007")!.info.mobCode}", IORequestOptions.Signed);
        _home.PlayUntil(() => code != "", "the friend");
        var (diamonds, recruits) = (Stats.specialCash, Stats.mobCount);
        Util.ParseUpdateUrlParams($"vornhaven://join?mobCode={code}&promoCode=hot%20sauce");
        _home.Do("until COLLECT; wait 1; click COLLECT; until CLAIM; wait 1; click CLAIM; wait 8");
        Assert.Equal((diamonds + 30 + 25, recruits + 1, "500007"), (Stats.specialCash, Stats.mobCount, User.instance.info.referralId));
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance); // he comes home again
        _home.Play(10);
        Assert.False(_home.Shows("So ") || _home.Shows("You brought a code"));
    }
}
