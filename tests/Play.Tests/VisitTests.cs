/*
 * Checks what happens to the scene when the player visits neighbours, raids, edits the hood or
 * fails to load any of these. Scenes are changed either by commands to Home, where visit with an
 * id leaves and visit alone returns, or by calls to sceneLoadHelper, whose callbacks run later, so
 * tests play on until a flag is set. Items, mode and user are compared before and after through
 * the shared SceneController.instance. Several tests provoke failures on purpose and check that
 * the previous scene is still there or that the player can get back to one.
 */
namespace Play.Tests;

public sealed class VisitTests
{
    [Fact]
    public void A_building_finished_during_a_visit_is_only_announced_once()
    {
        const string News = "Pawn Shop reached LEVEL";
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("wait 8; upgrade pawn_shop_2; wait 3; visit 500101");
        // The notification planned for the end of the upgrade tells when the building will be
        // finished.
        var scheduled = LocalPushNotificationHandler.instance.GetNotifications()["BUILD_pawn_shop_2"]!;
        // Skips exactly the remaining time: with an end at 1000 and the present at 400, the clock
        // moves on by 600 seconds. The upgrade thus ends during the visit.
        home.Clock.Advance(TimeSpan.FromSeconds(scheduled["eta"]!.Whole!.Value - User.instance.Now()));
        home.PlayUntil(() => home.Shows(News), "the news");
        home.PlayUntil(() => !home.Shows(News), "its end");
        home.Do("visit");
        // Looks 30 times at intervals of 0.2 seconds, about six seconds in total. The first look
        // comes before any time has passed, so news shown right on arrival is noticed too.
        for (int i = 0; i < 30; i++, home.Play(0.2f)) Assert.False(home.Shows(News));
    }

    [Fact]
    public void The_players_hood_is_restored_after_visiting_a_neighbour()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        var scene = SceneController.instance!;
        var ground = home.App.Scene.Ground;
        string[] own = Owned();
        var garden = ground.Garden.Plots;

        home.Do("visit 500101");
        Assert.Equal((SceneModes.Visit, "500101", "ENEMY_SCENE"),
            (scene.sceneMode, scene.sceneUser!.userId, scene.sceneLoadHelper.defenderSceneConf!.name));
        // Scenery and items that cannot be selected are left out; everything else has to belong to
        // the neighbour, so nothing of the player's own may remain.
        Assert.All(scene.itemsHelper.GetSceneItems().Where(static item => !item.isEnv && item.itemConf!.sceneItemInfo.isSelectable),
            static item => Assert.Equal("500101", item.ownerId));
        Assert.Equal(scene.sceneUser, scene.visitHelper.visitInfo.otherUser);
        Assert.NotEqual("", scene.sceneUser.info.name);
        Assert.Equal(scene.visitHelper.visitInfo.hourProgress * 24, home.App.Scene.Hour);
        Assert.Null(PlayModeOverlayWindowCtrl.instance);
        SceneItemBaseCtrl[] stores = [.. scene.itemsHelper.GetSceneItems().Where(static item => item.storageHelper is not null)];
        // The check below would also pass for an empty list.
        Assert.NotEmpty(stores);
        Assert.All(stores, static store => Assert.True(store.renderHelper.GetRenderPlane(2)!.Node.Active)); // show how much loot there is
        Assert.NotEqual(garden, ground.Garden.Plots);
        home.Play(3);
        Assert.All(scene.Node.All<CarCtrl>(),
            car => Assert.True(ground.IsStreet((int)MathF.Floor(car.Node.Position.X), (int)MathF.Floor(car.Node.Position.Z))));
        Assert.True(ground.HasStreet(24, 4) || ground.HasStreet(24, -6)); // the neighbour's main street continues into the city
        Assert.NotNull(((IPlayerFacts)User.instance).GetInstance("tc")); // the player's own mansion is still known during a visit

        int level = scene.itemsHelper.GetSceneItem("tc")!.itemConf!.masteryLevel;
        // Imitates a reply that raises the player's own mansion to level 9. The neighbour's
        // mansion has the same instance id, tc, so the game must not apply the update to the
        // visible one.
        IO.TriggerIOResponseEvent(new() { orgOptions = new(), json = Json.Parse("""{"_lsi":{"tc":{"ml":9}}}""") }); // an update from home
        Assert.Equal(level, scene.itemsHelper.GetSceneItem("tc")!.itemConf!.masteryLevel);

        home.Do("visit");
        Assert.Equal((SceneModes.Play, "DEFAULT_SCENE"), (scene.sceneMode, scene.sceneLoadHelper.defenderSceneConf!.name));
        Assert.Equal(own, Owned());
        Assert.Equal(garden, ground.Garden.Plots);
        Assert.NotNull(PlayModeOverlayWindowCtrl.instance);

        home.Do("hour 22; visit 500101"); // a chosen hour also applies during visits
        Assert.Equal(22, home.App.Scene.Hour);

        // Sorted, because the order in which items are loaded is not part of what has to be
        // restored.
        string[] Owned() =>
            [.. scene.itemsHelper.GetSceneItems().Where(static item => item.ownerId == User.instance.userId)
                .Select(static item => item.instanceId).Order()];
    }

    [Fact]
    public void The_crew_bar_leaves_room_for_the_buttons_beside_it()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.Do("visit 500103; size 1920 1080; wait 0.5");
        Check();
        home.Do("size 960 640; wait 0.5"); // players can make the window smaller
        Check();

        void Check()
        {
            var display = VisitModeOverlayWindowCtrl.instance!;
            var crew = display.View;
            // The width is given in units of the screen and the positions in pixels, so half the
            // width is converted first. With a middle of 960, a width of 800 and 1 pixel per unit,
            // the bar reaches from 560 to 1360, and both buttons have to lie outside.
            float middle = crew.WorldPosition.X, half = crew.Size.X / 2 * home.App.Screen.PixelsPerUnit;
            Assert.True(crew.End > 0);
            Assert.True(display.BackToDova.Node.WorldPosition.X < middle - half);
            Assert.True(middle + half < display.NextOpponent.Node.WorldPosition.X);
        }
    }

    [Fact]
    public void A_visit_closes_building_menus_and_shows_names_of_tapped_items()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        var scene = SceneController.instance!;
        // Opens the menu of a building, which would otherwise belong to an item that no longer
        // exists once the visit starts.
        scene.eventsHelper.SetSelectedItem(scene.itemsHelper.GetSceneItem("pub01"));
        home.Do("wait 0.5; visit 500103");
        Assert.Null(SceneItemOptionsWindowCtrl.instance);
        home.Do("tap tc; wait 0.5");
        Assert.Equal("MANSION", Assert.Single(home.App.Screen.All<SIC_DetailsBarCtrl>()).ItemName.Text);
        // Puts the fence into the neighbour's scene directly, so the test does not depend on that
        // neighbour owning one.
        var record = SC_ItemsHelper.CreateItemData(Items.instance.GetItemByName("WALL_2_L1")!.itemId, 0, new(20, 0, 20));
        scene.eventsHelper.SetSelectedItem(scene.itemsHelper.AddSceneItem(record, null, null));
        Assert.Equal("FENCE", home.App.Screen.All<SIC_DetailsBarCtrl>().Last().ItemName.Text); // does not reveal that the fence is electric
        home.Play(0.3f);
        Assert.DoesNotContain(home.App.Scene.Marks.ToArray(), static marks => marks.All.Count > 0); // nor its range

        home.Do("visit");
        // Starts a purchase and leaves before placing the item. The visit has to end the placement
        // together with its bar.
        scene.eventsHelper.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        home.Do("wait 0.5; visit 500103");
        Assert.Equal((null, null), (scene.eventsHelper.buyItem, PlacementBarCtrl.instance));
    }

    [Fact]
    public void A_scene_that_fails_to_load_leaves_the_hood_unchanged()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        var scene = SceneController.instance!;
        int items = Placed().Length;
        // Each load asks for something that cannot be found: a user without an id, a replay and a
        // layout with the id 99.
        foreach (var load in new Action<Action>[]
        {
            done => scene.sceneLoadHelper.LoadUserSceneForVisit(new() { }, done),
            done => scene.sceneLoadHelper.LoadUserSceneForReplay(User.instance, "1_2", done),
            done => scene.sceneLoadHelper.LoadUserSceneForEditBase(Unknown(), done),
        })
        {
            // The previous transition has to be over, so that each load starts from the same
            // state.
            home.PlayUntil(static () => TransitionWindowCtrl.instance is null, "an open view");
            bool isOver = false;
            // The callback also runs after a failed load, and the test relies on it to know when
            // the game is done.
            load(() => isOver = true);
            home.PlayUntil(() => isOver, "the end of the load");
            Assert.Equal((SceneModes.Play, User.instance, "DEFAULT_SCENE"),
                (scene.sceneMode, scene.sceneUser, scene.sceneLoadHelper.defenderSceneConf!.name));
            Assert.Equal(items, Placed().Length);
            Assert.NotNull(PlayModeOverlayWindowCtrl.instance);
            // Closes the message about the failure, so that it does not cover the next round.
            home.Do("click OK");
        }

        static SavedLayoutInfo Unknown() => new() { layoutId = "99" };
    }

    [Fact]
    public void A_failed_visit_leaves_the_current_visit_unchanged()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.Do("visit 500103");
        var scene = SceneController.instance!;
        var (info, shown) = (scene.visitHelper.visitInfo, Placed());
        home.Do("visit 1; click OK");
        // The same object, not just equal content: the failed visit must not replace what the
        // current one uses.
        Assert.Same(info, scene.visitHelper.visitInfo);
        Assert.Equal(("500103", SceneModes.Visit), (scene.sceneUser!.userId, scene.sceneMode));
        Assert.Equal(shown, Placed());
        Assert.False(home.App.Scene.IsCovered);
    }

    /// <summary>For example, a player may start a raid while watching a replay.</summary>
    [Fact]
    public void A_raid_that_fails_to_load_leaves_the_current_one_unchanged()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040");
        var scene = SceneController.instance!;
        var (info, units) = (scene.attackHelper.attackInfo, scene.attackHelper.GetCombinedUnitsCounts());
        // There is no raid to load for this user, so the message that is closed below appears
        // while the first raid is still active.
        scene.sceneLoadHelper.LoadUserSceneForAttack(UserStore.instance.GetOrAddUser("1"), AttackInfo.AttackType.AttackMap);
        home.Do("until OK; click OK; wait 1");
        Assert.Same(info, scene.attackHelper.attackInfo);
        Assert.Equal(units, scene.attackHelper.GetCombinedUnitsCounts());
        Assert.False(scene.combatHelper.IsHeld);
    }

    [Fact]
    public void A_scene_can_be_loaded_during_the_previous_transition()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.PlayUntilSceneIsVisible();
        var loads = SceneController.instance!.sceneLoadHelper;
        bool isHome = false;
        // The second load starts in the callback of the first, whose transition has not ended yet.
        // Only the second sets the flag, so the wait below covers both.
        loads.LoadUserSceneForVisit(UserStore.instance.GetOrAddUser("500103"),
            () => loads.LoadUserSceneForPlay(User.instance, () => isHome = true));
        home.PlayUntil(() => isHome, "home again");
        Assert.Equal(SceneModes.Play, SceneController.instance.sceneMode);
    }

    /// <summary>The player never remains in an empty hood, whether the server refuses to send one or an error occurs.</summary>
    [Fact]
    public void Loading_a_hood_can_be_retried_after_a_failure()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.PlayUntilSceneIsVisible();
        var scene = SceneController.instance!;
        int items = Placed().Length;
        // Kept in a variable because the retry reads the id from the same object, which the test
        // corrects in between.
        UserBase nobody = new() { userId = "1" };
        bool isEmpty = false, isShown = false;
        // Empties the scene first. The failing load then has no previous hood to return to, and
        // the game has to offer another attempt.
        scene.sceneLoadHelper.UnLoadScene(() => isEmpty = true);
        home.PlayUntil(() => isEmpty, "an empty scene");
        scene.sceneLoadHelper.LoadUserSceneForPlay(nobody, () => isShown = true);
        home.Do("until OK; click OK; until Try Again");
        // While the player decides, the empty scene stays hidden.
        Assert.True(home.App.Scene.IsCovered);
        nobody.userId = User.instance.userId;
        home.Do("click Try Again");
        home.PlayUntil(() => isShown, "the hood");
        Assert.Equal(items, Placed().Length);

        home.Do("visit 500103");
        isShown = false;
        // The missing user causes an error in the game instead of a refusal by the server. Trying
        // again fails in the same way, so going home is the way out, and it runs the same
        // callback.
        scene.sceneLoadHelper.LoadUserSceneForVisit(null!, () => isShown = true);
        home.Do("until Try Again; click Try Again; wait 1; click Go Home");
        home.PlayUntil(() => isShown, "the hood");
        // One failure from the first attempt and one from the retry. The refusal by the server
        // above is not among them.
        Assert.Equal(2, home.TakeFailures().Length);
        Assert.Equal((SceneModes.Play, User.instance), (scene.sceneMode, scene.sceneUser));
        Assert.Equal(items, Placed().Length);
    }

    [Fact]
    public void The_hood_is_loaded_for_the_editor()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.PlayUntil(static () => TransitionWindowCtrl.instance is null, "an open view");
        bool isShown = false;
        // Without a layout, the editor shows the current hood, so no saved layout may be marked as
        // the one being edited.
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForEditBase(null, () => isShown = true);
        home.PlayUntil(() => isShown, "the editor's scene");
        Assert.Equal((SceneModes.BaseEdit, User.instance), (SceneController.instance.sceneMode, SceneController.instance.sceneUser));
        Assert.NotNull(SceneController.instance.itemsHelper.GetSceneItem("tc"));
        Assert.Null(SceneController.instance.savedLayoutsHelper.currentLayoutData);
    }

    /// <summary>Excludes units, which come and go.</summary>
    static SceneItemBaseCtrl[] Placed() =>
        [.. SceneController.instance!.itemsHelper.GetSceneItems().Where(static item => !item.itemConf!.sceneItemInfo.isWalkable)];

    /// <summary>
    /// Thousands are shortened, so 2500 becomes 2.5K while 900 stays as it is. If both limits are
    /// equal, the cash is shown as one amount, but the product keeps its range, 1K~1K.
    /// </summary>
    [Theory]
    [InlineData("1000-2500", "900-1200", "$1K~$2.5K", "900~1.2K")]
    [InlineData("1000-1000", "1000-1000", "$1K", "1K~1K")]
    public void Available_loot_is_formatted_as_a_range(string cash, string product, string shownCash, string shownProduct)
    {
        VisitInfo info = new(new() { ["ostats"] = new Json { ["cl"] = cash, ["pl"] = product } });
        Assert.Equal((shownCash, shownProduct), (info.GetLootableCash(), info.GetLootableProduct()));
    }
}
