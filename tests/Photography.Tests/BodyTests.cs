namespace Photography.Tests;

/// <summary>3D models prepared for windows.</summary>
public sealed class BodyTests
{
    static BodyPlan Of(string look, string clip) =>
        BodyPlan.Of(Kinds.Find($"{look}/{clip}")!, Kinds.Find($"{look}/idle") ?? Kinds.Find($"{look}/{clip}")!);

    /// <summary>If the corners differed, one clip could not blend into another.</summary>
    [Fact]
    public void All_clips_of_somebody_have_the_same_corners()
    {
        var plans = new[] { "idle", "walk", "attack", "victory" }.AsParallel().Select(static clip => Of("merc-1", clip)).ToList();
        Assert.Single(plans.Select(static plan => plan.Outline[^1]).Distinct()); // and the camera does not jump
        Assert.All(plans, static plan => Assert.Equal(plan.PoseCount * plan.Corners.Length, plan.Places.Length));
        Assert.All(plans, static plan => Assert.InRange(plan.Triangles.Max(), 0, plan.Corners.Length - 1));
        plans.ForEach(static plan => plan.Dispose());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_body_is_built_once(bool isForeseen)
    {
        string folder = Directory.CreateTempSubdirectory("bodies-").FullName;
        int built = 0;
        var idle = Kinds.Find("merc-1/idle")!;
        var kind = idle with { Near = null, Make = phase => { Interlocked.Increment(ref built); return idle.Make(phase); } };
        if (isForeseen) BodyFile.Prepare(folder, kind, kind);
        using var first = isForeseen ? BodyPlan.Of(kind, kind) : BodyFile.Load(folder, kind, kind);
        Assert.True(built > 0);
        built = 0;
        using var second = BodyFile.Load(folder, kind, kind);
        Assert.Equal(0, built);
        Assert.True(first.Places.SequenceEqual(second.Places));
        Assert.Equal(first.Corners, second.Corners);
        Assert.Equal(first.Triangles, second.Triangles);
        Assert.Equal(first.Parts, second.Parts);
        Assert.Equal(first.Casters, second.Casters);
        Assert.Equal((first.PoseCount, first.Turn, first.Reach), (second.PoseCount, second.Turn, second.Reach));
        Assert.Equal(first.Footprint.Open, second.Footprint.Open);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Of_a_gun_only_the_upper_part_turns()
    {
        using var plan = Of("turret-2/3", "aim");
        Assert.Contains(plan.Parts, static part => part.Turns);
        float highest = plan.Parts.Where(static part => !part.Turns)
            .Max(part => Enumerable.Range(part.First, part.Count).Max(i => plan.Places[plan.Triangles[i]].Position.Y));
        Assert.InRange(highest, 0.4f, 1);
    }

    /// <summary>The graphics card uses 16-bit indices for corners. Everything beyond this limit would be missing.</summary>
    [Theory]
    [InlineData("casino/4"), InlineData("tc/10"), InlineData("bigwheel")]
    public void The_largest_bodies_are_whole(string look)
    {
        var kind = Kinds.Find(look)!;
        using var plan = BodyPlan.Of(kind, kind);
        Assert.InRange(plan.Corners.Length, 1000, ushort.MaxValue - 1);
        Assert.Equal(kind.Make(0).Vertices.Max(static vertex => vertex.Position.Y), plan.Outline[^1].Y, 0.01f);
    }
}
