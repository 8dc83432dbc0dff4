/*
 * Buys a pack in a simulated browser and checks the answer, the status text and the diamonds
 * gained. Open connects page, network and purchase handler and keeps the network in _network; Buy
 * starts the purchase, plays the steps through consent, sign-in and payment, and collects what the
 * handler reports. The moods decide where along this way something fails.
 */
using Doors;
using Doors.Network;
using Doors.Page;
using Doors.Purchases;
using Doors.SignIn;

namespace Play.Tests;

/// <summary>Purchases in a browser, where the player pays through a social network and has to sign in there first.</summary>
public sealed class WebPurchaseTests
{
    /// <summary>
    /// The scripts build on each other: Pay contains SignIn, which contains Agree, so a test can
    /// stop at any station and add its own click. Mind the separators: Verify begins with one and
    /// SignIn ends with one, while Agree and Pay have none at their ends.
    /// </summary>
    const string Agree = "until Continue; wait 0.5; click Continue", Verify = "; until Yes, Continue; wait 0.5; click Yes, Continue";
    const string SignIn = Agree + "; until Yes, Sign In; wait 0.5; click Yes, Sign In; until Continue; wait 0.5; ";
    const string Pay = SignIn + "click Continue; until Pay; wait 0.5; click Pay";

    NetworkStandIn? _network;

    static long Diamonds => User.instance.stats.specialCash;

    [Theory]
    [InlineData(Mood.Serves, Pay + Verify, "Successfully", 180)]
    [InlineData(Mood.Serves, SignIn + "click Cancel", "Facebook Purchase Cancelled", 0)]
    [InlineData(Mood.Serves, SignIn + "click Continue; until Cancel; wait 0.5; click Cancel", "Purchase Cancelled", 0)]
    [InlineData(Mood.Serves, "until Cancel; wait 0.5; click Cancel", "Failed Connecting", 0)]
    [InlineData(Mood.Refuses, Agree, "Failed Connecting", 0)]
    [InlineData(Mood.Serves, Agree + "; until Yes, Sign In; wait 125; click Yes, Sign In", "Purchase Cancelled", 0)]
    [InlineData(Mood.Stalls, "", "Purchase Cancelled", 0)]
    [InlineData(Mood.Lies, Pay + Verify, "Unable To Verify", 0)]
    public void Every_outcome_calls_back_once(Mood mood, string steps, string told, long gain)
    {
        using ProviderStandIn provider = new(mood);
        using Home home = Open(mood, provider, mood);
        long before = Diamonds;
        var (answers, status) = Buy(home, steps);
        // The list must hold exactly one answer, so a purchase that reports failure first and
        // success later fails even if the gain is right.
        Assert.Equal([gain > 0], answers);
        Assert.Contains(told, status);
        Assert.Equal(gain, Diamonds - before);
    }

    /// <summary>The payment has succeeded, but the game was not told. The network reports it after the next sign-in.</summary>
    [Fact]
    public void Payments_reported_after_the_next_sign_in_are_delivered_once()
    {
        using ProviderStandIn provider = new(Mood.Serves);
        using Home home = Open(Mood.Serves, provider, till: Mood.Dies);
        long before = Diamonds;
        Assert.Equal([false], Buy(home, Pay).Answers);
        home.Restart(kills: true);
        home.PlayToHood();
        // Signs in without starting a purchase, so the diamonds that follow can only stem from the
        // earlier payment.
        _network!.Init(() => _network.LogIn([], static _ => { }));
        home.Do("until Yes, Sign In; wait 0.5; click Yes, Sign In; wait 10");
        Assert.Equal(180, Diamonds - before);
        home.Restart();
        home.PlayToHood();
        Buy(home, SignIn + "click Cancel");
        // Buy has signed in once more, which gives the network another chance to report the
        // payment. The gain must stay at 180 and not become 360.
        Assert.Equal(180, Diamonds - before);
        Assert.Equal("EUR 4", PurchaseHandler.instance.GetLocalizedPrice(Items.instance.GetItemByName("PACK_3")!));
    }

    static (List<bool> Answers, string Status) Buy(Home home, string steps)
    {
        List<bool> answers = [];
        string status = "";
        PurchaseHandler.instance.SetUpdateStatusCallback(text => status = text);
        PurchaseHandler.instance.PurchaseItem(Items.instance.GetItemByName("PACK_1")!, answers.Add);
        if (steps != "") home.Do(steps);
        // Plays on long enough for requests without an answer to time out, as in the case without
        // steps, and for a surplus second answer to be recorded.
        home.Play(125);
        return (answers, status);
    }

    /// <summary>
    /// The mood applies to the page and the network, till to the part that receives the shop's
    /// secret. Keeping them apart lets a payment succeed while its report gets lost.
    /// </summary>
    Home Open(Mood mood, ProviderStandIn provider, Mood till)
    {
        Home home = new(start: "day3", platform: ConfigPlatforms.WebGL, providers: provider.Settings, doors: secrets =>
        {
            _ = new BrowserBridge(new WebPageStandIn(mood));
            _network = new(mood, provider, new(till, secrets.Shop));
            PurchaseHandler.instance.purchaseHandler = new PurchaseHandlerFacebook(_network, new FBLoginHandler(_network));
        });
        home.PlayToHood();
        return home;
    }
}
