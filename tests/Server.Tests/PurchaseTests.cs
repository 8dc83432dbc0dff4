/*
 * Checks how shop receipts turn into diamonds. Pay builds a receipt signed with the server's shop
 * key, Send posts it, and Buy returns the new diamond total or 0 if nothing was credited. A new
 * purchase needs a new transaction id, because a repeated one is recognised even after a restart.
 * The server has to run with developer set to true; otherwise it refuses even a properly signed
 * receipt with "nocall".
 */
using Catalogue;

namespace Server.Tests;

/// <summary>Only receipts that the shop has signed are credited, and each of them only once.</summary>
public sealed class PurchaseTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    [Fact]
    public async Task Each_purchase_is_credited_once()
    {
        using TestServer town = new(developer: true);
        var buyer = await town.SignIn();
        var thief = await town.SignIn();
        long diamonds = buyer.Start["stats"]!["sc"]!.Whole!.Value;
        var receipt = Pay(town, "p1", "vornhaven.diamonds.1");
        // The running total is raised inside the assertion, before Buy is called, and later checks
        // build on it.
        Assert.Equal(diamonds += 80 + 100, await Buy(buyer, receipt)); // the first purchase includes a bonus
        Assert.Equal(0, await Buy(buyer, receipt)); // repeated because the reply was lost
        Assert.Equal("claimed", (await Send(thief, receipt))["err"]!.Text);

        town.Restart();
        buyer = await town.SignIn(buyer.Key);
        // One purchase is counted although the receipt was sent three times.
        Assert.Equal((diamonds, 1L, 99L), (Stat("sc"), Stat("prc"), Stat("prv")));
        Assert.Equal(0, await Buy(buyer, receipt));
        var again = Pay(town, "p2", "com.some.game.vornhaven.diamonds.2"); // some shops add a prefix
        Assert.Equal(diamonds += 260 + 10, await Buy(buyer, again)); // bonus for another purchase within a few days
        town.Clock.Advance(TimeSpan.FromDays(4));
        // After four days the bonus for a quick further purchase has ended. The league is written
        // to storage during the restart, and signing in again gives the client a valid session.
        town.Restart(() => town.Run("INSERT OR REPLACE INTO record VALUES ($1, 'info', 'trnmlg', '6')", buyer.User));
        buyer = await town.SignIn(buyer.Key);
        // 80 diamonds and 15 % more make 92.
        Assert.Equal(diamonds + 92, await Buy(buyer, Pay(town, "p3", "vornhaven.diamonds.1"))); // 15 % more in the highest league

        // Reads the buyer variable when called, so it sees the latest sign-in.
        long Stat(string name) => buyer.Start["stats"]![name]!.Whole!.Value;

        async Task<long> Buy(TestClient who, Json paid)
        {
            var reply = await Send(who, paid);
            Assert.Equal("s", reply["status"]!.Text);
            return Util.GetLong(reply, ["_ls", "sc"]);
        }

        Task<Json> Send(TestClient who, Json paid) => town.Call("purchase/buy", who.Sign(("receipt", paid.ToString())));
    }

    [Theory]
    [InlineData("purchase/buy", "receipt", "forged", "inv")]
    [InlineData("purchase/buy_ios", "receipt", "changed", "inv")]
    [InlineData("fbcredits/purchase_verify", "order_data", "forged", "inv")]
    [InlineData("purchase/buy", "receipt", "no JSON", "inv")]
    [InlineData("purchase/buy", "receipt", "unknown product", "nf")]
    [InlineData("purchase/buy", "receipt", "player's server", "nocall")]
    public async Task Invalid_receipts_are_rejected(string path, string field, string kind, string error)
    {
        using TestServer town = new(developer: kind != "player's server");
        var player = await town.SignIn();
        var receipt = Pay(town, "p1", kind == "unknown product" ? "vornhaven.diamonds" : "vornhaven.diamonds.6");
        if (kind == "forged") receipt["Signature"] = SecureHash.sha256(receipt["Payload"]!.Text!, "");
        // Alters the signed text but keeps the old signature, which then no longer matches.
        if (kind == "changed") receipt["Payload"] = receipt["Payload"]!.Text!.Replace("p1", "p2");
        // Adds an unsigned item id that names a real pack. The unknown product must still give
        // "nf", so this field cannot replace the signed product.
        receipt["itemId"] = Items.GetItemByName("PACK_6")!.itemId;
        var reply = await town.Call(path, player.Sign((field, kind == "no JSON" ? "{" : receipt.ToString())));
        Assert.Equal((error, null), (reply["err"]!.Text, reply["_ls"]));
    }

    static Json Pay(TestServer town, string id, string product)
    {
        // The signature covers this exact text, so it travels as a string; writing it again as
        // nested JSON could change the characters.
        string signed = new Json { ["id"] = id, ["product"] = product }.ToString();
        return new() { ["TransactionID"] = id, ["Payload"] = signed, ["Signature"] = SecureHash.sha256(signed, town.Server.Secrets.Shop) };
    }
}
