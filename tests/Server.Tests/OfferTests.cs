using Catalogue;

namespace Server.Tests;

public sealed class OfferTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    static string Id(string name) => $"{Items.GetItemByName(name)!.itemId}";

    [Fact]
    public async Task Who_comes_back_after_a_week_gets_cash_for_each_of_his_levels_once()
    {
        using Town town = new("month");
        var player = await town.SignIn();
        Assert.Equal("claimed", (await Claim(player, "WELCOME_BACK_BONUS"))["err"]!.Text); // he is new
        town.Clock.Advance(TimeSpan.FromDays(6));
        player = await town.SignIn(player.Key);
        Assert.NotEqual(0, player.Start["offers"]![Id("WELCOME_BACK_BONUS")]!.Whole);
        town.Clock.Advance(TimeSpan.FromDays(8));
        await town.SignIn(player.Key);
        player = await town.SignIn(player.Key); // it waits for him
        long level = player.Start["stats"]!["l"]!.Whole!.Value, cash = player.Start["stats"]!["c"]!.Whole!.Value;

        var reply = await Claim(player, "WELCOME_BACK_BONUS");
        Assert.Equal((500 * level, cash + 500 * level), (reply["_ofcl"]!["dbup"]!["c"]!.Whole, reply["_ls"]!["c"]!.Whole));
        Assert.Equal("claimed", (await Claim(player, "WELCOME_BACK_BONUS"))["err"]!.Text);
        Assert.Equal("claimed", (await town.Call("offers/claim", player.Sign(("ofid", "0" + Id("WELCOME_BACK_BONUS")))))["err"]!.Text);

        Task<Json> Claim(Visitor who, string offer) => town.Call("offers/claim", who.Sign(("ofid", Id(offer))));
    }

    [Theory]
    [InlineData("PACK_6", "iid")] // costs real money
    [InlineData("RATE_GAME_ANDROID", "claimed")] // for phones
    public async Task Nobody_helps_himself(string offer, string error)
    {
        using Town town = new();
        Assert.Equal(error, (await town.Call("offers/claim", (await town.SignIn()).Sign(("ofid", Id(offer)))))["err"]!.Text);
    }
}
