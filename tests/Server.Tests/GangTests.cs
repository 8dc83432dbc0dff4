using Catalogue;

namespace Server.Tests;

/// <summary>A player in a gang, and what its members do for each other.</summary>
public sealed class GangTests
{
    const string Requests = "clan_requests", House = "clan_building_1";

    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    /// <summary>Of those that take somebody in, or of those that don't, the one with the most experience.</summary>
    static async Task<string> Find(Town town, Visitor player, bool isOpen = true)
    {
        var list = (await town.Call("clans/get_clans", player.Sign(("stat", "stats.clxp"))))["_cldata"]!;
        long since = town.Clock.Now.ToUnixTimeSeconds() - 86_400;
        return Enumerable.Range(0, list.Count).Select(index => list[index]!)
            .First(gang => gang["info"]!["t_rms"]!.Whole > since == isOpen)["clid"]!.Text!;
    }

    static async Task<string> Join(Town town, Visitor player, string? gang = null)
    {
        gang ??= await Find(town, player);
        var reply = await town.Call("clans/join", player.Sign(("clid", gang)));
        Assert.Equal((gang, gang), (reply["_lui"]?["clid"]?.Text, reply["_cldata_full"]?[0]?["clid"]!.Text));
        return gang;
    }

    static Task<Json> Ask(Town town, Visitor player) => town.Call("clans/ask_backup", player.Sign(("m", "Help!")));

    static async Task<Json> Read(Town town, Visitor player, string type, string gang) =>
        (await town.Call("feed/get_feeds", player.Sign(("type", type), ("touid", gang))))[type]!;

    static async Task<Json> UnitsOf(Town town, Visitor player) =>
        (await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!["units"]!;

    static int Count(Json? camp) => Camp.Entries(camp).Sum(static unit => unit.Count);

    [Theory]
    [InlineData("a gang that nobody knows", "clnf")]
    [InlineData("a beginner", "cljll")]
    [InlineData("a second gang", "exists")]
    [InlineData("an hour has not passed", "clji")]
    [InlineData("its doors are closed", "clinnf")]
    [InlineData("it is full", "clmaxmc")]
    public async Task A_gang_does_not_take_in_everybody(string reason, string code)
    {
        using Town town = new(reason == "a beginner" ? null : "month");
        var player = await town.SignIn();
        string gang = await Find(town, player, isOpen: code != "clinnf");
        switch (code)
        {
            case "clnf": gang = "1"; break;
            case "exists": await Join(town, player); break;
            case "clji":
                await Join(town, player);
                await town.Call("clans/leave", player.Sign());
                town.Clock.Advance(TimeSpan.FromMinutes(59));
                break;
            case "clmaxmc":
                gang = "700001"; // the smallest has room for one
                while (await Find(town, player) is var open && open != gang && await IsClosed()) town.Clock.Advance(TimeSpan.FromHours(6));
                await Join(town, await town.SignIn(), gang);
                break;
        }
        var refusal = await town.Call("clans/join", player.Sign(("clid", gang)));
        Assert.Equal((code, code == "clji" ? 60 : null), (refusal["err"]?.Text, refusal["errtl"]?.Whole));
        if (code != "clji") return;
        town.Clock.Advance(TimeSpan.FromMinutes(1));
        await Join(town, player);

        async Task<bool> IsClosed()
        {
            var info = (await town.Call("clans/get", player.Sign(("clid", gang))))["_cldata_full"]![0]!["info"]!;
            return info["t_rms"]!.Whole + 86_400 <= town.Clock.Now.ToUnixTimeSeconds();
        }
    }

    [Fact]
    public async Task Whoever_asks_gets_mercs_although_he_has_left_and_the_server_was_off()
    {
        using Town town = new(newcomer: "month");
        var player = await town.SignIn();
        string gang = await Join(town, player);
        int before = Count((await UnitsOf(town, player))[House]);
        // An impatient player: all ten arrive in the same moment.
        var replies = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => Ask(town, player)));
        Assert.Equal(1, replies.Count(static reply => reply["nfo"] is not null));
        Assert.Equal(1, (await Read(town, player, Requests, gang)).ToString().Split("Help!").Length - 1);
        town.Clock.Advance(TimeSpan.FromMinutes(5));
        int some = Count((await UnitsOf(town, await town.SignIn(player.Key)))[House]);
        town.Restart();
        town.Clock.Advance(TimeSpan.FromDays(1));
        player = await town.SignIn(player.Key);
        var units = (await UnitsOf(town, player))[House];
        Assert.InRange(some, before, before + 3);
        Assert.Equal(before + 3, Count(units));
        Assert.Equal((1, 3), (player.Start["stats"]!["clrqaskc"]!.Whole, player.Start["stats"]!["clrqrcc"]!.Whole));
        Assert.All(Camp.Entries(units), static unit => Assert.True(Items.IsBackup(Items.GetItem(unit.Unit)!)));
        Assert.Empty(town.Told);
    }
}
