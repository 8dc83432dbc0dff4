/*
 * Checks the lists behind feed/get_feeds and feed/post: walls, chats, news, notifications and gang
 * messages. Read and Write sign such calls for a player, and the tests compare the entries as text
 * or by their fields. Lists run from oldest to newest, so the last entry is the latest. Several
 * tests advance the clock and read again, because residents write and news appear as time passes.
 * Where live messages matter, a Line joins rooms and must hear the same entries that reading
 * returns.
 */
using Catalogue;
using static Server.Tests.SocketTests;

namespace Server.Tests;

/// <summary>Lists that players can read, and in which they can write.</summary>
public sealed class FeedTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    /// <summary>
    /// The numbers are ids of walls, passed as touid together with the type Wall. Players can write
    /// on Chat, while Notes can only be read.
    /// </summary>
    const string Wall = "profile_comments", Notes = "900001", Complaints = "900002",
        Chat = "900003", Recruits = "900004", Hangout = "900005";

    /// <summary>
    /// The reply holds the list under the name of the requested type, so the type serves both as
    /// parameter and as key. Tests that expect a refusal call the server directly, to see the whole
    /// reply.
    /// </summary>
    static async Task<Json> Read(TestServer town, TestClient player, string id, string type = Wall) =>
        (await town.Call("feed/get_feeds", player.Sign(("type", type), ("touid", id))))[type]!;

    /// <summary>
    /// Returns the whole reply and does not check it, so a caller that expects success or refusal
    /// must look at "status" or "err" itself.
    /// </summary>
    static Task<Json> Write(TestServer town, TestClient player, string id, string text) =>
        town.Call("feed/post", player.Sign(("type", Wall), ("touid", id), ("m", text)));

    [Fact]
    public async Task News_and_walls_are_identical_on_two_servers()
    {
        using TestServer one = new(), other = new();
        TestClient player = await one.SignIn(), reader = await other.SignIn();
        // Holds the text of each entry by its "k". In the loop below, the old text is looked up
        // before the new one is stored, as arguments are evaluated from left to right. An entry
        // seen for the first time is compared with itself and passes.
        Dictionary<string, string> told = [];
        for (int day = 0; day < 7; day++)
        {
            foreach (var town in new[] { one, other }) town.Clock.Advance(TimeSpan.FromDays(1));
            // The restart in mid-week shows that the news do not depend on what the server had in
            // memory.
            if (day == 3) other.Restart();
            if (day == 3) reader = await other.SignIn(reader.Key);
            var news = await Read(other, reader, "global_events", "misc_events");
            // Old news must not change.
            for (int i = 0; i < news.Count; i++)
                Assert.Equal(told.GetValueOrDefault($"{news[i]!["k"]}", $"{news[i]}"), told[$"{news[i]!["k"]}"] = $"{news[i]}");
        }
        foreach (string id in (string[])[Notes, Complaints, Chat, Recruits, Hangout, "500010"])
        {
            var wall = await Read(one, player, id);
            Assert.True(wall.Count > 0, id);
            Assert.Equal($"{wall}", $"{await Read(other, reader, id)}");
        }
        // The first server is asked for its news only now, the other was asked daily. Equal lists
        // show that reading does not influence what happens.
        Assert.Equal($"{await Read(one, player, "global_events", "misc_events")}",
            $"{await Read(other, reader, "global_events", "misc_events")}");
    }

    [Theory, InlineData("am", "raid held"), InlineData("rl", "raid held"), InlineData("bf", "boss")]
    [InlineData("job", "job"), InlineData("h", "")]
    public async Task Map_news_shows_matching_events_and_the_players_own_fights(string kind, string deeds)
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        string boss = $"bsf:{Items.GetItemByName("BOSS_5_FIGHT_L4")!.itemIdOrg}";
        // Only "am" and "bf" need a fight of the player's own; the other kinds are checked for the
        // events of residents and end at the return below.
        string? fight = kind switch { "am" => await FightOnce(null), "bf" => await FightOnce(boss), _ => null };
        var news = await Read(town, player, $"{player.User}:{kind}", "map_events");
        Assert.Equal(deeds != "", news.Count > 0);
        // The expected kinds are separated by spaces, so "raid held" allows an entry to be either
        // "raid" or "held". For "h" the list must be empty.
        for (int i = 0; i < news.Count; i++) Assert.Contains(news[i]!["n"]!["t"]!.Text!, deeds.Split(' '));
        if (fight is null) return;
        // Single also fails if the fight is listed twice.
        var mine = Enumerable.Range(0, news.Count).Select(i => news[i]!).Single(entry => entry["k"]!.Text == fight);
        // The name is not written into the text: the placeholder stays, and the user's id is sent
        // beside it.
        Assert.Contains("{0}", mine["m"]!.Text, StringComparison.Ordinal);
        Assert.Equal(player.User, mine["n"]!["u"]![0]!.Text);
        var other = await town.SignIn();
        // The touid names the first player but the call is signed by another, so it must be
        // refused.
        var refused = await town.Call("feed/get_feeds", other.Sign(("type", "map_events"), ("touid", $"{player.User}:{kind}")));
        Assert.Equal("f", refused["status"]!.Text);

        async Task<string> FightOnce(string? on)
        {
            var raid = await Raid.Begin(town, player, on, kind);
            await raid.Fight();
            return raid.Id;
        }
    }

    /// <summary>
    /// Each row gives the text as written and as saved; null means that the post is refused. In the
    /// second row the outer spaces go and the line break becomes a space, while markup, quotes and
    /// {0} stay as they are. The joined emoji in the fourth row need their invisible characters, so
    /// these cannot simply all be removed. The last row has nothing visible left and is refused.
    /// </summary>
    [Theory]
    [InlineData("The docks are ours 😎🔥", "The docks are ours 😎🔥")]
    [InlineData(" <color=red><b>x</b>\n{0} https://a.b \"'; DROP ", "<color=red><b>x</b> {0} https://a.b \"'; DROP")]
    [InlineData("שלום \u202Eabc\u2066\u0007", "שלום abc")] // would reverse the text that follows
    [InlineData("👨‍👩‍👧 🏴󠁧󠁢󠁳󠁣󠁴󠁿", "👨‍👩‍👧 🏴󠁧󠁢󠁳󠁣󠁴󠁿")]
    [InlineData(" \u200B\n ", null)]
    public async Task Posts_are_saved_as_plain_text_without_control_characters(string written, string? expected)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        Assert.Equal(expected is not null, (await Write(town, player, Chat, written))["status"]!.Text == "s");
        // Reading after a restart checks what was saved, not what is still in memory.
        town.Restart();
        player = await town.SignIn(player.Key);
        var newest = (await Read(town, player, Chat)) is var wall ? wall[wall.Count - 1]! : null!;
        // After a refused post, the newest entry must be by somebody else. This relies on
        // residents having written in this chat.
        Assert.Equal(expected is not null, newest["f"]!.Text == player.User);
        if (expected is not null) Assert.Equal(expected, newest["m"]!.Text);
    }

    [Fact]
    public async Task The_number_and_length_of_posts_on_a_wall_are_limited()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        for (int i = 0; i < 210; i++) await Write(town, player, player.User, $"{i}" + new string('a', 10_000));
        await Write(town, player, player.User, "last");
        var wall = await Read(town, player, player.User);
        // Of 211 posts, the latest 100 are returned: "last" is at index 99, and number 209 is
        // before it, cut from 10003 characters to 300.
        Assert.Equal((100, "last", 300), (wall.Count, wall[99]!["m"]!.Text, wall[98]!["m"]!.Text!.Length));
        Assert.StartsWith("209a", wall[98]!["m"]!.Text, StringComparison.Ordinal);
        // More are stored than shown, but also with a limit: 200 of the 211 remain.
        Assert.Equal(200, town.QueryNumber("SELECT count(*) FROM record WHERE kind = 'post'"));
    }

    /// <summary>The client repeats a post with the same number. A player who says the same again uses another number.</summary>
    [Fact]
    public async Task A_repeated_post_appears_once_even_if_others_have_written_since()
    {
        using TestServer town = new();
        var (player, guest) = (await town.SignIn(), await town.SignIn());
        foreach (string number in (string[])["1", "1", "2"])
        {
            // The "__n" differs in each call, so only the equal "no" can reveal the repetition.
            var reply = await town.Call("feed/post",
                player.Sign(("type", Wall), ("touid", player.User), ("m", "Yes"), ("no", number), ("__n", $"{Guid.NewGuid()}")));
            // The repeated call is also answered with the message, so the client cannot tell that
            // it was not added again.
            Assert.Equal("Yes", reply["nfo"]!["m"]!.Text);
            await Write(town, guest, player.User, $"{Guid.NewGuid()}");
        }
        // Two by the player, as the second "1" is dropped, and three by the guest. The guest's
        // posts in between show that not just the newest entry is compared.
        Assert.Equal(2 + 3, (await Read(town, player, player.User)).Count);
    }

    [Fact]
    public async Task Posts_by_blocked_users_and_on_read_only_walls_are_rejected()
    {
        using TestServer town = new();
        var (player, guest) = (await town.SignIn(), await town.SignIn());
        Assert.Equal("s", (await Write(town, guest, player.User, "Nice fence"))["status"]!.Text);
        // "is var" matches whatever SignIn returns and merely names it, so that the new client can
        // be used below. The guest's post counts as one unread comment.
        Assert.Equal(1, (await town.SignIn(player.Key)) is var back ? back.Start["_lat"]!["cc"]!.Whole : 0);
        player = back;
        await town.Call("feed/block_user", player.Sign(("type", Wall), ("touid", player.User), ("ouid", guest.User)));
        Assert.Equal("blku", (await Write(town, guest, player.User, "Nice hat"))["err"]!.Text);
        Assert.Equal("f", (await Write(town, guest, Notes, "VERSION 9"))["status"]!.Text);
        Assert.Equal("f", (await Write(town, guest, "nobody", "Hello?"))["status"]!.Text);
        // Blocking stops new posts but leaves the one written before it.
        Assert.Equal(1, (await Read(town, player, player.User)).Count);
    }

    [Fact]
    public async Task Chat_messages_are_sent_live_but_private_rooms_cannot_be_joined()
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        using Line line = new(), strange = new();
        await line.Open(town, player);
        await line.Join(player);
        await strange.Open(town, other);
        await strange.Join(other);
        // Only the first room is open to this player. The others belong to somebody else or do not
        // exist, and asking for them must not break the connection, which is still used below.
        foreach (string room in (string[])[$"{Wall}:{Chat}", $"{Wall}:{other.User}", $"notifications:{other.User}", "nonsense"])
            await line.Say(new(SocketPacket.Event, "join_room", room));
        Assert.False(await line.HearsMore());

        await Write(town, other, other.User, "Only for me");
        // The user and the token belong to different players, so this must not be posted. As
        // "Hello" is the first message heard, neither this one nor the one on the private wall was
        // sent to the player.
        await strange.Say(Emit(other with { Token = player.Token }, Chat, "I am somebody else"));
        await strange.Say(Emit(other, Chat, "Hello 👋"));
        var heard = (await line.Next()).Data!;
        Assert.Equal((Chat, Wall, "Hello 👋", other.User),
            (heard["to"]!.Text, heard["ty"]!.Text, heard["nfo"]!["m"]!.Text, heard["nfo"]!["f"]!.Text));
        Assert.Equal(other.User, heard["_lsui"]![0]!["uid"]!.Text); // the readers' clients may not know the writer
        Assert.False(await line.HearsMore());

        // The parameters are themselves JSON text within the JSON packet, hence the ToString. Emit
        // does not sign the call but passes user, token and session directly.
        static SocketPacket Emit(TestClient from, string wall, string text) => new(SocketPacket.Event, "python_emit", new Json
        {
            ["path"] = "feed/post",
            ["params"] = new Json { ["__u"] = from.User, ["__t"] = from.Token,
                ["__s"] = from.Session, ["type"] = Wall, ["touid"] = wall, ["m"] = text }.ToString(),
        });
    }

    /// <summary>The player receives the same messages as by reading the chat.</summary>
    [Fact]
    public async Task Messages_from_residents_are_sent_live_to_an_open_chat()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        using Line line = new();
        await line.Open(town, player);
        await line.Join(player);
        await line.Say(new(SocketPacket.Event, "join_room", $"{Wall}:{Chat}"));
        Assert.False(await line.HearsMore());
        var before = await Read(town, player, Chat);
        town.Clock.Advance(TimeSpan.FromHours(2));
        // Advancing the clock alone sends nothing; this makes the server deal with the two hours
        // that have passed.
        await town.Server.ProcessElapsedTime();
        var now = await Read(town, player, Chat);
        // Entries from the last 7200 seconds must have arrived live, in the same order and with
        // the same text. Older ones were there before and are skipped.
        for (int i = 0; i < now.Count; i++)
            if (now[i]!["t"]!.Whole >= town.Clock.Now.ToUnixTimeSeconds() - 7200)
                Assert.Equal($"{now[i]}", $"{(await line.Next()).Data!["nfo"]}");
        // If nobody had written in the two hours, the loop would compare nothing and pass; a
        // changed newest entry rules that out.
        Assert.NotEqual($"{before[99]}", $"{now[99]}");
        Assert.False(await line.HearsMore());
    }

    [Fact]
    public async Task A_code_posted_on_a_wall_recruits_its_author()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var wall = await Read(town, player, Recruits);
        var post = wall[wall.Count - 1]!;
        // Taking all digits works only while the message contains no number besides the code.
        string code = string.Concat(post["m"]!.Text!.Where(char.IsAsciiDigit));
        var reply = await town.Call("mob/recruit_mobcode", player.Sign(("mcd", code)));
        Assert.Equal((post["f"]!.Text, player.Start["stats"]!["mc"]!.Whole + 1), (reply["ouid"]!.Text, reply["_ls"]!["mc"]!.Whole));
        // The same code cannot add the author a second time.
        Assert.Equal("exists", (await town.Call("mob/recruit_mobcode", player.Sign(("mcd", code))))["err"]!.Text);
    }

    [Fact]
    public async Task Notifications_about_friends_do_not_repeat_a_text_on_a_screen()
    {
        const int Friends = 25, Screen = 7;
        using TestServer town = new("month");
        var player = await town.SignIn();
        // Recruits the residents with the ids 500040 to 500064, whose codes are computed from
        // their ids.
        for (int i = 0; i < Friends; i++)
            await town.Call("mob/recruit_mobcode", player.Sign(("mcd", $"{Beginnings.CodeOf($"{500_040 + i}")}")));
        var news = await Read(town, player, player.User, "notifications");
        // Only letters are compared, so texts that differ just in numbers or punctuation count as
        // repeated.
        string[] texts = [.. Enumerable.Range(0, news.Count).Select(i => string.Concat(news[i]!["m"]!.Text!.Where(char.IsAsciiLetter)))];
        // With too few entries the check below would prove little, or nothing at all with fewer
        // than seven.
        Assert.True(texts.Length > 2 * Screen);
        for (int i = 0; i + Screen <= texts.Length; i++) Assert.Distinct(texts[i..(i + Screen)]);
    }

    [Fact]
    public async Task Unread_notifications_are_above_the_news_about_friends()
    {
        const int Friends = 100;
        using TestServer town = new("month");
        var player = await town.SignIn();
        for (int i = 0; i < Friends; i++)
            await town.Call("mob/recruit_mobcode", player.Sign(("mcd", $"{Beginnings.CodeOf($"{500_040 + i}")}")));
        town.Clock.Advance(TimeSpan.FromDays(1));
        player = await town.SignIn(player.Key);
        // The count comes from signing in, before the list is read, since reading the list marks
        // it as read.
        int unread = (int)player.Start["_lat"]!["n"]!.Whole!;
        Assert.True(unread > 1);
        string[] kinds = await ReadKinds();
        Assert.All(kinds[..unread], static kind => Assert.Equal("gift", kind));
        // The entry right after the unread ones is of another kind, so the count and the order
        // agree exactly.
        Assert.NotEqual("gift", kinds[unread]);
        Assert.Equal(kinds, await ReadKinds()); // they stay there

        town.Clock.Advance(TimeSpan.FromHours(1));
        // The gifts are on top only until something newer happens; an hour is enough for that with
        // so many friends.
        Assert.NotEqual("gift", (await ReadKinds())[0]); // newer news

        async Task<string[]> ReadKinds()
        {
            var list = await Read(town, player, player.User, "notifications");
            return [.. Enumerable.Range(0, list.Count).Select(i => list[i]!["n"]!["t"]!.Text!).Reverse()]; // newest first
        }
    }

    [Fact]
    public async Task Notifications_are_read_once_the_player_has_seen_what_they_are_about()
    {
        using TestServer town = new(newcomer: "month");
        var (player, friend) = (await town.SignIn(), await town.SignIn());
        string gang = player.Start["info"]!["clid"]!.Text!, merc = $"{Items.GetItemByName("MERC_3_L1")!.itemId}";
        // Each step gives the player something to be notified of: a donation, a new friend, a gift
        // and two posts, five in all.
        var request = await town.Call("clans/ask_backup", player.Sign(("m", "Help!")));
        await town.Call("clans/donate", friend.Sign(("k", request["nfo"]!["k"]!.Text!), ("iid", merc)));
        await town.Call("mob/recruit_mobcode", friend.Sign(("mcd", $"{player.Start["info"]!["mcd"]}")));
        await town.Call("mobgifts/send_to_all", friend.Sign());
        for (int post = 0; post < 2; post++) await Write(town, friend, player.User, "Hello!");

        List<long> unread = [(await town.SignIn(player.Key)).Start["_lat"]!["n"]!.Whole!.Value];
        player = await town.SignIn(player.Key);
        // Each list read takes away its own notifications: the wall two, the gifts one and the
        // request one, so 5 becomes 3, 2 and 1. The player signs in after each to get the new
        // count.
        foreach (var (type, id) in new[] { (Wall, player.User), ("mob_gifts", player.User), ("clan_requests", gang) })
        {
            await Read(town, player, id, type);
            player = await town.SignIn(player.Key);
            unread.Add(player.Start["_lat"]!["n"]!.Whole!.Value);
        }
        Assert.Equal([5, 3, 2, 1], unread); // the last one is about the new friend
        var notices = await Read(town, player, player.User, "notifications");
        // Two equal posts by the same friend must not lead to two equal notices.
        Assert.Distinct(Enumerable.Range(0, notices.Count).Select(i => notices[i]!["m"]!.Text));
        // Reading the notifications themselves clears the rest, including the one that belongs to
        // no other list.
        Assert.Equal(0, (await town.SignIn(player.Key)).Start["_lat"]!["n"]!.Whole);
    }

    /// <param name="count">Number of successive messages that should be different. Seven fit on a screen.</param>
    [Theory, InlineData("clan_messages", "", 7), InlineData(Wall, Hangout, 7), InlineData(Wall, Recruits, 14)]
    [InlineData(Wall, Complaints, 7), InlineData(Wall, Chat, 25), InlineData("map_events", "me:job", 7)]
    public async Task Residents_rarely_repeat_a_text_soon(string type, string id, int count)
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        // An empty id stands for the player's own gang, and "me" for the player's id, as neither
        // is known before signing in.
        var chat = await Read(
            town, player, id != "" ? id.Replace("me", player.User, StringComparison.Ordinal) : player.Start["info"]!["clid"]!.Text!, type);
        string[] texts = [.. Enumerable.Range(0, chat.Count).Select(i => WithoutNames(chat[i]!["m"]!.Text!))];
        // Counts the stretches of successive messages that contain a repetition. One repeated text
        // can spoil several stretches, as they overlap. The list must have at least count entries,
        // or Range throws.
        int repeated = Enumerable.Range(0, texts.Length - count).Count(i => texts[i..(i + count)].Distinct().Count() < count);
        Assert.True(repeated * 10 < texts.Length, $"{repeated} of {texts.Length}");

        // Keeps only words that begin with a small letter, so that two messages which differ just
        // in a name count as the same. An empty word would throw, so the texts must not contain
        // double spaces.
        static string WithoutNames(string text) => string.Join(' ', text.Split(' ').Where(static word => char.IsAsciiLetterLower(word[0])));
    }

    /// <summary>During a tournament, two residents can take the lead from each other many times a day.</summary>
    [Fact]
    public async Task News_about_the_lead_in_a_tournament_do_not_repeat_a_text_soon()
    {
        const int Changes = 5;
        using TestServer town = new();
        town.Clock.Advance(TimeSpan.FromDays(6));
        var news = await Read(town, await town.SignIn(), "global_events", "misc_events");
        string[] texts = [.. Enumerable.Range(0, news.Count).Select(i => news[i]!)
            .Where(static entry => entry["n"]!["t"]!.Text == "lead").Select(static entry => entry["m"]!.Text!)];
        // Makes sure that the lead changed often enough for the comparison below to mean
        // something.
        Assert.True(texts.Length > 2 * Changes);
        for (int i = 0; i + Changes <= texts.Length; i++) Assert.Distinct(texts[i..(i + Changes)]);
    }
}
