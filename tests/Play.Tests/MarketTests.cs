namespace Play.Tests;

/// <summary>Purchases, offers and invitation codes: the player receives everything exactly once, and sees it.</summary>
public sealed class MarketTests : IDisposable
{
    readonly Home _home = new(start: "day3");

    static User.Stats Stats => User.instance.stats;

    public void Dispose() => _home.Dispose();

    /// <summary>Ten clicks result in only one purchase.</summary>
    [Fact]
    public void Diamonds_buy_the_chosen_amount_of_cash_only_once()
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
        bool isGrey = false;
        IO.instance.OnIOResponse += reply =>
            isGrey |= reply.orgOptions.ApiPath == "inventory/buy_deal" && !deal.BuyButton.Button.Interactable;
        _home.Do("wait 0.5; click Yes");
        for (int i = 0; i < 10; i++) deal.OnClickBuyButton();
        _home.Play(6);
        Assert.Equal((cash + 10_000, diamonds - 10), (Stats.cash, Stats.specialCash));
        Assert.Equal((true, true), (isGrey, deal.BuyButton.Button.Interactable));
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    /// <summary>
    /// Without a shop, nothing can be bought. With a shop, there is one
    /// purchase at a time, and the player sees what the server has credited.
    /// </summary>
    [Fact]
    public void Every_purchase_is_answered_once()
    {
        _home.PlayToHood();
        var (shop, pack) = (PurchaseHandler.instance, Items.instance.GetItemByName("PACK_1")!);
        List<string> answers = [];
        Buy("no shop");
        Assert.Equal("$1", shop.GetLocalizedPrice(pack));
        _home.Do("wait 0.5; click OK; wait 0.5");

        StandIn standIn = new();
        shop.purchaseHandler = standIn;
        Buy("refused");
        Buy("too early");
        standIn.Answer!(false);
        Buy("bought");
        User.instance.ProcessServerResponse(new() { ["_ls"] = new Json { ["sc"] = Stats.specialCash + 80 } });
        standIn.Answer!(true);
        Assert.Equal(["no shop False", "too early False", "refused False", "bought True"], answers);
        _home.Play(1);
        Assert.True(_home.Shows("In-app Purchase") && _home.Shows("<b>80</b> Diamonds"));

        void Buy(string what) => shop.PurchaseItem(pack, isBought => answers.Add($"{what} {isBought}"));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Diamond_packs_are_only_shown_if_there_is_a_shop(bool hasShop)
    {
        _home.PlayToHood();
        if (hasShop) PurchaseHandler.instance.purchaseHandler = new StandIn();
        UIController.instance!.ShowMarketWindow("deals", dealType: "cash"); // opened with the plus button next to the cash
        _home.Play(2);
        var counter = MarketWindowCtrl.instance!.Node.Down<MoneyCtrl>()!.Diamonds;
        Assert.Equal(hasShop, counter.More.Active);
        _home.App.Pointer.Click(counter.Node);
        _home.Play(1);
        Assert.Equal((hasShop, !hasShop), (Has<MarketGridListWidgetCtrl>(), Has<MarketDealsWidgetCtrl>()));

        bool Has<T>() where T : Component => _home.App.Screen.Down<T>() is not null;
    }

    /// <summary>This also works if the market is already open and has pointed at something else before.</summary>
    [Fact]
    public void The_market_highlights_the_resource_that_the_player_needs()
    {
        _home.PlayToHood();
        _home.Do("click Cash/More; wait 3; click Product/More");
        HashSet<string> calling = [];
        for (int i = 0; i < 20; i++)
        {
            _home.Play(0.1f);
            foreach (var row in _home.App.Screen.All<MarketDealItemCtrl>()) if (row.Node.Scale.X > 1.05f) calling.Add(row.Kind.Text);
        }
        Assert.Equal(["Product"], calling);
    }

    [Fact]
    public void The_market_host_is_only_shown_in_wide_windows()
    {
        _home.PlayToHood();
        UIController.instance!.ShowMarketWindow("deals");
        foreach (var (size, hasRoom) in ((string, bool)[])[("1024 768", false), ("1680 720", true), ("1024 768", false)])
        {
            _home.Do($"size {size}; wait 0.5");
            Assert.Equal(hasRoom, MarketWindowCtrl.instance!.Host.Active);
        }
    }

    /// <summary>Dealers walk around, but stop while the player is dealing with them.</summary>
    [Fact]
    public void Dealers_stand_still_while_the_player_deals_with_them()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        var scene = SceneController.instance!;
        var dealer = scene.itemsHelper.GetSceneItems().First(static item => item.sceneDealsHelper is not null);
        Assert.True(Strolls());
        scene.eventsHelper.SetSelectedItem(dealer);
        Assert.False(Strolls());
        _home.Do("click DEAL; wait 1; key Escape; wait 1; key Escape");
        Assert.True(Strolls());

        bool Strolls()
        {
            var at = dealer.Node.Position;
            _home.Play(15);
            return dealer.Node.Position != at;
        }
    }

    /// <summary>Otherwise, their windows would show an empty stage for the first seconds.</summary>
    [Theory]
    [InlineData("peddler", "idle")]
    [InlineData("builder", "idle")]
    [InlineData("beach-chest", "")]
    public void Models_of_offers_are_preloaded(string look, string clip)
    {
        _home.PlayToHood();
        Assert.Contains((look, clip), _home.App.ForeseenBodies);
    }

    /// <summary>The options at the bottom of the screen would be visible behind the reward.</summary>
    [Theory]
    [InlineData("PEDDLER", "DEAL", "DEAL")]
    [InlineData("BEACH_CHEST", "COLLECT", "OPEN")]
    public void The_item_of_an_offer_is_deselected_before_its_reward_appears(string item, string option, string button)
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        var scene = SceneController.instance!;
        scene.eventsHelper.SetSelectedItem(scene.itemsHelper.GetSceneItems().First(it => it.itemConf!.name == item));
        _home.Do($"wait 1; click {option}; wait 1; click {button}; until StatsCollectWindow");
        Assert.Null(SceneItemOptionsWindowCtrl.instance);
    }

    /// <summary>The window's timer continues while the reward is shown. It must not enable the button again.</summary>
    [Fact]
    public void The_deal_button_stays_disabled_after_a_deal()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        UIController.instance!.ShowDealWindow(
            SceneController.instance!.itemsHelper.GetSceneItems().First(static item => item.sceneDealsHelper is not null));
        _home.Do("wait 1; click DEAL; wait 1.2");
        Assert.False(_home.App.Screen.Down<SceneDealsWindowCtrl>()!.SendGiftsButton.Node.Interactable);
    }

    /// <summary>The display in the hood has already changed by then, but the player could not read it behind the dealer.</summary>
    [Fact]
    public void The_reward_of_a_deal_counts_up_from_the_old_balance()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        long cash = Stats.cash;
        UIController.instance!.ShowDealWindow(
            SceneController.instance!.itemsHelper.GetSceneItems().First(static item => item.sceneDealsHelper is not null));
        _home.Do("wait 1; click DEAL; until StatsCollectWindow");
        var counter = _home.App.Screen.Down<StatsCollectWindowCtrl>()!.Money.Cash.Number;
        Assert.Equal(cash, counter.Shown);
        _home.Play(1);
        Assert.InRange(counter.Shown, cash + 1, cash + 11_999);
        _home.Play(1);
        Assert.Equal(cash + 12_000, counter.Shown);
    }

    /// <summary>An offer may end while its window is open.</summary>
    [Fact]
    public void An_offer_that_was_accepted_elsewhere_cannot_be_accepted_again()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        var (cash, product) = (Stats.cash, Stats.product);
        var dealer = SceneController.instance!.itemsHelper.GetSceneItems().First(static item => item.sceneDealsHelper is not null);
        var offer = dealer.sceneDealsHelper!.GetOfferConf()!;
        UIController.instance!.ShowDealWindow(dealer);
        _home.Play(1);
        bool isTaken = false;
        Offers.instance.Claim(offer.itemId, _ => isTaken = true); // in another window or on another device
        _home.PlayUntil(() => isTaken, "the first deal");
        _home.Do("click DEAL; wait 1");
        Assert.True(_home.Shows("This offer has either expired"));
        Assert.Equal((cash + 12_000, product - 400), (Stats.cash, Stats.product));
    }

    [Fact]
    public void A_refused_promo_code_is_replaced_by_the_next_one()
    {
        _home.PlayToHood();
        UIController.instance!.ShowMarketWindow("offers");
        _home.Do("wait 1; click MessageBox; type COLDSAUCE; key Enter; until OK; wait 0.5; click OK; wait 0.5; type HOTSAUCE");
        Assert.Equal("HOTSAUCE", _home.App.Screen.Down<PromoCodeWidgetCtrl>()!.MessageBox.Text);
    }

    /// <summary>
    /// Uncle Vin rewards the player for the friend's invitation code, then Babe does so for the promo code. Each reward is shown once.
    /// </summary>
    [Fact]
    public void Invitation_and_promo_codes_are_each_rewarded_once()
    {
        _home.PlayToHood();
        string code = FindFriendCode();
        var (diamonds, recruits) = (Stats.specialCash, Stats.mobCount);
        Util.ParseUpdateUrlParams($"vornhaven://join?mobCode={code}&promoCode=hot%20sauce");
        _home.Do("click CHAT; wait 3; visit 500103; visit"); // the player is busy and leaves the hood, so the rewards wait
        _home.Do("until COLLECT; wait 1; click COLLECT; until CLAIM; wait 1; click CLAIM; wait 8");
        Assert.Equal((diamonds + 30 + 25, recruits + 1, "500007"), (Stats.specialCash, Stats.mobCount, User.instance.info.referralId));
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance); // the player comes home again
        _home.Play(10);
        Assert.False(_home.Shows("So ") || _home.Shows("You brought a code"));
    }

    [Fact]
    public void Pressing_escape_twice_claims_the_invitation_reward_once()
    {
        _home.PlayToHood();
        Util.ParseUpdateUrlParams($"vornhaven://join?mobCode={FindFriendCode()}");
        _home.Do("until COLLECT; wait 1");
        var message = DealerMessageWindowCtrl.instance!;
        message.OnClickAndroidBack();
        message.OnClickAndroidBack(); // before the server has answered
        _home.Play(2);
        Assert.Equal(("500007", false), (User.instance.info.referralId, _home.Shows("Oops")));
    }

    /// <summary>The player has typed in the friend's code before using the link.</summary>
    [Fact]
    public void An_invitation_by_a_mob_member_is_rewarded_without_an_error()
    {
        _home.PlayToHood();
        string code = FindFriendCode();
        MobAddWidgetCtrl.RecruitMobCode(code.Replace(" ", "", StringComparison.Ordinal));
        Util.ParseUpdateUrlParams($"vornhaven://join?mobCode={code}");
        _home.Do("until COLLECT; wait 1; click COLLECT; wait 8");
        Assert.Equal(("500007", false), (User.instance.info.referralId, _home.Shows("Oops")));
    }

    [Fact]
    public void An_invalid_invitation_code_is_reported()
    {
        Util.ParseUpdateUrlParams("vornhaven://join?mobCode=123456789");
        _home.PlayToHood();
        _home.Do("until COLLECT; wait 1; click COLLECT; wait 1");
        Assert.True(_home.Shows("Invalid Mob Code"));
    }

    /// <summary>Returns the mob code of the player with the id 500007.</summary>
    string FindFriendCode()
    {
        string code = "";
        IO.Api("user/get_shared", new() { ["uids"] = "500007" },
            _ => code = Util.FormatMobCode(UserStore.instance.GetUser("500007")!.info.mobCode, 3), IORequestOptions.Signed);
        _home.PlayUntil(() => code != "", "the friend");
        return code;
    }

    /// <summary>Replaces the external shop in which players buy diamonds.</summary>
    sealed class StandIn : IPurchaseHandler
    {
        public Action<bool>? Answer { get; private set; }

        public void Init() { }

        public void PurchaseItem(Items.ItemConf pack, Action<bool> callback) => Answer = callback;

        public void SetUpdateStatusCallback(Action<string>? callback) { }

        public string GetLocalizedPrice(Items.ItemConf pack) => "0,99";
    }
}
