/*
 * Plays tournaments through the calls of a client and checks that standings, events, prizes, news
 * and chat agree with each other. A tournament fight takes two steps: Find draws an opponent for a
 * fee, and a Raid of type "trnm" then fights that opponent; Draw does the first and begins the
 * second. Tests place themselves shortly before or after the end by moving the clock by
 * SecondsLeft. Some stop the server through Restart to edit stored records, after which the player
 * has to sign in again.
 */
using Catalogue;
using static Server.Tests.SocketTests;

namespace Server.Tests;

/// <summary>Each <see cref="TestServer"/> starts on 1 June 2026, when a tournament has been on for twelve hours.</summary>
public sealed class TournamentTests
{
    const string Rewards = "tournament_rewards", Events = "tournament_events";

    /// <summary>
    /// The reply holds the tournament in "_trnm", the player's own state in "_trnm_state" and,
    /// after a settled tournament, the unclaimed reward in "_ltrnmwlrw".
    /// </summary>
    static async Task<Json> Ask(TestServer town, TestClient player) =>
        await town.Call("tournament/get", player.Sign(("trnmid", "now"), ("trnmdvid", "now")));

    /// <summary>
    /// Each call costs the fee, even if an opponent is already waiting. Ids in "seen" are passed
    /// over, which is how a player gets a different opponent.
    /// </summary>
    static Task<Json> Find(TestServer town, TestClient player, string seen = "") =>
        town.Call("tournament_attacklist/find_opponent", player.Sign(("f", "0"), ("skpuids", seen)));

    /// <summary>
    /// Returns the entries of one feed, with the newest at the end.
    /// </summary>
    static async Task<Json> Read(TestServer town, TestClient player, string type, string of) =>
        (await town.Call("feed/get_feeds", player.Sign(("type", type), ("touid", of))))[type]!;

    static async Task<Json[]> Rank(TestServer town, TestClient player)
    {
        var leaders = (await town.Call("leaders/get_leaders", player.Sign(("stat", "trnmp"), ("count", "200"), ("skip", "0"))))["leaders"]!;
        // Rows without points are dropped, so that the position in the array is the place among
        // those who have scored.
        return [.. Enumerable.Range(0, leaders.Count).Select(i => leaders[i]!).Where(static row => Util.GetLong(row, ["trnmp"]) > 0)];
    }

    static async Task<Raid> Draw(TestServer town, TestClient player)
    {
        string opponent = (await Find(town, player))["_lsui"]![0]!["uid"]!.Text!;
        return await Raid.Begin(town, player, opponent, "trnm");
    }

    /// <summary>
    /// The end comes from an earlier reply and the time from the clock at this moment, so the same
    /// reply can be used again after the clock has moved.
    /// </summary>
    static long SecondsLeft(Json told, TestServer town) =>
        Util.GetLong(told["_trnm"]![0], ["info", "te"]) - town.Clock.Now.ToUnixTimeSeconds();

    [Fact]
    public async Task Fights_of_other_players_are_sent_live_to_the_open_news()
    {
        using TestServer town = new("month");
        var (reader, attacker) = (await town.SignIn(), await town.SignIn());
        string cup = (await Ask(town, reader))["_trnm"]![0]!["trnmid"]!.Text!;
        using Line line = new();
        await line.Open(town, reader);
        await line.Join(reader);
        await line.Say(new(SocketPacket.Event, "join_room", $"{Events}:{cup}"));
        // Besides showing that the room is quiet, this waits until the server has processed
        // "join_room". Otherwise the fight could be over before the socket is in the room.
        Assert.False(await line.HearsMore());
        await (await Draw(town, attacker)).Fight();
        var heard = (await line.Next()).Data!;
        var news = await Read(town, reader, Events, cup);
        // The live message must contain the same entry, word for word, as the newest one in the
        // feed, together with the profile of the attacker.
        Assert.Equal((attacker.User, $"{news[news.Count - 1]}"), (heard["_lsui"]![0]!["uid"]!.Text, $"{heard["nfo"]}"));
    }

    [Fact]
    public async Task Tournament_points_of_a_fight_are_the_same_on_all_pages()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        var before = await Ask(town, player);
        string cup = before["_trnm"]![0]!["trnmid"]!.Text!;
        Assert.Equal(("a", cup), (before["_trnm"]![0]!["info"]!["s"]!.Text, before["_trnm_state"]!["trnmid"]!.Text));
        var found = await Find(town, player);
        long fee = -found["_trnmfo"]!["dbue"]!["c"]!.Whole!.Value;
        string first = found["_lsui"]![0]!["uid"]!.Text!;
        string second = (await Find(town, player, first))["_lsui"]![0]!["uid"]!.Text!;
        Assert.NotEqual(first, second);
        var waiting = await Ask(town, player); // the opponent does not change, because the player has paid
        // The profiles come in a fixed order: first the player, then the opponent.
        Assert.Equal((second, player.User, second),
            (waiting["_trnm_state"]!["opp"]!.Text, waiting["_lsui"]![0]!["uid"]!.Text, waiting["_lsui"]![1]!["uid"]!.Text));

        var raid = await Draw(town, player);
        var end = (await raid.Fight())["_lattack_end"]!;
        Assert.Equal((3L, 33L, 0L), (end["str"]!.Whole, end["trnm"]!["p"]!.Whole, end["trnm"]!["from"]!.Whole)); // in the lowest league
        var after = await Ask(town, player);
        Assert.Null(after["_trnm_state"]!["opp"]);
        Assert.Equal((33L, end["trnm"]!["to"]!.Whole), (after["viewerPosition"]!["trnmp"]!.Whole, after["viewerPosition"]!["pos"]!.Whole));
        // The pool grows by the three fees paid (two calls of Find and the one in Draw) and by
        // 20/8000 of the cash won. A fight that brings 4,000 cash adds 10. The tolerance covers
        // rounding.
        Assert.Equal(3 * fee + Util.GetLong(end, ["dbup", "c"]) * 20 / 8000, Pool(after) - Pool(before), tolerance: 1);

        var ranking = await Rank(town, player);
        Assert.Equal(33, Util.GetLong(ranking.Single(row => row["uid"]!.Text == player.User), ["trnmi", "trnmp"]));
        var events = await Read(town, player, Events, cup);
        Assert.Equal((player.User, 33), (events[events.Count - 1]!["f"]!.Text, Util.GetInt(events[events.Count - 1], ["n", "p"])));

        static long Pool(Json told) => Util.GetLong(told["_trnm"]![0], ["atomic", "c"]);
    }

    [Fact]
    public async Task Each_fight_has_a_new_opponent()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        HashSet<string> met = [];
        for (int fight = 0; fight < 20; fight++)
        {
            string opponent = (await Find(town, player))["_lsui"]![0]!["uid"]!.Text!;
            Assert.True(met.Add(opponent), $"The opponent of fight {fight + 1} is not new.");
            // Uses Raid.Begin and not Draw, which would call Find a second time and pay again.
            await (await Raid.Begin(town, player, opponent, "trnm")).Fight();
        }
    }

    /// <summary>Checked while all events still fit on one page.</summary>
    [Fact]
    public async Task Ranking_points_are_the_sum_of_the_tournament_events()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        // Moves past the end of the running tournament into the early part of the next, while it
        // has few events.
        town.Clock.Advance(TimeSpan.FromSeconds(SecondsLeft(await Ask(town, player), town)) + TimeSpan.FromHours(25.5));
        player = await town.SignIn(player.Key);
        await (await Draw(town, player)).Fight();
        string cup = (await Ask(town, player))["_trnm_state"]!["trnmid"]!.Text!;
        var events = await Read(town, player, Events, cup);
        // Adds up the points in the events for each attacker, "f".
        var told = Enumerable.Range(0, events.Count).Select(i => events[i]!).GroupBy(static row => row["f"]!.Text)
            .ToDictionary(static rows => rows.Key!, static rows => rows.Sum(static row => Util.GetLong(row, ["n", "p"])));
        var ranking = await Rank(town, player);
        Assert.InRange(ranking.Length, 3, 60);
        // A ranked player without events makes the lookup throw. The equal sums in the next check
        // cover the opposite case, an attacker with points who is missing from the ranking.
        Assert.All(ranking, row => Assert.Equal(told[row["uid"]!.Text!], Util.GetLong(row, ["trnmp"])));
        Assert.Equal(told.Values.Sum(), ranking.Sum(static row => Util.GetLong(row, ["trnmp"])));
    }

    /// <summary>At the end of the tournament, the game can be open, or closed for several days.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(21, true)]
    public async Task Tournament_rewards_match_the_ranking_and_are_paid_once(int daysLater, bool isClosed)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var told = await Ask(town, player);
        await (await Draw(town, player)).Fight();
        // One second before the end, the standings read next are those that the prizes are based
        // on.
        town.Clock.Advance(TimeSpan.FromSeconds(SecondsLeft(told, town) - 1));
        if (isClosed) town.Restart();
        player = await town.SignIn(player.Key);
        told = await Ask(town, player);
        var ranking = await Rank(town, player);
        int index = Array.FindIndex(ranking, row => row["uid"]!.Text == player.User);
        var item = Items.GetItem(int.Parse(told["_trnm"]![0]!["info"]!["item_id"]!.Text!))!;
        // The pool shown to clients does not include the amount that the catalogue item itself
        // contributes, so it is added here.
        long pool = Util.GetLong(told["_trnm"]![0], ["atomic", "c"]) + Util.GetLong(item.data, ["OW", "dbup", "c"]);
        // Distribute returns the prizes in the order of the points passed in, so the player's
        // index in the ranking also finds the player's prize.
        var expected = Prizes.Of(item).Distribute(pool, [.. ranking.Select(static row => Util.GetLong(row, ["trnmp"]))])[index];

        // Goes from one second before the end to one second after it, and then further by whole
        // days.
        town.Clock.Advance(TimeSpan.FromSeconds(2) + TimeSpan.FromDays(daysLater));
        if (isClosed) town.Restart();
        // A restart settles what happened while the game was closed. In the open game, the test
        // has to call ProcessElapsedTime itself, because TestServer switches the regular updates
        // off.
        if (isClosed) player = await town.SignIn(player.Key);
        else await town.Server.ProcessElapsedTime();
        var reward = (await Ask(town, player))["_ltrnmwlrw"]!;
        Assert.Equal((expected.Place, expected.Cash, expected.Diamonds),
            (Util.GetInt(reward, ["n", "rnk"]), Util.GetLong(reward, ["n", "dbup", "c"]), Util.GetLong(reward, ["n", "dbup", "sc"])));
        Assert.Equal(2, (await Read(town, player, Rewards, player.User)).Count);

        long number = Util.GetLong(told["_trnm"]![0], ["info", "trnmc"]);
        var past = (await town.Call("tournament/get_hall_of_fame", player.Sign(("trnmc", $"{number}"))))["data"]!;
        var own = Enumerable.Range(0, past["winners"]!.Count)
            .Select(i => past["winners"]![i]!).Single(row => row["uid"]!.Text == player.User);
        // The hall of fame must show the same place and cash, even when the tournament ended weeks
        // ago.
        Assert.Equal((expected.Place, expected.Cash), (Util.GetInt(own, ["r"]), Util.GetLong(own, ["c"])));

        long cash = await Cash();
        reward = (await Ask(town, player))["_ltrnmwlrw"]!;
        // Signed once, so that both calls below are identical. The freshly signed call after them
        // is a new request for the same reward and gets "claimed".
        var take = player.Sign(("type", Rewards), ("k", reward["k"]!.Text!));
        // The client repeats the call, because the reply was lost.
        Assert.Equal($"{await town.Call("feed/collect_reward", take)}", $"{await town.Call("feed/collect_reward", take)}");
        Assert.Equal("claimed",
            (await town.Call("feed/collect_reward", player.Sign(("type", Rewards), ("k", reward["k"]!.Text!))))["err"]!.Text);
        Assert.Equal(cash + expected.Cash, await Cash());
        town.Restart(clockBack: TimeSpan.FromDays(10)); // setting the clock back does not bring a second reward
        player = await town.SignIn(player.Key);
        Assert.Null((await Ask(town, player))["_ltrnmwlrw"]);
        // One of the two entries is gone, namely the collected one.
        Assert.Equal(1, (await Read(town, player, Rewards, player.User)).Count);

        async Task<long> Cash() => (player = await town.SignIn(player.Key)).Start["stats"]!["c"]!.Whole!.Value;
    }

    /// <summary>After the end, the server waits five minutes for unfinished fights before it settles the tournament.</summary>
    [Theory]
    [InlineData(60, 66)]
    [InlineData(400, 0)]
    public async Task Unfinished_fights_count_until_the_tournament_is_settled(int seconds, long points)
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        var told = await Ask(town, player);
        // Starts the fight 20 seconds before the end. It finishes 40 seconds after the end in the
        // first case, within the 300 seconds of waiting, and 380 seconds after it in the second.
        // Points depend on the time: the same kind of fight brings 33 early in the tournament and
        // 66 here.
        town.Clock.Advance(TimeSpan.FromSeconds(SecondsLeft(told, town) - 20));
        player = await town.SignIn(player.Key);
        var raid = await Draw(town, player);
        town.Clock.Advance(TimeSpan.FromSeconds(seconds));
        if (seconds > 300) await Ask(town, player); // this call settles the tournament
        var end = (await raid.Fight())["_lattack_end"]!;
        Assert.Equal(points, Util.GetLong(end, ["trnm", "p"]));
        var reward = (await Ask(town, player))["_ltrnmwlrw"];
        // The points reported for the fight and those in the reward must agree, also when the
        // fight came too late and counts for nothing.
        Assert.Equal(points, Util.GetLong(reward, ["n", "trnmi", "trnmp"]));
    }

    [Fact]
    public async Task Players_are_told_their_place_and_the_pool_while_others_are_still_fighting()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        await (await Draw(town, player)).Fight();
        town.Clock.Advance(TimeSpan.FromSeconds(SecondsLeft(await Ask(town, player), town) - 20));
        // Another player begins a fight just before the end and leaves it unfinished, which delays
        // the settlement.
        await Draw(town, await town.SignIn());
        player = await town.SignIn(player.Key);
        town.Clock.Advance(TimeSpan.FromSeconds(60));
        // 40 seconds after the end there is no reward yet, but the reply already contains the
        // place and the pool.
        var told = await Ask(town, player);
        Assert.Null(told["_ltrnmwlrw"]);
        town.Clock.Advance(TimeSpan.FromSeconds(300)); // the other fight never ends
        var settled = await Ask(town, player);
        // 340 seconds after the end, the waiting time is over. Place and pool must not differ from
        // what the player was told before.
        Assert.Equal(Util.GetInt(settled["_ltrnmwlrw"], ["n", "rnk"]), Util.GetInt(told, [CupField.Position, CupField.Place]));
        Assert.Equal(Util.GetLong(settled["_trnm"]![0], ["atomic", "c"]), Util.GetLong(told["_trnm"]![0], ["atomic", "c"]));
    }

    [Fact]
    public async Task The_prizes_are_reported_even_if_the_first_call_after_the_end_is_an_action_in_the_hood()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        await (await Draw(town, player)).Fight();
        town.Clock.Advance(TimeSpan.FromSeconds(SecondsLeft(await Ask(town, player), town) + 1));
        // An empty list of actions changes nothing in the hood, so what the reply reports comes
        // from the end of the tournament. The default of -1 tells a missing "trnmp" from one that
        // was reset to 0.
        var reply = await town.Call("scene/do_action_multi", player.Sign(("al", "[]")));
        Assert.Equal((2, 0), (Util.GetInt(reply, ["_lat", "trnmrwc"]), Util.GetInt(reply, ["_ls", "trnmp"], -1)));
    }

    /// <summary>Residents attack players who take part in the tournament, and these fights appear in all lists.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Only_participants_receive_tournament_attacks_while_away(bool hasJoined)
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        if (hasJoined) await (await Draw(town, player)).Fight();
        town.Clock.Advance(TimeSpan.FromHours(40));
        player = await town.SignIn(player.Key);
        var log = await Read(town, player, "defenselogs", player.User);
        // The log also contains ordinary attacks, which both kinds of players may receive.
        Json[] visits = [.. Enumerable.Range(0, log.Count).Select(i => log[i]!).Where(static row => row["n"]!["at"]!.Text == "trnm")];
        // Without having joined, the range is 0 to 0, so that not a single tournament attack is
        // accepted.
        Assert.InRange(visits.Length, hasJoined ? 1 : 0, hasJoined ? 4 : 0);
        if (!hasJoined) return;
        var own = player.Start["info"]!["trnmi"]!;
        // The counters in the player's own record must match the log: "dc" all attacks, "dl" those
        // in which "w" is true.
        Assert.Equal((visits.Length, visits.Count(static row => Util.GetBool(row, ["n", "w"]))),
            (Util.GetInt(own, ["dc"]), Util.GetInt(own, ["dl"])));
        Assert.Equal(33, Util.GetInt(own, ["trnmp"])); // these attacks don't change the points

        var events = await Read(town, player, Events, own["trnmid"]!.Text!);
        // Looks the same attacks up in the public events, by the id of the defender at index 1 of
        // "u".
        var told = Enumerable.Range(0, events.Count).Select(i => events[i]!).Where(row => row["n"]!["u"]![1]!.Text == player.User)
            .Select(static row => (row["f"]!.Text!, Util.GetInt(row, ["n", "st"])));
        // The log contains the damage and the events the stars, so the damage is converted first.
        // The lists must also agree in their order.
        Assert.Equal(visits.Select(static row => (row["f"]!.Text!, StarsOf(Util.GetInt(row, ["n", "dmp"])))), told);

        Assert.Contains(visits, static row => Util.GetInt(row, ["n", "dmp"]) % 25 != 0); // the damage is not the same for all of them

        // Damage of 80, for example, gives two stars, and anything below 50 gives none.
        static int StarsOf(int damage) => damage switch { 100 => 3, >= 75 => 2, >= 50 => 1, _ => 0 };
    }

    /// <summary>The simulation of the residents does not include the player.</summary>
    [Fact]
    public async Task City_news_do_not_praise_residents_who_are_behind_the_player()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        long start = Util.GetLong((await Ask(town, player))["_trnm"]![0], ["info", "ts"]);
        await (await Draw(town, player)).Fight();
        town.Clock.Advance(TimeSpan.FromDays(3)); // after the end of the tournament
        player = await town.SignIn(player.Key);
        // With 33 points the player is behind, so the news name residents as leaders and somebody
        // else as winner.
        Assert.NotEmpty(await FindPraised("lead"));
        Assert.NotEqual([player.User], await FindPraised("cup"));

        // Raises the points of the stored fight while the server is stopped, by replacing text in
        // the record. This works because the fight brought exactly 33 points. After the restart,
        // the news must follow from the new value.
        town.Restart(() => town.Run(
            """UPDATE record SET body = replace(body, '"p":33', '"p":9999') WHERE owner = $1 AND kind = 'fight'""", player.User));
        player = await town.SignIn(player.Key);
        Assert.Empty(await FindPraised("lead"));
        Assert.Equal([player.User], await FindPraised("cup"));

        async Task<string[]> FindPraised(string what)
        {
            var news = await Read(town, player, "misc_events", "global_events");
            // Entries from before the start of this tournament are left out, since they are about
            // earlier ones.
            return [.. Enumerable.Range(0, news.Count).Select(i => news[i]!)
                .Where(row => row["n"]?["t"]?.Text == what && row["t"]!.Whole > start).Select(static row => row["f"]!.Text!)];
        }
    }

    /// <summary>The news and events of the tournament are based on them. Otherwise, only the latest 100 fights are kept.</summary>
    [Fact]
    public async Task Tournament_fights_are_kept_after_many_other_fights()
    {
        using TestServer town = new(newcomer: "month");
        // The player has to survive the restart below. A prepared player would be created anew,
        // whereas a newcomer with the same starting state is kept.
        var player = await town.SignIn();
        var match = await Draw(town, player);
        await match.Fight();
        // Makes 120 copies of the one stored fight, with new keys and with "am" in place of
        // "trnm", so that they are ordinary fights. Changing the first digit of the time from 1 to
        // 2 makes them much later than the original, which is thereby the oldest of all.
        town.Restart(() => town.Run("""
            INSERT INTO record WITH copy(number) AS (SELECT 1 UNION ALL SELECT number + 1 FROM copy WHERE number < 120)
            SELECT owner, kind, owner || '_9' || number, replace(replace(body, '"at":"trnm"', '"at":"am"'), '"ts":1', '"ts":2')
            FROM record, copy WHERE owner = $1 AND kind = 'fight'
            """, player.User));
        player = await town.SignIn(player.Key);
        // Another fight has to begin before old ones are removed.
        await Raid.Begin(town, player);
        // The latest 100 fights, and the tournament fight, which is kept although it is older.
        Assert.Equal(101, (await ReadKeys("attacklogs")).Count());
        Assert.Equal([match.Id], await ReadKeys("tournament_attacklogs"));

        async Task<IEnumerable<string>> ReadKeys(string type)
        {
            var log = await Read(town, player, type, player.User);
            return Enumerable.Range(0, log.Count).Select(i => log[i]!["k"]!.Text!);
        }
    }

    /// <summary>The winner among the residents writes about it in the city's chat, in the chat of the gang, or not at all.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public async Task Residents_do_not_boast_about_a_tournament_that_the_player_has_won(bool isInGang)
    {
        const string Chat = "900003";
        using TestServer town = new(newcomer: "month");
        var player = await town.SignIn();
        // Rounds down to midnight UTC by integer division.
        long start = town.Clock.Now.ToUnixTimeSeconds() / Resident.Day * Resident.Day;
        // Runs the residents' life outside the server to find out in advance who will win and what
        // the winner will write. The result is compared with the server's chat, so start and seed
        // have to give the same life there.
        Life life = new(Items, Backstage.Read(File.ReadAllText(Content.MasterFile.BackstagePath)), seed: 1, start);
        life.Live(start);
        Gossip gossip = new(Items, life.People);
        Deed won;
        string? gang;
        do
        {
            // Lives until one second after the end, so that the tournament is in Ended. The search
            // for deeds then covers the single second in which it was won.
            life.Live(life.Cup.End + 1);
            won = life.Deeds(life.Ended[^1].Cup.End, life.Ended[^1].Cup.End + 1).Single(static deed => deed.Kind == DeedKind.Cup);
            // Null if the winner writes nothing in this place, and empty if the writer has no
            // gang. The loop goes on to the next tournament until there is a usable comment, which
            // for the gang's chat requires a gang.
            gang = gossip.Comment(won, part: isInGang ? 0 : 1)?.Writer.GangId;
        } while (gang is null || isInGang && gang == "");

        // One day before the victory, the tournament is still running, so the player can take part
        // in it. The 25 hours after the fight lead to one hour after the victory.
        town.Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(won.Time) - TimeSpan.FromDays(1) - town.Clock.Now);
        player = await town.SignIn(player.Key);
        await (await Draw(town, player)).Fight();
        town.Clock.Advance(TimeSpan.FromHours(25));
        var (type, room) = isInGang ? ("clan_messages", gang) : ("profile_comments", Chat);
        // With 33 points the player has not won, so the boast must be there. After the points are
        // raised, the player is the winner and it must be gone.
        Assert.Equal(1, await CountBoasts());
        town.Restart(() => town.Run(
            """UPDATE record SET body = replace(body, '"p":33', '"p":9999') WHERE owner = $1 AND kind = 'fight'""", player.User));
        Assert.Equal(0, await CountBoasts());

        async Task<int> CountBoasts()
        {
            // Puts the player into the winner's gang, whose chat is read next. The value is stored
            // as JSON, hence the quotation marks around the id.
            if (isInGang)
                town.Restart(() => town.Run("INSERT OR REPLACE INTO record VALUES ($1, 'info', 'clid', $2)", player.User, $"\"{room}\""));
            player = await town.SignIn(player.Key);
            var chat = await Read(town, player, type, room);
            // The key of a boast consists of the time of the victory and the id of the winner.
            return Enumerable.Range(0, chat.Count).Count(i => chat[i]!["k"]!.Text == $"{won.Time}.{won.Who}");
        }
    }

    /// <summary>The next tournament is not visible yet.</summary>
    [Fact]
    public async Task The_chat_of_an_ended_tournament_stays_open()
    {
        const string Chat = "tournament_comments";
        using TestServer town = new("month");
        var player = await town.SignIn();
        // 600 seconds after the end, the five minutes of waiting are over and the tournament has
        // been settled.
        town.Clock.Advance(TimeSpan.FromSeconds(SecondsLeft(await Ask(town, player), town) + 600));
        player = await town.SignIn(player.Key);
        // With no tournament running, the ended one is found under "trnmid_last".
        string cup = (await Ask(town, player))["_trnm_state"]!["trnmid_last"]!.Text!;
        Assert.NotEqual(0, (await Read(town, player, Events, cup)).Count);
        int said = (await Read(town, player, Chat, cup)).Count;
        Assert.NotEqual(0, said);
        Assert.Equal("s", (await town.Call("feed/post", player.Sign(("type", Chat), ("touid", cup), ("m", "Well played!"))))["status"]!.Text);
        var chat = await Read(town, player, Chat, cup);
        Assert.Equal("Well played!", chat[chat.Count - 1]!["m"]!.Text);
    }

    [Fact]
    public async Task Tournament_fights_need_a_drawn_opponent_and_a_running_tournament()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        // No opponent has been drawn yet, so a fight against a resident is refused.
        Assert.Equal("iid", (await Raid.Create(town, player, "500003", "trnm"))["err"]!.Text);
        string drawn = (await Find(town, player))["_lsui"]![0]!["uid"]!.Text!;
        // Picks an id that is certainly not the drawn one. With a fixed id, the test would fail
        // whenever that resident happened to be drawn.
        Assert.Equal("iid", (await Raid.Create(town, player, drawn == "500003" ? "500004" : "500003", "trnm"))["err"]!.Text);
        Assert.Equal("s", (await Raid.Create(town, player, drawn, "trnm"))["status"]!.Text);

        await (await Draw(town, player)).Fight();
        Assert.Equal("iid", (await Raid.Create(town, player, drawn, "trnm"))["err"]!.Text); // the player has already fought this opponent
        long points = (await Ask(town, player))["viewerPosition"]!["trnmp"]!.Whole!.Value;

        string rival = await Raid.FindRival(town, player);
        // An ordinary fight against a rival needs no draw. It must leave the tournament points as
        // they are.
        var end = (await (await Raid.Begin(town, player, rival)).Fight())["_lattack_end"]!;
        Assert.Null(end["trnm"]); // not a tournament fight
        Assert.Equal(points, (await Ask(town, player))["viewerPosition"]!["trnmp"]!.Whole);

        town.Clock.Advance(TimeSpan.FromSeconds(SecondsLeft(await Ask(town, player), town) + 600));
        player = await town.SignIn(player.Key);
        // After the end, both the draw and the fight are refused with the same code, which differs
        // from the one for a wrong opponent.
        Assert.Equal("trnmnoact", (await Find(town, player))["err"]!.Text);
        Assert.Equal("trnmnoact", (await Raid.Create(town, player, drawn, "trnm"))["err"]!.Text);
    }

    /// <summary>
    /// The same catalogue as on the server, as TestServer uses this text unless a test sets
    /// another.
    /// </summary>
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    /// <summary>
    /// Compared with 5,800 in the lowest league, 6,090 is 5 percent more and 7,250 is 25 percent
    /// more.
    /// </summary>
    [Theory]
    [InlineData(2, 6_090)]
    [InlineData(6, 7_250)]
    public async Task Higher_leagues_increase_the_reward_of_a_shipment(int league, long cash)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // Writes the league straight into the record, while the server is stopped, which saves
        // playing several tournaments. This player is a new and not a prepared one, and is
        // therefore kept at the restart.
        town.Restart(() => town.Run("INSERT OR REPLACE INTO record VALUES ($1, 'info', 'trnmlg', $2)", player.User, $"{league}"));
        player = await town.SignIn(player.Key);
        Assert.Null((await town.Call("dailystreak/send", player.Sign()))["err"]);
        town.Clock.Advance(TimeSpan.FromHours(20));
        // In the lowest league, the boat brings 5,800 cash.
        Assert.Equal(cash, Util.GetLong(await town.Call("dailystreak/claim", player.Sign()), ["_ofcl", "dbup", "c"]));
    }
}
