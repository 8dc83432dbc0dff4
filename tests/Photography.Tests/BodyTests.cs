/*
 * Checks the meshes that ModelMesh makes from the vertices of a kind, and BodyFile, which stores
 * them on disk. A mesh keeps its Corners and Triangles once and its Places for each pose, so clips
 * can blend only if their corners agree. The tests compare clips, stored copies and size limits.
 */
namespace Photography.Tests;

/// <summary>3D models prepared for windows.</summary>
public sealed class BodyTests
{
    /// <summary>
    /// The second argument is the idle clip of the same look, or the clip itself if there is no
    /// idle one.
    /// </summary>
    static ModelMesh Of(string look, string clip) =>
        ModelMesh.Of(Kinds.Find($"{look}/{clip}")!, Kinds.Find($"{look}/idle") ?? Kinds.Find($"{look}/{clip}")!);

    /// <summary>If the corners differed, one clip could not blend into another.</summary>
    [Fact]
    public void All_clips_of_a_character_have_consistent_geometry()
    {
        var plans = new[] { "idle", "walk", "attack", "victory" }.AsParallel().Select(static clip => Of("merc-1", clip)).ToList();
        Assert.Single(plans.Select(static plan => plan.Outline[^1]).Distinct()); // and the camera does not jump
        // Places holds one entry per corner for each pose.
        Assert.All(plans, static plan => Assert.Equal(plan.PoseCount * plan.Corners.Length, plan.Places.Length));
        Assert.All(plans, static plan => Assert.InRange(plan.Triangles.Max(), 0, plan.Corners.Length - 1));
        plans.ForEach(static plan => plan.Dispose());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_3D_model_is_built_once_and_then_loaded_from_disk(bool isForeseen)
    {
        string folder = Directory.CreateTempSubdirectory("bodies-").FullName;
        int built = 0;
        var idle = Kinds.Find("merc-1/idle")!;
        // Counts how often the model is made, atomically because this may happen on several
        // threads. Without a close-up function, Make is the one that gets called and counted.
        var kind = idle with { MakeCloseUp = null, Make = phase => { Interlocked.Increment(ref built); return idle.Make(phase); } };
        if (isForeseen) BodyFile.Prepare(folder, kind, kind);
        // If the file was prepared, the first mesh is built directly, to compare it with the
        // stored one. Otherwise, the first Load has to build and store it.
        using var first = isForeseen ? ModelMesh.Of(kind, kind) : BodyFile.Load(folder, kind, kind);
        Assert.True(built > 0);
        // Building the first mesh was counted, so the count restarts for the second.
        built = 0;
        using var second = BodyFile.Load(folder, kind, kind);
        Assert.Equal(0, built);
        Assert.True(first.Places.SequenceEqual(second.Places));
        Assert.Equal(first.Corners, second.Corners);
        Assert.Equal(first.Triangles, second.Triangles);
        Assert.Equal(first.Parts, second.Parts);
        Assert.Equal(first.Casters, second.Casters);
        Assert.Equal((first.PoseCount, first.Turn, first.Reach), (second.PoseCount, second.Turn, second.Reach));
        Assert.Equal(first.Footprint.SkyVisibility, second.Footprint.SkyVisibility);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Only_the_upper_part_of_a_turret_turns()
    {
        using var plan = Of("turret-2/3", "aim");
        Assert.Contains(plan.Parts, static part => part.Turns);
        // First and Count select a range of Triangles, whose values lead to Places. They are below
        // the number of corners, so this looks at the first pose.
        float highest = plan.Parts.Where(static part => !part.Turns)
            .Max(part => Enumerable.Range(part.First, part.Count).Max(i => plan.Places[plan.Triangles[i]].Position.Y));
        Assert.InRange(highest, 0.4f, 1);
    }

    /// <summary>The graphics card uses 16-bit indices for corners. Everything beyond this limit would be missing.</summary>
    [Theory]
    [InlineData("casino/4"), InlineData("tc/10"), InlineData("bigwheel")]
    public void The_largest_models_fit_into_16_bit_indices(string look)
    {
        var kind = Kinds.Find(look)!;
        using var plan = ModelMesh.Of(kind, kind);
        // The lower limit makes sure that the model is really large, as an empty one would fit
        // too.
        Assert.InRange(plan.Corners.Length, 1000, ushort.MaxValue - 1);
        // The last point of the outline must be as high as the model, so nothing was lost at the
        // top.
        Assert.Equal(kind.Make(0).Vertices.Max(static vertex => vertex.Position.Y), plan.Outline[^1].Y, 0.01f);
    }
}
