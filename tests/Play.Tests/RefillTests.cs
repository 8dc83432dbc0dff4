using System.Globalization;

namespace Play.Tests;

/// <summary>The window that offers missing resources, and its callbacks. Each caller receives exactly one answer.</summary>
public sealed class RefillTests
{
    /// <summary>
    /// Price, as the amount by which it exceeds what the player has; what the player does in the window;
    /// the expected answer; and the diamonds that it costs: one for 1,000 cash or for 100 product.
    /// </summary>
    static readonly (string Price, string Steps, string Answer, long Diamonds)[] Ways =
    [
        ("c=0", "wait 0.1", "ready", 0),
        ("c=1", "click BuyButton; wait 2", "ready", 1),
        ("c=2500", "click BuyButton; click BuyButton; click BuyButton; wait 2", "ready", 3),
        ("c=2500 p=50", "click BuyButton; wait 3", "ready", 4),
        ("c=2500", "click CancelButton; wait 1", "no", 0),
        ("c=2500", "key Escape; wait 1", "no", 0),
        ("c=2500 sc=-2", "click CancelButton; wait 1", "no", 0), // needs three diamonds, but the price leaves only two
        ("c=100000000", "click BuyButton; wait 1", "no", 0), // more than any storage can hold
        ("sc=1", "click BuyButton; wait 1", "no", 0), // leads to the market
    ];

    [Fact]
    public void Every_outcome_of_a_refill_calls_back_once()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        var stats = User.instance.stats;
        List<string> answers = [];
        foreach (var (price, steps, answer, diamonds) in Ways)
        {
            answers.Clear();
            long before = stats.specialCash;
            Ask(price);
            home.Play(1);
            if (diamonds > 0) Ask(price); // a second caller asks while the window is open
            home.Do(steps);
            string expected = diamonds > 0 ? $"no {answer}" : answer;
            Assert.Equal((price, expected, before - diamonds), (price, string.Join(' ', answers), stats.specialCash));
        }
        SavedState.AssertUnchangedAfterRestart(home);

        void Ask(string price) => UIController.instance!.PayOrRefill(
            new(Of(price, "c"), Of(price, "p"), Of(price, "sc")), () => answers.Add("ready"), () => answers.Add("no"));

        long Of(string price, string key)
        {
            string? part = price.Split(' ').FirstOrDefault(part => part.StartsWith(key + "=", StringComparison.Ordinal));
            return part is null ? 0 : stats[key] + long.Parse(part[(key.Length + 1)..], CultureInfo.InvariantCulture);
        }
    }

    [Fact]
    public void A_refill_question_closes_when_the_player_leaves_the_hood()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        bool? answer = null;
        UIController.instance!.ShowRefillWindow("c", User.instance.stats.cash + 1, isDone => answer = isDone);
        home.Do("wait 1; visit 500103");
        Assert.False(answer);
        Assert.Null(home.App.Screen.Down<RefillWindowCtrl>());
    }

    /// <summary>The game does not know yet that the player has no diamonds left.</summary>
    [Fact]
    public void A_refused_refill_shows_the_reason()
    {
        using Home home = new(backstage: TestConfigurations.WithInitialStat("sc", 0));
        home.PlayAsNewcomer();
        User.instance.stats.specialCash = 50;
        UIController.instance!.ShowRefillWindow("c", User.instance.stats.cash + 1, static _ => { });
        home.Do("wait 1; click BuyButton; wait 2");
        Assert.True(home.Shows("You don't have enough <b>Diamonds</b>"));
    }

    /// <summary>The player has 500 cash and wants an upgrade that costs 6,000. Cash is only sold in whole packs.</summary>
    [Fact]
    public void An_upgrade_starts_automatically_after_the_refill()
    {
        using Home home = new(backstage: TestConfigurations.WithInitialStat("c", 500));
        home.PlayAsNewcomer();
        var mansion = SceneController.instance!.itemsHelper.GetSceneItem("tc")!;
        UIController.instance!.ShowSceneItemUpgradeWindow(mansion);
        home.Do("wait 1; click ActButton; wait 1");
        Assert.True(home.Shows("6,000</color></b> Cash"));
        home.Do("click BuyButton; wait 3");
        Assert.Equal((SceneItemState.Building, 500, 44), (mansion.state, User.instance.stats.cash, User.instance.stats.specialCash));
        SavedState.AssertUnchangedAfterRestart(home);
    }
}
