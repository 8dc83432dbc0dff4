/*
 * Turns the model of a kind into a Photo along one of three paths: a patch of ground, a moving
 * thing in its headings and steps, or one still thing. Each path measures the model on the screen,
 * aims a Pinhole at that frame, takes prints of the shaded vertices and lets Darkroom lay them
 * into one photo. Aim comes before Look and Take, which work in its frame. Pinholes are borrowed
 * from a concurrent bag, so that two threads don't draw on one canvas.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using Models;

namespace Engine.Raylib;

/// <summary>Makes the photo of a look from its model, on whatever thread it is asked.</summary>
sealed class Photographer(float density)
{
    /// <summary>Units from what shines to the end of its halo. What is too weak to be seen there is cut off later.</summary>
    const float GlowReach = 1.7f;

    /// <summary>Their canvases are large, so they are used again.</summary>
    readonly ConcurrentBag<Pinhole> _free = [];

    /// <summary>
    /// A pinhole in use during this call goes into the bag afterwards, so the bag need not stay
    /// empty.
    /// </summary>
    public void Rest() => _free.Clear();

    /// <param name="model">If it has been built already.</param>
    public Photo Take(Kind kind, Kit? model = null)
    {
        if (!_free.TryTake(out var pinhole)) pinhole = new(density);
        // The patch is tested first, so a kind with both a patch and moves is taken as ground. A
        // given model serves just the still photo; the other two paths build their own.
        var photo = kind.Patch is { } patch ? TakeGround(pinhole, kind, patch) : kind.Moves ? TakePoses(pinhole, kind) : TakeOne(pinhole, kind, model ?? kind.Make(0));
        // A large pinhole is dropped here, so that the bag doesn't keep its canvases in memory.
        if (!pinhole.IsLarge) _free.Add(pinhole);
        return photo;
    }

    static Photo TakeOne(Pinhole pinhole, Kind kind, Kit kit)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue), lowSolid = low, highSolid = high;
        float height = 0;
        foreach (ref var vertex in CollectionsMarshal.AsSpan(kit.Vertices))
        {
            var at = Iso.Project(vertex.Position);
            Vector2 rim = new(vertex.Surface is Surface.Neon or Surface.Glass || vertex is { Surface: Surface.Lamp, Glow: > 0.2f } ? GlowReach : 0.06f);
            (low, high, height) = (Vector2.Min(low, at - rim), Vector2.Max(high, at + rim), MathF.Max(height, vertex.Position.Y));
            (lowSolid, highSolid) = (Vector2.Min(lowSolid, at), Vector2.Max(highSolid, at));
        }
        Rect view = new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        Hits hits = new(kit.Vertices);
        pinhole.Aim(view, new Rect(lowSolid.X, lowSolid.Y, highSolid.X - lowSolid.X, highSolid.Y - lowSolid.Y).Shrink(new(-0.06f)));
        // What Look returns is split and shaded, while the whole kit still goes to Take and to the
        // footprint.
        var seen = Finish.Split(pinhole.Look(kit.Vertices, Matrix4x4.Identity, stands: true), 0.8f);
        Finish.Shade(seen, hits);
        var print = pinhole.Take(seen, kit.Vertices, Matrix4x4.Identity, kit.Lamps, stands: true, cut: true);
        var cropped = print.Crop(view, Vector2.Zero, 9, 0.6f); var laid = Darkroom.Lay([cropped], 1); var print2 = Footprint.Of(kit.Vertices, hits);
        return laid with { Footprint = print2, Lamps = [.. kit.Lamps], Height = height, Smoke = kit.Smoke };
    }

    static Photo TakeGround(Pinhole pinhole, Kind kind, Vector4 patch)
    {
        var kit = kind.Make(0);
        var fine = Finish.Split(kit.Vertices, 0.5f);
        Finish.Shade(fine, new(kit.Vertices));
        float right = patch.X + patch.Z, front = patch.Y + patch.W;
        // On the screen the patch is a diamond, so each corner gives one bound: back left the top,
        // front right the bottom, front left the left side, back right the right side.
        Vector2 low = new(Iso.Project(patch.X, front).X, Iso.Project(right, front).Y), high = new(Iso.Project(right, patch.Y).X, Iso.Project(patch.X, patch.Y).Y);
        pinhole.Aim(new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y).Shrink(new(-0.15f)));
        var print = pinhole.Take(fine, kit.Vertices, Matrix4x4.Identity, [], stands: false, cut: false);
        print.TakeOutFilm();
        return Darkroom.Lay([new(print.Width, print.Height, print.Corner.X, print.Corner.Y, print.Day, print.Glow)], 1);
    }

    static Photo TakePoses(Pinhole pinhole, Kind kind)
    {
        const float Rim = 0.12f; // for what glows
        // What turns on foot has a pose of its own for each heading; else the poses are the steps
        // of one move, turned for each heading.
        int count = kind.TurnsOnFoot ? kind.Headings : kind.Steps;
        var poses = Enumerable.Range(0, count).Select(pose => kind.Make((float)pose / count).Vertices).ToList();
        Finish.Shade(poses[0], new(poses[0]));
        foreach (var pose in poses[1..])
        {
            // The limbs have moved, but each corner sees about as much of the sky as before.
            if (pose.Count != poses[0].Count) Finish.Shade(pose, new(pose));
            else for (int i = 0; i < pose.Count; i++) CollectionsMarshal.AsSpan(pose)[i].Open = poses[0][i].Open;
        }
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        var turns = Enumerable.Range(0, kind.Headings).Select(Turn).ToArray();
        foreach (var turn in turns.Distinct())
            foreach (var pose in poses)
                foreach (ref var vertex in CollectionsMarshal.AsSpan(pose))
                {
                    var at = Iso.Project(Vector3.Transform(vertex.Position, turn));
                    (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
                }
        var frame = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y).Shrink(new(-Rim));
        pinhole.Aim(frame);
        List<Cut> cuts = [];
        for (int i = 0; i < kind.Headings * kind.Steps; i++)
        {
            // Pictures run by heading, then by step: with 8 headings of 4 steps, i = 13 is pose 1
            // of heading 3.
            var pose = poses[i % count];
            cuts.Add(pinhole.Take(pose, pose, turns[i / kind.Steps], [], stands: false, cut: true).Crop(frame, Vector2.Zero, 40, 0.2f));
        }
        // Counted before the shadows join the list, so that Lay can tell the two apart.
        int pictures = cuts.Count;
        var foot = poses[kind.Steps / 4];
        Hits hits = new(foot);
        for (int heading = 0; heading < (kind.TurnsOnFoot ? 1 : kind.Headings); heading++) cuts.Add(Cut.OfShadow(Footprint.Of(foot, hits, kind.TurnsOnFoot ? 0 : Angle(heading))));
        return Darkroom.Lay(cuts, pictures) with { Height = poses[0].Max(static vertex => vertex.Position.Y) };

        // Models look towards +x, which is heading 90.
        Matrix4x4 Turn(int heading) => kind.TurnsOnFoot ? Matrix4x4.Identity : Matrix4x4.CreateRotationY(Angle(heading));

        // Of 8 headings, number 2 (90 degrees) gives 2π/4 - π/2 = 0, so a model looking towards +x
        // stays as it was built.
        float Angle(int heading) => heading * MathF.Tau / kind.Headings - MathF.PI / 2;
    }
}
