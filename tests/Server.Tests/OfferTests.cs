/*
 * Checks claiming offers, redeeming promo codes and buying deals through the server's request
 * interface. A test starts its own TestServer, signs in a player and sends signed requests with
 * town.Call, so no game state passes from one test to another. Replies are compared as JSON:
 * refusals show up in "err" or "errin", and changed player values in "_ls". Balances are checked
 * against the values from the sign-in, so the order of the requests inside a test matters.
 */
using Catalogue;

namespace Server.Tests;

public sealed class OfferTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    /// <summary>
    /// Requests name an offer by its item id, written as text. A name missing from the catalogue
    /// makes the test fail here with a null reference.
    /// </summary>
    static string Id(string name) => $"{Items.GetItemByName(name)!.itemId}";

    [Fact]
    public async Task Returning_players_can_claim_a_cash_bonus_once()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        Assert.Equal("claimed", (await Claim(player, "WELCOME_BACK_BONUS"))["errin"]!.Text); // not for new players
        // The offer appears at a sign-in that follows six days of absence.
        town.Clock.Advance(TimeSpan.FromDays(6));
        player = await town.SignIn(player.Key);
        Assert.NotEqual(0, player.Start["offers"]![Id("WELCOME_BACK_BONUS")]!.Whole);
        // Signs in twice in a row after the second absence, because a sign-in that directly
        // follows another must not withdraw the offer.
        town.Clock.Advance(TimeSpan.FromDays(8));
        await town.SignIn(player.Key);
        player = await town.SignIn(player.Key); // the bonus is still available
        long level = player.Start["stats"]!["l"]!.Whole!.Value, cash = player.Start["stats"]!["c"]!.Whole!.Value;

        var reply = await Claim(player, "WELCOME_BACK_BONUS");
        // "dbup" holds the amount given and "_ls" the new total. At level 4 with 1,000 cash that
        // would be 2,000 and 3,000.
        Assert.Equal((500 * level, cash + 500 * level), (reply["_ofcl"]!["dbup"]!["c"]!.Whole, reply["_ls"]!["c"]!.Whole));
        Assert.Equal("claimed", (await Claim(player, "WELCOME_BACK_BONUS"))["errin"]!.Text);
        // A leading zero changes the text but not the number, so the server has to recognise the
        // offer as the one already claimed.
        Assert.Equal("claimed", (await town.Call("offers/claim", player.Sign(("ofid", "0" + Id("WELCOME_BACK_BONUS")))))["errin"]!.Text);

        Task<Json> Claim(TestClient who, string offer) => town.Call("offers/claim", who.Sign(("ofid", Id(offer))));
    }

    [Theory]
    [InlineData("PACK_6", "nf")] // costs real money
    [InlineData("DAY_1", "nf")] // the boat has to be sent first
    [InlineData("RATE_GAME_ANDROID", "nf")] // only for phones
    [InlineData("BUILDER_OFFER_2", "inv dbue")] // the player has 50 diamonds, and needs 250
    [InlineData("DEAL_PEDDLER", "nf")] // not available for new players
    public async Task Unavailable_offers_cannot_be_claimed(string offer, string error)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var reply = await town.Call("offers/claim", player.Sign(("ofid", Id(offer))));
        // Joins both error fields, so "inv dbue" means "inv" in "err" and "dbue" in "errin"; Trim
        // drops the space when one is absent. A refused claim must also report no changed stats.
        Assert.Equal((error, null), ($"{reply["err"]?.Text} {reply["errin"]?.Text}".Trim(), reply["_ls"]));
    }

    /// <summary>The builder costs 60,000 cash, and the dealer wants 400 product.</summary>
    [Fact]
    public async Task Offers_charge_their_price_and_cannot_be_claimed_twice()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        var before = player.Start["stats"]!;
        var hire = player.Sign(("ofid", Id("BUILDER_OFFER_1")));
        var hired = await town.Call("offers/claim", hire);
        Assert.Equal((before["c"]!.Whole - 60_000, before["bcm"]!.Whole + 1, 1L),
            (hired["_ls"]!["c"]!.Whole, hired["_ls"]!["bcm"]!.Whole, hired["_lof"]![Id("BUILDER_OFFER_1")]!.Whole));
        // Sending the same signed form again returns the first reply without a second charge,
        // while a newly signed claim counts as a new attempt and is refused.
        Assert.Equal(hired.ToString(), (await town.Call("offers/claim", hire)).ToString()); // the reply was lost
        Assert.Equal("claimed", (await town.Call("offers/claim", player.Sign(("ofid", Id("BUILDER_OFFER_1")))))["errin"]!.Text);

        var sold = await town.Call("offers/claim", player.Sign(("ofid", Id("DEAL_PEDDLER"))));
        // Compared with the values before the hiring: 60,000 paid to the builder less 12,000
        // received from the dealer leaves cash 48,000 lower.
        Assert.Equal((before["p"]!.Whole - 400, before["c"]!.Whole - 48_000), (sold["_ls"]!["p"]!.Whole, sold["_ls"]!["c"]!.Whole));
        Assert.Equal("claimed", (await town.Call("offers/claim", player.Sign(("ofid", Id("DEAL_PEDDLER")))))["errin"]!.Text);
        // Unlike the builder, the dealer can be used again once twelve hours have passed.
        town.Clock.Advance(TimeSpan.FromHours(12));
        Assert.Equal("s", (await town.Call("offers/claim", player.Sign(("ofid", Id("DEAL_PEDDLER")))))["status"]!.Text);
    }

    /// <summary>Codes can be written in upper or lower case, and with spaces.</summary>
    [Fact]
    public async Task Promo_codes_can_be_redeemed_once()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        List<string> answers = [];
        foreach (string code in (string[])["hot Sauce ", "HOTSAUCE", "gullface", "", " ", "NOTHING", "firstnight", new string('A', 10_000)])
        {
            var reply = await town.Call("offers/trigger_promo_code", player.Sign(("pcd", code)));
            // A success is noted as the diamonds given and the new total: 50 + 25 gives "25 75",
            // and the next valid code "25 100".
            answers.Add(reply["err"]?.Text ?? $"{reply["_prmcd"]!["dbup"]!["sc"]!.Whole} {reply["_ls"]!["sc"]!.Whole}");
        }
        Assert.Equal(["25 75", "claimed", "25 100", "inv", "inv", "nf", "expired", "inv"], answers);
    }

    /// <summary>Includes requests that only a manipulated client can send.</summary>
    [Theory]
    [InlineData("CASH_REFILL", "3", "c+3000 sc-3")]
    [InlineData("CASH_SUITCASE", "1", "dbue")] // costs 60 diamonds, and the player has 50
    [InlineData("CASH_REFILL", "-3", "inv")]
    [InlineData("CASH_REFILL", "0", "inv")]
    [InlineData("CASH_REFILL", "99999999999", "inv")]
    [InlineData("CASH_REFILL", "2147483647", "dbue")]
    [InlineData("PACK_6", "1", "iid")]
    [InlineData("TC_L10", "1", "iid")]
    [InlineData("SHIELD_6H", "2", "sc-18")] // 10 % discount
    [InlineData("SHIELD_6H", "9", "dbue")]
    [InlineData("SHIELD_6H", "5", "sc-44")]
    public async Task Deals_charge_the_right_price_and_reject_invalid_amounts(string deal, string count, string expected)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // The count goes out as raw text. 99999999999 does not fit in an int and is invalid,
        // whereas 2147483647 just fits and must end as too expensive, not as an overflowed price.
        var reply = await town.Call("inventory/buy_deal", player.Sign(("iid", Id(deal)), ("c", count)));
        // Lists the returned stats in ordinal order with signed differences, such as "c+3000
        // sc-3", so an unexpected change to another stat fails the comparison too.
        string changes = string.Join(' ', (reply["_ls"]?.Keys ?? []).Order(StringComparer.Ordinal)
            .Select(key => $"{key}{reply["_ls"]![key]!.Whole - player.Start["stats"]![key]!.Whole:+0;-0}"));
        Assert.Equal(expected, reply["err"]?.Text ?? changes);
        // The cost reported under "_inuse" is already negative, so -18 has to match the ending
        // "sc-18".
        if (reply["err"] is null) Assert.EndsWith($"sc{reply["_inuse"]?["dbue"]?["sc"]?.Whole}", changes, StringComparison.Ordinal);
    }
}
