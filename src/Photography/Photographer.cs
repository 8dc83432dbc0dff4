using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>Takes the photo of a look from its 3D model, as it is seen in the hood. Can be used on any thread.</summary>
/// <param name="density">Pixels per unit.</param>
/// <param name="grain">Factor by which the pictures are smaller than usual, such as 2 for half the size.</param>
public sealed class Photographer(float density, int grain = 1)
{
    /// <summary>
    /// Distance in units from a shining surface to the end of its halo. Parts that are too weak to be visible are cut off later.
    /// </summary>
    const float GlowReach = 1.7f;

    /// <summary>Margin in units around surfaces that don't shine.</summary>
    const float Rim = 0.06f;

    /// <summary>Maximum length of an edge in units. Longer ones are split, because ambient light is calculated at the corners.</summary>
    const float Longest = 0.8f, LongestOnGround = 0.5f;

    /// <summary>Cameras that are not in use. They are used again, because their buffers are large.</summary>
    readonly ConcurrentBag<SoftwareCamera> _free = [];

    /// <summary>Frees the buffers.</summary>
    public void FreeBuffers() => _free.Clear();

    /// <param name="model">The model, if it has already been built.</param>
    public Photo Take(Kind kind, ModelBuilder? model = null)
    {
        if (!_free.TryTake(out var pinhole))
            pinhole = new(Viewpoint.OfHood, density * SoftwareCamera.SamplesPerAxis, new(LightSetup.Day), new(LightSetup.Night));
        pinhole.IsOnlyByDay = kind.GroundArea is not null;
        var photo = kind.GroundArea is { } patch ? TakeGround(pinhole, model ?? kind.Make(0), patch)
            : kind.Moves ? TakePoses(pinhole, kind) : TakeStanding(pinhole, model ?? kind.Make(0));
        if (!pinhole.IsLarge) _free.Add(pinhole);
        return grain == 1 ? photo : photo.Grow(grain);
    }

    /// <summary>Takes the photo of a thing that does not move.</summary>
    static Photo TakeStanding(SoftwareCamera pinhole, ModelBuilder kit)
    {
        BoundingBoxTree hits = new(kit.Vertices);
        var (view, solid, height) = Measure(kit.Vertices);
        pinhole.Aim(view, solid);
        var seen = Subdivision.Split(SoftwareCamera.Keep(kit.Vertices, pinhole.FindVisible(kit.Vertices, stands: true)), Longest);
        Shading.Shade(seen, hits);
        pinhole.Lamps.LightUp(kit.Lamps);
        pinhole.Expose(seen, kit.Vertices, Matrix4x4.Identity, stands: true);
        var cut = pinhole.Develop(isCut: true).Crop(view, faint: 9, soft: 0.6f);
        return SheetMaker.Lay([cut], 1)
            with { Footprint = Footprint.Of(kit.Vertices, hits), Lamps = [.. kit.Lamps], Height = height, Smoke = kit.Smoke };
    }

    /// <summary>Returns the area for the picture, the part of it without halos, and the height of the thing.</summary>
    static (Rect View, Rect Solid, float Height) Measure(List<Vertex> vertices)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue), lowSolid = low, highSolid = high;
        float height = 0;
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
        {
            var at = Iso.Project(vertex.Position);
            Vector2 rim = new(vertex.Surface is Surface.Neon or Surface.Glass || vertex is { Surface: Surface.Lamp, Glow: > 0.2f }
                ? GlowReach : Rim);
            (low, high, height) = (Vector2.Min(low, at - rim), Vector2.Max(high, at + rim), MathF.Max(height, vertex.Position.Y));
            (lowSolid, highSolid) = (Vector2.Min(lowSolid, at), Vector2.Max(highSolid, at));
        }
        return (Between(low, high), Between(lowSolid, highSolid).Shrink(new(-Rim)), height);
    }

    /// <summary>Takes the photo of a patch of ground, from edge to edge.</summary>
    Photo TakeGround(SoftwareCamera pinhole, ModelBuilder kit, Vector4 patch)
    {
        const float Overlap = 0.15f, Beside = 0.6f; // margin that is needed to find hollows
        const int Strip = 160; // pixels
        var fine = Subdivision.Split(kit.Vertices, LongestOnGround);
        Shading.Shade(fine, new(kit.Vertices));
        float right = patch.X + patch.Z, front = patch.Y + patch.W;
        var view = Between(new(Iso.Project(patch.X, front).X, Iso.Project(right, front).Y),
            new(Iso.Project(right, patch.Y).X, Iso.Project(patch.X, patch.Y).Y)).Shrink(new(-Overlap));
        Print? print = null;
        for (int row = 0; row == 0 || row < print!.Height; row += Strip) // in strips, because the whole picture would take too much memory
        {
            float top = print is null ? view.Top : print.Corner.Y - row / density, bottom = top - Strip / density;
            pinhole.Aim(view, new(view.X, bottom - Beside, view.Width, top - bottom + 2 * Beside));
            pinhole.Expose(fine, kit.Vertices, Matrix4x4.Identity, stands: false);
            print = pinhole.Develop(row, row + Strip, isCut: false);
        }
        print.RemoveFilmCurve();
        return SheetMaker.Lay([print.Whole()], 1);
    }

    /// <summary>Takes the photo of a moving thing, with all poses and directions, and its shadows.</summary>
    Photo TakePoses(SoftwareCamera pinhole, Kind kind)
    {
        const float Rim = 0.3f; // room for halos
        int count = kind.HasFixedBase ? kind.DirectionCount : kind.FrameCount;
        var poses = MakePoses(kind, count);
        var turns = Enumerable.Range(0, kind.DirectionCount).Select(Turn).ToArray();
        var view = Measure(poses, turns).Shrink(new(-Rim));
        pinhole.Aim(view, view);
        pinhole.Lamps.Clear();
        List<Cut> cuts = [];
        for (int i = 0; i < kind.DirectionCount * kind.FrameCount; i++)
        {
            var pose = poses[i % count];
            pinhole.Expose(pose, pose, turns[i / kind.FrameCount], stands: false, hasWideHalos: false);
            cuts.Add(pinhole.Develop(isCut: true).Crop(view, faint: 24, soft: 0.4f));
        }
        var foot = poses[kind.FrameCount / 4];
        BoundingBoxTree hits = new(foot);
        Footprint[] shadows = [.. Enumerable.Range(0, kind.HasFixedBase ? 1 : kind.DirectionCount).Select(heading =>
            Footprint.Of(foot, hits, kind.HasFixedBase ? 0 : Angle(heading)))];
        var photo = SheetMaker.Lay([.. cuts, .. shadows.Select(shadow => Cut.OfShadow(shadow, grain))], cuts.Count)
            with { Height = poses[0].Max(static vertex => vertex.Position.Y) };
        // A fixed base affects the ground like a house.
        return kind.HasFixedBase ? photo with { Footprint = shadows[0], Lamps = [.. kind.Make(0).Lamps] } : photo;

        // Models face +x, which is heading 90.
        Matrix4x4 Turn(int heading) => kind.HasFixedBase ? Matrix4x4.Identity : Matrix4x4.CreateRotationY(Angle(heading));

        float Angle(int heading) => (kind.HeadingOf(heading) - 90) * MathF.PI / 180;
    }

    static List<List<Vertex>> MakePoses(Kind kind, int count)
    {
        var poses = Enumerable.Range(0, count).Select(pose => kind.Make((float)pose / count).Vertices).ToList();
        Shading.Shade(poses[0], new(poses[0]));
        foreach (var pose in poses[1..])
        {
            // The limbs have moved, but each corner still has about the same view of the sky.
            if (pose.Count != poses[0].Count) Shading.Shade(pose, new(pose));
            else for (int i = 0; i < pose.Count; i++) CollectionsMarshal.AsSpan(pose)[i].SkyVisibility = poses[0][i].SkyVisibility;
        }
        return poses;
    }

    /// <summary>Returns the area of the view that all poses cover together, for all directions.</summary>
    static Rect Measure(List<List<Vertex>> poses, Matrix4x4[] turns)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var turn in turns.Distinct())
            foreach (var pose in poses)
                foreach (ref var vertex in CollectionsMarshal.AsSpan(pose))
                {
                    var at = Iso.Project(Vector3.Transform(vertex.Position, turn));
                    (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
                }
        return Between(low, high);
    }

    static Rect Between(Vector2 low, Vector2 high) => new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
}
