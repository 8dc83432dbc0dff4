/*
 * Feeds replies of the server as JSON into the player's data and the stores for gangs and other
 * players, then checks which values change and which events are raised. User, ClanStore, UserStore
 * and the notification handler are reached through static instances; each test works inside its
 * own Layered game, which Dispose ends. Delays pass by playing the stage and not by waiting. Many
 * replies are broken on purpose, because a missing or unusable value must not damage the rest.
 */
namespace Game.Tests;

/// <summary>Updates of the player's data by replies of the server.</summary>
public sealed class RecordTests : IDisposable
{
    readonly Layered _game = new();

    static User User => User.instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_partial_update_keeps_all_other_values()
    {
        // The index 12 is read from the last part of "x_3_12". The unknown key "new_one" must not
        // disturb the others.
        Tell("""{"_lui":{"n":"Vera","trnmdv":"x_3_12","clid":"7","_del":0},"_ls":{"c":500,"l":3,"new_one":9}}""");
        // "many" is no number, so the cash stays at 500, while the valid value beside it is still
        // applied.
        Tell("""{"_lui":{"tg":"Hi"},"_ls":{"c":"many","p":20}}""");
        Assert.Equal(("Vera", "Hi", 12, "7"), (User.info.name, User.info.tagLine, User.info.tournamentDivisionIndex, User.info.clanId));
        Assert.Equal((500, 20, 3), (User.stats.cash, User.stats.product, User.stats.level));
        // Unlike missing values, these overwrite: a deleted player loses the name, an unreadable
        // division gives an empty id and index -1, an empty "clid" removes the gang, and negative
        // cash becomes 0.
        Tell("""{"_lui":{"trnmdv":"broken","clid":"","_del":1},"_ls":{"c":-5}}""");
        Assert.Equal(("*Unknown", "", -1, ""),
            (User.info.name, User.info.tournamentDivisionId, User.info.tournamentDivisionIndex, User.info.clanId));
        Assert.Null(User.info.clan);
        Assert.Equal(0, User.stats.cash);
    }

    [Fact]
    public void Frequent_stats_updates_are_merged_but_money_updates_are_not()
    {
        int announced = 0, counted = 0;
        User.OnStatsUpdate += () => announced++;
        User.OnMoneyUpdate += () => counted++;
        for (int i = 0; i < 5; i++)
        {
            User.TriggerOnStatsUpdate();
            // Four pauses of 0.3 s add up to 1.2 s without an announcement, so each trigger starts
            // the delay anew. It lies between 0.45 s, where nothing has been announced yet, and
            // 0.65 s.
            _game.Stage.Play(i < 4 ? 0.3f : 0.45f);
        }
        Assert.Equal((0, 5), (announced, counted));
        _game.Stage.Play(0.2f);
        Assert.Equal((1, 5), (announced, counted));
    }

    [Fact]
    public void Only_full_data_updates_the_players_own_gang()
    {
        int changes = 0;
        User.OnClanDataUpdate += () => changes++;
        Tell("""{"_lui":{"clid":"7"}}""");
        var (store, own) = (ClanStore.instance, User.info.clan!);
        // Gang 7 is the player's own, so partial data leaves it alone and raises no event. Gang 8
        // is added, and the entry without an id is dropped.
        store.ProcessSharedClanData(Json.Parse("""[{"clid":"7","info":{"n":"Shared"}},{"info":{"n":"Nobody"}},{"clid":"8","info":{"n":"Others"}}]"""),
            isFullData: false);
        Assert.Equal(("", "Others", 0), (own.info.name, store.GetClan("8")!.info.name, changes));
        // Member 1 is listed twice but counts once, and the entry without "u" is skipped, which
        // leaves two members.
        store.ProcessSharedClanData(Json.Parse("""[{"clid":"7","info":{"n":"Ours","st":"db"},"members":[{"u":"1","r":9},{"u":"1","r":7},{"u":"2","r":8},{"r":5}],"blocked":["3"]}]"""),
            isFullData: true);
        Assert.Equal(("Ours", true, 1, 2), (own.info.name, own.info.isDisbanded, changes, own.members.list.Count));
        Assert.Equal((false, true, false), (own.members.isAdmin("1"), own.members.isAdmin("2"), own.members.isMember("3")));
        Assert.True(own.blocked.IsUserBlocked("3"));
        // Members refer to the user object of the store, so an update of that user is visible in
        // the gang too.
        Assert.Same(UserStore.instance.GetOrAddUser("2"), own.members.GetMemberItem("2")!.user);
    }

    [Fact]
    public void Updates_of_other_players_are_merged_by_their_id()
    {
        var store = UserStore.instance;
        // Both entries for id 5 end up in one user: the name comes from the first, the level from
        // the second.
        store.ProcessSharedUserData(Json.Parse("""[{"uid":"5","info":{"n":"Big <b>Lou"}},{"uid":"5","stats":{"l":4}},{"info":{"n":"Nobody"}}]"""));
        var lou = store.GetUser("5")!;
        Assert.Equal(("Big <b>Lou", 4), (lou.info.name, lou.stats.level));
        // This kind of update only changes users that are already known; it doesn't create user 6.
        store.ProcessUserUpdates(Json.Parse("""{"5":{"_ls":{"l":5}},"6":{"_ls":{"l":5}}}"""));
        Assert.Equal(5, lou.stats.level);
        Assert.Null(store.GetUser("6"));
        // A zero-width space after "<" keeps a tag inside a name from acting as markup. Unknown
        // ids give null at their place, so the result still lines up with the ids.
        Assert.Equal("<color=#FFF><b>Big <\u200Bb>Lou</b></color>, nobody",
            string.Join(", ",
                store.GetUserNamesFromUserIds(Json.List("5", "6"), userBold: true, "#FFF").Select(static name => name ?? "nobody")));
    }

    [Fact]
    public void Unblocking_a_player_works_after_two_requests_to_block()
    {
        User.blocked.Add("5");
        // A second entry for the same player would survive the single Remove below.
        User.blocked.Add("5");
        User.blocked.Remove("5");
        Assert.False(User.blocked.IsUserBlocked("5"));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 1)]
    [InlineData(60, 0)]
    public void Scheduled_notifications_are_shown_when_due_unless_outdated(int late, int said)
    {
        var notifications = LocalPushNotificationHandler.instance;
        notifications.ScheduleNotification("A", "Build Complete!", "The pub is ready.", 10);
        notifications.ScheduleNotification("A", "Build Complete!", "The diner is ready.", 20); // replaces the first one
        // An empty message and a time in the past are both refused, so only the entry for "A" is
        // left for Assert.Single.
        notifications.ScheduleNotification("B", "Nothing", "", 20);
        notifications.ScheduleNotification("C", "Over", "already", -1);
        var entry = Assert.Single(notifications.GetNotifications().Keys.Select(key => notifications.GetNotifications()[key]!));
        Assert.Equal("The diner is ready.", entry["message"]!.Text);
        // Moving the due time into the past replaces waiting. It has to happen before the tick is
        // raised: 3 seconds late is still shown, 60 seconds late is not.
        entry["eta"] = (long)User.Now() - late;
        notifications.Init();
        Main.instance!.OnTimerTick.Raise();
        _game.Stage.Play(0.1f);
        Assert.Equal(said, _game.App.Screen.All<SlideInPanelItemLocalNotificationCtrl>()
            .Count(static panel => panel.Message.Text == "The diner is ready."));
        // The entry is removed in every case, shown or outdated, so it can't come up again.
        Assert.Equal(0, notifications.GetNotifications().Count);
    }

    static void Tell(string reply)
    {
        User.ProcessServerResponse(Json.Parse(reply)!);
        User.TriggerOnStatsUpdate();
    }
}
