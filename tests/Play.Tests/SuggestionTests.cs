/*
 * Checks the tasks that User.GetUserTasks suggests, from their selection to the guidance that
 * follows a click on a row of the builder panel. Each test starts a Home from a prepared state,
 * plays until the hood is there, and then mixes scripted commands with direct calls to the game's
 * singletons. The suggestions arrive through a callback, so the tests keep a null variable and
 * play on until it is filled. Rows of the panel also appear with a delay, and tests that click
 * them wait for the first row before they go on.
 */
namespace Play.Tests;

/// <summary>Tasks that the builder panel suggests. Clicking a task leads to the place where it can be done.</summary>
public sealed class SuggestionTests
{
    [Theory, InlineData("new"), InlineData("day3"), InlineData("month")]
    public void Suggested_tasks_are_possible_and_unique(string start)
    {
        // This limit is not a limit for the whole list: the check below accepts 1 to 12 entries (4
        // * 3), and an empty list fails.
        const int Most = 3;
        using Home home = new(start: start);
        home.PlayToHood();
        if (start == "new") home.PlayAsNewcomer();
        IReadOnlyList<Suggestion>? found = null;
        User.GetUserTasks(Most, all => found = all);
        home.PlayUntil(() => found is not null, "suggestions");
        Assert.InRange(found!.Count, 1, 4 * Most);
        // Step and item count together, so the same item may occur twice if the steps differ.
        Assert.Equal(found.Count, found.DistinctBy(static one => (one.Step, one.Item.itemId)).Count());
        foreach (var one in found)
        {
            // Requirements depend on the mode in which they are evaluated. Every step other than
            // building and upgrading is evaluated as research here, so a new kind of step needs
            // its own case.
            var mode = one.Step switch
            {
                NextStep.Build => SceneItemInfoModes.Build,
                NextStep.Upgrade => SceneItemInfoModes.Upgrade,
                _ => SceneItemInfoModes.Research,
            };
            // Resources are left out because a suggestion may be too expensive at the moment. The
            // panel then shows its cost in another color, as the test with no cash expects.
            Assert.Empty(SceneController.instance!.itemsHelper.EvalItemBuildRequirements(one.Item, one.House, mode, checkResources: false));
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Configured_research_is_suggested_until_it_is_finished(bool isLearned)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // The first mastery serves as the one that the month-old player has learned, the last one
        // as the one still open. The test depends on this state of the prepared player.
        var firebird = Items.instance.GetItemByName("MERC_2_L1")!.masteries;
        var list = Items.instance.GetGroupItem("USER_TASKS_LIST", "DEFAULT")!;
        // With a limit of 1, only the head of the list matters. The task is therefore looked up in
        // sorted order, so that the changed one is considered first.
        int first = Items.instance.GetItemsListSortByOrder(list.data["C"]!["utl"], list.itemId)[0].ItemId;
        // This node belongs to the loaded configuration. It has to be changed before GetUserTasks
        // is called, because the selection reads it then.
        var task = Items.instance.GetItem(first)!.data["C"]!;
        (task["tat"], task["sci"]) = ("R", new Json { [$"item:{(isLearned ? firebird[0] : firebird[^1]).itemIdOrg}"] = "1" });
        IReadOnlyList<Suggestion>? found = null;
        User.GetUserTasks(1, all => found = all);
        home.PlayUntil(() => found is not null, "suggestions");
        // A learned mastery must give way to another kind of step. The list may not be empty in
        // either case, or the index fails.
        Assert.Equal(!isLearned, found![0].Step == NextStep.Research);
    }

    [Theory, InlineData("day3"), InlineData("month")]
    public void The_next_level_of_the_mansion_is_suggested_first(string start)
    {
        using Home home = new(start: start);
        home.PlayToHood();
        IReadOnlyList<Suggestion>? found = null;
        User.GetUserTasks(1, all => found = all);
        home.PlayUntil(() => found is not null, "suggestions");
        // AtLevel(0) leads from the suggested level back to the first one, so the same name fits
        // both players, whatever level their mansions have.
        Assert.Equal("TC_L1", found![0].Item.AtLevel(0).name);
    }

    /// <summary>The laundromats with the highest level need a larger mansion first. The mansion itself is never built again.</summary>
    [Theory, InlineData("Wash and Fold", "LAUNDROMAT"), InlineData("Home Sweet Heist", "MANSION")]
    public void A_goal_leads_to_an_upgrade_that_is_possible_now(string goal, string building)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // Only the end of the quest's name is compared. Single fails if no goal or more than one
        // matches, and the destination that To returns is invoked at once.
        QuestDestinations.To(Quest.Get(QuestKind.Goal).Single(quest => quest.Name.EndsWith(goal, StringComparison.Ordinal)))!();
        home.Play(1);
        Assert.Equal(building, home.App.Screen.Down<SceneWindowCtrl>()!.Title!.Text);
        // Labels in hidden parts of the screen may still contain such a text, so only those active
        // in the tree count.
        Assert.DoesNotContain(home.App.Screen.All<Label>(),
            static label => label.ActiveInTree && label.Text.StartsWith("Needs", StringComparison.Ordinal));
    }

    [Fact]
    public void Clicking_a_suggested_upgrade_points_to_its_button()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click Small/Value");
        home.PlayUntil(static () => App.Current.Screen.All<UserTaskBuilderListItemCtrl>().Count > 0, "rows");
        home.Do("wait 0.5; click Lookout Tower (L1->L2)");
        // The hand has to be there before the button is clicked. Otherwise the test would pass
        // without any guidance.
        home.PlayUntil(static () => TutorialWindowMessageItemCtrl.instance is not null, "the hand");
        home.Do("click UPGRADE; wait 1");
        Assert.True(home.Shows("Lookout Tower") && SceneItemPreviewWidgetCtrl.instance is not null);
    }

    [Fact]
    public void The_open_list_shows_when_a_suggestion_becomes_affordable()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // The cash is taken away before the panel opens, so that the row is first drawn as
        // unaffordable.
        User.instance.stats.cash = 0;
        home.Do("click Small/Value");
        home.PlayUntil(static () => App.Current.Screen.All<UserTaskBuilderListItemCtrl>().Count > 0, "rows");
        // The test holds on to this row. The open list has to recolor the existing control, as a
        // replaced row would keep its old color here.
        var row = home.App.Screen.All<UserTaskBuilderListItemCtrl>().Find(static row => row.Name.Text == "Lookout Tower (L1->L2)")!;
        Assert.Equal(Styles.Missing, row.Cost.Color);
        User.instance.stats.cash = 1_000_000;
        // Setting the field tells nobody, so the event is raised by hand. The list then gets 0.6
        // seconds to react.
        User.instance.TriggerOnStatsUpdate();
        home.Play(0.6f);
        Assert.Equal(Color.White, row.Cost.Color);
    }

    [Fact]
    public void The_suggestions_stay_below_their_button_when_the_list_appears()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click Small/Value; wait 0.2");
        var (popup, hire) = (DetailedInfoWindowCtrl.instance!.Popup, DetailedInfoWindowCtrl.instance.GetMoreButton);
        Assert.Equal("HIRE ANOTHER", hire.Text);
        // Both edges are measured while the rows are still missing. They are compared after the
        // rows have come and the layout has had 0.2 seconds to settle, with a tolerance of 1.
        var (top, topOfButton) = (popup.Seen.Top, hire.Seen.Top);
        home.PlayUntil(static () => App.Current.Screen.All<UserTaskBuilderListItemCtrl>().Count > 0, "rows");
        home.Play(0.2f);
        Assert.Equal(top, popup.Seen.Top, 1f);
        Assert.Equal(topOfButton, hire.Seen.Top, 1f); // otherwise a quick click would hit a suggestion
    }

    [Fact]
    public void Suggested_research_is_preselected_in_the_workshop()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click Small/Value");
        home.PlayUntil(static () => App.Current.Screen.All<UserTaskBuilderListItemCtrl>().Count > 0, "rows");
        // The handler is called directly, so the row need not be visible in the scrolled list.
        // Single also ensures that the unit is suggested just once.
        App.Current.Screen.All<UserTaskBuilderListItemCtrl>().Single(static row => row.Name.Text == "Firebird").OnClickTaskButton();
        home.PlayUntil(static () => TutorialWindowMessageItemCtrl.instance is not null, "the hand");
        home.Do("click UPGRADE CREW; wait 1");
        var chosen = home.App.Screen.Down<ResearchWindowBottomWidgetCtrl>()!.Selected!.Item;
        Assert.Equal("Firebird", chosen.researchInfo!.linkedUnitConf!.locale.name);
    }

    [Fact]
    public void The_badge_always_shows_the_current_number_of_suggestions()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        home.Do("wait 5; skip; wait 5");
        Assert.Equal(CountSuggestions(home), ShownOnPlate());

        using Home later = new(start: "day3");
        later.PlayToHood();
        later.PlayUntilSceneIsVisible();
        later.Play(3);
        int before = ShownOnPlate();
        // The workshop is selected through the scene instead of a click at a position. Its
        // instances are looked up by the item of level 1, and the first one is taken.
        SceneController.instance!.eventsHelper.SetSelectedItem(
            SceneController.instance.itemsHelper.GetGroupedInstances(Items.instance.GetItemByName("MERC_WORKSHOP_L1")!.itemId)!.Values.First());
        // Starting a research occupies the workshop. Its suggestions disappear, so the badge has
        // to fall below the number read before.
        later.Do("wait 1; click UPGRADE CREW; wait 1; click RESEARCH; wait 4");
        Assert.Equal(CountSuggestions(later), ShownOnPlate());
        Assert.True(ShownOnPlate() < before, "The workshop is busy.");
        // The lower number is the new reference: neither leaving the hood nor returning may bring
        // an outdated or unfinished count to the badge.
        before = ShownOnPlate();
        later.Do("visit 500101; visit"); // counting takes several seconds
        Assert.Equal(before, ShownOnPlate());

        // A missing or inactive badge counts as 0, which equals an empty list of suggestions.
        static int ShownOnPlate() =>
            PlayModeOverlayWindowCtrl.instance!.BuilderPanel.Waiting is { Active: true } badge ? int.Parse(badge.Text) : 0;

        // Asks for the suggestions independently of the badge, with a limit of 3. Both numbers
        // agree only if the badge is based on the same limit.
        static int CountSuggestions(Home home)
        {
            IReadOnlyList<Suggestion>? found = null;
            User.GetUserTasks(3, all => found = all);
            home.PlayUntil(() => found is not null, "suggestions");
            return found!.Count;
        }
    }

    [Fact]
    public void Opening_another_window_ends_the_guidance_to_a_suggestion()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click Small/Value");
        home.PlayUntil(static () => App.Current.Screen.All<UserTaskBuilderListItemCtrl>().Count > 0, "rows");
        // BUILD is clicked 0.3 seconds after the row, while the guidance is still under way.
        // Afterwards neither the hand nor the selected building may remain.
        home.Do("wait 0.5; click Lookout Tower (L1->L2); wait 0.3; click BUILD; wait 3");
        Assert.Null(TutorialWindowMessageItemCtrl.instance);
        Assert.Null(SceneController.instance!.eventsHelper.selectedItem);
    }

    /// <summary>
    /// On the third day, the player has all laundromats that the mansion
    /// allows, at their highest level. More storage requires a better mansion.
    /// </summary>
    [Fact]
    public void A_full_cash_storage_leads_to_the_upgrade_that_extends_it()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        User.instance.stats.cash = User.instance.stats.cashStorage;
        // The question is triggered directly, without income that overflows. Its callback does
        // nothing, because only the way behind the button matters.
        User.instance.CheckConfirmStorageMax(static _ => { }, [Stat.Cash], null);
        home.Do("wait 0.5; click Make Room; wait 1; click Needs Level-4 'Mansion'; wait 1");
        Assert.True(home.Shows("MANSION") && home.Shows("UPGRADE"));
    }

    [Fact]
    public void Making_room_is_not_offered_at_the_maximum_storage()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        User.instance.stats.cash = User.instance.stats.cashStorage;
        User.instance.CheckConfirmStorageMax(static _ => { }, [Stat.Cash], null);
        home.Play(0.5f);
        // Looking for Continue proves that the question is open. Without it, the missing button
        // would prove nothing.
        Assert.True(home.Shows("Continue") && !home.Shows("Make Room"));
    }

    [Fact]
    public void Players_without_thugs_are_led_home_to_train_some()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("visit 500101");
        // Called directly, so the player need not lose units first. The hand must then appear at
        // home, although the call is made in another hood.
        SceneController.instance!.sceneLoadHelper.ShowHelperTrainMobs();
        home.PlayUntil(static () => TutorialWindowMessageItemCtrl.instance is not null, "the hand");
        home.Do("click HIRE; wait 1");
        Assert.NotNull(SceneItemPreviewTrainWidgetCtrl.instance);
    }
}
