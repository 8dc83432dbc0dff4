using System.Numerics;

namespace Play.Tests;

/// <summary>Building, moving, upgrading and collecting. Afterwards, the game and the server must have the same data.</summary>
public sealed class BuildingTests : IDisposable
{
    readonly Home _home = new(start: "day3");

    public BuildingTests() => Come();

    public void Dispose() => _home.Dispose();

    static SceneController Scene => SceneController.instance!;

    static SC_EventsHelper Events => Scene.eventsHelper;

    [Fact]
    public void Whoever_finds_no_bed_reads_what_the_button_beside_it_brings()
    {
        var shop = Scene.itemsHelper.GetSceneItems()
            .Find(static house => house.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.MobTrain)!;
        var thug = Scene.researchHelper.GetUnitConfCurrentMasteryLevel(Items.instance.GetItemByName("MOB_1_L1")!.itemId)!;
        var beds = Scene.unitsHelper.GetSpaceUsedInCampsAndMax(shop.itemConf!.sceneItemInfo.linkedCampItemId).Values;
        int free = beds.Sum(static camp => camp.Max - camp.Used) / thug.sceneItemInfo.unitSpace;
        foreach (int count in (int[])[free, 1])
        {
            SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(shop, thug, count, null);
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

    [Fact]
    public void A_day_of_building_ends_with_equal_books()
    {
        long cash = User.instance.stats.cash;
        var deco =
            Place(BuildList.Shelves.SelectMany(BuildList.GetOffers)
                .First(static offer => offer.Why is null && Items.CanPay(Items.instance.GetPrice(offer.Item, User.instance), User.instance)
                    && offer.Item.buildInfo.cash < 0 && offer.Item.sceneItemInfo.isMovable).Item);
        Assert.True(User.instance.stats.cash < cash);

        var from = deco.GetPosition();
        MoveTo(deco, Scene.itemsHelper.GetPrefSpawnPoint(deco.itemConf!, ((int)from.X + 6, (int)from.Z)));
        Assert.NotEqual(from, deco.GetPosition());

        if (deco.state == SceneItemState.Building) Order(deco, "spu");

        var first = Improvable();
        int level = first.itemConf!.masteryLevel;
        Order(first, "u");
        Order(first, "spu");
        _home.PlayUntil(() => first.itemConf.masteryLevel == level + 1, "the next level");
        var second = Improvable();
        Order(second, "u");
        Order(second, "ab");
        Assert.Equal(SceneItemState.Idle, second.state);

        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        _home.Do("tap taco01");
        Books.AssertEqual(_home);
    }

    [Fact]
    public void Time_that_was_paid_for_is_over_at_once()
    {
        const double Late = 0.9;
        _home.Clock.Advance(TimeSpan.FromSeconds(1 + Late - Util.GetCurrentTimeStamp() % 1));
        _home.Play(0.01f);
        User.instance.config.UpdateData(new() { ["now"] = (long)Util.GetCurrentTimeStamp() }); // as directly after signing in
        _home.Clock.Advance(TimeSpan.FromSeconds(0.2));
        var house = Improvable();
        Order(house, "u");
        Assert.Equal(SceneItemState.Building, house.state);
        Order(house, "spu");
        Assert.Equal(SceneItemState.Idle, house.state);
    }

    [Fact]
    public void A_higher_mansion_is_told_on_the_way_to_build()
    {
        var badge = PlayModeOverlayWindowCtrl.instance!.BuildButton.Waiting;
        string before = badge.Text;
        Order(Scene.itemsHelper.GetSceneItem("tc")!, "uquick");
        _home.Play(1);
        Assert.NotEqual(before, badge.Text);
        Assert.Equal($"{BuildList.GetWanted().Sum(static offer => offer.Left)}", badge.Text);
        // the badge is only highlighted if the player can afford something
        foreach (var (cash, frame) in ((long, Frame)[])[(0, Styles.QuietBadge.Frame!), (100_000, Styles.Badge.Frame!)])
        {
            (User.instance.stats.cash, User.instance.stats.specialCash) = (cash, 0);
            User.instance.TriggerOnStatsUpdate();
            _home.Play(1);
            Assert.Equal(frame, badge.Frame);
        }
        UIController.instance!.ShowBuildWindow();
        _home.Play(1);
        Assert.Equal(Styles.QuietBadge.Frame, badge.Frame); // the player has seen the new items now
    }

    /// <summary>Quests and jobs also need to know the player's buildings while another scene is open.</summary>
    [Fact]
    public void What_was_built_and_given_up_today_is_known_away_from_home()
    {
        IPlayerFacts facts = User.instance;
        string kept = Place(Items.instance.GetItemByName("WALL_1")!).instanceId;
        var site = Place(BuildList.Shelves.SelectMany(BuildList.GetOffers).First(static offer => offer.Why is null
            && offer.Item.buildInfo.buildTime > 0 && Items.CanPay(Items.instance.GetPrice(offer.Item, User.instance), User.instance)).Item);
        Order(site, "ab");
        _home.Do("visit 500103");
        Assert.Equal((true, false), (facts.GetInstance(kept) is not null, facts.GetInstance(site.instanceId) is not null));
    }

    /// <summary>Trained units go to the nearest camp, so the game and the server have to agree on the positions of buildings.</summary>
    [Fact]
    public void The_rules_know_where_a_house_stands_that_was_moved()
    {
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        var free = Scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)house.GetPosition().X + 8, (int)house.GetPosition().Z));
        MoveTo(house, free);
        var known = ((IPlayerFacts)User.instance).GetInstance("taco01")!.Value;
        Assert.Equal(free, new(known.X, 0, known.Z));
    }

    [Fact]
    public void A_limited_edition_tells_how_long_it_is_sold_and_not_a_second_longer()
    {
        var gnome = Items.instance.GetItemByName("DECO_GNOME")!;
        gnome.data["C"]!["vt"] = (long)User.instance.Now() + 90;
        UIController.instance!.ShowBuildWindow(gnome.itemId);
        _home.Play(1);
        var button = _home.App.Screen.Down<SceneItemPreviewBuildWidgetCtrl>()!.BuildButton.Node;
        Assert.Equal((true, true), (_home.Shows("expires in"), button.Interactable));
        _home.Clock.Advance(TimeSpan.FromSeconds(90));
        _home.Play(2);
        Assert.Equal((true, false), (_home.Shows("Expired"), button.Interactable));
    }

    [Fact]
    public void A_place_that_is_taken_sends_the_house_back()
    {
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        var from = house.GetPosition();
        MoveTo(house, Scene.itemsHelper.GetSceneItem("tc")!.GetPosition());
        Assert.Equal(from, house.GetPosition());
        Assert.True(_home.Shows("in the way"));
        Books.AssertEqual(_home);
    }

    [Fact]
    public void Whoever_drags_the_strip_along_leafs_through_the_catalogue()
    {
        _home.Do("click BUILD; wait 0.6");
        var strip = _home.App.Screen.Down<BuildWindowBottomWidgetCtrl>()!;
        var cards = strip.Strip.Cards;
        _home.Do("drag -300 0 900 80; wait 0.1");
        Assert.NotEqual(0, strip.Selected!.Node.Index);
        _home.Do("drag -1000 0 1200 80; drag -1000 0 1200 80; wait 0.5");
        Assert.Same(cards.Children[^1], strip.Selected.Node);
        Assert.Equal(strip.Selected.Item.locale.name.ToUpperInvariant(), SceneItemInfoWidgetCtrl.instance!.Head.Text);

        _home.Do("wheel 40; wait 0.5");
        Assert.Equal(0, strip.Strip.View.At);
        strip.SelectItem(strip.Selected.Item.itemId); // already selected, but scrolled out of view
        _home.Do("wait 0.6");
        Assert.Equal(strip.Strip.View.End, strip.Strip.View.At);
    }

    [Fact]
    public void A_chosen_card_drops_its_house_in_though_its_body_is_not_there_yet()
    {
        UIController.instance!.ShowBuildWindow();
        _home.Play(1);
        var stage = SceneItemPreviewWidgetCtrl.instance!.Picture;
        _home.Do("click BUSINESSES; click CASINO");
        _home.Play(1);
        stage.Picture = Sprite.OfPage(7, 200, 200); // simulates the renderer
        SceneItemPreviewWidgetCtrl.instance.Up<SceneWindowCtrl>()!.Choose(Items.instance.GetItemByName("LAB_L1")!);
        _home.Play(0.05f);
        Assert.NotNull(stage.Picture); // the previous building stays for a moment
        _home.PlayUntil(() => stage.Picture is null, "its card");
        Assert.True(stage.Offset.Y > 10);
        _home.Play(1);
        Assert.Equal((0, 1), (stage.Offset.Y, stage.Alpha));
    }

    [Fact]
    public void Red_cells_mean_the_servers_no()
    {
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        var (home, mansion, camera) = (house.GetPosition(),
            Scene.itemsHelper.GetSceneItem("tc")!.GetPosition(), CameraController.instance!);
        var free = Scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)home.X + 8, (int)home.Z));
        (string Name, Vector3 Place, bool IsFree)[] places =
        [
            ("where it stands", home, true), ("a free place", free, true), ("on the mansion", mansion, false),
            ("over a corner of it", mansion - new Vector3(1, 0, 1), false),
            ("far outside", new(200, 0, 200), false), ("half outside", new(BuildingArea.Last, 0, free.Z), false),
        ];
        Events.SetSelectedItem(house);
        camera.OnItemDragStart.Raise(new(house, home));
        foreach (var (name, place, isFree) in places)
        {
            camera.OnItemMove.Raise(new(house, place));
            bool? isAccepted = null;
            var order = house.ioHelper.SerializeData();
            order["a"] = "s";
            house.ioHelper.DoAction(order, reply => isAccepted = reply.IsAccepted);
            PlacingCellsCtrl? cells = null;
            foreach (var node in Scene.SceneItemsContainer.Children) cells ??= node.Get<PlacingCellsCtrl>();
            bool isRed = ((Marks)cells!.Node.Children[0]).All.Exists(static mark => mark.Color.R > mark.Color.G);
            _home.PlayUntil(() => isAccepted is not null, name);
            Assert.Equal((name, isFree, !isFree), (name, isAccepted!.Value, isRed));
        }
    }

    [Fact]
    public void What_is_not_put_down_costs_nothing_and_is_gone()
    {
        long cash = User.instance.stats.cash;
        int count = CountHouses();
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        Assert.Equal(count + 1, CountHouses());
        _home.Do("wait 0.5; click CancelButton");
        Assert.Equal((cash, count), (User.instance.stats.cash, CountHouses()));
        Assert.Null(Events.buyItem);

        // without units, whose number changes all the time
        static int CountHouses() => Scene.itemsHelper.GetSceneItems().Count(static item => !item.itemConf!.sceneItemInfo.isWalkable);
    }

    /// <summary>The cash arrives after a delay, and the player can drag the fence meanwhile.</summary>
    [Fact]
    public void What_hangs_over_another_house_by_the_time_it_can_be_paid_is_not_put_down_there()
    {
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!;
        var at = mansion.GetPosition();
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(1);
        var fence = Events.buyItem!;
        User.instance.stats.cash = 0;
        _home.Do("click AcceptButton; wait 0.5; click BuyButton");
        Events.Lift();
        fence.MoveToCell(at);
        Events.Drop();
        _home.PlayUntil(static () => User.instance.stats.cash > 0, "the cash");
        _home.Play(1);
        Assert.Equal((fence, mansion), (Events.buyItem, Scene.grid.GetCellAt((int)at.X, (int)at.Z)!.sceneItem));
    }

    /// <summary>Both windows contain a row that leads to another building.</summary>
    [Theory]
    [InlineData("click TASKS; wait 1; click Till Duty; wait 2")]
    [InlineData("click BuilderPanel; wait 1; click UserTaskBuilderListItem; wait 3")]
    public void Who_goes_to_another_house_gives_back_what_he_was_about_to_build(string way)
    {
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Do($"wait 0.5; {way}");
        Assert.Equal((null, null), (Events.buyItem, PlacementBarCtrl.instance));
        Assert.NotNull(SceneItemOptionsWindowCtrl.instance);
    }

    /// <summary>A link to better fences must not open the upgrade of a fence that is still being placed.</summary>
    [Fact]
    public void What_is_not_bought_yet_cannot_be_improved()
    {
        var fence = Items.instance.GetItemByName("WALL_1")!;
        foreach (var own in Scene.itemsHelper.GetGroupedInstances(fence.itemId)?.Values.ToArray() ?? [])
            Scene.itemsHelper.RemoveSceneItem(own.instanceId);
        Events.PlaceSceneItemForPurchase(fence.itemId);
        _home.Play(0.5f);
        Ways.To(fence, int.MaxValue)!();
        _home.Play(1);
        Assert.Equal("BUILD", _home.App.Screen.Down<SceneWindowCtrl>()!.Title!.Text);
    }

    /// <summary>The player places the next item before the server has confirmed the first.</summary>
    [Fact]
    public void What_is_being_paid_for_stays_though_the_next_one_is_wanted()
    {
        int fence = Items.instance.GetItemByName("WALL_1")!.itemId;
        Events.PlaceSceneItemForPurchase(fence);
        _home.Play(0.5f);
        var paid = Events.buyItem!;
        Events.OnAcceptPlacement(paid, accept: true);
        Events.PlaceSceneItemForPurchase(fence);
        Assert.Equal((paid, paid), (Events.buyItem, Scene.itemsHelper.GetSceneItem(paid.instanceId)));
        _home.PlayUntil(() => Events.buyItem != paid, "the server's yes");
        Assert.True(paid.IsAlive());
    }

    /// <summary>Behind the mansion, the player could not see the new item.</summary>
    [Fact]
    public void What_is_bought_while_the_player_looks_at_his_mansion_is_offered_before_it()
    {
        _home.PlayToOpenView();
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!;
        var (at, size) = (mansion.GetPosition(), mansion.itemConf!.sceneItemInfo.isoSize);
        _home.Do($"look {(int)(at.X + size.X / 2)} {(int)(at.Z + size.Z / 2)}");
        var fence = Items.instance.GetItemByName("WALL_1")!;
        var before = Scene.itemsHelper.GetPrefSpawnPoint(fence, ((int)(at.X + size.X), (int)(at.Z + size.Z)));
        Events.PlaceSceneItemForPurchase(fence.itemId);
        Assert.Equal(before, Events.buyItem!.GetPosition());
    }

    [Theory, InlineData("click ATTACK"), InlineData("click CREW"), InlineData("tap tc; wait 1; click INFO")]
    public void Whoever_comes_to_the_catalogue_from_another_page_sees_where_his_house_can_stand(string steps)
    {
        _home.PlayToOpenView();
        _home.Do($"{steps}; wait 1");
        UIController.instance!.ShowBuildWindow();
        _home.Do("wait 1; click BUILD; wait 1");
        Assert.NotNull(PlacementBarCtrl.instance);
        Assert.Equal((null, null), (_home.App.Screen.Down<AttackWindowMapViewCtrl>(), _home.App.Screen.Down<RoomWindowCtrl>()));
    }

    [Fact]
    public void What_is_new_leaves_a_house_that_hangs_in_the_air_its_ground()
    {
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        var home = house.GetPosition();
        _home.Do($"look {(int)home.X} {(int)home.Z}");
        Events.SetSelectedItem(house);
        Events.Lift();
        house.MoveToCell(Scene.itemsHelper.GetSceneItem("tc")!.GetPosition());
        Events.Drop();
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        Assert.Equal((home, true), (house.GetPosition(), Events.buyItem!.aiHelper.IsPositionValid()));
    }

    /// <summary>Otherwise, the new item would occupy the cells of another building.</summary>
    [Fact]
    public void What_finds_no_room_is_not_begun()
    {
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!;
        for (int x = BuildingArea.First; x < BuildingArea.End; x++)
            for (int z = BuildingArea.First; z < BuildingArea.End; z++) Scene.grid.GetCellAt(x, z)!.sceneItem ??= mansion;
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(0.1f);
        Assert.Equal((null, null, true), (Events.buyItem, PlacementBarCtrl.instance, _home.Shows("no room")));
    }

    /// <summary>The window is updated to the new level, below the celebration.</summary>
    [Fact]
    public void A_house_that_is_finished_while_its_page_is_open_is_shown_as_it_is()
    {
        var house = Improvable();
        int level = house.itemConf!.masteryLevel + 1;
        Order(house, "u");
        UIController.instance!.ShowSceneItemInfoWindow(house);
        _home.Play(0.5f);
        Assert.Equal($"{level}", Page().WindowLevel!.Text);
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining()));
        _home.PlayUntil(() => house.itemConf.masteryLevel == level, "the next level");
        _home.Play(3);
        Assert.Equal($"{level + 1}", Page().WindowLevel!.Text);
        Page().OnClickCloseButton();
        _home.Play(0.05f);
        Assert.True(Page().Node.Alpha < 1); // the updated window still fades out
        _home.Play(0.5f);
        Assert.Null(_home.App.Screen.Down<SceneWindowCtrl>());

        SceneWindowCtrl Page() => Assert.Single(_home.App.Screen.All<SceneWindowCtrl>());
    }

    /// <summary>To update its buttons, the building is deselected and selected again in the same frame.</summary>
    [Fact]
    public void The_buttons_in_the_corners_stay_aside_while_a_chosen_house_changes()
    {
        var corner = PlayModeOverlayWindowCtrl.instance!.BottomRight;
        var house = Improvable();
        Events.SetSelectedItem(house);
        _home.Play(1);
        float aside = corner.Offset.Y;
        Order(house, "u");
        _home.Play(1);
        Assert.True(aside < 0);
        Assert.Equal(aside, corner.Offset.Y);
    }

    [Theory]
    [InlineData("FINISH NOW")]
    [InlineData("CANCEL")]
    public void Nobody_is_asked_about_a_building_site_that_is_a_house_again(string button)
    {
        var house = Improvable();
        Order(house, "u");
        Events.SetSelectedItem(house);
        _home.Do($"wait 2; click {button}; until MessageWindow");
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining())); // without frames, as in a hidden window
        _home.Play(2);
        Assert.Null(_home.App.Screen.Down<MessageWindowCtrl>());
    }

    /// <summary>
    /// The buttons of the selected building are rebuilt. The camera must not move to uncover them, because the building is out of view.
    /// </summary>
    [Fact]
    public void Whoever_looks_elsewhere_is_not_fetched_back_when_the_chosen_house_is_finished()
    {
        var (house, camera) = (Improvable(), CameraController.instance!);
        Order(house, "u");
        Events.SetSelectedItem(house);
        _home.Do("wait 1; drag 0 -500 640 600; wait 3");
        var place = Place();
        Assert.True(place.Y < 0);
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining()));
        _home.PlayUntil(() => house.state == SceneItemState.Idle && !house.stageHelper.IsBusy, "the next level");
        _home.Play(1);
        Assert.Equal(place, Place());

        Vector3 Place() => camera.SceneCamera.ToScreen(house.GetTransformCenterPoint());
    }

    [Fact]
    public void A_short_price_tells_what_is_lacking()
    {
        var stats = User.instance.stats;
        var (cash, product) = (stats.cash, stats.product);
        Assert.Equal((Currency.Cash, cash, false), new Price(cash, product, 0, 0).GetMain());
        Assert.Equal((Currency.Product, product + 1, true), new Price(cash, product + 1, 0, 0).GetMain());
        Assert.Equal((Currency.Cash, cash + 1, true), new Price(cash + 1, product + 1, 0, 0).GetMain());
        Assert.Equal((Currency.Product, product, false), new Price(0, product, 0, 0).GetMain());
        Assert.Equal((Currency.Cash, 0, false), default(Price).GetMain());
    }

    /// <summary>
    /// A new mansion level has a celebration page, which waits until the player is idle. Other buildings only cause a notification.
    /// </summary>
    [Fact]
    public void Nothing_is_celebrated_over_what_the_player_does()
    {
        _home.PlayToOpenView();
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!.itemConf!;
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        UIController.instance!.CelebrateHouse(mansion);
        _home.Play(3);
        Assert.False(HasPage());
        _home.Do("click CancelButton");
        _home.PlayUntil(HasPage, "the page");

        _home.Do("key Escape; wait 1; click TASKS; wait 1");
        UIController.instance.CelebrateHouse(mansion);
        _home.Play(3);
        Assert.False(HasPage());
        _home.Do("key Escape");
        _home.PlayUntil(HasPage, "the page");

        _home.Do("key Escape; wait 1");
        Order(Improvable(), "uquick");
        _home.PlayUntil(() => _home.App.Screen.Down<SlideInPanelCtrl>() is not null, "the news");
        _home.Play(6);
        Assert.False(HasPage());

        bool HasPage() => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>() is not null;
    }

    [Fact]
    public void Who_has_learned_something_while_the_player_was_leaving_is_celebrated_when_he_is_back()
    {
        _home.PlayToOpenView();
        var goon = Scene.researchHelper.GetUnitConfCurrentMasteryLevel(Items.instance.GetItemByName("MERC_1_L1")!.itemId)!;
        UIController.instance!.Celebrate(goon, InfoWindowType.ResearchComplete);
        _home.Do("visit 500101; wait 3; visit");
        _home.PlayUntil(() => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>() is not null, "the page");
    }

    /// <summary>A missing requirement links to the page where the player can meet it.</summary>
    [Fact]
    public void What_is_missing_leads_to_its_remedy()
    {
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
    public void Whoever_improves_a_house_that_he_had_not_chosen_sees_it_grow()
    {
        var house = Improvable();
        Events.SetSelectedItem(Scene.itemsHelper.GetSceneItem("tc"));
        UIController.instance!.ShowSceneItemUpgradeWindow(house);
        _home.Do("wait 1; click ActButton");
        _home.PlayUntil(() => house.state == SceneItemState.Building, "the builders");
        _home.Play(1);
        Assert.Equal(house, Events.selectedItem);
        Assert.True(CameraController.instance!.IsPointInCameraView(house.GetTransformCenterPoint()));
        Assert.NotNull(SceneItemOptionsWindowCtrl.instance!.GetButton("speedup"));
    }

    /// <summary>If a builder has become free while the question was open, the player does not pay for one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_free_builder_is_sold_only_to_who_can_pay_for_the_house(bool isFreeMeanwhile)
    {
        var busy = Improvable();
        Order(busy, "u");
        var (house, stats) = (Improvable(), User.instance.stats);
        UIController.instance!.ShowSceneItemUpgradeWindow(house);
        _home.Play(1);
        (stats.buildCount, stats.cash, long cash) = (stats.buildCountMax, 0, stats.cash);
        _home.Do("click ActButton; wait 0.5");
        Assert.Equal((true, false), (_home.App.Screen.Down<RefillWindowCtrl>() is not null, _home.Shows("Builders Are Busy")));
        _home.Do("click CancelButton; wait 0.5");
        stats.cash = cash;
        _home.Do("click ActButton; wait 0.5");
        Assert.True(_home.Shows("Builders Are Busy"));
        string price = Texts.Diamonds(Items.instance.GetSpeedUpCost(busy.stageHelper!.GetTimeRemaining(), User.instance));
        if (isFreeMeanwhile) _home.Clock.Advance(TimeSpan.FromSeconds(busy.stageHelper.GetTimeRemaining()));
        _home.Do($"wait 2; click {price}; wait 2");
        Assert.Equal((SceneItemState.Idle, SceneItemState.Building), (busy.state, house.state)); // the builder starts there immediately
    }

    [Fact]
    public void The_back_key_puts_away_what_is_chosen_and_what_hangs_over_the_hood()
    {
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Do("wait 0.5; key Escape; wait 0.5");
        Assert.Equal((null, null), (Events.buyItem, Events.selectedItem));
        Events.SetSelectedItem(Scene.itemsHelper.GetSceneItem("tc"));
        _home.Do("wait 0.5; key Escape; wait 0.5");
        Assert.Null(Events.selectedItem);
        Assert.False(_home.Shows("Exit Game"));
    }

    [Fact]
    public void One_refusal_among_forty_actions_takes_back_only_itself()
    {
        var houses = Scene.itemsHelper.GetSceneItems()
            .Where(static item => item.itemConf!.sceneItemInfo is { isMovable: true, isWalkable: false }).Take(8).ToArray();
        List<bool> answers = [];
        for (int i = 0; i < 40; i++)
        {
            var house = houses[i % houses.Length];
            var place = house.ioHelper.SerializeData();
            place["a"] = "s";
            if (i == 20) place["x"] = 1_000;
            house.ioHelper.DoAction(place, reply => answers.Add(reply.IsAccepted));
        }
        _home.PlayUntil(() => answers.Count == 40, "all answers");
        Assert.Equal(20, answers.FindIndex(static isAccepted => !isAccepted));
        Assert.Equal(39, answers.Count(static isAccepted => isAccepted));
        Books.AssertEqual(_home);
    }

    [Fact]
    public void Who_comes_back_after_a_year_finds_all_finished_and_paid_once_and_is_told_of_the_best()
    {
        var houses = new[] { Improvable() }.ToList();
        Order(houses[0], "u");
        houses.Add(Improvable());
        Order(houses[1], "u");
        var levels = houses.ToDictionary(static house => house.instanceId, static house => house.itemConf!.masteryLevel + 1);
        _home.Restart(() => _home.Clock.Advance(TimeSpan.FromDays(365)));
        Come();
        _home.PlayUntil(() => levels.All(static level => Scene.itemsHelper.GetSceneItem(level.Key)!.itemConf!.masteryLevel == level.Value),
            "the next levels");
        Assert.Equal(0, User.instance.stats.buildCount);
        UpgradeCompleteWindowCtrl? Celebration() => _home.App.Screen.Down<UpgradeCompleteWindowCtrl>();
        _home.PlayUntil(() => Celebration() is not null, "the celebration");
        long best = levels.Keys.Max(static id => Scene.itemsHelper.GetSceneItem(id)!.itemConf!.buildInfo.xp);
        Assert.Equal(best, Celebration()!.GetOptions<UpgradeCompleteWindowOptions>()!.itemConf.buildInfo.xp);
        Celebration()!.Close();
        Scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
        _home.Play(8);
        Assert.Null(Celebration());
    }

    /// <summary>Before the player confirms the placement, nothing has been bought. Afterwards, the item exists and is paid for.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_leaves_while_he_places_something_finds_what_he_has_paid_for(bool isAccepted)
    {
        var fence = Items.instance.GetItemByName("WALL_1")!;
        long cash = User.instance.stats.cash;
        int count = Scene.itemsHelper.GetGroupedInstances(fence.itemId)?.Count ?? 0;
        Events.PlaceSceneItemForPurchase(fence.itemId);
        _home.Play(0.5f);
        if (isAccepted) Events.OnAcceptPlacement(Events.buyItem!, accept: true);
        _home.Restart();
        Come();
        Assert.Equal((isAccepted ? count + 1 : count, isAccepted ? cash - Items.instance.GetPrice(fence, User.instance).Cash : cash),
            (Scene.itemsHelper.GetGroupedInstances(fence.itemId)?.Count ?? 0, User.instance.stats.cash));
    }

    /// <summary>The building is still selected, but the move is complete.</summary>
    [Fact]
    public void Who_leaves_after_moving_a_house_finds_it_where_he_put_it()
    {
        var (house, camera) = (Scene.itemsHelper.GetSceneItem("taco01")!, CameraController.instance!);
        var free = Scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)house.GetPosition().X + 8, (int)house.GetPosition().Z));
        Events.SetSelectedItem(house);
        camera.OnItemDragStart.Raise(new(house, house.GetPosition()));
        camera.OnItemMove.Raise(new(house, free));
        camera.OnItemDragStop.Raise(new(house));
        _home.Restart();
        Come();
        Assert.Equal(free, Scene.itemsHelper.GetSceneItem("taco01")!.GetPosition());
    }

    [Fact]
    public void A_house_that_is_finished_in_the_players_hand_stays_there_and_leaves_its_ground()
    {
        var (house, camera) = (Improvable(), CameraController.instance!);
        var home = house.GetPosition();
        Order(house, "u");
        Events.SetSelectedItem(house);
        camera.OnItemDragStart.Raise(new(house, home));
        _home.Clock.Advance(TimeSpan.FromSeconds(house.stageHelper!.GetTimeRemaining()));
        _home.PlayUntil(() => house.state == SceneItemState.Idle && !house.stageHelper.IsBusy, "the next level");
        var free = Scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)home.X + 8, (int)home.Z));
        camera.OnItemMove.Raise(new(house, free));
        camera.OnItemDragStop.Raise(new(house));
        Assert.Equal((free, null), (house.GetPosition(), Scene.grid.GetCellAt((int)home.X, (int)home.Z)!.sceneItem));
    }

    [Fact]
    public void Builders_come_along_and_go_on_where_the_player_holds_their_site()
    {
        const int Away = 4;
        var (site, camera) = (Improvable(), CameraController.instance!);
        var home = site.GetPosition();
        Order(site, "u");
        _home.PlayUntil(() => Builder()?.state == SceneItemState.Attack, "a builder at work");
        Events.SetSelectedItem(site);
        camera.OnItemDragStart.Raise(new(site, home));
        int atWork = 0;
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
    public void What_he_has_in_hand_does_not_follow_the_player_to_others(bool isNew)
    {
        if (isNew) Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        else Events.SetSelectedItem(Scene.itemsHelper.GetSceneItem("tc"));
        _home.Do("wait 0.5; visit 500103; wait 0.5");
        Assert.Equal((null, null, null), (Events.buyItem, PlacementBarCtrl.instance, SceneItemOptionsWindowCtrl.instance));
    }

    /// <summary>
    /// The server confirms the purchase during the transition to the other hood. This normally starts the placement of the next piece.
    /// </summary>
    [Fact]
    public void What_he_has_just_paid_for_is_not_offered_once_more_at_others()
    {
        Events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(0.5f);
        var paid = Events.buyItem!;
        Events.OnAcceptPlacement(paid, accept: true);
        _home.Do("visit 500103; wait 0.5");
        Assert.Equal((null, null, null), (Events.buyItem, PlacementBarCtrl.instance, SceneItemOptionsWindowCtrl.instance));
        _home.Do("visit");
        Assert.NotNull(Scene.itemsHelper.GetSceneItem(paid.instanceId));
    }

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

    void MoveTo(SceneItemBaseCtrl item, Vector3 place)
    {
        Events.SetSelectedItem(item);
        item.UpdateCellInfo(isAdd: false);
        item.MoveToCell(place);
        Events.SetSelectedItem(null);
        _home.Play(0.5f);
    }

    /// <summary>Returns a building that can be upgraded immediately.</summary>
    static SceneItemBaseCtrl Improvable() => Scene.itemsHelper.GetSceneItems().First(static item =>
        item is { instanceId: not "tc", stageHelper: not null, state: SceneItemState.Idle, itemConf.nextMastery: { } next }
            && Scene.itemsHelper.EvalItemBuildRequirements(next, null, SceneItemInfoModes.Upgrade).Count == 0);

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

    void Come()
    {
        _home.PlayToHood();
        _home.PlayToOpenView();
    }
}
