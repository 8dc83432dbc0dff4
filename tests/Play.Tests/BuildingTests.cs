/*
 * Plays building, moving, upgrading and celebrating in a stored hood, partly through clicks and
 * partly through the scene's events and server actions. Each test starts with the hood in view.
 * Place buys an item and waits for the server, MoveTo moves one, Order sends an action and insists
 * that it is accepted, and FindUpgradable picks an idle building whose requirements are met. Tests
 * that restart the game call StartGame again before they look at the scene. Several end with a
 * comparison of the game's data and the server's.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>Building, moving, upgrading and collecting. Afterwards, the game and the server must have the same data.</summary>
public sealed class BuildingTests : IDisposable
{
    readonly Home _home = new(start: "day3");

    public BuildingTests() => StartGame();

    public void Dispose() => _home.Dispose();

    /// <summary>
    /// Read anew on each access, so that a test never works with the scene of a game that it has
    /// closed.
    /// </summary>
    static SceneController Scene => SceneController.instance!;

    static SC_EventsHelper Events => Scene.eventsHelper;

    [Fact]
    public void Full_camps_link_to_a_building_with_more_beds()
    {
        var shop = Scene.itemsHelper.GetSceneItems()
            .Find(static house => house.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.MobTrain)!;
        var thug = Scene.researchHelper.GetUnitConfCurrentMasteryLevel(Items.instance.GetItemByName("MOB_1_L1")!.itemId)!;
        var beds = Scene.unitsHelper.GetSpaceUsedInCampsAndMax(shop.itemConf!.sceneItemInfo.linkedCampItemId).Values;
        // The free beds of the shop's camps, divided by the beds per thug: with 6 free beds and 2
        // per thug, 3 more fit. The first round of the loop fills the camps, and the second trains
        // one thug who finds no bed.
        int free = beds.Sum(static camp => camp.Max - camp.Used) / thug.sceneItemInfo.unitSpace;
        foreach (int count in (int[])[free, 1])
        {
            SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(shop, thug, count, null);
            // An hour is meant to be long enough for the training to end, and the 2 seconds let
            // the game move the units.
            _home.Clock.Advance(TimeSpan.FromHours(1));
            _home.Play(2);
        }
        _home.Do("build tc; wait 1"); // allows a second motel
        UIController.instance!.ShowTrainingWindow(shop);
        _home.Play(1);
        Assert.True(_home.Shows("Build another Thugs' Motel"));
        _home.Do("click MORE BEDS; wait 1");
        Assert.True(_home.Shows("Beds for your thugs")); // the motel's page in the build catalogue
    }

    /// <summary>The press could also start to drag the building.</summary>
    [Fact]
    public void A_click_on_the_selected_building_collects_its_income()
    {
        _home.Do("tap taco01; wait 3; tap taco01; wait 1");
        Assert.Equal("taco01", Events.selectedItem?.instanceId);
        // The building needs time to earn something before the next tap can collect it.
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        var (cash, place) = (User.instance.stats.cash, Events.selectedItem!.GetPosition());
        _home.Do("tap taco01; wait 1");
        Assert.True(User.instance.stats.cash > cash);
        // The tap must count as a click. If it began a drag, the position could differ.
        Assert.Equal(place, Scene.itemsHelper.GetSceneItem("taco01")!.GetPosition());
    }

    /// <summary>The second half of a double click must not let the buttons disappear and open again.</summary>
    [Fact]
    public void A_press_on_the_selected_building_leaves_its_buttons_open()
    {
        _home.Do("tap tc; wait 1");
        var buttons = SceneItemOptionsWindowCtrl.instance;
        Assert.NotNull(buttons);
        // The pointer goes down again and stays down. Only the movement that follows may close the
        // buttons.
        _home.Do("tap tc; hold 0.5");
        Assert.False(buttons.IsWindowCloseCalled());
        _home.Do("drag 60 0");
        Assert.True(buttons.IsWindowCloseCalled());
    }

    [Fact]
    public void Game_and_server_agree_after_a_series_of_building_actions()
    {
        long cash = User.instance.stats.cash;
        // Takes the first offer that is unlocked, affordable, paid in cash and movable. A negative
        // amount in buildInfo is a price.
        var deco =
            Place(BuildList.Categories.SelectMany(BuildList.GetOffers)
                .First(static offer => offer.LockReason is null
                    && Items.CanPay(Items.instance.GetPrice(offer.Item, User.instance), User.instance)
                    && offer.Item.buildInfo.cash < 0 && offer.Item.sceneItemInfo.isMovable).Item);
        Assert.True(User.instance.stats.cash < cash);

        var from = deco.GetPosition();
        // The target is a free place near a point 6 cells away, so the move should be accepted.
        MoveTo(deco, Scene.itemsHelper.GetPrefSpawnPoint(deco.itemConf!, ((int)from.X + 6, (int)from.Z)));
        Assert.NotEqual(from, deco.GetPosition());

        // A decoration with a building time would keep a builder busy, and the upgrades below need
        // one.
        if (deco.state == SceneItemState.Building) Order(deco, "spu");

        var first = FindUpgradable();
        int level = first.itemConf!.masteryLevel;
        Order(first, "u");
        Order(first, "spu");
        // The accepted order is not enough: the new level must also have reached the building.
        _home.PlayUntil(() => first.itemConf.masteryLevel == level + 1, "the next level");
        // The second building is cancelled right after it was started, which must bring it back to
        // the idle state.
        var second = FindUpgradable();
        Order(second, "u");
        Order(second, "ab");
        Assert.Equal(SceneItemState.Idle, second.state);

        // Income is collected as well, so that the comparison after the restart covers cash that
        // was earned, not only spent.
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        _home.Do("tap taco01");
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    [Fact]
    public void Paying_to_finish_an_upgrade_takes_effect_immediately()
    {
        const double Late = 0.9, SignIn = 2; // fraction of a second that the server leaves out, and seconds that the reply took
        // Moves the clock to 0.9 seconds after a full second. At 100.3, for example, the step is
        // 1.6 and leads to 101.9.
        _home.Clock.Advance(TimeSpan.FromSeconds(1 + Late - Util.GetCurrentTimeStamp() % 1));
        _home.Play(0.01f);
        // The server's time is cut to whole seconds and is 2 seconds old. From 101.9 it becomes
        // 99, so the game's idea of the server's time is almost 3 seconds behind when the upgrade
        // is paid for.
        User.instance.config.UpdateData(new() { ["now"] = (long)(Util.GetCurrentTimeStamp() - SignIn) }); // as directly after signing in
        _home.Clock.Advance(TimeSpan.FromSeconds(0.2));
        var house = FindUpgradable();
        Order(house, "u");
        Assert.Equal(SceneItemState.Building, house.state);
        Order(house, "spu");
        // Order plays only 0.1 seconds after the reply. A building that waited for the delayed
        // clock to catch up would still be under construction.
        Assert.Equal(SceneItemState.Idle, house.state);
    }

    [Fact]
    public void A_finished_building_offers_its_next_level_before_the_server_confirms_it()
    {
        var house = FindUpgradable();
        Events.SetSelectedItem(house);
        _home.Do("wait 0.5; click UPGRADE; wait 1; click BuildButton; wait 1");
        // Collects each price that the upgrade button shows, at every reply and at the end. A
        // button that first offered the old level and then the next would leave two entries.
        HashSet<string> offered = [];
        IO.instance.OnIOResponse += _ => Look();
        // One second more than the remaining time, so that the upgrade is over when the next frame
        // is played.
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining() + 1));
        _home.Play(3);
        Look();
        Assert.Single(offered);

        void Look()
        {
            if (SceneItemOptionsWindowCtrl.instance!.GetButton("upgrade") is { } button) offered.Add(button.Cost.Text);
        }
    }

    [Fact]
    public void Buttons_of_an_upgrade_are_disabled_until_the_server_has_answered()
    {
        Events.SetSelectedItem(FindUpgradable());
        bool wereEnabled = false;
        // The handler looks at the buttons whenever a reply arrives. Once one of them was enabled
        // at such a moment, the flag stays set for the rest of the test.
        IO.instance.OnIOResponse += _ => wereEnabled |= IsEnabled("upgrade") || IsEnabled("cancel") || IsEnabled("speedup");
        _home.Do("wait 0.5; click UPGRADE; wait 1; click BuildButton; wait 1");
        Assert.Equal((false, true, true), (wereEnabled, IsEnabled("cancel"), IsEnabled("speedup")));
        // Cancelling is a second request and must lock the buttons in the same way, so the flag
        // must still be false.
        _home.Do("click CANCEL; wait 0.5; click Yes; wait 1");
        Assert.Equal((false, true), (wereEnabled, IsEnabled("upgrade")));

        // A button that does not exist counts as disabled.
        static bool IsEnabled(string id) => SceneItemOptionsWindowCtrl.instance!.GetButton(id) is { Body.Node.Interactable: true };
    }

    /// <summary>The server's reply can arrive after the player has opened an editor.</summary>
    [Fact]
    public void An_upgrade_confirmed_during_editing_is_shown_afterwards()
    {
        var house = FindUpgradable();
        // The order is sent while the editor is open, so the reply arrives there. The building
        // must show its new state once the editor is closed.
        _home.Do("open EditModeWindowAssign");
        Order(house, "u");
        _home.Do("key Escape; wait 2");
        Assert.Equal(SceneItemState.Building, house.state);
    }

    [Fact]
    public void A_mansion_upgrade_updates_the_badge_on_the_build_button()
    {
        var badge = PlayModeOverlayWindowCtrl.instance!.BuildButton.Waiting;
        // The text is kept to prove that the new mansion level changes the badge. Otherwise the
        // comparison with the catalogue could pass with an unchanged number.
        string before = badge.Text;
        Order(Scene.itemsHelper.GetSceneItem("tc")!, "uquick");
        _home.Play(1);
        Assert.NotEqual(before, badge.Text);
        // The number is the sum of what can still be built: two offers with 1 and 3 pieces left
        // would give 4.
        Assert.Equal($"{BuildList.GetAvailableOffers().Sum(static offer => offer.RemainingCount)}", badge.Text);
        // the badge is only highlighted if the player can afford something
        foreach (var (cash, frame) in ((long, Frame)[])[(0, Styles.QuietBadge.Frame!), (100_000, Styles.Badge.Frame!)])
        {
            (User.instance.stats.cash, User.instance.stats.specialCash) = (cash, 0);
            // The stats were set directly, so the badge has to be told about them.
            User.instance.TriggerOnStatsUpdate();
            _home.Play(1);
            Assert.Equal(frame, badge.Frame);
        }
        UIController.instance!.ShowBuildWindow();
        _home.Play(1);
        Assert.Equal(Styles.QuietBadge.Frame, badge.Frame); // the player has seen the new items now
    }

    [Fact]
    public void An_open_catalogue_shows_what_a_finished_mansion_unlocks()
    {
        // The catalogue opens at the motel, of which one out of one has been built. The mansion's
        // next level allows a second one while the window stays open.
        UIController.instance!.ShowBuildWindow(Items.instance.GetItemByName("MOB_CAMP_L1")!.itemId);
        _home.Play(1);
        Assert.Equal("1/1", Motel().Count.Text);
        Order(Scene.itemsHelper.GetSceneItem("tc")!, "uquick");
        _home.Play(1);
        // The count must change without the strip losing its selection.
        Assert.Equal(("1/2", true, true), (Motel().Count.Text, Motel().IsOpen, Strip().Selected == Motel()));
        // A tab without new items has an empty text. The added zero turns it into 0, and a text
        // such as "5" into "05", which is still 5.
        Assert.Equal(BuildList.GetAvailableOffers().Sum(static offer => offer.RemainingCount),
            _home.App.Screen.All<BuildWindowBottomWidgetTabItemCtrl>().Sum(static tab => int.Parse("0" + tab.BuildCount.Text)));

        // Both functions search the screen on each call, since the cards may be replaced when the
        // catalogue is updated.
        BuildWindowBottomWidgetCtrl Strip() => _home.App.Screen.Down<BuildWindowBottomWidgetCtrl>()!;
        BuildWindowBottomWidgetItemCtrl Motel() =>
            Strip().Node.All<BuildWindowBottomWidgetItemCtrl>().Find(static card => card.Item.name == "MOB_CAMP_L1")!;
    }

    /// <summary>Quests and jobs also need to know the player's buildings while another scene is open.</summary>
    [Fact]
    public void Own_buildings_are_up_to_date_while_visiting_another_hood()
    {
        IPlayerFacts facts = User.instance;
        // The fence stays and the site is cancelled below. The player's data must therefore know
        // the first and have forgotten the second.
        string kept = Place(Items.instance.GetItemByName("WALL_1")!).instanceId;
        // The building time matters: an item that is finished at once could not be cancelled.
        var site = Place(BuildList.Categories.SelectMany(BuildList.GetOffers).First(static offer => offer.LockReason is null
            && offer.Item.buildInfo.buildTime > 0 && Items.CanPay(Items.instance.GetPrice(offer.Item, User.instance), User.instance)).Item);
        Order(site, "ab");
        _home.Do("visit 500103");
        // The scene now shows someone else's hood, so the answers cannot come from its buildings.
        Assert.Equal((true, false), (facts.GetInstance(kept) is not null, facts.GetInstance(site.instanceId) is not null));
    }

    /// <summary>Trained units go to the nearest camp, so the game and the server have to agree on the positions of buildings.</summary>
    [Fact]
    public void The_player_data_contains_the_new_position_of_a_moved_building()
    {
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        // Asks for a free place near a point 8 cells away, because that point itself may be
        // occupied.
        var free = Scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)house.GetPosition().X + 8, (int)house.GetPosition().Z));
        MoveTo(house, free);
        // Reads the position from the player's data instead of the scene item, which has moved in
        // any case.
        var known = ((IPlayerFacts)User.instance).GetInstance("taco01")!.Value;
        Assert.Equal(free, new(known.X, 0, known.Z));
    }

    [Fact]
    public void A_limited_item_cannot_be_bought_after_it_expires()
    {
        var gnome = Items.instance.GetItemByName("DECO_GNOME")!;
        // The item's own configuration is changed so that the offer ends in 90 seconds.
        gnome.data["C"]!["vt"] = (long)User.instance.Now() + 90;
        UIController.instance!.ShowBuildWindow(gnome.itemId);
        _home.Play(1);
        var button = _home.App.Screen.Down<SceneItemPreviewBuildWidgetCtrl>()!.BuildButton.Node;
        Assert.Equal((true, true), (_home.Shows("expires in"), button.Interactable));
        _home.Clock.Advance(TimeSpan.FromSeconds(90));
        // The page stays open, so it has to notice the end by itself and lock the button.
        _home.Play(2);
        Assert.Equal((true, false), (_home.Shows("Expired"), button.Interactable));
    }

    [Fact]
    public void A_building_dropped_on_another_returns_to_its_place()
    {
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        var from = house.GetPosition();
        // The mansion's cells are occupied, so the house has to jump back and a message has to say
        // why.
        MoveTo(house, Scene.itemsHelper.GetSceneItem("tc")!.GetPosition());
        Assert.Equal(from, house.GetPosition());
        Assert.True(_home.Shows("in the way"));
        // The refused move must not have reached the server either.
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    [Fact]
    public void Dragging_the_strip_scrolls_through_the_catalogue()
    {
        _home.Do("click BUILD; wait 0.6");
        var strip = _home.App.Screen.Down<BuildWindowBottomWidgetCtrl>()!;
        var cards = strip.Strip.Cards;
        // A drag across the strip must change the selection, although no card was clicked.
        _home.Do("drag -300 0 900 80; wait 0.1");
        Assert.NotEqual(0, strip.Selected!.Node.Index);
        // Two long drags reach the end of the strip, where the last card becomes the selected one
        // and the page shows its name.
        _home.Do("drag -1000 0 1200 80; drag -1000 0 1200 80; wait 0.5");
        Assert.Same(cards.Children[^1], strip.Selected.Node);
        Assert.Equal(strip.Selected.Item.locale.name.ToUpperInvariant(), SceneItemInfoWidgetCtrl.instance!.Head.Text);

        // The wheel moves the strip back to its start but leaves the selection alone. Selecting
        // the same item again must still scroll to its card.
        _home.Do("wheel 40; wait 0.5");
        Assert.Equal(0, strip.Strip.View.At);
        strip.SelectItem(strip.Selected.Item.itemId); // already selected, but scrolled out of view
        _home.Do("wait 0.6");
        Assert.Equal(strip.Strip.View.End, strip.Strip.View.At);
    }

    [Fact]
    public void The_item_of_a_new_page_does_not_vanish_again()
    {
        _home.Do("click BUILD; wait 1; key Escape; wait 1; click BUILD"); // the card is known, so that it could be shown at once
        var picture = SceneItemPreviewWidgetCtrl.instance!.Picture;
        float before = picture.Alpha;
        // Checks 30 short steps one by one, because a brief dip in the opacity would be missed by
        // looking only at the end.
        for (int frame = 0; frame < 30; frame++)
        {
            _home.Do("wait 0.01");
            Assert.True(picture.Alpha >= before);
            before = picture.Alpha;
        }
        Assert.Equal(1, before);
    }

    /// <summary>On its card, a small building is larger than its model on the page, and would shrink a moment later.</summary>
    [Fact]
    public void An_upgrade_page_does_not_begin_with_the_cards_of_the_building()
    {
        // The picture must be invisible at first, and no card may stand in for the model.
        UIController.instance!.ShowSceneItemUpgradeWindow(FindUpgradable());
        _home.Play(0.1f);
        var stage = SceneItemPreviewWidgetCtrl.instance!;
        Assert.Equal((0, null), (stage.Picture.Alpha, stage.ThumbBefore.Node.Sprite));
    }

    [Fact]
    public void A_selected_building_drops_into_view_before_its_model_is_ready()
    {
        UIController.instance!.ShowBuildWindow();
        _home.Play(1);
        var stage = SceneItemPreviewWidgetCtrl.instance!.Picture;
        _home.Do("click BUSINESSES; click CASINO");
        _home.Play(1);
        stage.Picture = Sprite.OfPage(7, 200, 200); // simulates the renderer
        // Chooses another building while the previous picture is still there. The picture goes
        // first, and then the new building's card drops in from above.
        SceneItemPreviewWidgetCtrl.instance.Up<SceneWindowCtrl>()!.Choose(Items.instance.GetItemByName("LAB_L1")!);
        _home.Play(0.05f);
        Assert.NotNull(stage.Picture); // the previous building stays for a moment
        _home.PlayUntil(() => stage.Picture is null, "its card");
        Assert.True(stage.Offset.Y > 10);
        _home.Play(1);
        // When the movement has ended, the building rests at its place and is fully visible.
        Assert.Equal((0, 1), (stage.Offset.Y, stage.Alpha));
    }

    [Fact]
    public void Red_cells_match_the_positions_that_the_server_refuses()
    {
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        var (home, mansion, camera) = (house.GetPosition(),
            Scene.itemsHelper.GetSceneItem("tc")!.GetPosition(), CameraController.instance!);
        // One place that is known to be free is needed in addition to the house's own, so that
        // acceptance is checked for a real move too.
        var free = Scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)home.X + 8, (int)home.Z));
        (string Name, Vector3 Place, bool IsFree)[] places =
        [
            ("where it stands", home, true), ("a free place", free, true), ("on the mansion", mansion, false),
            ("over a corner of it", mansion - new Vector3(1, 0, 1), false),
            ("far outside", new(200, 0, 200), false), ("half outside", new(BuildingArea.Last, 0, free.Z), false),
        ];
        // The cells appear only during a drag, so the drag starts here and continues for all
        // places.
        Events.SetSelectedItem(house);
        camera.OnItemDragStart.Raise(new(house, home));
        foreach (var (name, place, isFree) in places)
        {
            camera.OnItemMove.Raise(new(house, place));
            bool? isAccepted = null;
            // Sends the house's data from the current place of the drag as a move, so the server
            // judges the same place that the cells show.
            var order = house.ioHelper.SerializeData();
            order["a"] = "s";
            house.ioHelper.DoAction(order, reply => isAccepted = reply.IsAccepted);
            PlacingCellsCtrl? cells = null;
            // The node with the cells is searched for again after each move, as the scene may have
            // replaced it.
            foreach (var node in Scene.SceneItemsContainer.Children) cells ??= node.Get<PlacingCellsCtrl>();
            // One mark with more red than green is enough to call the place red.
            bool isRed = ((Marks)cells!.Node.Children[0]).All.Exists(static mark => mark.Color.R > mark.Color.G);
            _home.PlayUntil(() => isAccepted is not null, name);
            // The name is part of both tuples so that a failure tells which place it was. Accepted
            // places must show no red, and refused ones must show some.
            Assert.Equal((name, isFree, !isFree), (name, isAccepted!.Value, isRed));
        }
    }

    [Fact]
    public void A_cancelled_placement_costs_nothing()
    {
        long cash = User.instance.stats.cash;
        int count = CountHouses();
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        // The item stands in the scene while it is being placed, so the count rises by one before
        // anything is paid.
        Assert.Equal(count + 1, CountHouses());
        _home.Do("wait 0.5; click CancelButton");
        Assert.Equal((cash, count), (User.instance.stats.cash, CountHouses()));
        Assert.Null(Events.buyItem);

        // without units, whose number changes all the time
        static int CountHouses() => Scene.itemsHelper.GetSceneItems().Count(static item => !item.itemConf!.sceneItemInfo.isWalkable);
    }

    /// <summary>The cash arrives after a delay, and the player can drag the fence meanwhile.</summary>
    [Fact]
    public void A_fence_moved_onto_a_building_during_payment_is_not_placed()
    {
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!;
        var at = mansion.GetPosition();
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(1);
        var fence = Events.buyItem!;
        // Without cash, accepting opens a window that sells the missing amount. The payment takes
        // a while, which leaves time to move the fence.
        User.instance.stats.cash = 0;
        _home.Do("click AcceptButton; wait 0.5; click BuyButton");
        // The order matters: the fence gives up its cells, moves onto the mansion, and then the
        // dragged items are put down there.
        Events.FreeDraggedCells();
        fence.MoveToCell(at);
        Events.PlaceDraggedItems();
        _home.PlayUntil(static () => User.instance.stats.cash > 0, "the cash");
        _home.Play(1);
        // The fence must still wait for its purchase, and the cell must still belong to the
        // mansion.
        Assert.Equal((fence, mansion), (Events.buyItem, Scene.grid.GetCellAt((int)at.X, (int)at.Z)!.sceneItem));
    }

    [Fact]
    public void The_message_about_an_occupied_place_does_not_cover_the_new_item()
    {
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(1);
        var fence = Events.buyItem!;
        Events.FreeDraggedCells();
        fence.MoveToCell(Scene.itemsHelper.GetSceneItem("tc")!.GetPosition());
        Events.PlaceDraggedItems();
        // The purchase is attempted on the mansion's cells, which leads to the message.
        Events.OnAcceptPlacement(fence, accept: true);
        _home.Play(1);
        // The height of the model is added because the message has to stay above the roof and not
        // only above the ground.
        var roof = fence.GetTransformCenterPoint() with { Y = fence.renderHelper.Thing!.Look!.Height };
        // Half the screen's height converts the message's position, which is measured from the
        // centre, to the coordinates that ToScreen uses.
        float message = _home.App.Screen.Down<FlierCtrl>()!.Message.Seen.Y + _home.App.Screen.Pixels.Y / 2;
        Assert.True(CameraController.instance!.SceneCamera.ToScreen(roof).Y < message);
    }

    /// <summary>The player has looked elsewhere since choosing the item's position.</summary>
    [Fact]
    public void The_view_moves_to_a_new_building_that_lands_outside_of_it()
    {
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("MOB_WORKSHOP_L1")!.itemId);
        // Two drags take the camera away from the item. The check below proves this, since
        // otherwise the last one could pass without any camera movement.
        _home.Do("wait 1; drag 500 200 300 400; drag 500 200 300 400; wait 2");
        var place = Events.buyItem!.GetTransformCenterPoint();
        Assert.False(CameraController.instance!.IsPointInCameraView(place));
        _home.Do("click AcceptButton; wait 1");
        Assert.True(CameraController.instance.IsPointInCameraView(place));
    }

    /// <summary>Both windows contain a row that leads to another building.</summary>
    [Theory]
    [InlineData("click TASKS; wait 1; click Till Duty; wait 2")]
    [InlineData("click BuilderPanel; wait 1; click UserTaskBuilderListItem; wait 3")]
    public void Going_to_another_building_cancels_the_current_placement(string way)
    {
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        // Each way leads to another building, so the placement has to end and that building's
        // buttons have to open.
        _home.Do($"wait 0.5; {way}");
        Assert.Equal((null, null), (Events.buyItem, PlacementBarCtrl.instance));
        Assert.NotNull(SceneItemOptionsWindowCtrl.instance);
    }

    /// <summary>A link to better fences must not open the upgrade of a fence that is still being placed.</summary>
    [Fact]
    public void An_item_that_is_not_bought_yet_cannot_be_upgraded()
    {
        var fence = Items.instance.GetItemByName("WALL_1")!;
        // Removes the player's finished fences, so that the one being placed is the only fence in
        // the scene. ToArray makes a copy, because removing items changes the collection that is
        // searched.
        foreach (var own in Scene.itemsHelper.GetGroupedInstances(fence.itemId)?.Values.ToArray() ?? [])
            Scene.itemsHelper.RemoveSceneItem(own.instanceId);
        Events.PlaceSceneItemForPurchase(fence.itemId);
        _home.Play(0.5f);
        // Asks for a level that no fence can have, so that the guide has to offer a way to improve
        // it. As no bought fence exists, this way leads to the catalogue.
        RequirementGuide.FindAction(fence, int.MaxValue)!();
        _home.Play(1);
        Assert.Equal("BUILD", _home.App.Screen.Down<SceneWindowCtrl>()!.Title!.Text);
    }

    /// <summary>The player places the next item before the server has confirmed the first.</summary>
    [Fact]
    public void An_item_being_bought_stays_when_another_placement_starts()
    {
        int fence = Items.instance.GetItemByName("WALL_1")!.itemId;
        Events.PlaceSceneItemForPurchase(fence);
        _home.Play(0.5f);
        var paid = Events.buyItem!;
        // From here on, the fence is paid for but not confirmed. The call on the next line must
        // neither replace nor remove it.
        Events.OnAcceptPlacement(paid, accept: true);
        Events.PlaceSceneItemForPurchase(fence);
        Assert.Equal((paid, paid), (Events.buyItem, Scene.itemsHelper.GetSceneItem(paid.instanceId)));
        // A different item, or none, in buyItem shows that the server has confirmed the first
        // fence.
        _home.PlayUntil(() => Events.buyItem != paid, "the server's yes");
        Assert.True(paid.IsAlive());
    }

    /// <summary>Behind the mansion, the player could not see the new item.</summary>
    [Fact]
    public void New_items_appear_in_front_of_the_mansion_when_it_is_in_view()
    {
        _home.PlayUntilSceneIsVisible();
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!;
        var (at, size) = (mansion.GetPosition(), mansion.itemConf!.sceneItemInfo.isoSize);
        // Looks at the middle of the mansion. From there, the new item should go to the corner
        // with the largest X and Z.
        _home.Do($"look {(int)(at.X + size.X / 2)} {(int)(at.Z + size.Z / 2)}");
        var fence = Items.instance.GetItemByName("WALL_1")!;
        // The expected place has to be found before the placement starts, because afterwards the
        // new fence occupies it.
        var before = Scene.itemsHelper.GetPrefSpawnPoint(fence, ((int)(at.X + size.X), (int)(at.Z + size.Z)));
        Events.PlaceSceneItemForPurchase(fence.itemId);
        Assert.Equal(before, Events.buyItem!.GetPosition());
    }

    [Theory, InlineData("click ATTACK"), InlineData("click CREW"), InlineData("tap tc; wait 1; click INFO")]
    public void Placing_an_item_closes_all_other_windows(string steps)
    {
        _home.PlayUntilSceneIsVisible();
        _home.Do($"{steps}; wait 1");
        UIController.instance!.ShowBuildWindow();
        // The catalogue opens above the other window, and building from it must close both.
        _home.Do("wait 1; click BUILD; wait 1");
        Assert.NotNull(PlacementBarCtrl.instance);
        Assert.Equal((null, null), (_home.App.Screen.Down<AttackWindowMapViewCtrl>(), _home.App.Screen.Down<RoomWindowCtrl>()));
    }

    [Fact]
    public void A_new_item_does_not_take_the_cells_of_a_lifted_building()
    {
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        var home = house.GetPosition();
        _home.Do($"look {(int)home.X} {(int)home.Z}");
        Events.SetSelectedItem(house);
        // Lifts the house, puts it on the mansion and so leaves it in an invalid place, as if the
        // player had let go of it there.
        Events.FreeDraggedCells();
        house.MoveToCell(Scene.itemsHelper.GetSceneItem("tc")!.GetPosition());
        Events.PlaceDraggedItems();
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        // The house must be back at home first. Only then are its cells taken again, so that the
        // fence is given others.
        Assert.Equal((home, true), (house.GetPosition(), Events.buyItem!.aiHelper.IsPositionValid()));
    }

    /// <summary>Otherwise, the new item would occupy the cells of another building.</summary>
    [Fact]
    public void A_placement_needs_free_space()
    {
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!;
        // Gives the empty cells to the mansion and leaves the occupied ones as they are, so that
        // no free cell remains in the building area.
        for (int x = BuildingArea.First; x < BuildingArea.End; x++)
            for (int z = BuildingArea.First; z < BuildingArea.End; z++) Scene.grid.GetCellAt(x, z)!.sceneItem ??= mansion;
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(0.1f);
        // No placement may begin, and the player has to be told the reason.
        Assert.Equal((null, null, true), (Events.buyItem, PlacementBarCtrl.instance, _home.Shows("no room")));
    }

    /// <summary>The window is updated to the new level, below the celebration.</summary>
    [Fact]
    public void An_open_building_window_updates_when_its_upgrade_finishes()
    {
        var house = FindUpgradable();
        // The window shows the level that is being built. A building of level 3 shows 4 during the
        // upgrade, and 5 when level 4 is finished.
        int level = house.itemConf!.masteryLevel + 1;
        Order(house, "u");
        UIController.instance!.ShowSceneItemInfoWindow(house);
        _home.Play(0.5f);
        Assert.Equal($"{level}", Page().WindowLevel!.Text);
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining()));
        _home.PlayUntil(() => house.itemConf.masteryLevel == level, "the next level");
        _home.Play(3);
        // The wait before this line covers the celebration and the update of the window below it.
        Assert.Equal($"{level + 1}", Page().WindowLevel!.Text);
        Page().OnClickCloseButton();
        _home.Play(0.05f);
        Assert.True(Page().Node.Alpha < 1); // the updated window still fades out
        _home.Play(0.5f);
        Assert.Null(_home.App.Screen.Down<SceneWindowCtrl>());

        // Fails if there is not exactly one window, so an update that opened a second one would be
        // noticed.
        SceneWindowCtrl Page() => Assert.Single(_home.App.Screen.All<SceneWindowCtrl>());
    }

    /// <summary>To update its buttons, the building is deselected and selected again in the same frame.</summary>
    [Fact]
    public void HUD_buttons_stay_aside_while_the_selected_building_changes()
    {
        var corner = PlayModeOverlayWindowCtrl.instance!.BottomRight;
        var house = FindUpgradable();
        Events.SetSelectedItem(house);
        _home.Play(1);
        // A negative offset means that the corner has moved down to make room for the building's
        // buttons.
        float aside = corner.Offset.Y;
        var options = SceneItemOptionsWindowCtrl.instance;
        Order(house, "u");
        _home.Play(1);
        Assert.True(aside < 0);
        // If the corner came back during the change, it would still be on its way or at another
        // offset now.
        Assert.Equal(aside, corner.Offset.Y);
        Assert.Same(options, SceneItemOptionsWindowCtrl.instance); // a new window would fade in over the old one
    }

    [Theory]
    [InlineData("FINISH NOW")]
    [InlineData("CANCEL")]
    public void Questions_about_an_upgrade_close_when_it_is_finished(string button)
    {
        var house = FindUpgradable();
        Order(house, "u");
        Events.SetSelectedItem(house);
        // Opens the question about finishing or cancelling. Its subject disappears when the
        // upgrade ends, so the question must close by itself.
        _home.Do($"wait 2; click {button}; until MessageWindow");
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining())); // without frames, as in a hidden window
        _home.Play(2);
        Assert.Null(_home.App.Screen.Down<MessageWindowCtrl>());
    }

    /// <summary>
    /// The buttons of the selected building are rebuilt. The camera must not move to uncover them, because the building is out of view.
    /// </summary>
    [Fact]
    public void The_camera_stays_when_a_building_out_of_view_is_finished()
    {
        var (house, camera) = (FindUpgradable(), CameraController.instance!);
        Order(house, "u");
        Events.SetSelectedItem(house);
        // Drags the view until the house is below the lower edge, which the negative Y confirms.
        _home.Do("wait 1; drag 0 -500 640 600; wait 3");
        var place = Place();
        Assert.True(place.Y < 0);
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining()));
        // The state alone is not enough: the stage helper must also have finished its own request
        // before the camera is judged.
        _home.PlayUntil(() => house.state == SceneItemState.Idle && !house.stageHelper.IsBusy, "the next level");
        _home.Play(1);
        // Compares screen positions. Since the house does not move, an equal position means that
        // the camera has not moved either.
        Assert.Equal(place, Place());

        Vector3 Place() => camera.SceneCamera.ToScreen(house.GetTransformCenterPoint());
    }

    [Fact]
    public void The_main_part_of_a_price_is_the_currency_that_is_missing()
    {
        var stats = User.instance.stats;
        var (cash, product) = (stats.cash, stats.product);
        // If nothing is missing, cash is the main part. Each result names the currency, the amount
        // and whether the player has too little.
        Assert.Equal((Currency.Cash, cash, false), new Price(cash, product, 0, 0).GetMain());
        // One unit too little of the product is enough to make it the main part, even though the
        // cash would suffice.
        Assert.Equal((Currency.Product, product + 1, true), new Price(cash, product + 1, 0, 0).GetMain());
        // If both are missing, cash comes first.
        Assert.Equal((Currency.Cash, cash + 1, true), new Price(cash + 1, product + 1, 0, 0).GetMain());
        // A price without cash shows its product, and the empty price in the next line shows 0
        // cash.
        Assert.Equal((Currency.Product, product, false), new Price(0, product, 0, 0).GetMain());
        Assert.Equal((Currency.Cash, 0, false), default(Price).GetMain());
    }

    /// <summary>The upgrade ends while the game is starting, and the previous game has already stored its page.</summary>
    [Fact]
    public void A_celebration_page_opens_only_once_after_a_restart()
    {
        _home.PlayUntilSceneIsVisible();
        // Announces the same level in two ways, as a finished upgrade and as a celebration left
        // over from the previous game.
        UIController.instance!.CelebrateHouse(Scene.itemsHelper.GetSceneItem("tc")!.itemConf!);
        UIController.instance.CelebrateUnseen();
        _home.PlayUntil(() => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>() is not null, "the page");
        // After the page was closed, 6 seconds are enough for a second one to appear if the two
        // had not been merged.
        _home.Do("key Escape; wait 6");
        Assert.Null(_home.App.Screen.Down<UpgradeCompleteWindowCtrl>());
    }

    /// <summary>
    /// A new mansion level has a celebration page, which waits until the player is idle. Other buildings only cause a notification.
    /// </summary>
    [Fact]
    public void Celebrations_wait_until_the_player_is_idle()
    {
        _home.PlayUntilSceneIsVisible();
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!.itemConf!;
        // First case: a placement is in progress. The page must wait until it is cancelled.
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        UIController.instance!.CelebrateHouse(mansion);
        _home.Play(3);
        Assert.False(HasPage());
        _home.Do("click CancelButton");
        _home.PlayUntil(HasPage, "the page");

        // Second case: a window is open. The page must wait until it is closed.
        _home.Do("key Escape; wait 1; click TASKS; wait 1");
        UIController.instance.CelebrateHouse(mansion);
        _home.Play(3);
        Assert.False(HasPage());
        _home.Do("key Escape");
        _home.PlayUntil(HasPage, "the page");

        // Third case: the first Escape closes the page, and the second opens the question about
        // leaving the game, which also counts as busy.
        _home.Do("key Escape; wait 1; key Escape; wait 1");
        UIController.instance.CelebrateHouse(mansion);
        _home.Play(3);
        Assert.Equal((true, false), (_home.Shows("Exit Game?"), HasPage()));
        _home.Do("click Cancel");
        _home.PlayUntil(HasPage, "the page");

        // Fourth case: no window is open, but the player keeps tapping the ground. Each tap, 0.8
        // seconds after the last one, has to delay the page further.
        _home.Do("key Escape; wait 1");
        UIController.instance.CelebrateHouse(mansion);
        for (int i = 0; i < 5; i++)
        {
            _home.Do("tap 0 0; wait 0.8");
            Assert.False(HasPage());
        }
        _home.PlayUntil(HasPage, "the page");

        _home.Do("key Escape; wait 1");
        // Any other building than the mansion only causes a notification, and no page may follow
        // it within 6 seconds.
        Order(FindUpgradable(), "uquick");
        _home.PlayUntil(() => _home.App.Screen.Down<SlideInPanelCtrl>() is not null, "the news");
        _home.Play(6);
        Assert.False(HasPage());

        bool HasPage() => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>() is not null;
    }

    [Fact]
    public void A_building_that_finishes_behind_a_window_is_announced_afterwards()
    {
        _home.PlayUntilSceneIsVisible();
        _home.Do("click TASKS; wait 1");
        Order(FindUpgradable(), HoodAction.UpgradeAtOnce);
        // The window stays open for 30 seconds, so a notification with a fixed lifetime would have
        // disappeared before the player could see it.
        _home.Do("wait 30; key Escape; wait 2");
        Assert.True(_home.Shows("Upgrade complete!"));
    }

    [Fact]
    public void A_research_celebration_appears_after_returning_from_a_visit()
    {
        _home.PlayUntilSceneIsVisible();
        // The celebration needs the unit at its current research level, not at the level in the
        // name.
        var goon = Scene.researchHelper.GetUnitConfCurrentMasteryLevel(Items.instance.GetItemByName("MERC_1_L1")!.itemId)!;
        UIController.instance!.Celebrate(goon, InfoWindowType.ResearchComplete);
        // Leaves right after the announcement, so the page has no time to open at home. The
        // announcement has to survive two changes of scene.
        _home.Do("visit 500101; wait 3; visit");
        _home.PlayUntil(() => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>() is not null, "the page");
    }

    /// <summary>A missing requirement links to the page where the player can meet it.</summary>
    [Fact]
    public void A_missing_requirement_links_to_the_page_where_it_can_be_met()
    {
        // Looks for an idle building whose first missing requirement has this code. Costs are not
        // checked, since a lack of money would be reported as well and is not the subject.
        var house = Scene.itemsHelper.GetSceneItems()
            .First(static item => item is { state: SceneItemState.Idle, itemConf.nextMastery: { } next }
            && Scene.itemsHelper.EvalItemBuildRequirements(next, null, SceneItemInfoModes.Upgrade,
                checkResources: false) is [{ Code: "dbrqi" }, ..]);
        UIController.instance!.ShowSceneItemUpgradeWindow(house);
        _home.Do("wait 0.5; click Requirements/Text; wait 1");
        Assert.Equal("MANSION", Assert.Single(_home.App.Screen.All<SceneWindowCtrl>()).Title!.Text);
    }

    /// <summary>A quest can open the upgrade window without selecting the building first.</summary>
    [Fact]
    public void Starting_an_upgrade_selects_the_building_and_brings_it_into_view()
    {
        var house = FindUpgradable();
        // Selects the mansion instead, so that the upgrade itself has to change the selection to
        // the house.
        Events.SetSelectedItem(Scene.itemsHelper.GetSceneItem("tc"));
        UIController.instance!.ShowSceneItemUpgradeWindow(house);
        _home.Do("wait 1; click ActButton");
        _home.PlayUntil(() => house.state == SceneItemState.Building, "the builders");
        _home.Play(1);
        Assert.Equal(house, Events.selectedItem);
        Assert.True(CameraController.instance!.IsPointInCameraView(house.GetTransformCenterPoint()));
        // The button for finishing early proves that the open buttons belong to the building under
        // construction.
        Assert.NotNull(SceneItemOptionsWindowCtrl.instance!.GetButton("speedup"));
    }

    [Fact]
    public void A_building_that_is_selected_before_the_server_confirms_an_upgrade_stays_selected()
    {
        var (house, mansion) = (FindUpgradable(), Scene.itemsHelper.GetSceneItem("tc"));
        Events.SetSelectedItem(house);
        UIController.instance!.ShowSceneItemUpgradeWindow(house);
        _home.Play(1);
        // Clicks without playing a frame, so the selection changes while the request is still
        // under way.
        _home.App.Pointer.Click(_home.App.Screen.Down<SceneItemPreviewBuildWidgetCtrl>()!.BuildButton.Node);
        Events.SetSelectedItem(mansion);
        _home.PlayUntil(() => house.state == SceneItemState.Building, "the builders");
        _home.Play(1);
        // The confirmation selects the upgraded house only if the player has not chosen another
        // building since.
        Assert.Equal(mansion, Events.selectedItem);
    }

    /// <summary>If a builder has become free while the question was open, the player does not pay for one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Freeing_a_builder_is_only_offered_for_an_affordable_upgrade(bool isFreeMeanwhile)
    {
        var busy = FindUpgradable();
        // The first building keeps a builder busy, so there is an upgrade that can be finished to
        // free one.
        Order(busy, "u");
        var (house, stats) = (FindUpgradable(), User.instance.stats);
        UIController.instance!.ShowSceneItemUpgradeWindow(house);
        _home.Play(1);
        (stats.buildCount, stats.cash, long cash) = (stats.buildCountMax, 0, stats.cash);
        // All builders are busy and there is no cash. The missing cash has to be dealt with first,
        // because a free builder would not help.
        _home.Do("click ActButton; wait 0.5");
        Assert.Equal((true, false), (_home.App.Screen.Down<RefillWindowCtrl>() is not null, _home.Shows("Builders Are Busy")));
        _home.Do("click CancelButton; wait 0.5");
        // With the cash back, the builder is the only thing that is missing.
        stats.cash = cash;
        _home.Do("click ActButton; wait 0.5");
        Assert.True(_home.Shows("Builders Are Busy"));
        // The button carries the cost of finishing the other upgrade as its text, so the price has
        // to be computed before the clock moves.
        string price = Texts.Diamonds(Items.instance.GetSpeedUpCost(busy.stageHelper!.GetTimeRemaining(), User.instance));
        if (isFreeMeanwhile) _home.Clock.Advance(TimeSpan.FromSeconds(busy.stageHelper.GetTimeRemaining()));
        _home.Do($"wait 2; click {price}; wait 2");
        // Both cases end alike: the first building is finished, whether by payment or by time, and
        // the second is under construction.
        Assert.Equal((SceneItemState.Idle, SceneItemState.Building), (busy.state, house.state)); // the builder starts there immediately
    }

    [Fact]
    public void Players_without_diamonds_are_told_that_all_builders_are_busy()
    {
        var busy = FindUpgradable();
        Order(busy, "u");
        UIController.instance!.ShowSceneItemUpgradeWindow(FindUpgradable());
        _home.Play(1);
        (User.instance.stats.buildCount, User.instance.stats.specialCash) = (User.instance.stats.buildCountMax, 0);
        _home.Do("click ActButton; wait 0.5");
        Assert.Equal((true, null), (_home.Shows("Builders Are Busy"), _home.App.Screen.Down<RefillWindowCtrl>()));
        string price = Texts.Diamonds(Items.instance.GetSpeedUpCost(busy.stageHelper!.GetTimeRemaining(), User.instance));
        // Only the attempt to pay may lead to the window that sells diamonds.
        _home.Do($"click {price}; wait 0.5");
        Assert.NotNull(_home.App.Screen.Down<RefillWindowCtrl>());
    }

    [Fact]
    public void Escape_cancels_a_placement_and_clears_the_selection()
    {
        // Escape has to end the placement and the selection step by step, without reaching the
        // question about leaving the game.
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Do("wait 0.5; key Escape; wait 0.5");
        Assert.Equal((null, null), (Events.buyItem, Events.selectedItem));
        Events.SetSelectedItem(Scene.itemsHelper.GetSceneItem("tc"));
        _home.Do("wait 0.5; key Escape; wait 0.5");
        Assert.Null(Events.selectedItem);
        Assert.False(_home.Shows("Exit Game"));
    }

    [Fact]
    public void A_rejected_action_in_a_batch_does_not_affect_the_others()
    {
        var houses = Scene.itemsHelper.GetSceneItems()
            .Where(static item => item.itemConf!.sceneItemInfo is { isMovable: true, isWalkable: false }).Take(8).ToArray();
        List<bool> answers = [];
        // Sends 40 orders without playing in between, spread over up to 8 buildings. They put each
        // building where it already stands, except for number 20, which is far outside.
        for (int i = 0; i < 40; i++)
        {
            var house = houses[i % houses.Length];
            var place = house.ioHelper.SerializeData();
            place["a"] = "s";
            if (i == 20) place["x"] = 1_000;
            house.ioHelper.DoAction(place, reply => answers.Add(reply.IsAccepted));
        }
        _home.PlayUntil(() => answers.Count == 40, "all answers");
        // The answers must come in the order of the requests. The refusal is therefore at index
        // 20, and the other 39 are accepted.
        Assert.Equal(20, answers.FindIndex(static isAccepted => !isAccepted));
        Assert.Equal(39, answers.Count(static isAccepted => isAccepted));
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    [Fact]
    public void Upgrades_finish_during_a_long_absence_and_the_best_is_celebrated()
    {
        // The second building is searched for only after the first has been ordered. Before that,
        // FindUpgradable would return the same one again.
        var houses = new[] { FindUpgradable() }.ToList();
        Order(houses[0], "u");
        houses.Add(FindUpgradable());
        Order(houses[1], "u");
        // Stores the instance IDs and the expected levels instead of the items, which do not
        // outlive the restart.
        var levels = houses.ToDictionary(static house => house.instanceId, static house => house.itemConf!.masteryLevel + 1);
        // A year is far longer than the two upgrades, so both end while the game is closed.
        _home.Restart(() => _home.Clock.Advance(TimeSpan.FromDays(365)));
        StartGame();
        _home.PlayUntil(() => levels.All(static level => Scene.itemsHelper.GetSceneItem(level.Key)!.itemConf!.masteryLevel == level.Value),
            "the next levels");
        // The number of busy builders must be back at 0, too.
        Assert.Equal(0, User.instance.stats.buildCount);
        UpgradeCompleteWindowCtrl? Celebration() => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>();
        // The list of attacks during the absence would otherwise keep the celebration waiting.
        _home.CloseRecentAttacks();
        _home.PlayUntil(() => Celebration() is not null, "the celebration");
        // Both upgrades compete for one page, and the one that gives the most experience wins.
        long best = levels.Keys.Max(static id => Scene.itemsHelper.GetSceneItem(id)!.itemConf!.buildInfo.xp);
        Assert.Equal(best, Celebration()!.GetOptions<UpgradeCompleteWindowOptions>()!.itemConf.buildInfo.xp);
        Celebration()!.Close();
        // Loading the hood again must not bring the celebration back.
        Scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
        _home.Play(8);
        Assert.Null(Celebration());
    }

    [Fact]
    public void An_upgrade_and_a_research_that_finish_during_an_absence_share_one_page()
    {
        Order(FindUpgradable(), HoodAction.Upgrade);
        int goon = Items.instance.GetItemByName("MERC_1_L1")!.itemId;
        var workshop = Scene.itemsHelper.GetSceneItems().Find(static item => item.researchHelper is not null)!;
        // Starts the research directly at the workshop. The building and the research then run
        // side by side.
        workshop.ioHelper.DoAction(new() { [HoodAction.Code] = HoodAction.Research, ["i"] = $"{goon}" }, isInstantApi: true);
        _home.Play(1);
        // Makes sure that the research was accepted. Otherwise the single page below would prove
        // nothing.
        Assert.NotNull(workshop.researchHelper!.GetActiveResearchConfig());
        _home.Restart(() => _home.Clock.Advance(TimeSpan.FromDays(1)));
        StartGame();
        _home.CloseRecentAttacks();
        _home.PlayUntil(() => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>() is not null, "the page");
        // Closes the page and waits 10 seconds, in which a separate page for the other result
        // would appear.
        _home.Do("wait 1; key Escape; wait 10");
        Assert.Null(_home.App.Screen.Down<UpgradeCompleteWindowCtrl>());
    }

    /// <summary>Before the player confirms the placement, nothing has been bought. Afterwards, the item exists and is paid for.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Only_confirmed_placements_survive_a_restart(bool isAccepted)
    {
        var fence = Items.instance.GetItemByName("WALL_1")!;
        long cash = User.instance.stats.cash;
        int count = Scene.itemsHelper.GetGroupedInstances(fence.itemId)?.Count ?? 0;
        Events.PlaceSceneItemForPurchase(fence.itemId);
        _home.Play(0.5f);
        // Accepts the fence and restarts at once, without waiting for the server's confirmation,
        // so the order must not be lost when the game closes.
        if (isAccepted) Events.OnAcceptPlacement(Events.buyItem!, accept: true);
        _home.Restart();
        StartGame();
        // A count of 2 and 500 in cash, for a fence that costs 100, becomes 3 and 400 if accepted,
        // and stays 2 and 500 otherwise.
        Assert.Equal((isAccepted ? count + 1 : count, isAccepted ? cash - Items.instance.GetPrice(fence, User.instance).Cash : cash),
            (Scene.itemsHelper.GetGroupedInstances(fence.itemId)?.Count ?? 0, User.instance.stats.cash));
    }

    /// <summary>The building is still selected, but the move is complete.</summary>
    [Fact]
    public void The_position_of_a_moved_building_is_kept_after_a_restart()
    {
        var (house, camera) = (Scene.itemsHelper.GetSceneItem("taco01")!, CameraController.instance!);
        var free = Scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)house.GetPosition().X + 8, (int)house.GetPosition().Z));
        Events.SetSelectedItem(house);
        // Raises the camera's events in the order of a real drag: start, move, stop. The stop has
        // to store the position, since the building is never deselected.
        camera.OnItemDragStart.Raise(new(house, house.GetPosition()));
        camera.OnItemMove.Raise(new(house, free));
        camera.OnItemDragStop.Raise(new(house));
        _home.Restart();
        StartGame();
        Assert.Equal(free, Scene.itemsHelper.GetSceneItem("taco01")!.GetPosition());
    }

    [Fact]
    public void Dragging_a_building_continues_when_its_upgrade_finishes()
    {
        var (house, camera) = (FindUpgradable(), CameraController.instance!);
        var home = house.GetPosition();
        Order(house, "u");
        Events.SetSelectedItem(house);
        camera.OnItemDragStart.Raise(new(house, home));
        // The upgrade ends between the start of the drag and its first move, so the building
        // changes while it is lifted.
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining()));
        _home.PlayUntil(() => house.state == SceneItemState.Idle && !house.stageHelper.IsBusy, "the next level");
        var free = Scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)home.X + 8, (int)home.Z));
        camera.OnItemMove.Raise(new(house, free));
        camera.OnItemDragStop.Raise(new(house));
        // The old cell must be empty. If the new level had taken its cells again in the middle of
        // the drag, it would still be occupied there.
        Assert.Equal((free, null), (house.GetPosition(), Scene.grid.GetCellAt((int)home.X, (int)home.Z)!.sceneItem));
    }

    [Fact]
    public void Builders_follow_a_dragged_construction_site_and_keep_working()
    {
        const int Away = 4;
        var (site, camera) = (FindUpgradable(), CameraController.instance!);
        var home = site.GetPosition();
        Order(site, "u");
        // The drag must begin only when a builder is at work, because it is the return to work
        // that is checked.
        _home.PlayUntil(() => Builder()?.state == SceneItemState.Attack, "a builder at work");
        Events.SetSelectedItem(site);
        camera.OnItemDragStart.Raise(new(site, home));
        int atWork = 0;
        // 600 steps of 0.01 seconds make 6 seconds. The builder has to work in at least 100 of
        // them, which leaves time for walking to the new place.
        for (int i = 0; i < 600; i++)
        {
            camera.OnItemMove.Raise(new(site, home + new Vector3(0, 0, Away))); // in every frame, even if the pointer rests
            _home.Play(0.01f);
            if (Builder()!.state == SceneItemState.Attack) atWork++;
        }
        Assert.InRange(atWork, 100, 600);

        static SceneItemBaseCtrl? Builder() => Scene.itemsHelper.GetSceneItems().Find(static item => item.itemConf!.name == "BUILDER");
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Placements_and_selections_end_when_visiting_others(bool isNew)
    {
        // Either a new fence is being placed or the mansion is selected. In both cases, nothing of
        // it may be left in the other hood.
        if (isNew) Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        else Events.SetSelectedItem(Scene.itemsHelper.GetSceneItem("tc"));
        _home.Do("wait 0.5; visit 500103; wait 0.5");
        Assert.Equal((null, null, null), (Events.buyItem, PlacementBarCtrl.instance, SceneItemOptionsWindowCtrl.instance));
    }

    /// <summary>
    /// The server confirms the purchase during the transition to the other hood. This normally starts the placement of the next piece.
    /// </summary>
    [Fact]
    public void Buying_a_fence_just_before_a_visit_starts_no_placement_there()
    {
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(0.5f);
        var paid = Events.buyItem!;
        // The visit begins directly after the purchase, so the confirmation meets a scene that is
        // being replaced.
        Events.OnAcceptPlacement(paid, accept: true);
        _home.Do("visit 500103; wait 0.5");
        Assert.Equal((null, null, null), (Events.buyItem, PlacementBarCtrl.instance, SceneItemOptionsWindowCtrl.instance));
        _home.Do("visit");
        // Back at home, the fence must exist, because the purchase itself was valid.
        Assert.NotNull(Scene.itemsHelper.GetSceneItem(paid.instanceId));
    }

    /// <summary>
    /// Buys an item at the place that the game suggests and returns it. It must be affordable and
    /// unlocked, since the wait ends only when the server's confirmation has replaced or cleared
    /// buyItem.
    /// </summary>
    SceneItemBaseCtrl Place(Items.ItemConf item)
    {
        Events.PlaceSceneItemForPurchase(item.itemId);
        var made = Events.buyItem!;
        _home.Play(1);
        _home.Do("click AcceptButton");
        _home.PlayUntil(() => Events.buyItem != made, "the server's yes");
        if (Events.buyItem is { } next) Events.OnAcceptPlacement(next, accept: false); // walls offer the next piece automatically
        return made;
    }

    /// <summary>
    /// Moves an item without the pointer. Its old cells are released before it moves, or they would
    /// stay occupied, and clearing the selection completes the move, which the game may still
    /// refuse.
    /// </summary>
    void MoveTo(SceneItemBaseCtrl item, Vector3 place)
    {
        Events.SetSelectedItem(item);
        item.UpdateCellInfo(isAdd: false);
        item.MoveToCell(place);
        Events.SetSelectedItem(null);
        _home.Play(0.5f);
    }

    /// <summary>Returns a building that can be upgraded immediately.</summary>
    static SceneItemBaseCtrl FindUpgradable() => Scene.itemsHelper.GetSceneItems().First(static item =>
        item is { instanceId: not "tc", stageHelper: not null, state: SceneItemState.Idle, itemConf.nextMastery: { } next }
            && Scene.itemsHelper.EvalItemBuildRequirements(next, null, SceneItemInfoModes.Upgrade).Count == 0);

    /// <summary>
    /// Sends one action for the item and waits for the answer. A refusal fails the test and shows
    /// the action with the reply. The last 0.1 seconds let the scene react before the caller looks
    /// at it.
    /// </summary>
    void Order(SceneItemBaseCtrl item, string action)
    {
        bool? isAccepted = null;
        string answer = "";
        item.ioHelper.DoAction(new() { ["a"] = action },
            reply => (isAccepted, answer) = (reply.IsAccepted, $"{reply.json}"), isInstantApi: true);
        _home.PlayUntil(() => isAccepted is not null, action);
        Assert.True(isAccepted, $"{action}: {answer}");
        _home.Play(0.1f);
    }

    /// <summary>
    /// Brings the game to the player's hood and waits until it can be seen. This is needed after
    /// each restart, because the scene's items are loaded again.
    /// </summary>
    void StartGame()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
    }
}
