/*
 * Drives a running game through its screens and checks what appears above the hood: introductions
 * of new items, news, crew hints, the HUD, celebrations and notices. xUnit creates an instance per
 * test, so each test has its own Home and starts it as a newcomer. Tests then act by scripts in Do
 * or directly on the game's singletons, let game time pass with Play, and read the screen with
 * Shows or typed lookups. The waits are part of the checks: windows open, close and fade over
 * time, so a changed wait can look at a different state.
 */
namespace Play.Tests;

/// <summary>Messages and buttons above the player's hood.</summary>
public sealed class DisplayTests : IDisposable
{
    readonly Home _home = new();

    public void Dispose() => _home.Dispose();

    [Fact]
    public void New_items_are_introduced_once_when_the_player_is_idle()
    {
        _home.PlayAsNewcomer();
        _home.Play(5);
        Assert.Null(Celebration); // nothing is announced to new players
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance); // as after a visit
        _home.Play(8);
        Assert.Null(Celebration);

        ComeBack();
        _home.Play(5);
        Assert.Null(Celebration); // no new items since the last start
        // Writing the flamingo's own entry makes this item count as new at the next start. Without
        // it, the restart above showed that nothing is introduced.
        LocalStore.instance.SetUserData($"introWindow:{Items.instance.GetItemByName("DECO_FLAMINGO")!.itemId}", "");

        // Either window keeps the introduction back for the whole 5 seconds. The second round also
        // shows that a start on which it was held back does not use it up. The build window of
        // that round stays open until the click below.
        foreach (var open in (Action[])[() => UIController.instance!.ShowAttackFormationWindow(), () => UIController.instance!.ShowBuildWindow()])
        {
            ComeBack();
            open();
            _home.Play(5);
            Assert.Null(Celebration);
        }
        _home.Do("click CloseButton; wait 3");
        Assert.True(_home.Shows("Introducing") && _home.Shows("Plastic Flamingo"));
        // Adding half the screen size moves the origin from the middle of the screen to a corner,
        // where the script counts its pixels from.
        var edit = PlayModeOverlayWindowCtrl.instance!.EditBaseButton.Node.Seen.Center + _home.App.Screen.Pixels / 2;
        _home.Do($"drag 0 0 {(int)edit.X} {(int)edit.Y}; wait 1");
        Assert.False(_home.Shows("Enter edit mode")); // the celebration covers the button
        _home.Do("click SHOW ME; wait 4");
        Assert.True(Celebration is null && _home.Shows("Plastic Flamingo")); // in the build catalogue

        // The introduction has been seen by now, so one more restart with no window in the way
        // must stay quiet.
        ComeBack();
        _home.Play(5);
        Assert.Null(Celebration);
    }

    [Fact]
    public void A_new_item_is_not_introduced_after_the_player_has_built_it()
    {
        _home.PlayAsNewcomer();
        _home.Play(5);
        var flamingo = Items.instance.GetItemByName("DECO_FLAMINGO")!;
        LocalStore.instance.SetUserData($"introWindow:{flamingo.itemId}", "");
        ComeBack();
        UIController.instance!.ShowBuildWindow();
        _home.Play(5); // the introduction waits until the window is closed
        // The item is added while the open window still holds the introduction back. Whether the
        // player owns one therefore has to be checked when the introduction is due, not only when
        // the game starts.
        var record = SC_ItemsHelper.CreateItemData(flamingo.itemIdOrg, level: 0, new(20, 0, 20), User.instance.userId);
        SceneController.instance!.itemsHelper.AddSceneItem(record, null, null);
        // In the test above the introduction is visible 3 seconds after this click, so 5 seconds
        // without one mean that it was dropped and is not merely late.
        _home.Do("click CloseButton; wait 5");
        Assert.Null(Celebration);
    }

    [Fact]
    public void News_appear_beside_the_open_list_of_builders_tasks()
    {
        _home.PlayAsNewcomer();
        _home.Play(5);
        Tell("Vera is online.");
        _home.Do("click BuilderPanel; wait 1");
        Assert.False(_home.Shows("Vera is online.")); // the panel would cover the list
        Tell("Vera is offline.");
        Assert.True(_home.Shows("Vera is offline."));
        // Compares the areas on the screen, so the news must still be there: without a panel the
        // lookup would give null and the test would fail.
        Assert.False(DetailedInfoWindowCtrl.instance!.Popup.Seen.Overlaps(_home.App.Screen.Down<SlideInPanelCtrl>()!.Container.Seen));

        void Tell(string news)
        {
            // The second played afterwards gives the panel time to slide in, or, with the list
            // open, to show that it does not.
            PushNotificationHandler.ShowSlideInPushMessage(news, ignoreProfanityFilter: true);
            _home.Play(1);
        }
    }

    [Fact]
    public void The_crew_window_shows_where_missing_units_are_trained()
    {
        _home.PlayAsNewcomer();
        _home.Do("click MercsButton; until CrewWindow; wait 0.5; click CrewWindow/CREW; wait 1");
        var rows = _home.App.Screen.All<AttackFormationListItemCtrl>().Where(static row => row.Hint.Active);
        // Compares names, hints and order, so a third row with an active hint would fail as well.
        Assert.Equal([("MERCS", "Train some in the pub."), ("THUGS", "Train some in the Ammo Shop.")],
            rows.Select(static row => (row.Name.Text, row.Hint.Text)));
    }

    [Fact]
    public void The_HUD_is_hidden_in_editors_and_fully_restored_afterwards()
    {
        _home.PlayAsNewcomer();
        _home.Do("tap tc; wait 0.5"); // moves the display's buttons aside
        UIController.instance!.ShowEditModeAssignWindow();
        _home.Play(0.05f);
        // Only 0.05 seconds have passed, so the strip must be in place from the start and not
        // arrive there during the opening.
        Assert.Equal(0, EditModeWindowAssignCtrl.instance!.Node.Offset.Y); // otherwise, its strip would float above the lower edge
        _home.Play(1);
        // The same object is checked after each editor, so the display has to be hidden and
        // brought back, not replaced by a new one.
        var display = PlayModeOverlayWindowCtrl.instance!;
        Assert.False(display.Node.Visible);
        _home.Do("click NEXT; wait 0.5; click DONE; wait 1");
        // The tap at the beginning had moved the lower right buttons. Being visible is not enough:
        // both offsets have to be back at exactly 0.
        Assert.Equal((true, 0f, 0f), (display.Node.Visible, display.BottomRight.Offset.Y, display.TopBar.Node.Offset.Y));

        UIController.instance!.ShowEditModeAssignWindow();
        _home.Play(1);
        _home.Do("click DONE; wait 0.1"); // the display is still returning
        // Selecting an item moves the display again before its return has ended. Both movements
        // must still finish at 0.
        SceneController.instance!.eventsHelper.SetSelectedItem(SceneController.instance.itemsHelper.GetSceneItem("tc"));
        _home.Play(1);
        Assert.Equal((0f, 0f), (display.TopBar.Node.Offset.Y, display.Calls.Offset.X));
        _home.Do("key Escape; wait 1");

        UIController.instance!.ShowTestSceneOverlayWindow(); // has buttons in the same places
        _home.Play(1);
        Assert.False(display.Node.Visible);
        _home.Do("click TestSceneOverlayWindow/CloseButton; wait 1");
        Assert.True(display.Node.Visible);
        // Opened again and left open on purpose: the visit itself has to remove it.
        UIController.instance.ShowTestSceneOverlayWindow();
        _home.Do("visit 500040; wait 1");
        Assert.Null(_home.App.Screen.Down<TestSceneOverlayWindowCtrl>());
    }

    /// <summary>The hood can load before the previous display has faded out.</summary>
    [Fact]
    public void The_HUD_can_be_reopened_while_the_previous_one_fades_out()
    {
        _home.PlayAsNewcomer();
        PlayModeOverlayWindowCtrl.instance!.Close();
        // No time is played between the two calls, so the old display still exists when the new
        // one opens. After 2 seconds exactly one may be left; Single fails for none as well as for
        // two.
        UIController.instance!.ShowPlayModeOverlayWindow();
        _home.Play(2);
        Assert.Single(_home.App.Screen.All<PlayModeOverlayWindowCtrl>());
    }

    [Fact]
    public void A_celebration_lists_all_changes_on_pages_of_up_to_four_lines()
    {
        _home.PlayAsNewcomer();
        var mansion = Items.instance.GetItemByName("TC_L4")!;
        UIController.instance!.ShowSceneItemUpgradeCompleteWindow(mansion);
        _home.Play(2);
        List<string> pages = [];
        for (bool isLast = false; !isLast;)
        {
            // Read before the click, because the click already leaves this page. The last page is
            // the one with FINISH, and it is still recorded before the loop ends.
            isLast = _home.Shows("FINISH");
            // An entry is the header and the number of lines, such as "STATS 4". The checks below
            // read the count from the last character.
            pages.Add($"{Celebration!.Header.Text} {Celebration.DataList.Children.Length}");
            _home.Do(isLast ? "click FINISH" : "click NEXT");
        }
        _home.Play(1);
        Assert.Null(Celebration);
        int stats = Lines("STATS"), unlocked = Lines("UNLOCKED");
        Assert.True(stats >= 3, $"{stats}");
        // No line may get lost or appear twice where the list is split into pages.
        Assert.Equal(Unlocks.Of(mansion).Count, unlocked);
        Assert.All(pages, static page => Assert.InRange(page[^1], '1', '4'));

        // Adds up the lines of the pages with this header: "STATS 4" and "STATS 2" give 6, as
        // subtracting '0' turns a digit into its number. This only works for counts of one digit.
        int Lines(string header) =>
            pages.Where(page => page.StartsWith(header, StringComparison.Ordinal)).Sum(static page => page[^1] - '0');
    }

    [Fact]
    public void A_celebration_counts_large_numbers_in_large_steps()
    {
        _home.PlayAsNewcomer();
        var mansion = Items.instance.GetItemByName("TC_L4")!;
        var storage = new ItemFacts(mansion, mansion.prevMastery, new() { mode = SceneItemInfoModes.Upgrade, showOnlyUpdates = true })
            .All().First(static fact => fact.name == "Cash Storage");
        // Between takes the progress of the counting, from 0 for the old value to 1 for the new
        // one. Halfway is (90,000 + 260,000) / 2 = 175,000.
        Assert.Equal(("$90,000", "$175K", "$260K"), (storage.Between!(0), storage.Between(0.5f), storage.Between(1)));
        // Even steps would give awkward amounts: a hundredth of the way is 90,000 + 1,700 =
        // 91,700, which needs a decimal point when written in thousands.
        Assert.All(Enumerable.Range(0, 100), part => Assert.DoesNotContain('.', storage.Between(part / 100f)));
    }

    [Fact]
    public void A_celebration_without_stats_closes_by_itself()
    {
        _home.PlayAsNewcomer();
        UIController.instance!.ShowSceneItemUpgradeCompleteWindow(Items.instance.GetItemByName("DECO_GNOME")!);
        _home.Play(2);
        Assert.NotNull(Celebration);
        // Nothing is clicked: the window is still open after 2 seconds and must be gone after 5.
        _home.Play(3);
        Assert.Null(Celebration);
    }

    [Fact]
    public void Clicking_the_stamina_bar_toggles_its_details()
    {
        _home.PlayAsNewcomer();
        _home.Do("click StaminaBar; wait 0.5");
        Assert.True(_home.Shows("Regain Interval"));
        _home.Do("click StaminaBar; wait 0.5");
        Assert.False(_home.Shows("Regain Interval"));
    }

    [Fact]
    public void The_builder_details_stay_open_until_closed_or_another_page_opens()
    {
        _home.PlayAsNewcomer();
        // Each round opens the details anew and ends them in one of the two ways. The tap on the
        // scene in between must not close them.
        foreach (string end in (string[])["click DetailedInfoWindow/CloseButton", "click BuildButton"])
        {
            UIController.instance!.ShowFocusSceneItemWindow(null, closeAfterDelay: 4); // as after the arrival of a new unit
            _home.Do("click NEWS; wait 1; click BuilderPanel; wait 0.5; tap 25 -25; wait 0.5");
            Assert.True(_home.Shows("BUILD CREW"));
            _home.Do($"{end}; wait 1");
            Assert.False(_home.Shows("BUILD CREW"));
        }
        // The first click closes the build window that the second round has left open.
        _home.Do("click CloseButton; wait 1; click BuilderPanel; wait 0.5; click EDIT; wait 0.5; click Yes, Continue");
        _home.PlayUntil(static () => TransitionWindowCtrl.instance is not null, "the doors");
        _home.Play(0.3f);
        Assert.False(_home.Shows("BUILD CREW")); // would cover the transition
    }

    [Fact]
    public void The_notification_about_full_tills_is_dropped_once_they_are_empty()
    {
        _home.PlayAsNewcomer();
        var notices = LocalPushNotificationHandler.instance;
        string key = $"STAT_{Items.instance.cashPropertyConf!.name}";
        // Occupies the panel, so that the notice about the tills has to wait its turn and can
        // still be dropped.
        LocalPushNotificationHandler.ShowNow("News", "Something comes first.", "icon_cash");
        notices.ScheduleNotification(key, "Cash Maxed!", "The tills are full.", 0);
        // With its time set to now, the notice is already due when it is cancelled, and is passed
        // to the slide-in panel instead.
        notices.GetNotifications()[key]!["eta"] = (long)User.instance.Now();
        notices.CancelScheduledNotification(key, showSlideInPanel: true);
        _home.Play(1);
        Assert.True(_home.Shows("Something comes first."));
        User.instance.TriggerOnStatsUpdate(); // the tills are almost empty
        // Looks first and then plays a second, twelve times, so that the first message has time to
        // leave and a waiting one would show up.
        for (int i = 0; i < 12; i++, _home.Play(1)) Assert.False(_home.Shows("The tills are full."));
    }

    /// <summary>
    /// Looked up anew at each use, so it is null whenever no celebration is on the screen.
    /// </summary>
    UpgradeCompleteWindowCtrl? Celebration => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>();

    /// <summary>
    /// Starts the game again with what is stored, so entries written to LocalStore before the call
    /// count in the new run. It returns once the scene is visible, which gives the waits of its
    /// callers the same starting point.
    /// </summary>
    void ComeBack()
    {
        _home.Play(3);
        _home.Restart();
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
    }
}
