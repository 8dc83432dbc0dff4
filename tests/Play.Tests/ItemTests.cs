/*
 * Plays a prepared hood and checks its items on several levels: their state, the look and effects
 * of their render objects, their progress bars and their requests to the server. The constructor
 * waits until the scene is visible and keeps its controller, from which the tests fetch items by
 * identifier or to which they add new ones. Some tests call an item's helpers directly, others
 * send an action to the server and play until the result appears. Pictures are supplied by calling
 * Show on a look, which lets a test decide when one has loaded and how tall it is.
 */
namespace Play.Tests;

/// <summary>Items in a hood: construction, destruction, effects and walls.</summary>
public sealed class ItemTests : IDisposable
{
    readonly Home _home = new(start: "day3");
    /// <summary>
    /// Can be kept for the whole test because no test here restarts the game.
    /// </summary>
    readonly SceneController _scene;

    public ItemTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        _scene = SceneController.instance!;
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void An_upgrade_finishes_on_screen_with_a_single_server_request()
    {
        var shop = Of("taco_shop_2");
        int level = shop.itemConf!.masteryLevel;
        int asked = 0;
        // Counts the responses that contain this field. The count is checked at the very end, so a
        // repeated request after the construction would be noticed too.
        IO.instance.OnIOResponse += reply => asked += reply.json?["_bldrd"] is null ? 0 : 1;
        Order(shop, "u");
        _home.PlayUntil(() => Builders().Any(static it => it.state == SceneItemState.Attack), "builders at work");
        Assert.Equal(SceneItemState.Building, shop.state);
        // Jumps to 10 seconds before the end. After 1.5 played seconds about 8.5 remain, so the
        // level must not have changed yet, and the next jump of 10 passes the end.
        _home.Clock.Advance(TimeSpan.FromSeconds(shop.stageHelper!.GetTimeRemaining() - 10));
        _home.Play(1.5f);
        Assert.Equal((SceneItemState.Building, level), (shop.state, shop.itemConf.masteryLevel));
        Assert.Equal("taco-shop/1/works", LookOf(shop)); // shown during the whole construction
        _home.Clock.Advance(TimeSpan.FromSeconds(10));
        _home.PlayUntil(() => shop.itemConf.masteryLevel == level + 1, "the next level");
        Assert.Equal(SceneItemState.Idle, shop.state);
        Assert.Equal("taco-shop/1", LookOf(shop));
        Assert.Contains(_home.App.Scene.Particles.ToArray(), static it => it is { IsPlaying: true, Name: "BUILD_STARS" });
        _home.PlayUntil(() => !Builders().Any(), "them to go home");
        Assert.Equal(1, asked);

        // Searches the scene again at each call, because builders appear and go home while the
        // test waits.
        IEnumerable<SceneItemBaseCtrl> Builders() => _scene.itemsHelper.GetSceneItems().Where(static it => it.itemConf!.name == "BUILDER");
    }

    [Fact]
    public void Batched_actions_are_sent_together_and_answered_separately()
    {
        List<string> told = [];
        int batches = 0;
        IO.instance.OnIOResponse += reply => batches += reply.json?["response_multi"] is null ? 0 : 1;
        // The unknown action stands between two valid ones to show that its failure neither stops
        // the batch nor changes the answers of its neighbours.
        foreach (string action in new[] { "bldc", "nonsense", "bldc" })
            _scene.ioHelper.DoActionBatched("taco01", new() { ["a"] = action },
                reply => told.Add($"{action} {reply.json!["status"]!.Text}"), isInstantApi: false);
        bool isIdle = false;
        _home.Play(1.5f);
        // Home waits for open responses in each frame, so an empty list cannot come from a slow
        // server: the actions have not been answered because they are still held back.
        Assert.Empty(told);
        _scene.ioHelper.WaitForIOQueueToFinish(() => isIdle = true);
        _home.PlayUntil(() => isIdle, "the server");
        // The answers arrive in the order of the calls, each with its own status, although the
        // server has sent them in a single response.
        Assert.Equal(["bldc s", "nonsense f", "bldc s"], told);
        Assert.Equal(1, batches);
    }

    [Fact]
    public void A_removed_item_frees_its_lot_and_its_render_object_is_reused()
    {
        var first = Of("taco01");
        // Taken before the removal: the copied record creates the successor, and the render object
        // and the number of lots are compared with it later.
        var (record, thing, lots) = (first.data.Copy(), first.renderHelper.Thing, _home.App.Scene.Ground.Lots.Count);
        // Selecting and destroying the item first leaves an outline and a ruin on its render
        // object. The successor must show neither when it takes the object over.
        _scene.eventsHelper.SetSelectedItem(first);
        first.SetDestroyed();
        _scene.itemsHelper.RemoveSceneItem("taco01");
        Assert.True(first.IsGone);
        Assert.Equal(lots - 1, _home.App.Scene.Ground.Lots.Count);
        var next = _scene.itemsHelper.AddSceneItem(record, "next", null)!;
        Assert.Same(thing, next.renderHelper.Thing);
        Assert.Equal((false, SceneItemState.Idle, false, 0f), (next.isDestroyed, next.state, next.GetSelected(), thing!.OutlineWidth));
        Assert.Equal(lots, _home.App.Scene.Ground.Lots.Count);
        // The tap shows that the reused object leads to the new item and no longer to the removed
        // one.
        _home.Do($"look {next.GetPosition().X} {next.GetPosition().Z}; tap next");
        Assert.Same(next, _scene.eventsHelper.selectedItem);
    }

    [Fact]
    public void Repeated_hits_make_a_building_flicker_instead_of_staying_white()
    {
        var render = Of("taco_shop_2").renderHelper;
        float least = 1;
        // Each pass plays 4 frames, as 0.05 seconds are rounded up to whole frames of 1/64 second,
        // so the hits follow each other for 1.25 seconds. If every hit simply restarted the flash,
        // its lowest strength would stay high.
        for (int i = 0; i < 20; i++)
        {
            render.ShowBlinkEffect();
            _home.Play(0.05f);
            least = MathF.Min(least, render.Thing!.Flash.A);
        }
        Assert.InRange(least, 0, 0.1f);
    }

    [Fact]
    public void Buildings_show_their_collapse_before_the_ruin()
    {
        var shop = Of("taco_shop_2");
        shop.renderHelper.PreloadCollapse();
        // Gives both looks a picture with their own bounds and height, so that they count as
        // loaded and the collapse can be shown.
        foreach (string name in new[] { "taco-shop/1/fall", "taco-shop/1/ruin" })
        {
            var look = _home.App.Scene.Ask(name);
            look.Show("pictures", look.Bounds, look.Height);
        }
        shop.SetDestroyed();
        _home.Play(0.5f);
        Assert.Equal("taco-shop/1/fall", LookOf(shop));
        _home.Play(0.5f); // while the dust is still thick
        Assert.Equal("taco-shop/1/ruin", LookOf(shop));
    }

    [Fact]
    public void Ruins_smoke_until_they_are_restored()
    {
        var shop = Of("taco_shop_2");
        shop.SetDestroyed();
        // Long enough for the collapse to end, so that the smoke is the only effect left.
        _home.Play(4);
        Assert.Equal((SceneItemState.Destroyed, "taco-shop/1/ruin"), (shop.state, LookOf(shop)));
        Assert.Equal(["DAMAGE_SMOKE"], EffectsOn(shop));
        shop.RestoreDestroyed();
        // No frame is played after the call, so state, look and effects have to be restored
        // immediately.
        Assert.Equal((SceneItemState.Idle, "taco-shop/1"), (shop.state, LookOf(shop)));
        Assert.Empty(EffectsOn(shop));
    }

    [Fact]
    public void Electric_fences_show_no_sparks_while_they_are_selected()
    {
        var fence = _scene.itemsHelper.AddSceneItem(new() { ["i"] = Items.instance.GetItemByName("WALL_2_L1")!.itemIdOrg, ["x"] = 20,
            ["z"] = 20 }, "fence", null)!;
        Assert.Equal(["FX_ELECTRIC_FENCE_IDLE_TB"], Effects());
        // The pattern always matches and Move always returns true, so this copies the record,
        // shifts it to x = 21 and passes it on in one expression. The null branch is never taken.
        _scene.itemsHelper.AddSceneItem(fence.data.Copy() is var other && Move(other, 21) ? other : null!, "other", null);
        Assert.Equal(["FX_ELECTRIC_FENCE_IDLE_LR"], Effects()); // with one neighbour, the fence is part of a straight row
        fence.wallHelper!.DischargeElectricWall();
        Assert.Equal(["FX_ELECTRIC_FENCE_ATTACK_LR", "FX_ELECTRIC_FENCE_IDLE_LR"], Effects());
        fence.SetSelected(true);
        // Selecting hides the discharge as well as the idle sparks. Afterwards a single effect
        // comes back.
        Assert.Empty(Effects());
        fence.SetSelected(false);
        Assert.Single(Effects());

        static bool Move(Json record, int x)
        {
            record["x"] = x;
            return true;
        }

        IEnumerable<string> Effects() => EffectsOn(fence);
    }

    [Fact]
    public void A_barracks_glows_while_it_trains_units()
    {
        var shop = Of("am01");
        Teach(3);
        Assert.Contains(EffectsOn(shop), static name => name == "TRAINING_GLOW");
        // A picture of height 6 replaces the look while the glow is already there. The light needs
        // time to climb, so 1.2 seconds later it has to be between 4 and 6.
        shop.renderHelper.Thing!.Look!.Show(new object(), new(-2, -1, 4, 8), height: 6); // the light rises to the roof now
        _home.Play(1.2f);
        Assert.InRange(shop.renderHelper.Thing!.Children.ToArray().OfType<Particles>().Single().Position.Y, 4, 6);
        Teach(0);
        Assert.Empty(EffectsOn(shop));

        // Writes the training queue straight into the helper, without an order to the server, and
        // makes it evaluate the entry. With 0 units the entry remains but there is nothing to
        // train, so the glow has to end.
        void Teach(int thugs)
        {
            _scene.trainingHelper.GetTrainingQueue()["am01"] = new()
            {
                ["tle"] = (long)User.instance.Now(),
                ["list"] = Json.List(new Json { ["iid"] = $"{Items.instance.GetItemByName("MOB_1_L1")!.itemId}", ["c"] = thugs })
            };
            _scene.trainingHelper.TriggerUpdateTrainingQueue("am01");
            _home.Play(0.3f);
        }
    }

    [Fact]
    public void Progress_bars_move_up_when_a_taller_picture_has_loaded()
    {
        var shop = Of("taco_shop_2");
        Order(shop, "u");
        _home.PlayUntil(() => shop.state == SceneItemState.Building, "the builders");
        var bar = Assert.Single(_home.App.Screen.All<SIC_BuildProgressBarCtrl>());
        Util.SetSceneItemAtScreenPosition(shop, 6, _home.App.Screen.Pixels * new System.Numerics.Vector2(0.5f, 0.2f)); // room for the bar
        _home.Play(1);
        // Measured after a second of play, so that moving the view does not count as a rise of the
        // bar.
        float before = bar.Node.Offset.Y;
        int told = 0;
        AtlasManager.instance.OnAtlasUpdate += (_, _) => told++;
        shop.renderHelper.Thing!.Look!.Show(new object(), new(-2, -1, 4, 8), height: 6);
        _home.Play(0.3f);
        Assert.True(bar.Node.Offset.Y > before + 50);
        // One new picture must be reported exactly once, and the item's render plane must then
        // regard it as loaded.
        Assert.Equal((1, true), (told, shop.renderHelper.GetRenderPlane(0)!.atlasInfo!.IsLoaded));
    }

    [Fact]
    public void The_next_wall_piece_continues_the_direction_of_the_row()
    {
        SceneItemBaseCtrl Wall(int x, int z) =>
            _scene.itemsHelper.AddSceneItem(new() { ["i"] = Items.instance.GetItemByName("WALL_1")!.itemIdOrg, ["x"] = x,
                ["z"] = z }, $"{x} {z}", null)!;
        var (one, two) = (Wall(18, 20), Wall(19, 20));
        // The step from (18, 20) to (19, 20) goes along X, so the row continues at (20, 20).
        two.wallHelper!.UpdateWallDirection(one, two);
        Assert.Equal((20, 20), two.wallHelper.GetNextPrefSpawnPoint());
        Wall(20, 20);
        // The straight way is now occupied, so the row has to turn to one of the two free sides.
        // Either is accepted.
        Assert.Contains(two.wallHelper.GetNextPrefSpawnPoint(), new[] { (19, 19), (19, 21) });
        var below = Wall(19, 21);
        below.wallHelper!.UpdateWallDirection(two, below);
        // From (19, 20) to (19, 21) the row runs along Z, so the next piece belongs at (19, 22).
        Assert.Equal((19, 22), below.wallHelper.GetNextPrefSpawnPoint());
    }

    [Fact]
    public void Tyre_marks_appear_in_bends_and_fade_away()
    {
        var scene = _home.App.Scene;
        // Depends on the traffic in the hood: more than two points mean that a car has left a mark
        // in a bend. No frame follows before the same search is repeated, so it finds a mark.
        _home.PlayUntil(() => scene.Trails.ToArray().Any(static trail => trail.Points.Length > 2), "a bend");
        var mark = scene.Trails.ToArray().First(static trail => trail.Points.Length > 2);
        var first = mark.Points[0];
        Assert.Equal(1, mark.StrengthOf(first));
        // One second more than the lifetime of the mark, so its oldest point must have faded
        // completely.
        _home.Play(mark.Seconds + 1);
        Assert.Equal(0, mark.StrengthOf(first));
    }

    SceneItemBaseCtrl Of(string item) => _scene.itemsHelper.GetSceneItem(item)!;

    /// <summary>
    /// Sends the action at once instead of collecting it in a batch, so a test only has to wait for
    /// the effect.
    /// </summary>
    static void Order(SceneItemBaseCtrl item, string action) => item.ioHelper.DoAction(new() { ["a"] = action }, isInstantApi: true);

    /// <summary>
    /// Sorted by name, so expected lists do not depend on the order in which effects were attached.
    /// The item needs a render object.
    /// </summary>
    static IEnumerable<string> EffectsOn(SceneItemBaseCtrl item) =>
        item.renderHelper.Thing!.Children.ToArray().OfType<Particles>().Select(static it => it.Name).Order(StringComparer.Ordinal);

    static string LookOf(SceneItemBaseCtrl item) => item.renderHelper.Thing!.Look!.Name;
}
