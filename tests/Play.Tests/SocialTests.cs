/*
 * Plays through the chat, the news, recruiting and gangs with a real client and a local test
 * server. Most tests get a Home from AtHome, which has already reached the visible hood, and then
 * send it steps as text, divided by semicolons. They look up controllers on the screen and compare
 * what these show with the state in User.instance. Helpers inside the tests search the screen anew
 * on each call, since windows may be closed and opened between steps. Server pushes, lost
 * connections and the passing of hours are simulated through Home.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>The chat, recruits and news.</summary>
public sealed class SocialTests
{
    /// <summary>
    /// Holds markup and an emoji that takes two UTF-16 units, so both must survive typing, sending
    /// and loading. It is inserted into a list of steps and therefore must not contain a semicolon.
    /// </summary>
    const string Said = "The docks are <b>ours</b> 😎";

    [Fact]
    public void A_chat_message_is_still_shown_after_a_restart()
    {
        using var home = AtHome();
        home.Do($"click CHAT; until SendButton; wait 1; click MessageBox; type {Said}; click SendButton; wait 1");
        home.PlayUntil(() => home.App.Screen.Down<FeedListWidgetCtrl>()!.items.Any(static item => item.isMine),
            "the line that comes back from the server");
        // The item keeps the text exactly as typed. Only the label gets a zero-width space after
        // the bracket, which stops the tag from being recognised.
        Assert.Equal(Said, Newest(home).text);
        Assert.True(home.Shows("The docks are <\u200Bb>ours")); // markup in players' texts has no effect
        Assert.Equal("", home.App.Screen.Down<FeedPostWidgetCtrl>()!.MessageBox.Text);

        Restart(home);
        home.Do("click CHAT; until SendButton; wait 1");
        Assert.Equal(Said, Newest(home).text);
    }

    [Fact]
    public void The_chat_stays_live_after_returning_from_a_profile()
    {
        using var home = AtHome();
        home.Do("click CHAT; until SendButton; wait 1; click ProfileButton; key Escape; wait 1");
        home.Do("click MessageBox; type Still here; click SendButton");
        home.PlayUntil(() => Newest(home).text == "Still here", "what he has said");
    }

    /// <summary>
    /// The cases leave the chat by another tab, by a profile and by closing the window, and each of
    /// them ends in the chat again.
    /// </summary>
    [Theory]
    [InlineData("click EVENTS; wait 0.5; click CHAT")]
    [InlineData("click ProfileButton; wait 1; key Escape")]
    [InlineData("click CloseButton; wait 1; click CHAT")]
    public void An_unsent_message_is_kept_while_the_player_looks_at_another_page(string steps)
    {
        using var home = AtHome();
        home.Do($"click CHAT; until SendButton; wait 1; click MessageBox; type Half a sentence; {steps}; wait 1");
        Assert.Equal("Half a sentence", Box().Text);
        home.Do("click SendButton");
        home.PlayUntil(() => Box().Text == "", "the message to be sent");
        // The same detour is made once more, because a draft that was kept for the first one must
        // not come back after it has been sent.
        home.Do($"wait 0.5; {steps}; wait 1"); // the message moves the list when it appears
        Assert.Equal("", Box().Text);

        Field Box() => home.App.Screen.Down<FeedPostWidgetCtrl>()!.MessageBox;
    }

    [Fact]
    public void An_unsent_request_for_backup_is_kept_when_its_window_closes()
    {
        using var home = AtHome();
        UIController.instance!.ShowClanProfile("backup");
        const string Ask = "click ASK FOR BACKUP; wait 1; click MessageButton; wait 1";
        // The two presses of Escape lead out of the window, and repeating Ask opens it again with
        // the text that was typed before.
        home.Do($"wait 1; {Ask}; type Bring cake; key Escape; wait 0.5; key Escape; wait 1; {Ask}");
        Assert.Equal("Bring cake", Box().Text);
        home.Do("key Enter; wait 0.2");
        Assert.Equal("", Box().Text);

        Field Box() => home.App.Screen.Down<ClanGiftConfirmWindowCtrl>()!.MessageBox;
    }

    [Theory]
    [InlineData("CHAT")]
    [InlineData("GANG CHAT")]
    [InlineData("EVENTS")]
    public void A_list_keeps_its_scroll_position_while_the_player_looks_at_a_profile(string tab)
    {
        using var home = AtHome();
        home.Do($"click CHAT; until SendButton; wait 1; click {tab}; wait 1");
        // The position is set directly, and the short wait that follows lets the list take it in
        // before the profile opens.
        List().At = 500;
        home.Do("wait 0.1; click ProfileButton; wait 1");
        Assert.NotNull(home.App.Screen.Down<ProfileWindowCtrl>());
        home.Do("key Escape; wait 1");
        Assert.Equal(500, List().At);

        ScrollList List() => home.App.Screen.Down<FeedListWidgetCtrl>()!.List;
    }

    [Fact]
    public void A_list_that_loads_new_entries_keeps_the_visible_ones_in_place()
    {
        using var home = AtHome();
        home.Do("click CHAT; until SendButton; wait 1; click EVENTS; wait 1");
        var feed = home.App.Screen.Down<FeedListWidgetCtrl>()!;
        feed.List.At = 500;
        home.Play(0.1f);
        int count = feed.items.Count, first = feed.List.IndexAt(500);
        // The distance between the scroll position and the start of the entry there is what must
        // not change. If the entry starts at 460, its offset is 40; if news pushes it to 900, the
        // list has to stand at 940.
        var (read, start) = (feed.items[first], feed.List.StartOf(first));
        home.Clock.Advance(TimeSpan.FromHours(1));
        // Setting the options it already has makes the list load again, now with the entries of
        // the past hour.
        feed.SetOptions(feed.GetOptions<FeedListWidgetOptions>());
        home.Play(0.5f);
        // The entry is found by its key, as its index changes when others are inserted above it.
        int now = feed.items.ToList().FindIndex(item => item.key == read.key);
        // Without new entries above it the next check would hold even if the list never corrected
        // its position.
        Assert.True(now > first, "there is news");
        Assert.Equal(500 - start, feed.List.At - feed.List.StartOf(now));
    }

    [Fact]
    public void Messages_sent_during_a_lost_connection_appear_in_the_open_chat()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("month"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.PlayUntil(SocketController.instance.IsConnected, "the socket");
        home.Do("click CHAT; until SendButton; wait 1");
        string before = Newest(home).key;
        home.StopServer();
        home.PlayUntil(static () => !SocketController.instance.IsConnected(), "the loss");
        // The hours pass while the server is down, so that other players' messages are waiting
        // when the connection returns. The chat stays open and has to fetch them by itself.
        home.Clock.Advance(TimeSpan.FromHours(6));
        home.StartServer();
        home.PlayUntil(SocketController.instance.IsConnected, "the server");
        home.Play(1);
        Assert.NotEqual(before, Newest(home).key);
        var times = home.App.Screen.Down<FeedListWidgetCtrl>()!.items.Select(static item => item.time).ToList();
        // Entries fetched later must be merged in order, with the newest first, and not just
        // appended.
        Assert.Equal(times.OrderDescending(), times);
    }

    [Fact]
    public void The_player_can_keep_typing_after_choosing_an_emoji_and_after_sending()
    {
        using var home = AtHome();
        home.Do("click CHAT; until SendButton; wait 1; click MessageBox; type Hello; click EmojiButton; wait 0.5");
        var box = home.App.Screen.Down<FeedPostWidgetCtrl>()!;
        // The emojis are picked by position here, so the first one gets a name that the click step
        // can find.
        box.EmojiGrid.Children[0].Name = "FirstEmoji";
        home.Do("click FirstEmoji; type there");
        Assert.Equal($"Hello{UnityUIEmoji.Smileys[0]}there", box.MessageBox.Text);
        // The field has to be emptied on sending and not when the reply arrives, or else the reply
        // would delete the text typed meanwhile.
        home.Do("click SendButton; type Next"); // before the server has answered
        home.PlayUntil(() => Newest(home).isMine, "the message to be sent");
        Assert.Equal("Next", box.MessageBox.Text);
    }

    [Fact]
    public void The_same_message_can_be_sent_twice_in_a_row()
    {
        using var home = AtHome();
        home.Do("click CHAT; until SendButton; wait 1; click MessageBox");
        for (int count = 1; count <= 2; count++)
        {
            // There is no click inside the loop, so the second round also needs the field to keep
            // the focus after Enter.
            home.Do("type Ha!; key Enter");
            home.PlayUntil(() => Count() >= count, "the message");
            home.Play(0.5f);
            // Waiting stops at the first sign of the message. The exact count half a second later
            // also catches a copy that appears when the server's version arrives beside the local
            // one.
            Assert.Equal(count, Count());
        }

        int Count() => home.App.Screen.Down<FeedListWidgetCtrl>()!.items.Count(static item => item.text == "Ha!");
    }

    [Fact]
    public void Messages_lost_on_the_socket_are_sent_again_although_the_chat_was_closed()
    {
        using var home = AtHome();
        home.PlayUntil(SocketController.instance.IsConnected, "the socket");
        home.Do("click CHAT; until SendButton; wait 1; click MessageBox; type First");
        string token = User.instance.config.token;
        // The connection stays up, so the client gets no error and can only notice that its
        // messages are never confirmed.
        SetToken("wrong"); // the server ignores the messages
        home.Do("key Enter; type Second; key Enter; key Escape; wait 1");
        SetToken(token);
        // The four seconds leave time to send again while the chat is still closed.
        home.Do("wait 4; click CHAT; until SendButton; wait 1");
        var own = home.App.Screen.Down<FeedListWidgetCtrl>()!.items.Where(static item => item.isMine);
        // The newest message comes first, so both were repeated in the order in which they were
        // written, and neither appears twice.
        Assert.Equal(["Second", "First"], own.Select(static item => item.text));

        static void SetToken(string value) =>
            User.instance.config.UpdateData(new() { [ReplySection.Session] = new Json { ["t"] = value } });
    }

    [Fact]
    public void A_message_that_cannot_be_sent_returns_to_the_field()
    {
        using var home = AtHome();
        home.Do("click CHAT; until SendButton; wait 1; click MessageBox; type First");
        home.StopServer();
        home.PlayUntil(static () => !SocketController.instance.IsConnected(), "the loss");
        // Second is typed while First is still on its way. Cancelling puts First back in front of
        // it, joined by a space, so neither text is lost.
        home.Do("key Enter; type Second; until MessageWindow/Cancel; wait 1; click MessageWindow/Cancel; wait 1");
        Assert.Equal("First Second", home.App.Screen.Down<FeedPostWidgetCtrl>()!.MessageBox.Text);
    }

    [Fact]
    public void Escape_closes_the_emojis_before_the_chat()
    {
        using var home = AtHome();
        // Hello is typed without another click, so closing the emojis must also leave the focus in
        // the field.
        home.Do("click CHAT; until SendButton; wait 1; click EmojiButton; wait 0.5; key Escape; wait 1; type Hello");
        var box = home.App.Screen.Down<FeedPostWidgetCtrl>()!;
        Assert.Equal((false, "Hello"), (box.Emojis.Active, box.MessageBox.Text));
    }

    [Fact]
    public void Escape_closes_the_chat_unless_there_is_an_unsent_message()
    {
        using var home = AtHome();
        // With text in the field Escape leaves the window open. After sending, the field is empty
        // and the same key closes it.
        home.Do("click CHAT; until SendButton; wait 1; click MessageBox; type Unsent; key Escape; wait 1");
        Assert.NotNull(MetroOverlayManager.instance!.ActiveMetroWindow);
        home.Do("click SendButton");
        home.PlayUntil(() => home.App.Screen.Down<FeedPostWidgetCtrl>()!.MessageBox.Text == "", "the message to be sent");
        home.Do("key Escape; wait 1");
        Assert.Null(MetroOverlayManager.instance.ActiveMetroWindow);
    }

    [Theory, InlineData("ATTACK"), InlineData("CHAT"), InlineData("LOG")]
    public void Lists_that_failed_to_load_are_not_shown_as_empty(string button)
    {
        using var home = AtHome();
        home.StopServer();
        // Escape closes just the message about the failure. The window with the list remains below
        // it and must give the reason for being empty.
        home.Do($"click {button}; until MessageWindow/CloseButton; wait 1; key Escape; wait 1");
        Assert.True(home.Shows(Texts.LoadingFailed));
    }

    [Theory]
    [InlineData("click CHAT")]
    [InlineData("click MenuButton; wait 1; click RANKINGS")]
    [InlineData("click MenuButton; wait 1; click GANGS; wait 1; click DOVA")]
    public void Signs_of_waiting_are_only_seen_if_the_server_is_slow(string steps)
    {
        using var home = AtHome();
        List<bool> seen = [];
        // Looks at the screen at the moment a reply arrives, which is when a sign of waiting would
        // have been visible the longest.
        IO.instance.OnIOResponse += _ => seen.Add(IsWaiting());
        home.Do($"{steps}; wait 1; key Escape; wait 1");
        Assert.DoesNotContain(true, seen);
        // These are created by hand to show that the signs do work. The loading sign is still
        // hidden after 0.1 seconds and visible after 0.4 in total, while the spinner beside a text
        // is seen at once.
        var (slow, besideText) = (Templates.LoadingSign.Create(home.App.Screen), Templates.Spinner.Create(home.App.Screen));
        home.Play(0.1f);
        Assert.Equal((false, true), (slow.Node.Visible, IsVisible((Box)besideText.Node.Children[0])));
        home.Play(0.3f);
        Assert.True(slow.Node.Visible);

        bool IsWaiting() => home.App.Screen.All<Image>().Exists(static image =>
            image.Sprite == Sprite.Named("arrow-clockwise-bold") && IsVisible(image));
        // A box counts as visible only if its parents are too, so the search goes up until there
        // is no box above.
        static bool IsVisible(Box box) => box.Visible && (box.Parent is not Box above || IsVisible(above));
    }

    [Theory, InlineData("ATTACK"), InlineData("LOG")]
    public void Placeholders_for_fights_and_opponents_are_only_seen_if_the_server_is_slow(string button)
    {
        using var home = AtHome();
        List<int> seen = [];
        IO.instance.OnIOResponse += _ => seen.Add(CountPlaceholders());
        home.Do($"click {button}; wait 1; key Escape; wait 1");
        Assert.All(seen, static count => Assert.Equal(0, count));
        // Both calls drop what the first visit has loaded. With the server stopped the lists
        // cannot be filled again, and the five placeholders stay.
        RivalListCtrl.OnFight();
        FightLog.Forget();
        home.StopServer();
        home.Do($"click {button}; wait 0.5");
        Assert.Equal(5, CountPlaceholders());

        // A placeholder is a visible card without children. The fight log is looked for first,
        // then the list of opponents, and the count is 0 if neither is open.
        int CountPlaceholders() => (home.App.Screen.Down<AttackLogListCtrl>()?.Fights ?? home.App.Screen.Down<RivalListCtrl>()?.Cards)
            ?.Children.ToArray().Count(static card => card is Box { Visible: true, Children.Length: 0 }) ?? 0;
    }

    [Fact]
    public void The_back_key_closes_the_news_panel()
    {
        using var home = AtHome();
        home.Do("click NEWS; wait 1; key Escape; wait 0.1");
        // The panel still exists 0.1 seconds after the key, while it is closing, and must be gone
        // after 0.3.
        Assert.NotNull(NotificationWindowCtrl.instance);
        home.Do("wait 0.2");
        Assert.Null(NotificationWindowCtrl.instance);
    }

    [Fact]
    public void The_news_panel_does_not_look_empty_while_it_loads_the_news_of_the_city()
    {
        using var home = AtHome();
        List<bool> seen = [];
        IO.instance.OnIOResponse += reply => seen.Add(home.App.Screen.Down<FeedListWidgetCtrl>()!.Nothing.Node.Active);
        home.Do("click NEWS; wait 1");
        // The length matters as well: two replies are expected, and the hint that there is nothing
        // must be hidden at both, even though the first brings no entries.
        Assert.Equal([false, false], seen); // there are no notifications
    }

    [Theory]
    [InlineData("click NEWS")]
    [InlineData("click CHAT; until SendButton; wait 1; click EVENTS")]
    public void A_click_on_a_name_in_the_news_opens_the_profile_of_that_player(string steps)
    {
        using var home = AtHome();
        home.Do($"{steps}; wait 1");
        // The text has numbered gaps for names, and the user for gap {1} is found at index 1 of
        // the list in the item's data.
        var news = home.App.Screen.Down<FeedListWidgetCtrl>()!.items.First(static item => item.text.Contains("{1}"));
        var other = UserStore.instance.GetUser(news.more!["u"]![1]!.Text!)!;
        var text = home.App.Screen.All<Label>().First(label => label.Text == news.FormattedText && label.IsInReach);
        // The index of the space within the name. If Ann Lee begins at 10, the space is at 13 and
        // the last letter of Ann at 12. The click goes just right of that letter, where a gap
        // between words must still count as part of the name.
        int end = text.Text.IndexOf(other.info.name) + other.info.name.IndexOf(' ');
        var lastOfWord = text.AreaOf(text.Letters.ToList().FindIndex(letter => letter.Index == end - 1));

        Assert.Equal(other, Open(new(lastOfWord.Right + 1, lastOfWord.Center.Y))); // the space between both words
        Assert.Equal(news.from, Open(new(text.Area.X, text.Area.Y - 10))); // below the text

        UserBase Open(Vector2 place)
        {
            // World positions are measured from the centre of the screen, so half of 1280 by 720
            // is added: -40, 60 becomes 600, 420. A drag by 0, 0 acts as a click there.
            var at = text.ToWorld(new(place, 0));
            home.Do($"drag 0 0 {at.X + 640:0} {at.Y + 360:0}; wait 1");
            var opened = home.App.Screen.Down<ProfileWindowCtrl>()!.GetOptions<ProfileWindowOptions>()!.user;
            home.Do("key Escape; wait 1");
            return opened;
        }
    }

    [Fact]
    public void The_news_panel_shows_news_about_a_new_friend()
    {
        using var home = AtHome();
        // This first visit loads the news without the friend, so the second one succeeds only if
        // the panel asks the server again.
        home.Do("click NEWS; wait 1; key Escape; wait 1");
        home.Do("click RecruitButton; until UseCodeButton; wait 0.5; click UseCodeButton; wait 0.5");
        home.Do("key Escape; wait 1; click NEWS; wait 1");
        Assert.Equal("Your Recent Notifications", home.App.Screen.Down<NotificationWindowCtrl>()!.Heading.Text);
    }

    [Fact]
    public void The_open_news_panel_loads_notifications_that_arrive_meanwhile()
    {
        using var home = AtHome();
        home.Do("click NEWS; wait 1");
        List<string> loaded = [];
        // The heading is read when the notifications arrive, so it must already have changed by
        // then.
        IO.instance.OnIOResponse += reply =>
        {
            if (reply.json?["notifications"] is not null) loaded.Add(home.App.Screen.Down<NotificationWindowCtrl>()!.Heading.Text);
        };
        // The push only announces that there is something new and contains no notifications, so
        // the open panel has to request them.
        Home.ReceivePush("""{"a":"stats_update","_lat":{"n":1}}""");
        home.Play(0.5f);
        Assert.Equal(["Your Recent Notifications"], loaded);
    }

    [Fact]
    public void The_open_gift_window_loads_crates_that_arrive_meanwhile()
    {
        using var home = AtHome();
        UIController.instance!.ShowSceneItemMobGiftsWindow();
        home.Play(1);
        // Counting starts after the window has loaded its contents for the first time, so the
        // single reply expected below is the one caused by the push.
        int loaded = 0;
        IO.instance.OnIOResponse += reply => loaded += reply.json?["mob_gifts"] is null ? 0 : 1;
        Home.ReceivePush("""{"a":"stats_update","_lat":{"mg":1}}""");
        home.Play(0.5f);
        Assert.Equal(1, loaded);
    }

    [Fact]
    public void The_players_open_wall_loads_posts_that_others_write_meanwhile()
    {
        using var home = AtHome();
        UIController.instance!.ShowProfile(User.instance, "wall");
        home.Play(1);
        int loaded = 0;
        IO.instance.OnIOResponse += reply => loaded += reply.json?[FeedType.Wall] is null ? 0 : 1;
        Home.ReceivePush("""{"a":"stats_update","_lat":{"cc":1}}""");
        home.Play(0.5f);
        Assert.Equal(1, loaded);
    }

    /// <summary>
    /// The first text prepares the scene before the panel opens, and wait 0 stands for no
    /// preparation.
    /// </summary>
    [Theory]
    [InlineData("wait 0", "click MenuButton; wait 1; click STREETS")]
    [InlineData("wait 0", "tap pub")]
    [InlineData("wait 0", "click CREW")]
    [InlineData("city 1; wait 3", "job 1")]
    public void The_news_panel_closes_when_something_else_is_opened(string before, string steps)
    {
        using var home = AtHome();
        home.Do($"{before}; click NEWS; wait 1");
        Assert.NotNull(NotificationWindowCtrl.instance);
        home.Do($"{steps}; wait 1");
        Assert.Null(NotificationWindowCtrl.instance);
    }

    [Fact]
    public void Using_a_code_from_the_wall_adds_a_recruit()
    {
        using var home = AtHome();
        long recruits = User.instance.stats.mobCount;
        home.Do("click RecruitButton; until UseCodeButton; wait 0.5; click UseCodeButton; wait 0.2");
        Assert.Equal(recruits + 1, User.instance.stats.mobCount);
        Assert.Equal(recruits + 1, home.App.Screen.Down<RecruitWindowCtrl>()!.RecruitCount.Shown);
        // Assert.Single also returns the id it finds, which leads to the name that is clicked in
        // the list below.
        string recruit = UserStore.instance.GetUser(Assert.Single(User.instance.mobs.list))!.info.name;

        home.Do($"click MOBS; wait 0.5; click {recruit}; wait 1");
        var profile = home.App.Screen.Down<ProfileWindowCtrl>()!;
        Assert.StartsWith(recruit, profile.PlayerName.Text, StringComparison.OrdinalIgnoreCase);
        Assert.True(profile.Relation.Active, "he is family now");
    }

    [Fact]
    public void A_player_who_is_recruited_by_another_one_has_a_new_friend()
    {
        using var home = AtHome();
        const string Friend = "500007";
        // With two dollar signs, double braces enclose a value. The spaces between the closing
        // braces keep them from being read as such a pair.
        Home.ReceivePush($$"""{"a":"stats_update","_lui":{"fm":{"{{Friend}}":1} } }""");
        Assert.Equal([Friend], User.instance.mobs.list);
        // An empty map takes the friend away again, so the map in a push replaces the list and is
        // not added to it.
        Home.ReceivePush("""{"a":"stats_update","_lui":{"fm":{}}}""");
        Assert.Empty(User.instance.mobs.list);
    }

    [Fact]
    public void Open_windows_show_friends_who_join_meanwhile()
    {
        using var home = AtHome();
        home.Do("click RecruitButton; until UseCodeButton; wait 0.5");
        // FindMobCode returns a negative number for posts without a code, so this is an author who
        // can be recruited.
        var friend = home.App.Screen.Down<FeedListWidgetCtrl>()!.items.First(static item => CommentRowCtrl.FindMobCode(item) >= 0).from;
        home.Do("click RecruitWindow/MOBS; wait 1");
        UIController.instance!.ShowProfile(friend);
        home.Do("wait 1");
        Assert.False(home.App.Screen.Down<ProfileWindowCtrl>()!.Relation.Active);
        // The code is used without touching either window, so both have to notice the new friend
        // themselves.
        MobAddWidgetCtrl.RecruitMobCode($"{friend.info.mobCode}");
        home.Play(1);
        Assert.True(home.App.Screen.Down<ProfileWindowCtrl>()!.Relation.Active);
        Assert.Equal(1, home.App.Screen.Down<MobListWidgetContainerCtrl>()!.List.Count);
    }

    [Fact]
    public void A_refused_recruit_code_is_replaced_by_the_next_one()
    {
        using var home = AtHome();
        home.Do("click RecruitButton; until ADD; wait 0.5; click ADD; wait 0.5; click CodeBox; type 123456789; key Enter");
        // The second code is typed without a click or any deleting. The box must have the focus
        // again and let the refused code be overwritten, or the text would hold both.
        home.Do("until MessageWindow/OK; wait 0.5; click MessageWindow/OK; wait 0.5; type 987654321");
        Assert.Equal("987654321", home.App.Screen.Down<MobAddWidgetCtrl>()!.CodeBox.Text);
    }

    [Fact]
    public void The_player_can_enter_one_recruit_code_after_the_other()
    {
        using var home = AtHome();
        home.Do("click RecruitButton; until UseCodeButton; wait 0.5");
        // Posts without a code yield negative numbers, so the maximum is a real code as long as
        // the wall has one.
        long code = home.App.Screen.Down<FeedListWidgetCtrl>()!.items.Max(CommentRowCtrl.FindMobCode);
        home.Do($"click ADD; wait 0.5; click CodeBox; type {code}; key Enter; wait 1; type 123");
        Assert.Single(User.instance.mobs.list);
        Assert.Equal("123", home.App.Screen.Down<MobAddWidgetCtrl>()!.CodeBox.Text);
    }

    [Fact]
    public void A_search_for_gangs_without_results_can_be_replaced_by_typing()
    {
        using var home = AtHome();
        UIController.instance!.ShowClanProfile("dova");
        home.Do("wait 1; click Field; type Nobody; key Enter; wait 1; type Knights; key Enter; wait 1");
        Assert.True(home.Shows("Knights of the Beach Table"));
    }

    [Fact]
    public void A_search_for_gangs_is_kept_while_the_player_looks_at_a_gang()
    {
        using var home = AtHome();
        UIController.instance!.ShowClanProfile("dova");
        home.Do("wait 1");
        int all = Count();
        home.Do("click ClanListWidget/Field; type Knights; key Enter; wait 0.5");
        Assert.Equal(1, Count());
        home.Do("click ClanListItem; wait 1; key Escape; wait 1");
        Assert.Equal(("Knights", 1), (List().SearchBox.Field.Text, Count()));
        // Emptying the field brings back the full list, which shows that the single result came
        // from the kept search.
        List().SearchBox.Field.Text = "";
        home.Do("wait 0.5");
        Assert.Equal(all, Count());

        ClanListWidgetCtrl List() => home.App.Screen.Down<ClanListWidgetCtrl>()!;
        int Count() => List().List.Count;
    }

    /// <summary>Another player writes before the reply arrives.</summary>
    [Fact]
    public void Each_player_on_the_wall_can_only_be_recruited_once()
    {
        using var home = AtHome();
        home.Do("click RecruitButton; until UseCodeButton; wait 0.5");
        var wall = home.App.Screen.Down<FeedListWidgetCtrl>()!;
        // One post per author, so the first two entries belong to different players.
        var withCode = wall.items.Where(static item => CommentRowCtrl.FindMobCode(item) >= 0)
            .DistinctBy(static item => item.from).ToArray();
        // Two posts of the same player end up on top, with a in row 0 and b in row 1.
        foreach (string key in (string[])["b", "a"]) wall.Add(withCode[0] with { key = key });
        home.Play(0.5f);
        Row(0).OnClickUseCodeButton();
        // The new post moves the clicked row from 0 to 1 before the reply is handled, so a result
        // tied to the row's index would hit the wrong player.
        wall.Add(withCode[1] with { key = "c" });
        home.Play(1);
        Assert.Single(User.instance.mobs.list);
        // Row 0 is the other player's post and can still be used. Rows 1 and 2 are a and b, and
        // using one code has to disable both.
        Assert.Equal([true, false, false], new[] { 0, 1, 2 }.Select(index => Row(index).UseCodeButton is { Active: true, Interactable: true }));

        CommentRowCtrl Row(int index) => (CommentRowCtrl)wall.List.RowAt(index)!;
    }

    [Fact]
    public void Players_without_recruits_are_led_to_a_recruit_code()
    {
        using var home = AtHome();
        // Marks all recruits as used, so that TRAIN finds nobody and offers to recruit instead.
        User.instance.stats.mobCountUsed = User.instance.stats.mobCount;
        home.Do("zoom 18; wait 1; tap am01; wait 1; click HIRE; wait 1; click TRAIN");
        home.Do("until Recruit Now; wait 0.5; click Recruit Now; wait 2");
        Assert.Equal("UseCodeButton", TutorialWindowMessageItemCtrl.instance?.GetOptions<TutorialWindowMessageItemOptions>()?.target?.Name);
    }

    [Fact]
    public void The_recruit_window_is_not_covered_by_the_window_below_the_menu()
    {
        using var home = AtHome();
        home.Do("click TASKS; wait 1; key Menu; wait 1; click Your profile; wait 1; click FamilyButton; wait 1; click FIND FAMILY; wait 1");
        Assert.NotNull(home.App.Screen.Down<RecruitWindowCtrl>());
        Assert.Null(home.App.Screen.Down<QuestWindowCtrl>());
    }

    [Fact]
    public void Gang_members_without_a_gang_house_are_led_to_the_catalogue()
    {
        using var home = AtHome();
        // New players of this kind have a gang house, so it is removed in the client to create the
        // situation.
        SceneController.instance!.itemsHelper.RemoveSceneItem(SceneController.instance.itemsHelper.GetClanBuilding()!.instanceId);
        UIController.instance!.ShowClanGiftWindow();
        home.Do("wait 1; click ASK FOR BACKUP; wait 1; click OK; wait 1");
        Assert.Null(MetroOverlayManager.instance!.ActiveMetroWindow);
        Assert.NotNull(home.App.Screen.Down<BuildWindowBottomWidgetCtrl>());
    }

    [Theory, InlineData("TRAIN"), InlineData("ASSIGN")]
    public void Buttons_that_lead_from_the_recruit_window_to_the_hood_close_the_crew_window(string button)
    {
        using var home = AtHome();
        home.Do("click CREW; wait 1");
        UIController.instance!.ShowRecruitWindow();
        home.Do($"wait 1; click RecruitWindow/{button}; wait 1");
        Assert.Null(home.App.Screen.Down<RoomWindowCtrl>());
    }

    [Theory]
    [InlineData("RLNVC", 2, "What’s new")]
    [InlineData("NRLNVC", 9000, "New in the Hood")]
    public void Returning_players_see_release_notes_once(string setting, int version, string title)
    {
        using var home = AtHome(addresses: new() { ["storePageUrl"] = "https://vornhaven.example/store" });
        // Three seconds give the notes time to appear, so their absence means something.
        home.Play(3);
        Assert.False(home.Shows(title)); // new players don't see release notes
        home.StopServer();
        home.StartServer(TestConfigurations.With(setting, version));
        Restart(home);
        home.Do($"until {title}; wait 1; click CloseButton; wait 1");
        // The second restart uses the same server settings, so only what the client remembers can
        // keep the notes away.
        Restart(home);
        home.Play(3);
        Assert.False(home.Shows(title));
    }

    /// <summary>
    /// The caller owns the returned game and has to dispose it. The last second lets the scene
    /// settle, so that the first steps find their buttons.
    /// </summary>
    static Home AtHome(Json? addresses = null)
    {
        Home home = new(backstage: TestConfigurations.WithNewPlayersLike("month"), addresses: addresses);
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Play(1);
        return home;
    }

    static void Restart(Home home)
    {
        home.Restart();
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Play(1);
    }

    /// <summary>
    /// Returns the player's latest message, or the newest one of all if there is none. Other players may have written since.
    /// </summary>
    static FeedItem Newest(Home home)
    {
        var items = home.App.Screen.Down<FeedListWidgetCtrl>()!.items;
        var own = items.FirstOrDefault(static item => item.isMine) ?? items[0];
        // Entries above the player's own one must not be older, or the list would be out of order.
        Assert.All(items.TakeWhile(item => item != own), item => Assert.True(item.time >= own.time));
        return own;
    }
}
