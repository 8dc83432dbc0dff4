/*
 * Checks the shapes of the built-in models: their extent, closed surfaces, connections between
 * fence pieces, and the lookup of models by name. The tests measure the vertices that the models
 * produce, usually at fixed phases. Those that go through many models in parallel collect faults
 * in a shared list under a lock, so one run reports all of them, sorted because the order of the
 * threads varies.
 */
using System.Numerics;

namespace Models.Tests;

public class KindTests
{
    /// <summary>Distance in units by which objects may reach beyond their cells, and below the ground.</summary>
    const float Slack = 0.1f, Sunk = 0.1f;

    [Fact]
    public void Decorations_and_city_houses_stay_within_their_cells()
    {
        List<string> faults = [];
        // Houses have one size for both directions, so they become decorations with equal width
        // and depth and go through the same check.
        Parallel.ForEach(Decorations.All.Concat(Scenery.All)
            .Concat(Cities.Houses.Select(static it => new Decoration(it.Name, it.Cells, it.Cells, it.Make))), it =>
        {
            Building model = new();
            it.Make(model);
            var low = model.Vertices.Where(static vertex => vertex.Position.Y < 0.5f && vertex.Surface != Surface.Leaf)
                .Select(static vertex => vertex.Position).ToList();
            // Models are centred on the origin, so the largest absolute coordinate is compared
            // with half the size: 2 cells allow 1 + 0.1. Max throws on an empty list, so a model
            // without such low vertices fails too.
            float x = low.Max(static at => MathF.Abs(at.X)), z = low.Max(static at => MathF.Abs(at.Z)), bottom = low.Min(static at => at.Y);
            if (!(x <= it.Width / 2f + Slack && z <= it.Depth / 2f + Slack && bottom >= -Sunk)) lock (faults)
                faults.Add($"{it.Name}: {2 * x:0.00} x {2 * z:0.00} on {it.Width} x {it.Depth} cells, {bottom:0.00} deep");
        });
        Assert.Empty(faults.Order());
    }

    [Fact]
    public void Characters_do_not_sink_into_the_ground_during_animations()
    {
        List<string> faults = [];
        Parallel.ForEach(Cast.All, it =>
        {
            foreach (var (clip, t) in new[] { ("run", 0.25f), ("attack", 0.3f), ("death", 0), ("death", 0.9f) })
            {
                float low = Figures.Frame(it.Man, clip, t).Vertices.Min(static vertex => vertex.Position.Y);
                // Negated instead of written as low <= -0.4f, so that NaN, for which comparisons
                // are false, is reported as well.
                if (!(low > -0.4f)) lock (faults) faults.Add($"{it.Name} sinks {-low:0.00} into the ground: {clip} at {t}");
            }
        });
        Assert.Empty(faults.Order());
    }

    /// <summary>Close-ups interpolate between the frames of a clip, for which all frames need the same vertices.</summary>
    [Fact]
    public void All_frames_of_a_clip_have_the_same_number_of_vertices()
    {
        List<string> faults = [];
        Parallel.ForEach(Cast.All.Select(static it => it.Name).Append("merc-6")
            .Append("merc-9").Append("merc-10").Append("merc-11"), name =>
        {
            var near = Kinds.Find($"{name}/attack")!.MakeCloseUp!;
            // Compares two moments of the attack. A missing model or close-up throws and fails the
            // test as well.
            if (near(0).Vertices.Count != near(0.27f).Vertices.Count) lock (faults) faults.Add(name);
        });
        Assert.Empty(faults.Order());
    }

    /// <summary>Only the outer side of a surface is drawn, so the player would look through an open barrel.</summary>
    [Fact]
    public void Guns_are_closed_at_the_back()
    {
        List<string> faults = [];
        foreach (var gun in Guns.All)
        {
            var corners = Guns.Make(gun, 1, 0.25f).Vertices;
            // Looks along +x from behind the gun, at heights 0.05 apart, and finds the first
            // triangle in the way.
            for (float height = 0.6f; height < 2; height += 0.05f)
            {
                Vector3 from = new(-3, height, 0.11f);
                // A ray that hits nothing leaves isOutside true, as there is no gun at that
                // height.
                var (first, isOutside) = (float.MaxValue, true);
                for (int i = 0; i + 2 < corners.Count; i += 3)
                {
                    // The corners b and c are relative to a, and so is the hit point below.
                    Vector3 a = corners[i].Position, b = corners[i + 1].Position - a, c = corners[i + 2].Position - a;
                    var normal = Vector3.Cross(b, c);
                    // The triangle is parallel to the ray, and the division by normal.X below
                    // would fail.
                    if (MathF.Abs(normal.X) < 1e-6f) continue;
                    // The ray has the direction (1, 0, 0), so this is the distance along x to the
                    // triangle's plane: 2 for an upright plane at x = -1.
                    float away = Vector3.Dot(normal, a - from) / normal.X;
                    var at = from + new Vector3(away, 0, 0) - a;
                    // Splits the hit point into right * b + up * c. It is inside the triangle if
                    // neither is negative and their sum is at most 1.
                    float size = normal.LengthSquared(),
                        right = Vector3.Dot(Vector3.Cross(at, c), normal) / size, up = Vector3.Dot(Vector3.Cross(b, at), normal) / size;
                    if (right < 0 || up < 0 || right + up > 1 || away >= first) continue;
                    (first, isOutside) = (away, corners[i].Normal.X + corners[i + 1].Normal.X + corners[i + 2].Normal.X < 0);
                }
                if (!isOutside) faults.Add($"{gun.Name} at {height:0.00}");
            }
        }
        Assert.Empty(faults);
    }

    /// <summary>Light and enemies could pass through a gap between two pieces.</summary>
    [Fact]
    public void Fence_pieces_reach_the_cell_edge_on_their_connected_sides()
    {
        // The index is the piece number in the model's name. The words must keep the order right,
        // left, near, far, because the sides found below are joined in that order and compared as
        // text.
        string[] pieces = ["near far", "right left", "right far", "left near", "right near", "left far",
            "right left near", "right near far", "left near far", "right left far", "right left near far"];
        for (int piece = 0; piece < pieces.Length; piece++)
            foreach (string name in new[] { "wall-1", "wall-2" })
                for (int look = 1; look <= Fences.Looks; look++)
                {
                    // The cell edge is 0.5 from the centre, and a side counts as reached if a
                    // vertex lies beyond it. Reaching a side that is not listed fails too.
                    var points = Kinds.Find($"{name}/{look}/{piece}")!.Make(0).Vertices.ConvertAll(static vertex => vertex.Position);
                    (string Side, bool IsReached)[] sides = [("right", points.Exists(static at => at.X > 0.5f)),
                        ("left", points.Exists(static at => at.X < -0.5f)),
                        ("near", points.Exists(static at => at.Z > 0.5f)), ("far", points.Exists(static at => at.Z < -0.5f))];
                    Assert.Equal(pieces[piece], string.Join(' ', sides.Where(static it => it.IsReached).Select(static it => it.Side)));
                }
    }

    /// <summary>There are fewer pictures for fights. Falling fighters face the player.</summary>
    [Theory]
    [InlineData("merc-1/run/fight", 135, 3, 8, 8)]
    [InlineData("merc-11/run/fight", -40, 7, 8, 4)]
    [InlineData("merc-1/death/fight", 135, 1, 2, 8)]
    [InlineData("merc-1/death/fight", 300, 0, 2, 8)]
    [InlineData("turret-1/2/aim/fight", 359, 0, 16, 1)]
    public void Fighters_use_the_picture_closest_to_their_heading(string name, float heading, int picture, int headings, int steps)
    {
        var kind = Kinds.Find(name)!;
        // Headings wrap around: -40 equals 320 and is closest to 7 * 45 = 315, while 359 is
        // closest to picture 0 of 16.
        Assert.Equal((picture, headings, steps), (kind.PictureFor(heading), kind.DirectionCount, kind.FrameCount));
        // Converting a picture to its heading and back must return the same picture.
        Assert.Equal(Enumerable.Range(0, headings), Enumerable.Range(0, headings).Select(it => kind.PictureFor(kind.HeadingOf(it))));
    }

    [Theory]
    [InlineData("pub/3/half")]
    [InlineData("tc/10/ruin")]
    [InlineData("turret-4/2/ruin")]
    [InlineData("mission-safehouse/ruin")]
    [InlineData("site/1")]
    public void Ruins_and_building_sites_have_models(string name) => Assert.NotEmpty(Kinds.Find(name)!.Make(0).Vertices);

    /// <summary>
    /// Find returns null instead of throwing, even if the first part of the name is known.
    /// </summary>
    [Theory]
    [InlineData("pub/5")]
    [InlineData("pub/x")]
    [InlineData("nobody/walk")]
    public void Unknown_names_have_no_model(string name) => Assert.Null(Kinds.Find(name));
}
