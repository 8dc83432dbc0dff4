/*
 * Plays the game by scripted taps, waits and direct calls to its helpers, and checks that the
 * training queues, camps and money in the game match the server's records. xUnit creates a new
 * instance of the class for each test case, so each one starts from a fresh home that has been
 * played until the scene is visible. Steps reach the game through _home and the global instances,
 * and time moves on only when a test plays or advances the clock. Many tests end in
 * AssertSameAsServer, which first lets pending orders go out and then compares both sides. Some
 * tests write a queue straight into the game to set up a picture; the server does not know of it,
 * so they make no such comparison.
 */
namespace Play.Tests;

/// <summary>Training of units. After each change, the server has the same data as the game.</summary>
public sealed class TrainingTests : IDisposable
{
    readonly Home _home = new(start: "month");
    readonly SceneController _scene;
    readonly SceneItemBaseCtrl _pub;
    /// <summary>
    /// A fixed start value, so that the random week draws the same numbers in each run and a
    /// failure can be repeated.
    /// </summary>
    readonly Dice _dice = new(7);
    int _calls;

    /// <summary>
    /// The order matters: the scene's instance and its helpers are read only after the scene has
    /// become visible.
    /// </summary>
    public TrainingTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        _scene = SceneController.instance!;
        _pub = _scene.itemsHelper.GetSceneItem("pub01")!;
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void The_training_queue_can_be_filled_sorted_and_finished_early()
    {
        // Later checks are differences from these values, so they do not depend on what the saved
        // home contains.
        long product = User.instance.stats.product, diamonds = User.instance.stats.specialCash;
        int goons = _scene.unitsHelper.GetUnitCount(Id("MERC_1_L1"));
        long goon = Price("MERC_1_L1"), firebird = Price("MERC_2_L1");
        _home.Do("tap pub01; wait 1; click HIRE; wait 1");
        Assert.True(_home.Shows("Nobody is training"));

        // holding the button down repeats the click
        _home.Do("click GOON; hover TRAIN; hold 1; wait 0.1");
        // The window's own counter only has to have dropped by now; the exact sum is checked in
        // the stats below.
        Assert.True(_home.App.Screen.Down<SceneWindowCtrl>()!.Money!.Product.Number.Value < product);
        Assert.Equal("MERC_1 x5", DescribeQueue());
        _home.Do("click FIREBIRD; click TRAIN");
        Assert.Equal("MERC_1 x5, MERC_2 x1", DescribeQueue());
        // Five Goons and one Firebird have been paid for. The stats are compared exactly, as
        // payment is due on ordering and not on completion.
        Assert.Equal(product - 5 * goon - firebird, User.instance.stats.product);

        // removing one unit refunds its price
        _home.Do("click Running; click RemoveButton");
        // The first entry falls from 5 to 4, so only four Goon prices remain paid. Comparing a
        // pair shows both the queue and the product if the check fails.
        Assert.Equal(("MERC_1 x4, MERC_2 x1", product - 4 * goon - firebird), (DescribeQueue(), User.instance.stats.product));
        AssertSameAsServer();

        // drags the last entry to the front
        _home.Do("click Running; click ReOrderButton; wait 0.2");
        Assert.True(_scene.trainingHelper.isActiveReOrderMode);
        Assert.False(IsAnnounced()); // the queue is paused while it is being sorted
        // There are two entries, so index 1 is the Firebird. It gets a name because the script
        // finds its targets by name.
        var last = SceneItemPreviewTrainQueueWidgetCtrl.instance!.Bar.Cells.Children[1];
        last.Name = "Last";
        _home.Do("hover Last; hold 0.1; drag -90 0; wait 0.3; click ConfirmButton; wait 0.5");
        Assert.Equal("MERC_2 x1, MERC_1 x4", DescribeQueue());
        Assert.True(IsAnnounced());
        AssertSameAsServer();

        _home.Do("click FINISH ALL; wait 1");
        // Only the four Goons count here, since the Firebird in the same queue is a different
        // unit.
        Assert.Equal(("", goons + 4), (DescribeQueue(), _scene.unitsHelper.GetUnitCount(Id("MERC_1_L1"))));
        Assert.True(User.instance.stats.specialCash < diamonds);
        AssertSameAsServer();

        // A notification whose key starts this way stands for a running queue at the pub, so it
        // has to be gone during sorting and back afterwards.
        static bool IsAnnounced() => LocalPushNotificationHandler.instance.GetNotifications().Keys
            .Any(static key => key.StartsWith("TRAIN_pub01", StringComparison.Ordinal));
    }

    /// <summary>
    /// The beds fill in two ways: the units finish one after another, or all at once for diamonds.
    /// </summary>
    [Theory, InlineData("click TRAIN"), InlineData("click TRAIN; click FINISH ALL")]
    public void The_window_asks_for_no_more_beds_while_the_last_ones_are_filled(string steps)
    {
        UIController.instance!.ShowTrainingWindow(_pub);
        _home.Do("wait 1; click GOON; wait 0.5");
        SceneItemPreviewTrainWidgetCtrl.instance!.SetTrainingCount(6); // as many as there are beds
        _home.Do(steps);
        _home.PlayUntil(() =>
        {
            // Checked inside the condition, so that a request for beds that shows up only briefly
            // during the training also fails the test.
            Assert.False(_home.Shows("MORE BEDS"));
            return _home.Shows("Nobody is training");
        }, "the end of the training");
    }

    [Fact]
    public void The_message_about_a_trained_unit_does_not_cover_the_price_for_finishing_the_others()
    {
        UIController.instance!.ShowTrainingWindow(_pub);
        // Two Goons are ordered so that one is still in training, with a price for finishing it,
        // when the message about the other appears.
        _home.Do("wait 1; click GOON; click TRAIN; click TRAIN; until Mention");
        var message = _home.App.Screen.Down<FlierCtrl>()!.Message;
        var price = SceneItemPreviewTrainQueueWidgetCtrl.instance!.Bar.SpeedUp.Node;
        // The two areas are compared every 0.1 seconds for as long as the message lives, because
        // an overlap at any point of its flight counts.
        while (message.IsAlive())
        {
            Assert.False(message.Seen.Overlaps(price.Seen));
            _home.Play(0.1f);
        }
    }

    [Fact]
    public void Trainable_units_can_be_viewed_in_their_own_window()
    {
        _home.Do("tap pub01; wait 1; click HIRE; wait 1; click FIREBIRD; click InfoButton; wait 1");
        var pub = _home.App.Screen.Down<SceneTopOverlayManager>()!.Node.Down<SceneWindowCtrl>()!;
        // The pub's window stays open below the unit's view and is only made transparent, so it
        // can come back without being built again.
        Assert.Equal(("FIREBIRD", 0), (_home.App.Screen.Down<SceneItemPreviewInfoWidgetCtrl>()!.Name.Text, pub.Node.Alpha));
        var stage = (CharactersTargetSceneCtrl)TargetSceneManager.instance.CreateGetTargetScene("CharacterTargetScene_3DBackground")!;
        stage.OnClickPreviewThumb(); // close-up view
        _home.Play(1);
        Assert.Equal(1, stage.Node.CloseUp);
        _home.Do("key Escape");
        Assert.Equal((1, 2), (pub.Node.Alpha, _home.App.Screen.All<SceneWindowCtrl>().Count)); // visible behind the closing window
        _home.Do("wait 1; click TRAIN");
        // Once the closing window is gone, the click on TRAIN reaches the pub's window, and the
        // stage has left the close-up view.
        Assert.Equal(("MERC_2 x1", 1, 0), (DescribeQueue(), pub.Node.Alpha, stage.Node.CloseUp));
    }

    [Fact]
    public void The_button_that_shows_a_unit_alone_is_not_covered_when_all_beds_are_taken()
    {
        UIController.instance!.ShowTrainingWindow(_scene.itemsHelper.GetSceneItem("am01")!);
        // Holding the button repeats the order until the camp has no space left, which brings up
        // the message and the layout to be checked.
        _home.Do("wait 1; hover TRAIN; hold 6; wait 0.5");
        Assert.True(_home.Shows("Training Queue Space can't be more than the remaining Camp Space"));
        var stage = SceneItemPreviewWidgetCtrl.instance!;
        Assert.False(stage.InfoButton.Seen.Overlaps(stage.Side.Seen));
    }

    [Fact]
    public void A_finished_mansion_does_not_interrupt_the_view_of_a_boss()
    {
        var mansion = _scene.itemsHelper.GetSceneItem("tc")!;
        UIController.instance!.ShowHenchMenWindow(mansion);
        _home.Do("wait 1; click InfoButton; wait 1");
        // Raises the event of a finished upgrade directly, while the view of the boss lies on top
        // of the mansion's window.
        mansion.OnLevelChanged.Raise();
        _home.Play(1);
        Assert.Equal("SceneItemPreviewWindow", Pages()[^1].GetOptions()!.windowId);
        _home.Do("key Escape; wait 1");
        // The first Escape leads back to a single mansion window and the second closes that one,
        // so the event has not left an extra window in between.
        Assert.Equal("MANSION", Assert.Single(Pages()).Title!.Text);
        _home.Do("key Escape; wait 1");
        Assert.Empty(Pages());

        UIController.instance.ShowHenchMenWindow(mansion);
        _home.Do("wait 1; click InfoButton; wait 1");
        mansion.OnLevelChanged.Raise();
        // No time passes between the event and the closing. A window that the event opens with a
        // delay would show up in the next check.
        SceneVisibility.CloseAllWindows();
        _home.Play(1);
        Assert.Empty(Pages());

        List<SceneWindowCtrl> Pages() => _home.App.Screen.All<SceneWindowCtrl>();
    }

    [Fact]
    public void The_crew_window_leads_to_the_training_of_a_unit()
    {
        UIController.instance!.ShowAttackFormationWindow();
        _home.Play(1);
        _home.App.Screen.All<AttackLogUnitItemCtrl>()[1].Node.Click.Raise();
        _home.Play(1);
        Assert.Equal("FIREBIRD", SceneItemInfoWidgetCtrl.instance!.Head.Text);
        _home.Do("key Escape; wait 1");
        // Escape must not open the training by itself; only the click on TRAIN that follows may do
        // so.
        Assert.False(_home.Shows("Nobody is training"));
        _home.Do("click TRAIN; wait 1");
        Assert.True(_home.Shows("Nobody is training"));
    }

    [Fact]
    public void Training_a_researched_thug_raises_the_upkeep_by_the_displayed_amount()
    {
        long before = User.instance.stats.upkeep;
        UIController.instance!.ShowTrainingWindow(_scene.itemsHelper.GetSceneItem("am01")!);
        _home.Do("wait 1; click BOARDWALK BAT; wait 0.5; click TRAIN");
        _home.PlayUntil(() => User.instance.stats.upkeep > before, "the new upkeep");
        // The first dollar sign inside the quotes is plain text: an upkeep that rises by 12 has to
        // be displayed as "$12 / h".
        Assert.Equal($"${User.instance.stats.upkeep - before} / h",
            _home.App.Screen.All<SceneItemInfoStatItemCtrl>().Find(static fact => fact.Name.Text == "Upkeep")!.Value.Text);
    }

    [Fact]
    public void Units_that_wait_for_a_bed_are_also_counted_in_the_hood_of_a_boss()
    {
        _home.Do("visit BOSS_4_FIGHT_L5");
        int goon = Id("MERC_1_L1");
        // Feeds the game a reply as if the server had sent it: no unit in training and three
        // ready. The spaces between the closing braces are needed, because this kind of string
        // does not allow two of them in a row as text.
        IO.TriggerIOResponseEvent(new()
        {
            orgOptions = new(), json = Json.Parse($$"""{"_ltrq":{"pub01":{"tle":-1,"list":[{"iid":"{{goon}}","c":0,"_ready":3}] } } }"""),
        });
        Assert.Equal(3, _scene.unitsHelper.GetAllAvailableAttackUnits(ignoreClanBuilding: true)
            .Find(unit => unit.itemId == goon)!.unitCountReady);
    }

    /// <summary>All queues are paused until the server has answered. The player may have left the window by then.</summary>
    [Fact]
    public void The_queue_resumes_if_its_window_closes_right_after_sorting()
    {
        // Two entries are the least that can be sorted. They are added without the window, which
        // is opened only for the sorting.
        foreach (string unit in (string[])["MERC_1_L1", "MERC_2_L1"])
            SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(_pub, Unit(unit), 1, null);
        UIController.instance!.ShowTrainingWindow(_pub);
        _home.Do("wait 0.5; click Running; click ReOrderButton; wait 0.2");
        SceneItemPreviewTrainQueueWidgetCtrl.instance!.Bar.Cells.Children[1].Name = "Last";
        _home.Do("hover Last; hold 0.1; drag -90 0; wait 0.3");
        // Confirming and destroying the window happen without a frame in between, so the server's
        // answer arrives when the widget that asked for it is gone.
        SceneItemPreviewTrainQueueWidgetCtrl.instance.OnClickConfirmReorderTrainingQueue();
        _home.App.Screen.Down<SceneWindowCtrl>()!.Node.Destroy();
        _home.Play(1);
        Assert.False(_scene.trainingHelper.isActiveReOrderMode);
        Assert.Equal("MERC_2 x1, MERC_1 x1", DescribeQueue());
        AssertSameAsServer();
    }

    /// <summary>After a refusal, the next answer contains the queue, and the unit gets ready while the game waits for it.</summary>
    [Fact]
    public void A_unit_is_trained_only_once_if_an_action_was_refused_before()
    {
        int ready = 0;
        _scene.trainingHelper.OnNewUnitTrained += _ => ready++;
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(_pub, Unit("MERC_1_L1"), 1, null); // takes 10 seconds
        // The first Goon is due at 10 seconds. The refused upgrade and both waits bring the clock
        // to about 8.5, so the next order goes out at about 10.5, just after the Goon is ready.
        _home.Do("wait 3; upgrade pub01; wait 5.5");
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(_pub, Unit("MERC_1_L1"), 1, null); // is sent after 2 seconds
        _home.Play(4);
        // At about 12.5 seconds the second Goon is still in training, so a count of 2 would mean
        // that the first was reported twice.
        Assert.Equal(1, ready);
        AssertSameAsServer();
    }

    [Fact]
    public void Finished_training_is_reported_once_per_unit_type()
    {
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(_pub, Unit("MERC_1_L1"), 2, null);
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(_pub, Unit("MERC_2_L1"), 1, null);
        _home.PlayUntil(() => _home.Shows("Goon training is over"), "word of the Goons");
        // With one Goon finished the queue would still hold "MERC_1 x1". Its absence shows that
        // the message waited for the last Goon.
        Assert.Equal("MERC_2 x1", DescribeQueue());
        _home.PlayUntil(() => _home.Shows("Firebird training is over"), "word of the Firebird");
    }

    [Fact]
    public void Units_at_the_pub_stand_on_free_cells()
    {
        int[] kinds = [.. new[] { "MERC_1_L1", "MERC_2_L1", "MERC_3_L1", "MERC_7_L1" }.Select(name => Unit(name).itemId)];
        // The first kind has one unit in training and none ready; the others have none in training
        // and 1, 2 and 3 ready. Each kind is therefore present in one state or the other.
        var batches = Json.List([.. kinds.Select((kind, i) => new Json { ["iid"] = $"{kind}", ["c"] = i == 0 ? 1 : 0, ["_ready"] = i })]);
        _scene.trainingHelper.GetTrainingQueue()["pub01"] = new() { ["tle"] = (long)User.instance.Now(), ["list"] = batches };
        _scene.trainingHelper.OnTrainingQueueUpdate.Raise("pub01");
        var places = _scene.itemsHelper.GetSceneItems().Where(unit => !unit.isEnv && kinds.Contains(unit.ItemID)) // not in camps
            .Select(static unit => unit.GetPosition()).ToHashSet();
        // The set merges equal positions, so two units on the same spot would make it smaller than
        // the number of kinds.
        Assert.Equal(kinds.Length, places.Count);
        Assert.All(places, place => Assert.True(_scene.grid.GetCellAt((int)place.X, (int)place.Z)!.walkable[1]));
    }

    [Fact]
    public void A_bomb_in_training_vanishes_with_the_unit_that_holds_it()
    {
        var thrower = Unit("MERC_4_L1");
        string bomb = thrower.particlesConfig!.particleProjectile!;
        Train(Json.List(new Json { ["iid"] = $"{thrower.itemId}", ["c"] = 1 }));
        _home.PlayUntil(() => _scene.particlesHelper.CountActive(bomb) > 0, "the bomb");
        // The unit is taken away while its bomb is still active, which is why the test has to wait
        // for the bomb first.
        Train(Json.List());
        _home.Play(0.2f);
        Assert.Equal(0, _scene.particlesHelper.CountActive(bomb));

        // Replaces the pub's queue in the game alone. The event has to follow, since writing to
        // the queue does not by itself tell the scene to redraw its units.
        void Train(Json batches)
        {
            _scene.trainingHelper.GetTrainingQueue()["pub01"] = new() { ["tle"] = (long)User.instance.Now(), ["list"] = batches };
            _scene.trainingHelper.OnTrainingQueueUpdate.Raise("pub01");
        }
    }

    [Fact]
    public void Trained_units_give_experience_when_they_are_finished()
    {
        long before = User.instance.stats.xp;
        var goon = Unit("MERC_1_L1");
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(_pub, goon, 2, null);
        AssertSameAsServer();
        // The order has reached the server by now, and it has given no experience yet.
        Assert.Equal(before, User.instance.stats.xp);
        // The clock jumps without playing any frames; the game notices the two finished units only
        // in the play that follows.
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        Assert.Equal(before + 2 * goon.buildInfo.xp, User.instance.stats.xp);
    }

    /// <summary>
    /// The player trains, sorts and removes units for a week, with breaks in between. The server never has to correct a number in the game.
    /// </summary>
    [Fact]
    public void The_game_and_the_server_agree_through_a_week_of_training()
    {
        string[] kinds = ["MERC_1_L1", "MERC_2_L1", "MERC_3_L1", "MERC_7_L1"];
        string[] thugs = ["MOB_1_L1", "MOB_2_L1"];
        var shop = _scene.itemsHelper.GetSceneItem("am01")!;
        for (int visit = 0; visit < 40; visit++)
        {
            // Both buildings get their turn, the pub more often. Each has its own kinds of units,
            // because the server refuses a thug at the pub.
            var building = _dice.Chance(0.3f) ? shop : _pub;
            for (int i = _dice.Below(6); i > 0; i--)
            {
                // A building without a queue counts as having no entries. The check for entries
                // comes first, so an index is drawn only if there is something to remove.
                int entries = _scene.trainingHelper.GetInstanceTrainingQueue(building.instanceId)?["list"]?.Count ?? 0;
                if (entries > 0 && _dice.Chance(0.25f)) _scene.ioHelper.RemoveUnitFromTrainingQueue(building, _dice.Below(entries));
                else SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(building,
                    Unit(_dice.Pick(building == shop ? thugs : kinds)), _dice.Between(1, 5), null);
                // The pauses lie on both sides of the two seconds after which orders are sent, so
                // some orders travel together and others alone.
                _home.Play(_dice.Between(0f, 3));
            }
            if (_dice.Chance(0.3f)) Sort(building, _dice.Between(0f, 40));
            if (_dice.Chance(0.3f)) Dismiss(building);
            AssertSameAsServer();
            // Half of the breaks last at most 90 seconds and tend to end in the middle of a
            // training. The others last one to eight hours, long enough for many units to finish.
            _home.Clock.Advance(TimeSpan.FromSeconds(_dice.Chance(0.5f) ? _dice.Between(1, 90) : _dice.Between(3_600, 28_800)));
            _home.Play(0.5f);
            // Compared before and after the break, so that a failure tells whether the orders or
            // the passing of time caused the difference.
            AssertSameAsServer();
        }
        Assert.Empty(_home.ServerErrors);
    }

    [Fact]
    public void Units_that_do_not_fit_into_the_training_queue_are_listed()
    {
        int room = _pub.itemConf!.sceneItemInfo.trainingCapacity;
        // One place is left after the first batch. No Firebird fits into it, but one of the five
        // Goons does, which fills the queue with Goons and leaves 3 Firebirds and 4 Goons missing.
        _scene.unitsHelper.AddToTraining([(Id("MERC_1_L1"), room - 1), (Id("MERC_2_L1"), 3), (Id("MERC_1_L1"), 5)]);
        _home.PlayUntil(() => _home.Shows("Still missing"), "who is missing");
        Assert.Equal($"MERC_1 x{room}", DescribeQueue());
        Assert.True(_home.Shows("<b>3 x Firebird</b>\n<b>4 x Goon</b>"));
    }

    [Fact]
    public void Only_the_selected_unit_flies_from_the_stage_to_the_queue()
    {
        UIController.instance!.ShowTrainingWindow(_pub);
        _home.Play(1);
        var stage = SceneItemPreviewWidgetCtrl.instance!.Picture;
        stage.IsOutdated = false; // as when the first unit has been rendered
        _home.Play(0.1f);
        // The outdated picture comes first: nothing may fly then, and a picture still in flight
        // from the other case could be mistaken for one.
        foreach (bool isLoading in (bool[])[true, false])
        {
            (stage.Sprite, stage.IsOutdated) = (Sprite.Named("cash"), isLoading);
            _home.Do("click TrainButton; wait 0.2");
            Assert.Equal(isLoading, _home.App.Screen.Down<FlyingPictures>() is null);
        }
    }

    [Fact]
    public void Missing_product_for_a_whole_squad_is_offered_at_once()
    {
        // Emptied so that the whole squad is unaffordable, and the offer has to name both kinds in
        // one message.
        User.instance.stats.product = 0;
        _scene.unitsHelper.AddToTraining([(Id("MERC_1_L1"), 2), (Id("MERC_2_L1"), 1)]);
        _home.Play(0.5f);
        Assert.True(_home.Shows("2 x Goon") && _home.Shows("1 x Firebird"));
        _home.Do("click BuyButton; wait 5");
        Assert.Equal("MERC_1 x2, MERC_2 x1", DescribeQueue());
    }

    [Fact]
    public void Invalid_training_requests_show_a_message_and_cost_nothing()
    {
        var (training, io) = (_scene.trainingHelper, _scene.ioHelper);
        // Asks for far more than fits; the order is cut down to the capacity instead of being
        // refused.
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(_pub, Unit("MERC_1_L1"), 999, null);
        int room = _pub.itemConf!.sceneItemInfo.trainingCapacity;
        Assert.Equal($"MERC_1 x{room}", DescribeQueue());
        AssertSameAsServer();

        // the queue is full; the message is the same whether the game or the server notices it
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(_pub, Unit("MERC_1_L1"), 1, null);
        AssertRefused("Not Enough Training Queue Space");
        // These orders skip the game's own checks and go to the server as they are: a full queue,
        // a unit of another building, an entry that holds a different unit, an index below zero,
        // and a sorting that names the wrong unit.
        foreach (var (order, words) in new (Json, string)[]
        {
            (new() { ["a"] = "tr", ["iid"] = $"{Id("MERC_1_L1")}" }, "Not Enough Training Queue Space"),
            (new() { ["a"] = "tr", ["iid"] = $"{Id("MOB_1_L1")}" }, "Training center Invalid"),
            (new() { ["a"] = "trr", ["iid"] = $"{Id("MERC_2_L1")}", ["qi"] = "0" }, "Training Queue Item Not Found"),
            (new() { ["a"] = "trr", ["iid"] = $"{Id("MERC_1_L1")}", ["qi"] = "-1" }, "Training Queue Item Not Found"),
            (new() { ["a"] = "trreo", ["order_data"] = Json.List(new Json { ["qi"] = 0, ["iid"] = $"{Id("MERC_2_L1")}", ["qin"] = 0 }) },
                "Training Queue Item Not Found"),
        })
        {
            _home.Play(2.5f); // the same message is not repeated at once
            order["t"] = (long)User.instance.Now();
            // Sent at once, since AssertRefused plays only 0.1 seconds before it looks for the
            // message.
            io.DoActionBatched(_pub.instanceId, order, null, isInstantApi: true);
            AssertRefused(words);
        }
        AssertSameAsServer();
        Assert.False(training.isActiveReOrderMode);
    }

    [Fact]
    public void More_recruits_are_offered_even_if_the_camp_is_full()
    {
        var shop = _scene.itemsHelper.GetSceneItem("am01")!;
        // Enough thugs to fill the camp, which makes the game suggest recruiting; the same offer
        // has to come again from the training window.
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(shop, Unit("MOB_1_L1"), 15, null);
        _home.PlayUntil(() => _home.Shows("Recruit Now"), "the way to more recruits");
        _home.Do("click Cancel; wait 1");
        UIController.instance!.ShowTrainingWindow(shop);
        _home.Do("wait 1; click TRAIN; wait 1; click Recruit Now; wait 1");
        Assert.NotNull(_home.App.Screen.Down<RecruitWindowCtrl>());
    }

    /// <summary>
    /// Selected units stay until the player has confirmed their dismissal. Units that guard something cannot be dismissed.
    /// </summary>
    [Fact]
    public void Only_units_without_a_guard_post_can_be_dismissed()
    {
        var camp = _scene.itemsHelper.GetSceneItem("mc01")!;
        int thug = Id("MOB_1_L1"), before = Camp.Free(_scene.unitsHelper.GetInstanceUnits("mc01"), thug);
        _home.Do("home");
        UIController.instance!.ShowSceneItemInfoWindow(camp);
        _home.Play(0.5f);
        var list = _home.App.Screen.Down<SceneItemPreviewCampUnitsWidgetCtrl>()!;
        // Three clicks more than there are free thugs: the surplus must neither fail nor select a
        // unit on guard.
        for (int i = 0; i < before + 3; i++) list.OnClickItemCloseButtom(Unit("MOB_1_L1"));
        Assert.Equal(before, Camp.Free(_scene.unitsHelper.GetInstanceUnits("mc01"), thug));
        // Without a free thug nothing is selected, so there would be no question to confirm.
        if (before > 0)
        {
            list.OnClickConfirmButton();
            _home.Do("wait 0.5; click Yes, Continue; wait 1");
        }
        Assert.Equal(0, Camp.Free(_scene.unitsHelper.GetInstanceUnits("mc01"), thug));
        AssertSameAsServer();
    }

    /// <summary>
    /// The expected words are also the failure message, so a failing case in a loop can be told
    /// from the others.
    /// </summary>
    void AssertRefused(string words)
    {
        _home.Play(0.1f);
        Assert.True(_home.Shows(words), words);
    }

    /// <summary>Reverses a queue. This takes the player some time, and a unit may finish its training meanwhile.</summary>
    void Sort(SceneItemBaseCtrl building, float seconds)
    {
        var training = _scene.trainingHelper;
        // Units that are already done by the clock leave the queue first. Otherwise the count
        // would include entries that are about to vanish, and the indices sent below would not
        // match.
        training.ProcessNow();
        int count = training.GetInstanceTrainingQueue(building.instanceId)?["list"]?.Count ?? 0;
        // With fewer than two entries there is nothing to reverse, and the waiting time is skipped
        // as well.
        if (count < 2) return;
        training.isActiveReOrderMode = true;
        // Taken before the player starts to sort, because the indices in the order refer to the
        // queue as it was at this moment.
        long since = (long)User.instance.Now();
        _home.Play(seconds);
        bool isAnswered = false;
        // Lists the old indices in their new order: three entries give 2, 1, 0. Sorting mode ends
        // only in the reply, so the queue stays paused until the server has accepted.
        _scene.ioHelper.ReorderTrainingQueue(building, [.. Enumerable.Range(0, count).Reverse()], since, reply =>
        {
            Assert.True(reply.IsAccepted, $"{reply.json}");
            isAnswered = true;
            training.isActiveReOrderMode = false;
        });
        _home.PlayUntil(() => isAnswered, "the new order");
    }

    /// <summary>Dismisses all free units of a camp, so that new ones can be trained.</summary>
    void Dismiss(SceneItemBaseCtrl building)
    {
        var camp = _scene.itemsHelper.GetGroupedInstances(building.itemConf!.sceneItemInfo.linkedCampItemId)!.Values.First();
        foreach (var (unit, _) in _scene.unitsHelper.GetInstanceUnitCounts(camp.instanceId))
        {
            int free = Camp.Free(_scene.unitsHelper.GetInstanceUnits(camp.instanceId), unit);
            // Only as many as are free are dismissed, so units on guard stay. Kinds with none free
            // send no order.
            if (free > 0) camp.ioHelper.DoAction(new() { ["a"] = "rmu", ["iid"] = $"{unit}", ["rc"] = $"{free}" }, isInstantApi: true);
        }
        _home.Play(1);
    }

    /// <summary>
    /// Takes the configuration for the level of mastery the player has now, not simply the one that
    /// the name refers to.
    /// </summary>
    Items.ItemConf Unit(string name) => _scene.researchHelper.GetUnitConfCurrentMasteryLevel(Id(name))!;

    /// <summary>Returns the pub's training queue, such as "MERC_1 x4, MERC_2 x1".</summary>
    string DescribeQueue() =>
        string.Join(", ",
            Entries()
                .Select(static entry => $"{Items.instance.GetItem(Util.GetInt(entry, ["iid"]))!.name[..^3]} x{Util.GetInt(entry, ["c"])}"));

    /// <summary>
    /// Ends at the first index without an entry. A missing queue yields nothing, so DescribeQueue
    /// then returns an empty text, which the tests use to check for an empty queue.
    /// </summary>
    IEnumerable<Json> Entries()
    {
        for (int i = 0; _scene.trainingHelper.GetInstanceTrainingQueue("pub01")?["list"]?[i] is { } entry; i++) yield return entry;
    }

    static int Id(string name) => Items.instance.GetItemByName(name)!.itemId;

    static long Price(string name) => Items.instance.GetPrice(Items.instance.GetItemByName(name)!, User.instance).Product;

    /// <summary>Checks that the game and the server currently have the same queues, camps and money.</summary>
    void AssertSameAsServer()
    {
        // Noted before the pending orders are answered, so that a correction by the server shows
        // up as a difference.
        string money = Money();
        bool isSent = false;
        _scene.ioHelper.WaitForIOQueueToFinish(() => isSent = true);
        _home.PlayUntil(() => isSent, "the server's answer");
        Assert.Equal(money, Money()); // the reply has not changed anything

        // Brings the game's queues up to the current time before they are written down; a unit
        // that is due but not yet processed would otherwise look like a disagreement.
        _scene.trainingHelper.ProcessNow();
        string mine = Write(_scene.trainingHelper.GetTrainingQueue(), _scene.unitsHelper.GetUnits()), theirs = "";
        // The clock stands still between frames, so that two calls can be equal.
        // Without a number, the second one would receive the first reply.
        IO.Api("scene/get", new() { ["uid"] = User.instance.userId, ["sid"] = "", ["number"] = $"{_calls++}" },
            reply => theirs = Write(reply.json!["scene"]!["training_queue"]!, reply.json["scene"]!["units"]!), IORequestOptions.Signed);
        _home.PlayUntil(() => theirs != "", "the server's books");
        Assert.Equal(theirs, mine);
    }

    /// <summary>Ignores the order of the fields, and units of which there are none left.</summary>
    static string Write(params Json[] records) =>
        string.Join('\n',
            records.SelectMany(record => record.Keys.Order(StringComparer.Ordinal).Select(key => $"{key} {Write(record[key]!)}")));

    /// <summary>
    /// A call with one value comes here rather than to the overload for several records. Lists keep
    /// their order, because the order of a queue matters, while fields are sorted and those that
    /// amount to 0 are dropped: iid 5, c 0 and _ready 2 become "(_ready:2 iid:5)".
    /// </summary>
    static string Write(Json value) =>
        value.IsArray ? $"[{string.Join(' ', Enumerable.Range(0, value.Count).Select(i => Write(value[i]!)))}]"
        : value.IsObject
            ? $"({string.Join(' ', value.Keys.Where(key => value[key]!.Whole != 0).Order(StringComparer.Ordinal).Select(key => $"{key}:{Write(value[key]!)}"))})"
        : value.Text ?? $"{value}";

    /// <summary>
    /// Covers cash, product and the used mob count. Diamonds are not part of the comparison.
    /// </summary>
    static string Money() => $"{User.instance.stats.cash} {User.instance.stats.product} {User.instance.stats.mobCountUsed}";
}
