/*
 * Loads tiny scenes made of records in the server's format and checks how the scene reacts to
 * taps, changes, damaged data and passing time. The constructor starts a newcomer's game, whose
 * scene controller is used by nearly all tests. Item builds a record, Show loads a set of them in
 * place of the current scene and waits until it is visible, and LookOf tells which picture an item
 * has. Where the scene mode matters, it is set before Show, so that the items are created under
 * it. Changes made after loading usually need a moment of play before their effect can be read.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>Small scenes in the format of the server.</summary>
public sealed class SceneTests : IDisposable
{
    readonly Home _home = new();
    readonly SceneController _scene;

    public SceneTests()
    {
        // The game must have started before its scene controller can be taken.
        _home.PlayAsNewcomer();
        _scene = SceneController.instance!;
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void Tapping_an_item_selects_it_and_the_ground_deselects_it()
    {
        Show(new() { ["shop"] = Item("TACO_SHOP_L1", 0, 0) });
        var shop = _scene.itemsHelper.GetSceneItem("shop")!;
        _home.Do("tap shop");
        Assert.Same(shop, _scene.eventsHelper.selectedItem);
        Assert.True(shop.renderHelper.Thing!.OutlineWidth > 0);
        _home.Do("tap shop; wait 0.1"); // a second click changes nothing
        Assert.Same(shop, _scene.eventsHelper.selectedItem);
        // Raises the event itself instead of tapping, so the result does not depend on what is
        // drawn at that point.
        CameraController.instance!.OnClickGround.Raise(new(null, new(10, 0, 10)));
        Assert.Null(_scene.eventsHelper.selectedItem);
        Assert.Equal(0, shop.renderHelper.Thing!.OutlineWidth);
        _home.Play(1);
        // The effect of the selection on the item's scale has to be over after a second.
        Assert.Equal(1, shop.renderHelper.Thing!.Swell);
    }

    [Fact]
    public void Selected_fixed_items_have_a_highlight_instead_of_arrows()
    {
        Show(new() { ["shop"] = Item("TACO_SHOP_L1", 0, 0), ["buoy"] = Item("DAILY_BONUS_POST", 0, 0) });
        // The shop comes twice, to show that the highlight also disappears when the selection
        // moves on from the buoy.
        foreach (var (item, isLit) in new[] { ("shop", false), ("buoy", true), ("shop", false) })
        {
            _scene.eventsHelper.SetSelectedItem(_scene.itemsHelper.GetSceneItem(item));
            // Gathers the marks of the whole scene. A highlight is recognised by its colour and an
            // arrow by having a tip.
            var marks = _home.App.Scene.Marks.ToArray().SelectMany(static marks => marks.All).ToList();
            Assert.Equal((isLit, !isLit), (marks.Exists(static mark => mark.Color == SI_RenderHelper.Chosen),
                marks.Exists(static mark => mark.Tip != default)));
        }
    }

    /// <summary>Silhouette of a building from the ground to the roof, without its garden.</summary>
    sealed class Tower : ISilhouette
    {
        /// <summary>
        /// Covers a strip that is narrower than the frame given to Show, whatever the heading or
        /// phase: (0.5, 4) is inside, (1.5, 4) is not. What lies outside the strip counts as
        /// garden.
        /// </summary>
        public bool Covers(Vector2 at, float heading, float phase) => MathF.Abs(at.X) < 1 && at.Y is > -1 and < 5;
    }

    [Fact]
    public void A_tap_hits_the_item_that_is_visible_at_that_point()
    {
        Show(new()
        {
            ["house"] = Item("TACO_SHOP_L1", 0, 0), ["street"] = Item("ROAD_2x2", -4, -4),
            ["buoy"] = Item("DAILY_BONUS_POST", 0, 0), ["kiosk"] = Item("MISSION_KIOSK", 10, 10),
        });
        var house = _scene.itemsHelper.GetSceneItem("house")!;
        // Replaces the picture by one with a known outline, so the expected hits do not depend on
        // the artwork.
        house.renderHelper.Thing!.Look!.Show(new Tower(), new(-2, -1, 4, 7), height: 6);
        Assert.Equal("house", At(new(1.5f, 4, 1.5f))); // the upper floor, in front of the street
        Assert.Equal("house", At(new(0.2f, 0, 0.2f))); // the building's garden, with nothing else behind it
        Assert.Equal("street", At(new(-3.9f, 0, -2.1f))); // next to the building
        // The buoy stands on the same cell as the house and must still be found at its own centre.
        Assert.Equal("buoy", At(_scene.itemsHelper.GetSceneItem("buoy")!.GetTransformCenterPoint()));
        Assert.Equal("kiosk", At(new(11, 0, 11)));
        Assert.Null(At(new(6, 0, 6)));

        // Projects a point of the world onto the screen and asks the camera for the item there, as
        // a tap would. Null means that only ground was hit.
        string? At(Vector3 point)
        {
            var seen = CameraController.instance!.SceneCamera.ToScreen(point);
            return CameraController.instance.ItemAt(new(seen.X, seen.Y))?.instanceId;
        }
    }

    [Fact]
    public void The_frame_of_an_item_survives_a_redraw_but_not_its_removal()
    {
        Show(new() { ["mine"] = Item("MINE_1_L1", 0, 0) });
        var mine = _scene.itemsHelper.GetSceneItem("mine")!;
        mine.renderHelper.SetFrame(1);
        mine.renderHelper.UpdateRenderView();
        Assert.EndsWith("/1", LookOf("mine"), StringComparison.Ordinal);
        _scene.itemsHelper.RemoveSceneItem("mine");
        // The new mine has the same id as the removed one. It must start with frame 0, so the
        // frame may not be remembered by id.
        _scene.itemsHelper.AddSceneItem(Item("MINE_1_L1", 4, 4), "mine", null);
        Assert.EndsWith("/0", LookOf("mine"), StringComparison.Ordinal);
    }

    [Fact]
    public void Wandering_units_only_walk_to_buildings()
    {
        Show(new()
        {
            ["shop"] = Item("TACO_SHOP_L1", 0, 0), ["fence"] = Item("WALL_1", 5, 5), ["street"] = Item("ROAD_2x2", 10, 10),
            ["buoy"] = Item("DAILY_BONUS_POST", 0, 0), ["thug"] = Item("MOB_1_L1", 9, 9),
        });
        // The choice is random, so it is repeated 20 times. Fence, street, buoy and unit must not
        // come up in any of them.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal("shop", _scene.itemsHelper.GetRandomObstacle()!.instanceId));
    }

    [Fact]
    public void A_resting_lab_worker_faces_the_lab()
    {
        _scene.sceneMode = SceneModes.Visit; // here, the worker does not stop when the barrels are full
        Show(new() { ["lab"] = Item("LAB_L1", 0, 0) });
        for (int i = 0; i < 3; i++)
        {
            // Waiting for a walk first makes sure that the following rest is a new one and not the
            // one already checked.
            Await(SceneItemState.Walk);
            var worker = Await(SceneItemState.Idle);
            // The worker has different resting places, and the expected angle depends on the side:
            // 270 below a Z of 2, otherwise 135.
            Assert.Equal(worker.GetPosition().Z < 2 ? 270 : 135, worker.GetAngle());
        }

        SceneItemBaseCtrl Await(SceneItemState state)
        {
            // The worker may not exist yet. Its state is null then, which matches no expected
            // state, so the game plays on.
            _home.PlayUntil(() => _scene.itemsHelper.GetSceneItem("lab_linked")?.state == state, state.ToString());
            return _scene.itemsHelper.GetSceneItem("lab_linked")!;
        }
    }

    [Fact]
    public void The_car_of_a_destroyed_building_is_hidden()
    {
        Show(new() { ["motel"] = Item("MOB_CAMP_L1", 0, 0) });
        var motel = _scene.itemsHelper.GetSceneItem("motel")!;
        // Returning to idle after the destruction shows that the car is only hidden and comes
        // back.
        foreach (var state in new[] { SceneItemState.Destroyed, SceneItemState.Idle })
        {
            motel.SetState(state);
            _home.Play(3);
            Assert.Equal(state == SceneItemState.Idle, motel.linkedGameItemsHelper!.GetInstance()!.Node.Active);
        }
    }

    [Fact]
    public void Each_batched_action_receives_its_own_response()
    {
        List<IOResponse> answers = [], told = [];
        // Listens to the general event as well, and keeps only replies that belong to a batched
        // action. The callbacks fill the other list.
        IO.instance.OnIOResponse += reply => { if (reply.orgOptions.sceneActionListItem is not null) told.Add(reply); };
        foreach (string action in (string[])["nothing", "wlbu"])
            _scene.ioHelper.DoActionBatched("tc", new() { ["a"] = action }, answers.Add, isInstantApi: true);
        _home.PlayUntil(() => answers.Count == 2, "the answers");
        // Each action has its own error, so a mix-up would be noticed: "nothing" gives "nocall"
        // and "wlbu" gives "nowalls".
        Assert.Equal(["nocall", "nowalls"], answers.Select(static answer => answer.json!["err"]!.Text));
        Assert.Equal(["nothing", "wlbu"], told.Select(static answer => answer.orgOptions.sceneActionListItem!["ap"]!["a"]!.Text));
        // The request behind the first reply also contains the second action, so both were sent
        // together.
        Assert.Contains("wlbu", told[0].orgOptions.originalRequestParams!["al"], StringComparison.Ordinal);
    }

    [Fact]
    public void The_mines_of_other_players_cannot_be_tapped()
    {
        // Show loads the scene under the player's own id in all three rounds. Only the mode
        // differs, and it alone decides whether the mine can be tapped.
        foreach (var (mode, isFound) in new[] { (SceneModes.Play, true), (SceneModes.Visit, false), (SceneModes.Attack, false) })
        {
            _scene.sceneMode = mode;
            Show(new() { ["mine"] = Item("MINE_1_L1", 0, 0) });
            Assert.Equal(isFound, _scene.itemsHelper.GetSceneItem("mine")!.IsPickable);
        }
    }

    [Fact]
    public void A_selected_street_has_a_frame()
    {
        Show(new() { ["street"] = Item("ROAD_2x2", 0, 0) });
        var street = _scene.itemsHelper.GetSceneItem("street")!;
        _scene.eventsHelper.SetSelectedItem(street);
        // The frame is a single set of five marks below the street's node, and the set is removed
        // with the selection.
        Assert.Equal(5, Assert.Single(street.Node.All<Marks>()).All.Count);
        _scene.eventsHelper.SetSelectedItem(null);
        Assert.Empty(street.Node.All<Marks>());
    }

    [Fact]
    public void Walls_connect_to_their_neighbours()
    {
        (int X, int Z) right = (1, 0), front = (0, 1), left = (-1, 0), back = (0, -1);
        // expected picture on the sprite sheet of the wall, depending on the positions of its neighbours
        foreach (var (picture, neighbours) in new (int, (int X, int Z)[])[]
        {
            (0, []), (0, [front, back]), (11, [right]), (1, [left]), (2, [right, back]),
            (8, [front, left, back]), (10, [right, front, left, back]),
        })
        {
            // The wall under test stands at the origin with its neighbours on adjacent cells. For
            // [right, back], these are (1, 0) and (0, -1), and picture 2 is expected. Neighbours
            // only in front and behind give the same picture as none.
            Json items = new() { ["middle"] = Item("WALL_1", 0, 0) };
            for (int i = 0; i < neighbours.Length; i++) items[$"{i}"] = Item("WALL_1", neighbours[i].X, neighbours[i].Z);
            Show(items);
            Assert.EndsWith($"/{picture}", LookOf("middle"), StringComparison.Ordinal);
            for (int i = 0; i < neighbours.Length; i++) _scene.itemsHelper.RemoveSceneItem($"{i}");
            // Removing the neighbours has to update the wall that remains, without loading the
            // scene again.
            Assert.EndsWith("/0", LookOf("middle"), StringComparison.Ordinal);
        }
    }

    [Fact]
    public void A_construction_site_shows_its_stage_and_a_progress_bar()
    {
        long whole = Items.instance.GetItemByName("NIGHT_CLUB_L1")!.buildInfo.GetBuildTime(Items.instance, User.instance),
            now = (long)User.instance.Now();
        // The building starts so early that half of its time is over in 30 seconds. If the whole
        // takes 3600 seconds, it began 1770 seconds ago and reaches 1800 after the clock moves by
        // 30.
        var site = Item("NIGHT_CLUB_L1", 0, 0);
        (site["mlbld"], site["tb"]) = (0, now - whole / 2 + 30);
        Show(new() { ["shop"] = site });
        var shop = _scene.itemsHelper.GetSceneItem("shop")!;
        Assert.Equal(SceneItemState.Building, shop.state);
        Assert.StartsWith("site/", LookOf("shop"), StringComparison.Ordinal);
        Assert.Single(_home.App.Screen.All<SIC_BuildProgressBarCtrl>());
        _home.Clock.Advance(TimeSpan.FromSeconds(30));
        _home.Play(2);
        Assert.EndsWith("/half", LookOf("shop"), StringComparison.Ordinal);
        // Adds the full build time to the half that has passed, so the building is certainly
        // finished.
        _home.Clock.Advance(TimeSpan.FromSeconds(whole));
        _home.Play(2);
        Assert.Equal(SceneItemState.Idle, shop.state);
        Assert.Empty(_home.App.Screen.All<SIC_BuildProgressBarCtrl>());
    }

    [Fact]
    public void Invalid_scene_records_are_skipped_or_corrected()
    {
        var shop = Item("TACO_SHOP_L1", 0, 0);
        // Copies the valid shop and replaces one field, so each of these records has exactly one
        // flaw.
        Json Damaged(string key, Json value)
        {
            var copy = shop.Copy();
            copy[key] = value;
            return copy;
        }
        Show(new()
        {
            ["good"] = shop, ["unknown"] = Damaged("i", 987), ["also unknown"] = Damaged("i", 987),
            ["nameless"] = Damaged("i", new("taco")), ["empty"] = new(), ["text"] = new("?"),
            ["too high"] = Damaged("ml", 99), ["too low"] = Damaged("ml", -3), ["no such site"] = Damaged("mlbld", 99),
            ["far away"] = Damaged("x", 1e30), ["half off"] = Damaged("x", -31),
            ["no health"] = Damaged("_hp", new("much")), ["same place"] = shop.Copy(),
        });
        // Records without a usable item and the one at 1e30 are dropped. A wrong level, a wrong
        // health, a place partly outside or an occupied one does not remove an item. Items of the
        // surroundings are left out, as they are not among the records.
        Assert.Equal(["good", "half off", "no health", "no such site", "same place", "too high", "too low"],
            _scene.itemsHelper.GetSceneItems().Where(static item => !item.isEnv)
                .Select(static item => item.instanceId).Order(StringComparer.Ordinal));
        // Levels are limited to the existing range: 99 becomes 9, and -3 becomes 0.
        Assert.Equal(9, _scene.itemsHelper.GetSceneItem("too high")!.itemConf!.masteryLevel);
        Assert.Equal(0, _scene.itemsHelper.GetSceneItem("too low")!.itemConf!.masteryLevel);
        Assert.Equal(SceneItemState.Idle, _scene.itemsHelper.GetSceneItem("no such site")!.state);
        // Two records have this unknown id, but it is reported once.
        Assert.Single(Logged("Item 987 "));
        Assert.Single(Logged("has no level 99"));
        Assert.NotEmpty(Logged("stands on TACO_SHOP_L1"));
        // The game must also be able to run with the corrected items.
        _home.Play(1);
    }

    static string[] Logged(string text)
    {
        var lines = Util.GetLogsJSON();
        return [.. Enumerable.Range(0, lines.Count).Select(i => lines[i]!.Text!)
            .Where(line => line.Contains(text, StringComparison.Ordinal))];
    }

    [Fact]
    public void Boundary_cells_and_valid_positions_of_buildings_are_found()
    {
        Show(new() { ["big"] = Item("TC_L1", 10, 10), ["wall"] = Item("WALL_1", 0, 0), ["shop"] = Item("TACO_SHOP_L1", 0, 5) });
        SI_AIHelper big = Of("big"), wall = Of("wall"), shop = Of("shop");
        int side = (int)_scene.itemsHelper.GetSceneItem("big")!.GetSize().X;
        // A wall covers one cell: this is its whole boundary, 8 cells surround it at distance 1,
        // and no inner cell is left to stand on.
        Assert.Equal((1, 8, 1, 0),
            (wall.GetBoundaryCells(0).Count, wall.GetBoundaryCells(1).Count,
                wall.GetFrontBoundaryCells().Count, wall.GetUnitStandCells().Count));
        // With a side of 4, there are 12 cells on the edge and 4 inside. The front consists of two
        // sides that share a corner, which makes 7.
        Assert.Equal((4 * (side - 1), 2 * side - 1, (side - 2) * (side - 2)),
            (big.GetBoundaryCells(0).Count, big.GetFrontBoundaryCells().Count, big.GetUnitStandCells().Count));
        // The division drops the remainder: sides of 4 and 5 both give an X of 12.
        Assert.Equal(new(10 + side / 2, 0, 10 + side - 1), big.GetFrontCenterCell(rightCenter: true));
        // The corner of the big building that is closest to the wall at the origin.
        Assert.Equal(new(10, 0, 10), wall.FindNearestTargetBoundaryCell(_scene.itemsHelper.GetSceneItem("big")!, 0));
        // Cell 23 is the last one allowed. With a side of 4, a start at 20 covers 20 to 23, while
        // 21 would reach 24.
        Assert.True(big.IsPositionValid(24 - side, 0));
        Assert.False(big.IsPositionValid(25 - side, 0)); // outside the building area
        Assert.False(shop.IsPositionValid(9, 10)); // overlaps the corner of the other building
        Assert.True(shop.IsPositionValid());
        Assert.Equal(new(-6, 0, 10), _scene.itemsHelper.GetPrefSpawnPoint(_scene.itemsHelper.GetSceneItem("shop")!.itemConf!, (-6, 10)));

        Assert.Equal(1, big.GetHealthPercentage());
        // A quarter of the health is lost, so 0.75 remains.
        _scene.itemsHelper.GetSceneItem("big")!.stats!.damage = big.GetMaxHP() / 4;
        Assert.Equal(0.75f, big.GetHealthPercentage());

        SI_AIHelper Of(string item) => _scene.itemsHelper.GetSceneItem(item)!.aiHelper;
    }

    [Fact]
    public void Finished_particle_effects_are_reused()
    {
        Show(Json.NewObject());
        var effects = _scene.particlesHelper;
        ParticleItemBaseCtrl one = effects.GetParticleItem("BUILD_STARS")!, other = effects.GetParticleItem("BUILD_STARS")!;
        one.Play();
        Assert.True(one.Node.Seen.End > 20);
        _home.Play(2);
        Assert.False(one.Node.Active);
        // An effect that has run out is handed out again instead of a new one.
        Assert.Same(one, effects.GetParticleItem("BUILD_STARS"));
        Assert.Null(effects.GetParticleItem("NO_SUCH_EFFECT"));
        effects.StopAllParticles();
        // This one was never played, yet it is available again after everything has been stopped.
        Assert.Same(other, effects.GetParticleItem("BUILD_STARS"));
    }

    [Fact]
    public void Gardens_make_room_for_buildings_and_grow_back_afterwards()
    {
        Show(new() { ["pub"] = Item("PUB_L1", 0, 0) });
        _home.Play(0.1f);
        var ground = _home.App.Scene.Ground;
        // Keeps the old garden for comparison. This works because a change puts another garden in
        // its place and leaves this one as it was.
        var (before, lots) = (ground.Garden, ground.Lots.Count);
        _scene.itemsHelper.AddSceneItem(Item("TACO_SHOP_L1", 8, 0), "shop", null);
        _home.Play(0.1f);
        Assert.NotEqual(before.Plots, ground.Garden.Plots);
        Assert.Equal(lots + 1, ground.Lots.Count);
        _scene.itemsHelper.RemoveSceneItem("shop");
        // The garden is adapted while the game runs, so a moment has to pass before it is read.
        _home.Play(0.1f);
        Assert.Equal(before.Plots, ground.Garden.Plots);
        Assert.Equal(lots, ground.Lots.Count);
        var settled = ground.Garden;
        _home.Play(1);
        Assert.Same(settled, ground.Garden); // not created again without changes
    }

    [Fact]
    public void A_full_hood_runs_without_allocating_memory()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.Play(3);
        var scene = home.App.Scene;
        Rect view = new(-60, -60, 120, 120);
        // Makes sure that the hood is really full, as a small one would say little about memory.
        Assert.InRange(SceneController.instance!.itemsHelper.GetSceneItems().Count, 400, 5000);
        foreach (var thing in scene.Standing) Assert.NotNull(Models.Kinds.Find(thing.Look!.Name));
        List<long> frames = [];
        for (int i = 0; i < 200; i++)
        {
            // Measures one step and one sorting of the scene. The difference is taken before it is
            // added to the list, so the growth of the list itself is not counted.
            long before = GC.GetAllocatedBytesForCurrentThread();
            home.App.Step(1 / 64f);
            scene.Sort(view);
            frames.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        frames.Sort();
        // The 200 steps last about 3 seconds. After sorting, a zero at index 180 means that at
        // least 181 of them allocated nothing, which leaves room for up to 19 others.
        Assert.Equal(0, frames[180]); // clocks allocate memory for a new text once per second
    }

    /// <summary>
    /// Loading ends in a callback, so the game has to be played until it has been called, and then
    /// until the scene can be seen. Tests may call this repeatedly.
    /// </summary>
    void Show(Json items)
    {
        bool isShown = false;
        _scene.sceneLoadHelper.LoadScene(User.instance.userId, new() { ["data"] = items }, () => isShown = true, null);
        _home.PlayUntil(() => isShown, "the scene");
        _home.PlayUntilSceneIsVisible();
    }

    /// <summary>
    /// The name of the picture, whose part after the slash is the frame or stage that tests
    /// compare. The item must exist and already have a look.
    /// </summary>
    string LookOf(string item) => _scene.itemsHelper.GetSceneItem(item)!.renderHelper.Thing!.Look!.Name;

    /// <summary>
    /// The smallest record that the tests use for a valid item. Level, construction or health are
    /// added by the tests that need them.
    /// </summary>
    static Json Item(string name, int x, int z) => new() { ["i"] = Items.instance.GetItemByName(name)!.itemIdOrg, ["x"] = x, ["z"] = z };
}
