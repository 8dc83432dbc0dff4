/*
 * Plays through rankings, profiles and the windows around them in a running game. xUnit creates
 * the class anew for each test, so the constructor starts a fresh Home from the "month" state,
 * plays until the scene is visible, and Dispose ends it. Tests open a window through UIController
 * or by clicks, let game time pass with Play or "wait", and then read the controls that Open
 * finds. Changes to the user therefore don't carry over from one test to the next through _home.
 */
namespace Play.Tests;

/// <summary>Rankings, profiles, and what the player can do there.</summary>
public sealed class ProfileTests : IDisposable
{
    readonly Home _home = new(start: "month");

    public ProfileTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
    }

    public void Dispose() => _home.Dispose();

    /// <summary>
    /// The result is null in spite of the "!" if no such component is on the screen, so a test
    /// whose window hasn't opened fails at the next member access.
    /// </summary>
    T Open<T>() where T : Component => _home.App.Screen.Down<T>()!;

    [Fact]
    public void Rankings_lead_to_profiles_and_profiles_to_hoods()
    {
        UIController.instance!.ShowLeaderboardWindow("wins");
        _home.Play(1);
        var ranking = Open<RankingsWindowCtrl>();
        // Ten places fill a page, so two clicks lead from places 1 to 10 to places 21 to 30.
        _home.Do("click NextPageButton; wait 0.5; click NextPageButton; wait 0.5");
        Assert.True(_home.Shows("Places 21 to 30"));
        Assert.InRange(ranking.Tabs.LongList.RowsBuilt, 6, 12); // of two hundred rows
        // Row 0 is place 4, so row 18 is place 18 + 4 = 22, the second one on this page.
        var row = (PlayerRowCtrl)ranking.Tabs.LongList.RowAt(18)!; // the first three players are shown on a podium
        Assert.Equal("22", row.Place.Text);
        string name = row.Name.Text;
        row.Node.Click.Raise();
        _home.Play(1);
        Assert.Contains(name.ToUpperInvariant(), Open<ProfileWindowCtrl>().PlayerName.Text);
        Assert.Matches("^(Racketeer|Brewer|Brawler), code [0-9]{3} [0-9]{3} [0-9]{3}$", Open<ProfileWindowCtrl>().About.Text);

        var respect = Open<ProfileWindowCtrl>().RespectButton;
        long before = long.Parse(respect.Text);
        // Each click toggles the respect: given, taken back, given again. The odd number of clicks
        // matters, because the likes window opened below must list this player.
        foreach (long expected in (long[])[before + 1, before, before + 1])
        {
            _home.Do("click RespectButton; wait 1");
            Assert.Equal($"{expected}", respect.Text);
        }
        _home.Do("click BackButton; wait 1");
        Assert.True(_home.Shows("Places 21 to 30")); // the page has not changed
        UIController.instance.ShowLikesWindow();
        _home.Play(1);
        Assert.True(_home.Shows(name));

        _home.Do($"click {name}; wait 1; click VISIT");
        _home.PlayUntil(static () => VisitModeOverlayWindowCtrl.instance is not null, "his hood");
        _home.Do("wait 3; click HOME");
        _home.PlayUntil(static () => PlayModeOverlayWindowCtrl.instance is not null, "home");
        // The profile from which the visit started must not reappear once the player is back in
        // his own hood.
        Assert.Null(_home.App.Screen.Down<ProfileWindowCtrl>());
    }

    [Fact]
    public void The_profile_of_a_raid_opponent_can_be_opened()
    {
        _home.Do("click AttackButton; until RAID; wait 1; click Portrait; wait 1");
        string name = Open<ProfileWindowCtrl>().PlayerName.Text;
        // The text on the card only has to be the beginning of the name in the profile, so a
        // shortened name on the card is accepted.
        Assert.Contains(_home.App.Screen.All<AttackListWidgetMapViewItemCtrl>(), card => name.StartsWith(card.Name.Text, StringComparison.Ordinal));
    }

    [Fact]
    public void The_profile_of_an_unknown_player_shows_the_portrait_as_soon_as_it_has_loaded()
    {
        var stranger = UserStore.instance.GetOrAddUser("500103");
        // Makes sure that the user hasn't been loaded yet. Otherwise the portrait could come from
        // data that was there before the profile was opened.
        Assert.Equal("", stranger.info.name);
        UIController.instance!.ShowProfile(stranger);
        _home.Play(1);
        // Both sides are read after the wait, when the name has arrived. The case is ignored
        // because the window may show the name in capitals.
        Assert.StartsWith(stranger.info.name, Open<ProfileWindowCtrl>().PlayerName.Text, StringComparison.OrdinalIgnoreCase);
        Assert.Equal(Assets.GetFileNameFromUrl(stranger.info.thumbUrl!), Open<ProfileWindowCtrl>().Figure.Look);
    }

    [Fact]
    public void The_profile_of_a_player_names_the_gang_even_if_the_game_has_not_shown_it_before()
    {
        var member = UserStore.instance.GetOrAddUser("500103");
        UIController.instance!.ShowProfile(member);
        _home.Play(1);
        // Checked first, because a player without a gang would make the empty text below correct.
        Assert.NotNull(member.info.clan);
        Assert.NotEqual("", Open<ProfileWindowCtrl>().Gang.Text);
    }

    [Fact]
    public void Respected_players_have_names_after_the_gangs_were_listed()
    {
        var member = UserStore.instance.GetOrAddUser("500103");
        UIController.instance!.ShowProfile(member);
        // The respect given here puts the player on the list that ShowLikesWindow shows at the
        // end.
        _home.Do("wait 1; click RespectButton; wait 1; later 1h; hood");
        UIController.instance!.ShowClanListWindow(); // contains the ids of all members, but not their names
        _home.Play(1);
        UIController.instance.ShowLikesWindow();
        _home.Play(1);
        Assert.True(_home.Shows(member.info.name));
    }

    [Fact]
    public void The_author_of_the_release_notes_has_a_profile()
    {
        UIController.instance!.ShowDevsWindow();
        _home.Do("wait 1; click RELEASE NOTES; wait 1; click ProfileButton; wait 1");
        Assert.Contains("BABE", Open<ProfileWindowCtrl>().PlayerName.Text);
        Assert.True(_home.Shows("STRENGTH"));
    }

    [Fact]
    public void The_player_can_type_another_name_after_declining_the_price()
    {
        UIController.instance!.ShowProfileEditWindow();
        _home.Do("wait 1; click NameBox; key End");
        Open<EditProfilePanelCtrl>().NameBox.Text = "Marina";
        // X is typed without another click on the box, so "MarinaX" proves that the box has the
        // focus again after Cancel and that the caret is behind the last letter.
        _home.Do("key Enter; wait 1; click Cancel; wait 1; type X");
        Assert.Equal("MarinaX", Open<EditProfilePanelCtrl>().NameBox.Text);
    }

    [Fact]
    public void Opening_a_profile_tab_clears_its_badge()
    {
        UIController.instance!.ShowProfile(User.instance);
        _home.Play(1);
        var tabs = Open<ProfileWindowCtrl>().Tabs.ButtonsList;
        Assert.Equal(1, CountBadges()); // new skill points
        // Moves on to STATS before counting, so the badge must stay away even when the SKILLS tab
        // is no longer the open one.
        _home.Do("click SKILLS; wait 0.5; click STATS; wait 0.5");
        Assert.Equal(0, CountBadges());

        int CountBadges() => tabs.GetInstances().Count(static tab => tab is ButtonSetButtonCtrl { Badge.Active: true });
    }

    [Theory]
    [InlineData("click STATS; wait 1; click REPS; wait 1")]
    [InlineData("click EDIT; wait 1; key Escape; wait 1")]
    public void A_profile_tab_keeps_its_scroll_position_while_the_player_looks_at_another_page(string steps)
    {
        UIController.instance!.ShowProfile(User.instance, "rep");
        _home.Play(1);
        Open<ProfileWindowCtrl>().Tabs.ShortList.At = 300;
        // One case leaves for another tab of the same window, the other for the edit page and back
        // with Escape. Both must end on the tab that was scrolled.
        _home.Do(steps);
        Assert.Equal(300, Open<ProfileWindowCtrl>().Tabs.ShortList.At);
    }

    [Fact]
    public void New_posts_on_the_players_wall_are_highlighted_once()
    {
        UIController.instance!.ShowProfile(User.instance, "wall");
        _home.Do("wait 1; click MessageBox; type Hello; key Enter; wait 1; key Escape; wait 1");
        // The post typed above gives the wall an entry, and this count makes the game treat it as
        // new when the profile is opened again.
        User.instance.UpdateAtomicProfileChatCount(1);
        UIController.instance.ShowProfile(User.instance);
        _home.Do("wait 1; click WALL; wait 0.5");
        Assert.NotNull(_home.App.Screen.Down<HighlightTargetWindowCtrl>());
        // The second look at the wall happens in the same window. The wait of 3 seconds lets the
        // first highlight go, so that the null below means that no second one was started.
        _home.Do("click STATS; wait 3; click WALL; wait 0.5");
        Assert.Null(_home.App.Screen.Down<HighlightTargetWindowCtrl>());
    }

    [Fact]
    public void The_popup_for_a_unit_is_only_as_wide_as_its_name()
    {
        UIController.instance!.ShowProfile(User.instance, "dova");
        _home.Do("wait 1; click SceneSummaryInfoItem; wait 0.5");
        Assert.InRange(DetailedInfoWindowCtrl.instance!.Popup.Size.X, 50, 200);
    }

    [Fact]
    public void The_block_button_is_hidden_while_a_player_is_blocked()
    {
        UIController.instance!.ShowProfile(User.instance);
        _home.Do("wait 1; click WALL; wait 1");
        var critic = UserStore.instance.GetOrAddUser("500103");
        // Added to the open wall by hand as a post by somebody else, because the block button is
        // needed on a row that doesn't belong to the player.
        Open<FeedListWidgetCtrl>().Add(new("1", critic, (long)User.instance.Now(), "Is that a mansion or a cake?"));
        _home.Do("wait 0.5; click BlockButton; wait 0.5; click Block; wait 1");
        Assert.False(Open<CommentRowCtrl>().BlockButton.Active);
        _home.Do("click BlocksButton; wait 1; click UNBLOCK; wait 1; key Escape; wait 1");
        Assert.True(Open<CommentRowCtrl>().BlockButton.Active);
    }

    [Fact]
    public void An_invalid_name_is_refused_before_the_player_agrees_to_pay()
    {
        UIController.instance!.ShowProfileEditWindow();
        _home.Do("wait 1; click NameBox; type the Second; click RenameButton; wait 1");
        Assert.True(_home.Shows("Only letters"));
        Assert.False(_home.Shows("Do you want to be called"));
        // The refusal must leave the text and the focus alone: Backspace without a new click turns
        // "the Second" into "the Secon".
        _home.Do("click OK; wait 0.5; key Backspace");
        Assert.EndsWith("the Secon", Open<EditProfilePanelCtrl>().NameBox.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void A_player_who_cannot_pay_for_a_new_name_is_told_above_the_menu()
    {
        // Without diamonds, RenameButton must lead to the refill window instead of a new name.
        User.instance.stats.specialCash = 0;
        UIController.instance!.ShowProfileEditWindow();
        _home.Play(1);
        Open<EditProfilePanelCtrl>().NameBox.Text = "Zorro";
        _home.Do("click RenameButton; wait 1");
        // Being on the screen isn't enough here: a window below the menu would exist too, but its
        // button couldn't be clicked. The same holds for the quest book that BuyButton opens.
        Assert.True(Open<RefillWindowCtrl>().BuyButton.IsReachable);
        _home.Do("click BuyButton; wait 1");
        Assert.True(Open<QuestWindowCtrl>().CloseButton!.IsReachable);
    }
}
