/*
 * Watches the cars, pedestrians and other moving things of a hood over many small time steps and
 * checks that they neither collide, jump, flicker nor get stuck. The longer tests remember the
 * last state of each Thing in a dictionary and compare it with the state after the next step.
 * Others change something, such as a street, a shop or the visited hood, and check that people and
 * cars adapt to it. IsIn and Walkers at the end are shared helpers.
 */
using System.Numerics;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Play.Tests;

public sealed class StreetTests
{
    /// <summary>Half the length and half the width of a car, in cells. Nothing else may be in this area.</summary>
    const float Long = 0.8f, Wide = 0.3f;

    /// <summary>Maximum time that a car may stand, in seconds. After 20 seconds, cars drive on without regard to others.</summary>
    const float LongestStop = 15;

    [Theory, InlineData("new"), InlineData("month"), InlineData("full")]
    public void Cars_and_pedestrians_do_not_collide_or_get_stuck(string start)
    {
        using Home home = new(start: start);
        home.PlayToHood();
        home.Play(15); // until units that started too close to each other have moved apart
        List<string> faults = [];
        // The place where each car was last seen to move to, and the number of the step in which
        // it got there.
        Dictionary<Thing, (Vector3 At, int Since)> stops = [];
        // 960 steps of a quarter of a second are four minutes of play.
        for (int i = 0; i < 960; i++)
        {
            home.Play(0.25f);
            List<Thing> cars = [], walkers = [];
            foreach (var thing in home.App.Scene.Moving)
            {
                if (thing.Get<CarCtrl>() is not null) cars.Add(thing);
                if (thing.Get<WalkerCtrl>() is not null) walkers.Add(thing);
            }
            Assert.NotEmpty(cars);
            Assert.NotEmpty(walkers);
            foreach (var car in cars)
            {
                // A car that has moved at all starts a new stop. The limit of 15 seconds equals 60
                // steps, so a car is reported from the 61st step at the same place.
                if (!stops.TryGetValue(car, out var stop) || stop.At != car.Position) stops[car] = (car.Position, i);
                else if (i - stop.Since > LongestStop * 4) faults.Add($"{car.Name} stands at {car.Position}");
                // Each pair is tested in both orders, because IsIn measures along the heading of
                // its first argument and may differ when the two are swapped.
                foreach (var other in cars) if (other != car && IsIn(car, other))
                    faults.Add($"{car.Name} is in {other.Name} at {car.Position}");
                foreach (var walker in walkers) if (IsIn(car, walker)) faults.Add($"{walker.Name} is in {car.Name} at {car.Position}");
            }
            foreach (var walker in walkers)
            {
                // Floor is needed for negative positions: -0.3 belongs to cell -1, while a plain
                // cast would give 0.
                var (x, z) = ((int)MathF.Floor(walker.Position.X), (int)MathF.Floor(walker.Position.Z));
                // Only cells from -24 to 23 are tested, those of the hood itself. The middle of
                // cell 23 is at 23.5 and that of cell -24 at -23.5, both within 24, while cell 24
                // is outside.
                if (Math.Max(Math.Abs(x + 0.5f), Math.Abs(z + 0.5f)) < 24 && !GroundController.instance!.IsFree(x, z))
                    faults.Add($"{walker.Name} walks through something at {x} {z}");
            }
        }
        // The same fault may be found in many steps, so repeated lines are dropped and the first
        // 20 are shown.
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct().Take(20)));
    }

    [Fact]
    public void Nothing_in_the_streets_jumps_from_one_frame_to_the_next()
    {
        const float Most = 0.3f; // cells
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Play(3);
        Dictionary<Thing, Vector3> places = [];
        for (int frame = 0; frame < 600; frame++)
        {
            home.Play(1 / 60f);
            foreach (var thing in home.App.Scene.Moving)
            {
                // A thing that is seen for the first time has no earlier place and is not tested.
                // The limit of 0.3 cells per frame equals 18 cells per second.
                if (places.TryGetValue(thing, out var before)) Assert.InRange(Vector3.Distance(before, thing.WorldPosition), 0, Most);
                places[thing] = thing.WorldPosition;
            }
        }
    }

    /// <summary>Everybody whose way was blocked continues somewhere else, but not visibly from one frame to the next.</summary>
    [Fact]
    public void Cars_and_pedestrians_fade_out_when_their_way_is_blocked()
    {
        const float Jump = 1, Faint = 0.1f;
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        List<Thing> figures = [];
        foreach (var thing in home.App.Scene.Moving) if (thing.Get<StreetFigureCtrl>() is not null) figures.Add(thing);
        var ground = home.App.Scene.Ground;
        // Every sixth column of streets is removed, also at negative x. ToArray makes a copy,
        // since the collection changes while the loop runs.
        foreach (var (x, z) in ground.Streets.ToArray()) if (x % 6 == 0) ground.RemoveStreet(x, z);
        ground.AddStreet(0, 0); // something blocks the way around some building
        var places = figures.ToDictionary(static thing => thing, static thing => thing.Position);
        int moved = 0;
        for (int frame = 0; frame < 90; frame++)
        {
            home.Play(1 / 64f);
            foreach (var thing in figures)
            {
                // A move of more than one cell within a frame can only be a relocation. It is
                // allowed if the figure is almost transparent in that frame.
                if (Vector3.Distance(places[thing], thing.Position) > Jump)
                {
                    moved++;
                    Assert.True(thing.Tint.A <= Faint, $"{thing.Name} has jumped in frame {frame}.");
                }
                places[thing] = thing.Position;
            }
        }
        // At least 5 relocations must have occurred, or the streets were not really blocked. More
        // than two per figure on average would mean that they keep being moved.
        Assert.InRange(moved, 5, figures.Count * 2);
        // After the 90 frames, about 1.4 seconds, everybody must be fully visible again.
        Assert.All(figures, static thing => Assert.Equal(1, thing.Tint.A));
    }

    /// <summary>The animation starts again whenever the look changes.</summary>
    [Fact]
    public void People_keep_their_stride_when_one_walk_follows_another()
    {
        const int Shortest = 3; // frames
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Play(3);
        Dictionary<Thing, (Look? Look, int Since)> seen = [];
        for (int frame = 0; frame < 1200; frame++)
        {
            home.Play(1 / 60f);
            foreach (var thing in home.App.Scene.Moving)
            {
                // A new thing gets -3 as the frame of its last change, so its first change is
                // accepted in any frame. After that, changes in frames 10 and 12 are only 2 apart
                // and fail.
                if (!seen.TryGetValue(thing, out var last)) seen[thing] = (thing.Look, -Shortest);
                else if (last.Look != thing.Look)
                {
                    Assert.True(frame - last.Since >= Shortest, $"{thing.Name} was {last.Look?.Name} for {frame - last.Since} frames.");
                    seen[thing] = (thing.Look, frame);
                }
            }
        }
    }

    /// <summary>The outermost cells of the hood can be built on.</summary>
    [Fact]
    public void Promenades_stay_outside_the_hood()
    {
        const float Aside = 0.3f; // maximum distance of a pedestrian from the route
        // The hood ends 24 cells from the middle. A corner at 24.4 passes, since a pedestrian 0.3
        // further in is still outside, while one at 24.2 fails.
        Assert.All(new Strolls().Ways.SelectMany(static way => way),
            static corner => Assert.True(MathF.Max(MathF.Abs(corner.X), MathF.Abs(corner.Y)) - Aside > 24, $"{corner}"));
    }

    /// <summary>A new player's hood has only a few buildings, and most people walk near the first ones.</summary>
    [Fact]
    public void Pedestrians_do_not_crowd_around_a_single_building()
    {
        using Home home = new(start: "new");
        home.PlayToHood();
        home.Play(1);
        // Walkers are grouped by the route they are on, and no route may hold more of them than
        // GetRoom allows.
        Assert.All(Walkers(home).GroupBy(static walker => walker.Way),
            static way => Assert.InRange(way.Count(), 1, StreetLife.GetRoom(way.Key)));
    }

    [Fact]
    public void Pedestrians_walk_between_the_buildings_again_after_a_visit()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.Do("visit 500041; visit; wait 1");
        var walkers = Walkers(home);
        // At least half of the walkers, rounded down, must be within 20 cells of the middle: 3 of
        // 7 are enough.
        Assert.InRange(walkers.Count(static walker => walker.Node.Position.Length() < 20), walkers.Count / 2, walkers.Count);
    }

    [Fact]
    public void The_banner_plane_keeps_flying_after_a_fight()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.Play(5);
        var plane = home.App.Root.Down<RouteAircraftCtrl>()!.Node;
        plane.Parent!.Active = false; // as during a fight
        // The plane gets a second to recover before its place is noted, so the comparison shows
        // that it is flying and not only that it was put back once.
        home.Play(1);
        var at = plane.Position;
        home.Play(1);
        Assert.NotEqual(at, plane.Position);
    }

    [Fact]
    public void Speech_bubbles_disappear_when_visiting_another_hood()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.Play(3);
        var (items, signs) = (SceneController.instance!.itemsHelper, SceneController.instance.uiHelper);
        // Houses without a camp contribute an empty list, so this is the first unit of any camp.
        // First throws if there is none.
        var thug = items.GetSceneItems().SelectMany(static house => house.unitsCampHelper?.GetAllUnitsList() ?? []).First();
        signs.Say(thug.renderHelper.Thing!, "Boss!");
        home.Play(0.1f);
        // The bubble must have been visible, otherwise its absence after the visit would mean
        // nothing.
        Assert.True(home.Shows("Boss!"));
        home.Do("visit 500103");
        Assert.False(home.Shows("Boss!"));
    }

    [Theory, InlineData("month"), InlineData("full")]
    public void Every_car_of_the_crew_finds_a_parking_space(string start)
    {
        using Home home = new(start: start);
        home.PlayToHood();
        home.Play(3);
        // Camps without a linked car give null, which OfType drops, so only existing cars are
        // counted.
        var cars = SceneController.instance!.itemsHelper.GetSceneItems()
            .Where(static house =>
                house.itemConf?.sceneItemInfo.classType is ClassTypes.MercCamp or ClassTypes.MobCamp or ClassTypes.BossCamp)
            .Select(static house => house.linkedGameItemsHelper?.GetInstance()).OfType<SceneItemBaseCtrl>().ToList();
        Assert.NotEmpty(cars);
        // A car has its space if its node is active, so all of them must be.
        Assert.Equal(cars.Count, cars.Count(static car => car.Node.Active));
    }

    [Fact]
    public void Shopkeepers_follow_a_moved_shop_even_if_its_till_is_full()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Clock.Advance(TimeSpan.FromHours(20));
        home.Play(15);
        var (items, events) = (SceneController.instance!.itemsHelper, SceneController.instance.eventsHelper);
        var shop = items.GetSceneItems().Find(static house => house.itemConf!.sceneItemInfo.classType == ClassTypes.ResourceCash)!;
        // After 20 hours the till must be full, which is the state under test. Otherwise the
        // shopkeeper would follow for the usual reasons.
        Assert.False(shop.resourceHelper!.IsEarning);
        events.SetSelectedItem(shop);
        // The old cells are freed before the shop moves, and the new ones are taken by
        // PlaceDraggedItems afterwards.
        events.FreeDraggedCells();
        shop.MoveToCell(items.GetPrefSpawnPoint(shop.itemConf!, (15, 15)));
        events.PlaceDraggedItems();
        home.Play(25);
        Assert.True(Vector3.Distance(shop.linkedGameItemsHelper!.GetInstance()!.GetPosition(), shop.GetTransformCenterPoint()) < 5);
    }

    [Fact]
    public void Lab_workers_stop_working_when_the_barrels_are_full()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var lab = SceneController.instance!.itemsHelper.GetSceneItems()
            .Find(static house => house.itemConf!.sceneItemInfo.classType == ClassTypes.ResourceProduct)!;
        // She has to be seen at work first. Otherwise a worker who never starts would pass the
        // check for idling below.
        home.PlayUntil(() => Look() == "worker-lab/work", "her at work");
        home.Clock.Advance(TimeSpan.FromHours(20));
        home.Play(15);
        Assert.Equal("worker-lab/idle", Look());

        // Gives null while there is no worker or no look yet, so that the wait above goes on
        // instead of failing.
        string? Look() => lab.linkedGameItemsHelper!.GetInstance()?.renderHelper.Thing?.Look?.Name;
    }

    static bool IsIn(Thing car, Thing other)
    {
        // Splits the distance into a part along the car's direction (dot product) and a part
        // across it (cross product); height is ignored. For a car heading along (1, 0), something
        // at (0.5, 0.2) is 0.5 ahead and 0.2 aside and thus inside, while at (0.5, 0.4) it is
        // beside the car. This needs a direction of length 1.
        Vector2 way = Headings.WayOf(car.Heading), to = new(other.Position.X - car.Position.X, other.Position.Z - car.Position.Z);
        return MathF.Abs(Vector2.Dot(to, way)) < Long && MathF.Abs(to.X * way.Y - to.Y * way.X) < Wide;
    }

    static List<WalkerCtrl> Walkers(Home home)
    {
        // Collects the walkers of this moment. The list does not follow later changes of the
        // scene, so call it again after playing on.
        List<WalkerCtrl> walkers = [];
        foreach (var thing in home.App.Scene.Moving) if (thing.Get<WalkerCtrl>() is { } walker) walkers.Add(walker);
        return walkers;
    }
}
