/*
 * Checks when the menu, the street editor and push messages may appear, and what they do. The
 * tests drive the game with the text commands of Home.Do and then look for windows or words on the
 * screen. Push messages enter through the helper Push, which wraps the given JSON members into a
 * complete message. Many checks are about timing, so the lengths of the waits are part of what is
 * tested.
 */
namespace Play.Tests;

public sealed class MenuTests
{
    [Fact]
    public void Every_button_in_the_menu_has_an_effect()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        int tried = 0;
        // Each round opens the menu anew and clicks the next box, because a click may close the
        // menu. The loop ends with the menu open, once the index has reached the number of
        // clickable boxes.
        while (true)
        {
            home.Do("click MenuButton; wait 1");
            var menu = home.App.Screen.Down<MenuWindowCtrl>()!;
            var ways = menu.Node.All<Box>().FindAll(static box => box.Click.Count > 0);
            if (tried == ways.Count) break;
            home.App.Pointer.Click(ways[tried]);
            home.Play(1);
            Assert.True(menu.IsGone || home.App.Screen.Down<MessageWindowCtrl>() is not null, $"{ways[tried].Name} {tried}");
            // Everything the click may have opened is closed, so that the next round can reach the
            // menu button again.
            home.App.Screen.Down<MessageWindowCtrl>()?.Close();
            MetroOverlayManager.instance!.CloseActiveWindow();
            SceneTopOverlayManager.instance!.CloseAllActiveWindows();
            home.Play(1);
            tried++;
        }
        // The lower limit keeps the test from passing when hardly any buttons were found.
        Assert.InRange(tried, 4, 20);
    }

    [Fact]
    public void The_menu_does_not_offer_the_hood_editors_in_a_city()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 1; click MenuButton; wait 1");
        // RANKINGS proves that the menu is open. Without it, the absence of the other two would
        // mean nothing.
        Assert.Equal((true, false, false), (home.Shows("RANKINGS"), home.Shows("EDIT HOOD"), home.Shows("STREETS")));
    }

    [Fact]
    public void The_menu_key_does_nothing_before_the_hood_is_shown()
    {
        using Home home = new(start: "month");
        while (!Main.instance!.IsHoodShown)
        {
            home.Do("key Menu; wait 0.2");
            Assert.Null(home.App.Screen.Down<MenuWindowCtrl>());
        }
        home.PlayUntilSceneIsVisible();
        // The same key must work now, which shows that it was ignored before and not merely
        // without any function.
        home.Do("key Menu; wait 1");
        Assert.NotNull(home.App.Screen.Down<MenuWindowCtrl>());
    }

    /// <summary>From the menu, the player could open a replay and lose the new streets.</summary>
    [Fact]
    public void The_menu_key_does_nothing_in_the_street_editor()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        UIController.instance!.ShowEditModeRoadWindow();
        home.Do("until DONE; key Menu; wait 1");
        Assert.Null(home.App.Screen.Down<MenuWindowCtrl>());
    }

    [Fact]
    public void The_street_editor_opens_as_soon_as_all_changes_are_saved()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // Saving begins right before the editor is requested, so the request meets a change that
        // is still on its way.
        SceneController.instance!.itemsHelper.GetSceneItem("pub01")!.ioHelper.SaveInstance();
        UIController.instance!.ShowEditModeRoadWindow();
        home.Play(0.2f);
        Assert.NotNull(EditModeWindowRoadCtrl.instance);
    }

    [Fact]
    public void Push_messages_from_the_server_are_shown_and_update_the_stats()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        Push(""" "_lat":{"n":"4"},"_ls":{"c":"77"},"d":{"n":{"t":"atk"}},"m":"<b>Vera</b> has raided your hood" """);
        home.PlayUntil(() => home.Shows("has raided"), "the news");
        // The count 4 comes from "_lat" and the cash of 77 from "_ls" in the message.
        Assert.Equal(("4", 77),
            (home.App.Screen.Down<SlideInPanelItemPushMessageCtrl>()!.NotificationCount!.Text, User.instance.stats.cash));
        // In a message of the type "msg", a zero-width space is expected after "<", so that tags
        // typed by a player appear as text and do not format it.
        Push(""" "d":{"n":{"t":"msg"}},"m":"<b>Hi</b>" """);
        home.PlayUntil(() => home.Shows("<\u200Bb>Hi"), "what somebody has written");
    }

    [Fact]
    public void News_that_wait_behind_a_window_keep_their_order()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        for (int i = 0; i < 4; i++)
        {
            home.Do("click CREW; wait 1");
            Push(""" "m":"First" """);
            home.Play(0.1f);
            Push(""" "m":"Second" """);
            // The window closes 0.5, 0.55, 0.6 and 0.65 seconds after the second message, to catch
            // an order that depends on the moment.
            home.Play(0.5f + 0.05f * i);
            home.Do("key Escape");
            home.PlayUntil(() => home.Shows("First") || home.Shows("Second"), "the news");
            Assert.True(home.Shows("First"));
            home.Play(10);
        }
    }

    [Fact]
    public void New_players_see_no_push_messages_during_the_first_questions()
    {
        using Home home = new();
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        Push(""" "m":"Hey" """);
        home.Do("until SubmitButton; wait 2");
        Assert.False(home.Shows("Hey"));
    }

    /// <summary>
    /// Takes the members without outer braces. For example, "m":"Hey" becomes {"a":"ingamepush",
    /// "m":"Hey" }. With two dollar signs, only double braces insert a value, and single ones
    /// belong to the JSON.
    /// </summary>
    static void Push(string told) => Home.ReceivePush($$"""{"a":"ingamepush",{{told}}}""");
}
