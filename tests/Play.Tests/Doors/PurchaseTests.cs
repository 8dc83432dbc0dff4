using Doors;
using Doors.Purchases;
using Server;

namespace Play.Tests;

/// <summary>
/// Purchases on phones. Each payment is delivered exactly once, whatever fails
/// in the shop, the game or the server. Each purchase calls its callback once.
/// </summary>
public sealed class PurchaseTests
{
    const string Pay = "until Pay; wait 0.5; click Pay", Verify = "; until Yes, Continue; wait 0.5; click Yes, Continue";

    static long Diamonds => User.instance.stats.specialCash;

    /// <param name="steps">The player's steps in the shop.</param>
    /// <param name="now">Diamonds gained by the time the purchase has been answered.</param>
    /// <param name="later">Diamonds gained after the next start, in total.</param>
    [Theory]
    [InlineData(Mood.Serves, Pay + Verify, "successfully", 180, 180)]
    [InlineData(Mood.Serves, "until Cancel; wait 0.5; click Cancel", "UserCancelled", 0, 0)]
    [InlineData(Mood.Serves, Pay + "; until Yes, Continue; wait 0.5; click Cancel", "Please Wait", 0, 180)] // stopped by a developer
    [InlineData(Mood.Refuses, Pay, "PaymentDeclined", 0, 0)]
    [InlineData(Mood.Stalls, "", "Unknown", 0, 0)]
    [InlineData(Mood.Lies, Pay + Verify, "Unable to verify", 0, 0)]
    [InlineData(Mood.Dies, Pay, "Unknown", 0, 180)]
    public void Every_outcome_calls_back_once(Mood mood, string steps, string told, long now, long later)
    {
        using Home home = Begin(secrets => new(new(mood, secrets.Shop)));
        long before = Diamonds;
        List<bool> answers = [];
        string status = "";
        PurchaseHandler.instance.SetUpdateStatusCallback(text => status = text);
        PurchaseHandler.instance.PurchaseItem(Items.instance.GetItemByName("PACK_1")!, answers.Add);
        if (steps != "") home.Do(steps);
        home.Play(125);
        Assert.Equal([now > 0], answers);
        Assert.Contains(told, status);
        Assert.Equal(now, Diamonds - before);

        home.Restart(kills: true);
        home.PlayToHood();
        home.Play(3);
        Assert.Equal(later, Diamonds - before);
        Assert.Equal(later > now, home.Shows("In-app Purchase"));
    }

    [Fact]
    public void An_unavailable_shop_shows_an_error()
    {
        using Home home = Begin(secrets => new(new(Mood.Serves, secrets.Shop)) { IsOpen = false }, ConfigPlatforms.iOS);
        home.Do("open MarketWindow; wait 2; click $4.99; wait 0.1");
        Assert.True(home.Shows("Unable to initialize"));
        Assert.Equal("purchase_module_not_initialized", PurchaseHandler.instance.GetLastPurchaseError());
    }

    /// <summary>Only one purchase can run at a time. If the player clicks again, the status of the first one stays visible.</summary>
    [Fact]
    public void A_second_click_keeps_the_status_of_the_running_purchase()
    {
        using Home home = Begin(secrets => new(new(Mood.Stalls, secrets.Shop)));
        home.Do("open MarketWindow; wait 2; click $4.99; wait 1; click $0.99; wait 1");
        Assert.True(home.Shows("Invoking Purchase"));
        home.PlayUntil(() => home.Shows("Purchase Failed: Unknown"), "what came of it");
        home.Do("click $0.99; wait 3");
        Assert.True(home.Shows("Invoking Purchase"));
    }

    /// <summary>
    /// The suitcase is sold for two hours, once per player. Meanwhile, other
    /// packs contain a bonus. Afterwards, everything about the offer disappears.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_limited_offer_disappears_when_it_expires_or_is_bought(bool isBought)
    {
        long end = new DateTimeOffset(2026, 6, 1, 14, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        string master = TestConfigurations.Packaged.Replace("\"vt\":\"0\"", $"\"vt\":\"{end}\"")
            .Replace("\"name\":\"CSN\"", "\"name\":\"CSN\",\"C\":{\"v\":\"SALE_SUNSET\"}");
        using Home home = BeginWith(secrets => new PhoneShopStandIn(new(Mood.Serves, secrets.Shop)), master: master);
        long before = Diamonds;
        var display = PlayModeOverlayWindowCtrl.instance!;
        home.Do("open MarketWindow; wait 2");
        Assert.Equal((true, true, true), (HasSuitcase(), IsOnSale(), home.Shows("Ends In 1h 59m")));
        Assert.True(home.Shows("<b>+90</b> Sunset Sale"));
        if (isBought)
        {
            home.App.Screen.Down<LimitedOfferWidgetCtrl>()!.OnClickButtonDetails();
            home.Do($"until Only $4.99; wait 1; click Only $4.99; {Pay}{Verify}; wait 10");
            Assert.Equal(900 + 100, Diamonds - before); // including the bonus for the first purchase
        }
        else
        {
            home.Clock.Advance(TimeSpan.FromHours(2));
            home.Play(2);
        }
        Assert.Equal((false, isBought, false), (HasSuitcase(), IsOnSale(), home.Shows("Suitcase")));
        Assert.Null(home.App.Screen.Down<LimitedOfferWindowCtrl>());
        Assert.NotNull(MarketWindowCtrl.instance);

        bool HasSuitcase() => display.LimitedOfferContainer.Node.Active;
        bool IsOnSale() => display.SaleContainer.Node.Active;
    }

    /// <summary>Otherwise, a crash could lose the payment.</summary>
    [Fact]
    public void A_payment_is_only_finished_after_its_receipt_is_saved()
    {
        Counter counter = new();
        PaymentStandIn till = null!;
        using Home home = BeginWith(secrets =>
        {
            till = new(Mood.Serves, secrets.Shop);
            return counter;
        });
        string blocked = Path.Combine(home.GameFolder, "store.json.new");
        Payment payment = new("vornhaven.diamonds.1", till.Sign("vornhaven.diamonds.1").ToString());
        LocalStore.instance.Flush(); // no other data has to be written
        Directory.CreateDirectory(blocked);
        counter.Paid!(payment);
        Assert.Empty(counter.Finished);
        Directory.Delete(blocked);
        counter.Paid(payment);
        Assert.Equal([payment], counter.Finished);
        Assert.NotEmpty(home.TakeFailures());
    }

    /// <summary>
    /// The second receipt is forged, the third is for a product that is no
    /// longer sold, and the fourth was delivered, but its answer was lost.
    /// </summary>
    [Fact]
    public void Undelivered_purchases_are_delivered_in_order_of_payment()
    {
        PaymentStandIn till = null!, forger = new(Mood.Lies, "");
        using Home home = Begin(secrets => new(till = new(Mood.Serves, secrets.Shop)));
        long before = Diamonds;
        Json[] receipts = [Paid(till, 2), Paid(forger, 6), Paid(till, 0), Paid(till, 1), Paid(till, 3)];
        string[] ids = [.. receipts.Select(static receipt => receipt["TransactionID"]!.Text!)];
        for (int i = 0; i < ids.Length; i++) UndeliveredReceipts.Keep(ids[i], receipts[i]);
        bool isGiven = false;
        Dictionary<string, string?> fields = new() { ["receipt"] = receipts[3].ToString() };
        IO.Api("purchase/buy", fields, reply => isGiven = reply.IsAccepted, IORequestOptions.Signed);
        home.PlayUntil(() => isGiven, "the fourth");

        home.Restart(kills: true);
        home.PlayToHood();
        List<string> sent = [];
        IO.instance.OnIOResponse += reply =>
        {
            string? receipt = reply.orgOptions.originalRequestParams?.GetValueOrDefault("receipt");
            if (receipt is not null) sent.Add(Json.Parse(receipt)!["TransactionID"]!.Text!);
        };
        home.Play(30);
        Assert.Equal(ids, sent);
        Assert.Equal(ids[1..3], UndeliveredReceipts.All);
        long given = Diamonds - before;
        Assert.Equal(80 + 100 + 260 + 10 + 480 + 30, given); // including the bonuses for the first purchase and for those soon after

        home.Restart();
        home.PlayToHood();
        home.Play(20);
        Assert.Equal((given, 2), (Diamonds - before, UndeliveredReceipts.All.Count));

        static Json Paid(PaymentStandIn till, int size) => till.Sign($"vornhaven.diamonds.{size}");
    }

    static Home Begin(Func<Secrets, PhoneShopStandIn> makeShop, string platform = ConfigPlatforms.Android) => BeginWith(makeShop, platform);

    static Home BeginWith(Func<Secrets, IPhoneShop> makeShop, string platform = ConfigPlatforms.Android, string? master = null)
    {
        Home home = new(master, start: "day3", platform: platform, doors: secrets =>
            PurchaseHandler.instance.purchaseHandler = new PurchaseHandlerIAP(makeShop(secrets)));
        home.PlayToHood();
        home.Play(2);
        return home;
    }

    sealed class Counter : IPhoneShop
    {
        public Action<Payment>? Paid { get; private set; }
        public List<Payment> Finished { get; } = [];

        public void Open(IReadOnlyList<string> products, Action<Payment> paid, Action<IReadOnlyDictionary<string, string>?> then) =>
            Paid = paid;
        public void Buy(string product, Action<string> failed) { }
        public void Finish(Payment payment) => Finished.Add(payment);
    }
}
