/*
 * Loads small scenes, sends units and vans through them and checks where they get to, when they
 * arrive and how they look on the way. A test fills a Json map using Item, passes it to Show, and
 * fetches a unit's walk helper with Walker. After that, time passes only through Play, PlayUntil
 * or App.Step, so an order given to a unit has to be followed by steps before its result is read.
 * The scene controller is a global instance, read once per test after the player has entered the
 * game; the test that opens a second Home reads it again.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>Units that walk through small hoods.</summary>
public sealed class WalkTests : IDisposable
{
    /// <summary>
    /// A power of two is exact in binary floating point, so steps of this length add up without
    /// rounding.
    /// </summary>
    const float Frame = 1 / 64f;

    readonly Home _home = new();
    readonly SceneController _scene;

    public WalkTests()
    {
        // Has to run before the scene controller is read, because the field keeps whatever
        // instance exists at that moment.
        _home.PlayAsNewcomer();
        _scene = SceneController.instance!;
    }

    public void Dispose() => _home.Dispose();

    /// <summary>
    /// A unit walks to and fro and rests after each walk. All times count from
    /// the exact moment of its arrival, and not from the frame that detects it.
    /// </summary>
    [Fact]
    public void Arrival_times_do_not_depend_on_the_frame_rate()
    {
        // A frame of 0.1 s can notice an arrival up to 0.1 s late, so each slow time may exceed
        // the fast one by one frame plus a tolerance of 0.01 s. If rests were counted from the
        // detecting frame, the delays would add up over twelve walks and leave this range.
        var slow = Tour(1 / 10f);
        Assert.All(Tour(1 / 60f).Zip(slow), static pair => Assert.InRange(pair.Second - pair.First, -0.01, 0.11));

        List<double> Tour(float frame)
        {
            Show(new() { ["thug"] = Item("MOB_1_L1", 0, 0), ["shop"] = Item("TACO_SHOP_L1", 4, 4) });
            var legs = Walker("thug");
            // Taken after the scene has loaded, so that loading time does not count.
            double start = _home.App.Clock.Time;
            List<double> arrivals = [];
            // An even number of arrivals leads to (9, 0, 8), an odd one back to (0, 0, 3). The
            // first walk starts with 0 arrivals, the second with 1.
            Action walkOn = () => legs.WalkToPoint(arrivals.Count % 2 == 0 ? new(9, 0, 8) : new(0, 0, 3));
            legs.OnWalkEventCallback += (_, _) =>
            {
                // The arrival is added before the rest begins, because walkOn chooses its goal by
                // the count. The rest of 0.73 s is a multiple of neither frame length, so it ends
                // between two frames.
                arrivals.Add(_home.App.Clock.Time - start);
                legs.Rest(0.73f, walkOn);
            };
            walkOn();
            while (arrivals.Count < 12) _home.App.Step(frame);
            return arrivals;
        }
    }

    [Fact]
    public void Units_walk_around_and_out_of_newly_placed_buildings()
    {
        // The pub that is added later covers the idler's cell and blocks the straight way of the
        // thug along z = 0.
        Show(new() { ["thug"] = Item("MOB_1_L1", -10, 0), ["idler"] = Item("MOB_1_L1", 1, 1) });
        var legs = Walker("thug");
        int told = 0;
        legs.OnWalkEventCallback += (_, _) => told++;
        legs.WalkToPoint(new(12, 0, 0));
        // The pub must appear when the path is already in use. Otherwise the first search would
        // simply avoid it, and no change of way would be tested.
        _home.PlayUntil(() => legs.GetWalkNodeIndex() > 3, "his first steps");
        _scene.itemsHelper.AddSceneItem(Item("PUB_L1", 0, -1), "pub", null);
        _home.Play(1);
        AssertNobodyInWalls(); // the unit that stood there has moved away
        while (legs.IsRunning)
        {
            _home.Play(0.1f);
            AssertNobodyInWalls();
        }
        // Walking around the new building must not raise a second event, and the unit still has to
        // end exactly at its goal.
        Assert.Equal((1, new Vector3(12, 0, 0)), (told, _scene.itemsHelper.GetSceneItem("thug")!.GetPosition()));
    }

    /// <summary>
    /// The goals are x and z, and the unit has to end within reach of (nearX, nearZ). A goal of
    /// (500, 0) ends exactly at (29, 0) and (-90, -90) at (-30, -30), the outermost cells. For a
    /// goal inside the pub, a distance of up to 4 leaves room to stop beside it.
    /// </summary>
    [Theory]
    [InlineData(500, 0, 29, 0, 0)]
    [InlineData(-90, -90, -30, -30, 0)]
    [InlineData(1, 1, 1, 1, 4)] // to a point inside a building
    public void Units_do_not_leave_the_grid_or_enter_buildings(int x, int z, int nearX, int nearZ, float reach)
    {
        Show(new() { ["thug"] = Item("MOB_1_L1", 8, 3), ["pub"] = Item("PUB_L1", 0, 0) });
        var legs = Walker("thug");
        legs.WalkToPoint(new(x, 0, z));
        // Checked every quarter second, so that a shortcut through the pub is noticed even if the
        // end point is right.
        while (legs.IsRunning)
        {
            _home.Play(0.25f);
            AssertNobodyInWalls();
        }
        Assert.InRange(Vector3.Distance(_scene.itemsHelper.GetSceneItem("thug")!.GetPosition(), new(nearX, 0, nearZ)), 0, reach);
    }

    [Fact]
    public void Replaced_and_cancelled_walks_raise_no_event()
    {
        Show(new() { ["thug"] = Item("MOB_1_L1", 0, 0) });
        var legs = Walker("thug");
        List<Vector3> told = [];
        legs.OnWalkEventCallback += (_, thug) => told.Add(thug.GetPosition());
        legs.WalkToPoint(new(-5, 0, 0));
        // Replaces the first walk before any frame has passed, so only the arrival at (5, 0, 0)
        // may be told.
        legs.WalkToPoint(new(5, 0, 0));
        _home.PlayUntil(() => !legs.IsRunning, "the end of the walk");
        // Ends the next walk two nodes early: on the way from x = 5 to 0 the unit stops at x = 2,
        // which is the second position expected below.
        legs.NextWalkFinishNodeOffset = 2;
        legs.WalkToPoint(new(0, 0, 0));
        _home.PlayUntil(() => !legs.IsRunning, "the end of the walk");
        legs.WalkToPoint(new(9, 0, 9));
        _home.Play(1);
        legs.CancelWalk();
        // Noted right after the cancellation and compared a second later, which shows that the
        // unit neither walks on nor jumps to a cell.
        var at = _scene.itemsHelper.GetSceneItem("thug")!.Node.Position;
        _home.Play(1);
        Assert.Equal([new(5, 0, 0), new(2, 0, 0)], told);
        Assert.Equal((at, Catalogue.SceneItemState.Idle),
            (_scene.itemsHelper.GetSceneItem("thug")!.Node.Position, _scene.itemsHelper.GetSceneItem("thug")!.state));
    }

    /// <summary>Four buildings around a single cell.</summary>
    [Fact]
    public void Units_do_not_stay_in_a_cell_enclosed_by_buildings()
    {
        // The shops are three cells wide and deep and lie like a pinwheel around (0, 0): a ends at
        // z = -1, b begins at x = 1, c begins at z = 1 and d ends at x = -1. The thug starts in
        // the cell that stays free.
        Json items = new() { ["thug"] = Item("MOB_1_L1", 0, 0) };
        (items["a"], items["b"], items["c"], items["d"]) = (Item("TACO_SHOP_L1", -2, -3),
            Item("TACO_SHOP_L1", 1, -2), Item("TACO_SHOP_L1", 0, 1), Item("TACO_SHOP_L1", -3, 0));
        for (int i = 0; i < 12; i++) items[$"guard{i}"] = Item("MOB_1_L1", 6, i);
        Show(items);
        string[] houses = ["a", "b", "c", "d"];
        // Three guards stroll around each shop, so the enclosed cell borders on the house of every
        // one of them.
        for (int i = 0; i < 12; i++)
            _scene.itemsHelper.GetSceneItem($"guard{i}")!.aiHelper.SetWander(_scene.itemsHelper.GetSceneItem(houses[i % 4]));
        _scene.itemsHelper.GetSceneItem("thug")!.aiHelper.SetWander(_scene.itemsHelper.GetSceneItem("a"));
        // Gives the thug time to get out of the cell before the checks begin. They then cover 120
        // × 0.5 s, a full minute.
        _home.Play(4);
        for (int i = 0; i < 120; i++)
        {
            _home.Play(0.5f);
            Assert.DoesNotContain(_scene.itemsHelper.GetSceneItems(),
                static item => item.walkHelper is not null && item.GetPosition() == Vector3.Zero);
        }
    }

    /// <summary>Units at home can climb over a closed fence to get to their target.</summary>
    [Fact]
    public void Units_climb_over_a_closed_fence_to_reach_their_target()
    {
        Json items = new() { ["thug"] = Item("MOB_1_L1", 10, 10) };
        // Builds a square from (0, 0) to (4, 4): a and b are the sides at z = 0 and z = 4, c and d
        // those at x = 0 and x = 4. The goal (2, 2) is in its middle.
        for (int i = 0; i < 5; i++)
            (items[$"a{i}"], items[$"b{i}"], items[$"c{i}"], items[$"d{i}"]) =
                (Item("WALL_1", i, 0), Item("WALL_1", i, 4), Item("WALL_1", 0, i), Item("WALL_1", 4, i));
        Show(items);
        var legs = Walker("thug");
        legs.WalkToPoint(new(2, 0, 2));
        _home.PlayUntil(() => !legs.IsRunning, "the end of the walk");
        var thug = _scene.itemsHelper.GetSceneItem("thug")!;
        Assert.Equal(new(2, 0, 2), thug.GetPosition());
        // The fence that was climbed on the way in has to be opaque again.
        Assert.Equal(0, CountSeenThrough());

        // The straight way out leads over b2 at (2, 4).
        legs.WalkToPoint(new(2, 0, 9));
        _home.PlayUntil(() => CountSeenThrough() > 0, "the fence");
        // This is the first moment at which a fence is seen through, so an alpha below 0.7 would
        // mean that it jumped instead of fading.
        Assert.InRange(_scene.itemsHelper.GetSceneItem("b2")!.renderHelper.Thing!.Tint.A, 0.7f, 1); // it fades
        // At z = 4.6 the unit is past the middle of the fence but not down yet: it is still
        // lifted, and just one fence is transparent.
        _home.PlayUntil(() => thug.Node.Position.Z > 4.6f, "the other side");
        Assert.Equal((true, 1), (thug.renderHelper.Thing!.Lift > 0, CountSeenThrough()));
        legs.WalkToPoint(new(9, 0, 9)); // the target changes while the unit is on the fence
        _home.Play(1);
        // The changed target must not leave the unit in the air or the fence transparent.
        Assert.Equal((0, 0), (thug.renderHelper.Thing.Lift, CountSeenThrough()));

        int CountSeenThrough() => _scene.itemsHelper.GetSceneItems()
            .Count(static item => item.wallHelper is not null && item.renderHelper.Thing!.Tint.A < 1);
    }

    /// <summary>Between the fence, the flowers and the building, there is a corner that can only be reached over the fence.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(20)] // more than fit on the other sides of the building
    public void Units_strolling_around_a_building_do_not_climb_its_fence(int count)
    {
        Json items = new() { ["pub"] = Item("PUB_L1", 0, 0), ["flowers"] = Item("DECO_FLOWERBED", 5, 1) };
        // The fence runs along x = 4 from z = -1 to 4 and leaves out z = 1, next to the flowers at
        // (5, 1).
        for (int i = -1; i <= 4; i++) if (i != 1) items[$"wall{i}"] = Item("WALL_1", 4, i);
        // Rows of five give each unit a cell of its own, e.g. thug7 starts at (10, 9).
        for (int i = 0; i < count; i++) items[$"thug{i}"] = Item("MOB_1_L1", 8 + i % 5, 8 + i / 5);
        Show(items);
        SceneItemBaseCtrl[] thugs = [.. Enumerable.Range(0, count).Select(i => _scene.itemsHelper.GetSceneItem($"thug{i}")!)];
        foreach (var thug in thugs) thug.aiHelper.SetWander(_scene.itemsHelper.GetSceneItem("pub"));
        // 1200 steps of a quarter second are five minutes of strolling.
        for (int i = 0; i < 1200; i++)
        {
            _home.Play(0.25f);
            foreach (var thug in thugs)
            {
                var at = thug.GetPosition();
                Assert.True(_scene.grid.GetCellAt((int)at.X, (int)at.Z)!.walkable[1], $"He is on the fence at {at}");
            }
        }
    }

    [Fact]
    public void Two_hundred_units_stroll_without_allocating_memory()
    {
        Json items = new() { ["pub"] = Item("PUB_L1", 0, 0), ["shop"] = Item("TACO_SHOP_L1", 10, 0), ["other"] = Item("PUB_L1", -12, 8) };
        for (int i = 0; i < 200; i++) items[$"thug{i}"] = Item("MOB_1_L1", -20 + i % 20, 20);
        Show(items);
        string[] houses = ["pub", "shop", "other"];
        for (int i = 0; i < 200; i++)
            _scene.itemsHelper.GetSceneItem($"thug{i}")!.aiHelper.SetWander(_scene.itemsHelper.GetSceneItem(houses[i % 3]));
        // A minute of play comes first, so that memory allocated once at the start is not
        // measured.
        _home.Play(60);
        AssertNobodyInWalls();
        List<long> frames = [];
        for (int i = 0; i < 200; i++)
        {
            // The counter belongs to this thread, so tests on other threads don't disturb it. The
            // list may grow in Add, but only after the difference has been taken and before the
            // next start value is read.
            long before = GC.GetAllocatedBytesForCurrentThread();
            _home.App.Step(Frame);
            frames.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        frames.Sort();
        // In ascending order, a zero at index 180 means that at least 181 of the 200 frames
        // allocated nothing. Up to 19 frames may still do so.
        Assert.Equal(0, frames[180]);
    }

    /// <summary>The hood of a player after a month. Every 30 seconds, something is built, moved or removed.</summary>
    [Fact]
    public void No_unit_stands_in_a_building_after_an_hour_of_building()
    {
        const int Hour = 3600, Beat = 30;
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Play(3);
        // The field _scene was read before this second Home was opened, so the instance is fetched
        // again.
        var scene = SceneController.instance!;
        Dice dice = new(7);
        // Contains pairs of unit and position in seen, and only the units in walked.
        HashSet<string> seen = [], walked = [];
        for (int second = 0; second < Hour; second += Beat)
        {
            // Listed anew in each round, because earlier rounds have added and removed buildings.
            var houses = scene.itemsHelper.GetSceneItems()
                .FindAll(static item =>
                    item.itemConf!.sceneItemInfo is { isMovable: true, isWalkable: false, classType: not Items.SceneItemInfoClassTypes.Road });
            var house = dice.Pick(houses);
            var place = scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, (dice.Between(-20, 20), dice.Between(-20, 20)));
            // Three rounds form a cycle: at second 0 a house is moved, at 30 the shop new30 is
            // added, and at 60 it is removed again under the name new{60 - 30}.
            if (second / Beat % 3 == 0) Put(house, place);
            else if (second / Beat % 3 == 1)
                scene.itemsHelper.AddSceneItem(Item("TACO_SHOP_L1", (int)place.X, (int)place.Z), $"new{second}", User.instance.userId);
            else scene.itemsHelper.RemoveSceneItem($"new{second - Beat}");
            for (int i = 0; i < Beat * 10; i++) home.App.Step(0.1f);
            foreach (var item in scene.itemsHelper.GetSceneItems())
            {
                if (item.walkHelper is not { } legs || item.vehicleHelper is not null) continue;
                // Add returns false for a known pair, so a unit is checked once for each position,
                // and seen grows only when somebody gets to a new place.
                if (!seen.Add($"{item.instanceId} {item.GetPosition()}")) continue;
                walked.Add(item.instanceId);
                if (!legs.StandsOnBuilding) AssertStandsFree(item);
            }
        }
        // Without this, the test would also pass if nobody moved. It takes more than 20 units with
        // more than ten places each on average.
        Assert.True(walked.Count > 20 && seen.Count > walked.Count * 10, $"{walked.Count} people were seen at {seen.Count} places");

        // Moves a house as a player would. The old position is read first, since MoveToCell
        // changes it. The cells are freed before the move and occupied after it, and then the
        // graph is updated at both places, so that paths open at the old one and close at the new
        // one.
        void Put(SceneItemBaseCtrl house, Vector3 place)
        {
            var (from, size) = (house.GetPosition(), house.GetSize());
            house.UpdateCellInfo(isAdd: false);
            house.MoveToCell(place);
            house.UpdateCellInfo(isAdd: true);
            foreach (var at in (Vector3[])[from, place]) scene.grid.UpdateSceneItemGraphNodesFromCellInfo(at, size);
            house.OnMoveToCellConfirmed();
        }
    }

    /// <summary>A vehicle that is held up, e.g. by an electric shock, doesn't return to the start of its way.</summary>
    [Fact]
    public void A_vehicle_continues_from_where_it_was_held_up()
    {
        Show(new() { ["van"] = Item("MOB_VAN_L1", 0, 0) });
        var legs = Walker("van");
        legs.WalkThroughPath([new(0, 0, 0), new(4, 0, 0), new(8, 0, 0), new(12, 0, 0), new(16, 0, 0)]);
        _home.PlayUntil(() => X() > 8, "the van halfway");
        for (int i = 0; i < 3; i++)
        {
            float before = X();
            // Of the 0.5 s played, 0.4 s are spent standing. In the rest the van may advance by
            // less than a cell, but a return to the start would put it below its earlier position.
            legs.Halt(0.4f);
            _home.Play(0.5f);
            Assert.InRange(X(), before, before + 1);
        }
        _home.PlayUntil(() => !legs.IsRunning, "the arrival");
        Assert.Equal(16, X(), 0.1f);

        float X() => _scene.itemsHelper.GetSceneItem("van")!.Node.Position.X;
    }

    [Fact]
    public void Each_van_closes_its_own_doors()
    {
        Show(new() { ["one"] = Item("MOB_VAN_L1", 0, 0), ["other"] = Item("MOB_VAN_L1", 6, 6) });
        SceneItemBaseCtrl[] vans = [_scene.itemsHelper.GetSceneItem("one")!, _scene.itemsHelper.GetSceneItem("other")!];
        foreach (var van in vans)
        {
            // Both vans open and close their doors in the same frame, so a timer or look shared
            // between them would leave one in the wrong state.
            van.vehicleHelper!.OpenDoors();
            van.vehicleHelper.CloseDoors(1);
        }
        // The doors close only after the given second: the look still ends in /door here, and is
        // plain after 1.5 s.
        Assert.All(vans, static van => Assert.EndsWith("/door", van.renderHelper.Thing!.Look!.Name, StringComparison.Ordinal));
        _home.Play(1.5f);
        Assert.All(vans, static van => Assert.Equal("car-van", van.renderHelper.Thing!.Look!.Name));
    }

    [Fact]
    public void A_destroyed_van_is_a_wreck_until_it_is_restored()
    {
        Show(new() { ["van"] = Item("MOB_VAN_L1", 0, 0) });
        var van = _scene.itemsHelper.GetSceneItem("van")!;
        van.vehicleHelper!.OpenDoors();
        // The closing is still pending when the van is destroyed. The two seconds below go past
        // its due time, to show that it doesn't replace the wreck with an intact van.
        van.vehicleHelper.CloseDoors(1);
        van.SetDestroyed();
        Assert.Equal((1, 0), (_scene.particlesHelper.CountActive("HIT_BLAST"), _scene.particlesHelper.CountActive("KNOCKED_OUT_STARS")));
        _home.Play(2);
        Assert.Equal("car-van/ruin", van.renderHelper.Thing!.Look!.Name);
        van.RestoreDestroyed();
        Assert.Equal("car-van", van.renderHelper.Thing.Look.Name);
    }

    void AssertNobodyInWalls()
    {
        foreach (var item in _scene.itemsHelper.GetSceneItems()) if (item.walkHelper is { StandsOnBuilding: false }) AssertStandsFree(item);
    }

    /// <summary>Checks that the unit does not stand in a building or fence. Walking units may be climbing over a fence.</summary>
    static void AssertStandsFree(SceneItemBaseCtrl item)
    {
        // A position outside the grid has no cell and fails too. Index 1 is false on fences and
        // buildings, index 0 only on buildings, so a cell with just index 0 is accepted while the
        // unit is running.
        var at = item.GetPosition();
        Assert.True(SceneController.instance!.grid.GetCellAt((int)at.X, (int)at.Z) is { } cell
            && (cell.walkable[1] || cell.walkable[0] && item.walkHelper!.IsRunning),
            $"{item.itemConf!.name} is in a wall at {item.Node.Position}");
    }

    SI_WalkHelper Walker(string name) => _scene.itemsHelper.GetSceneItem(name)!.walkHelper!;

    /// <summary>
    /// Loading ends with a callback, which may come frames later, so the clock is advanced until it
    /// has been called and the scene can be seen.
    /// </summary>
    void Show(Json items)
    {
        bool isShown = false;
        _scene.sceneLoadHelper.LoadScene(User.instance.userId, new() { ["data"] = items }, () => isShown = true, null);
        _home.PlayUntil(() => isShown, "the scene");
        _home.PlayUntilSceneIsVisible();
    }

    static Json Item(string name, int x, int z) => new() { ["i"] = Items.instance.GetItemByName(name)!.itemIdOrg, ["x"] = x, ["z"] = z };
}
