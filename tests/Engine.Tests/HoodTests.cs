/*
 * Runs a hood without a window and checks the back-to-front order of its things, the memory use of
 * its frames and the building tools. Each test makes its own stage and fills the tree under the
 * app's root, either with bare things or with a HomeCtrl. Local helpers then step frames or feed
 * pointer states, and the results are read back from the scene, the layout and the list of lots.
 */
using System.Numerics;
using Models;
using Game;

namespace Engine.Tests;

/// <summary>A whole hood, without drawing it.</summary>
public sealed class HoodTests
{
    [Fact]
    public void What_stands_behind_is_drawn_first()
    {
        using var stage = new Stage();
        var scene = stage.App.Scene;
        var look = scene.Ask("house");
        // From back to front, though the long one's middle is further away than the small one's.
        Thing back = Put(-3, -3, 1, 1), small = Put(0, -1, 0.5f, 0.5f), wide = Put(-2, 1, 3, 0.5f), walker = Put(-2, 2, 0.1f, 0.1f, moves: true), front = Put(-1.5f, 4, 1, 1);
        Assert.Equal([back, small, wide, walker, front], Sorted());

        // The walker passes from z = 2 to z = 0.2, behind the wide thing at z = 1, so these two
        // must swap places.
        walker.Position = new(-2, 0, 0.2f);
        Assert.True(Sorted().IndexOf(walker) < Sorted().IndexOf(wide));
        // The former rearmost thing now has the greatest z and comes last. Destroyed and inactive
        // things must both drop out of the result.
        back.Position = new(-1.5f, 0, 7);
        small.Destroy();
        front.Active = false;
        Assert.Equal([walker, wide, back], Sorted());

        Thing Put(float x, float z, float width, float depth, bool moves = false) =>
            stage.App.Root.Add(new Thing { Look = look, Position = new(x, 0, z), Room = new(width, depth), Moves = moves });

        List<Thing> Sorted() => [.. scene.Sort(new(-50, -50, 100, 100))];
    }

    [Theory, InlineData(HoodKind.Town, 102), InlineData(HoodKind.Month, 60)]
    public void A_full_hood_lives_without_allocating(HoodKind kind, int buildings)
    {
        using var stage = new Stage(960, 640);
        var home = stage.App.Root.Attach(new HomeCtrl(kind));
        stage.Play(2);
        var scene = stage.App.Scene;
        Assert.Equal((buildings, home.Hood.Layout.Walkers + 31), (home.Hood.Layout.Buildings.Count, scene.Moving.Length)); // cars and gulls
        foreach (var thing in scene.Standing) Assert.Equal(thing.Room.X, Kinds.Find(thing.Look!.Name)!.Room);
        Rect view = new(-60, -60, 120, 120);
        Assert.True(scene.Sort(view).Length > 500);

        stage.App.Screen.DestroyChildren(); // clocks over roofs write texts
        Play(100); // lists grow to their size
        Assert.Equal(0, Stage.Allocates(() => Play(100)));

        void Play(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                stage.App.Step(Stage.Frame);
                scene.Sort(view);
            }
        }
    }

    [Fact]
    public void Buildings_are_removed_added_upgraded_and_moved_by_mouse()
    {
        using var stage = new Stage(960, 640);
        var home = stage.App.Root.Attach(new HomeCtrl(HoodKind.Town));
        var (hood, builder, lots) = (home.Hood, home.Hood.Node.Get<BuildCtrl>()!, stage.App.Scene.Ground.Lots);
        var old = hood.Layout.Buildings.First(static building => building.Cells == 3 && building.Corner.Z > -20);
        var place = old.Node.Position;
        // Tap finds its screen point through the hood's camera, so the building is first brought
        // to the middle of the view.
        hood.Middle = new(place.X, place.Z);
        int before = lots.Count;
        Tap(place);
        Assert.Same(old, builder.Building);
        builder.Demolish();
        stage.Play(Stage.Frame);
        Assert.Equal(before - 1, lots.Count);

        builder.Add();
        var added = builder.Building!;
        // A tap on occupied ground must not put the building down. The next tap, on the ground
        // freed by the demolition, does.
        Tap(place + new Vector3(2, 0, 0)); // half on a neighbour
        Assert.True(added.IsCarried);
        Tap(place);
        Assert.Equal((false, place, before), (added.IsCarried, added.Node.Position, lots.Count));

        Tap(place);
        string look = added.Look;
        builder.Upgrade();
        Assert.NotEqual(look, added.Look);
        builder.Move();
        // A carried building holds no lot, so the count is one lower until the tap below puts it
        // down again.
        Assert.Equal(before - 1, lots.Count);
        Tap(place);
        Assert.Equal((false, before), (added.IsCarried, lots.Count));

        void Tap(Vector3 at)
        {
            var seen = hood.Camera.ToScreen(at);
            // The pointer first arrives unpressed, then presses, then releases, with a frame after
            // each state so that the game sees every change.
            foreach (bool down in new[] { false, true, false })
            {
                stage.App.Pointer.Feed(new(seen.X, seen.Y), down);
                stage.Play(Stage.Frame);
            }
        }
    }
}
