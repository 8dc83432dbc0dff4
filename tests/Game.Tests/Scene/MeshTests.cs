/*
 * Checks how the frames of animated meshes are played, parsed and rescaled. One test steps a
 * running game and reads the phase of an animation; the others feed small JSON texts to
 * MeshDataAsset.Parse, which returns null for data it rejects. In the rescaling test, the X of a
 * vertex doubles as its frame number, so the result shows which source frames were mixed.
 */
using System.Globalization;
using System.Numerics;

namespace Game.Tests;

/// <summary>Meshes that are animated frame by frame.</summary>
public sealed class MeshTests
{
    [Fact]
    public void Mesh_animations_advance_evenly_and_repeat()
    {
        using TestGame stage = new();
        Thing body = stage.App.Root.Add(new Thing());
        body.Attach(new AnimatedModelMeshCtrl()).Init(frames: 3, fps: 16); // advances by a quarter of a frame in each step
        List<float> frames = [];
        for (int i = 0; i < 14; i++)
        {
            stage.Play(TestGame.Frame);
            // Phase is a fraction of the whole cycle: 0.75 times 3 frames is frame 2.25. Rounding
            // hides float errors.
            frames.Add(MathF.Round(body.Phase * 3 * 4) / 4); // current frame, rounded to quarters
        }
        Assert.Equal([2, 2.25f, 2.5f, 2.75f, 0, 0.25f, 0.5f, 0.75f, 1, 1.25f, 1.5f, 1.75f, 2, 2.25f], frames);
    }

    [Theory]
    [InlineData(2, 3, "0 0.5 1 1.5 2 2")] // there is nothing to interpolate after the last frame
    [InlineData(0.5f, 10, "0 2 4 6 8")]
    [InlineData(0.1f, 3, "")]
    public void The_frame_count_of_a_mesh_can_be_rescaled(float scale, int before, string after)
    {
        string frames = string.Join(',', Enumerable.Range(0, before).Select(static frame => $"[[{frame},0,0.5]]"));
        var asset = MeshDataAsset.Parse(Json.Parse($$"""{"data":[{"vrt":[{{frames}}]}]}"""))!;
        // New frame i samples source frame i / scale, clamped to the last one: at scale 2, index 5
        // would be 2.5 and becomes 2. At 0.1, three frames shrink to none.
        asset.ReScaleFrameCount(scale);
        var mesh = Assert.Single(asset.meshData);
        Assert.Equal((null, null), (mesh.uv, mesh.triangles));
        Assert.Equal(after,
            string.Join(' ', mesh.vert.Select(static frame => Assert.Single(frame).X.ToString(CultureInfo.InvariantCulture))));
    }

    /// <summary>
    /// One bad mesh or frame, such as a frame with fewer vertices than the first, rejects the whole
    /// asset.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""{"data":[{"tr":[0,1,2]}]}""")]
    [InlineData("""{"data":[{"vrt":[[[0,0,0]],[]]}]}""")]
    [InlineData("""{"data":[{"vrt":[[[0,0,0]]]},{"vrt":[]}]}""")]
    public void Meshes_with_inconsistent_frames_are_rejected(string text) => Assert.Null(MeshDataAsset.Parse(Json.Parse(text)));

    [Fact]
    public void Fractional_triangle_indices_are_read_as_zero()
    {
        var mesh = MeshDataAsset.Parse(Json.Parse("""{"data":[{"vrt":[[[1,2,3]]],"tr":[2,1.5,1],"uv":[[0.25,1]]}]}"""))!.meshData[0];
        Assert.Equal([2, 0, 1], mesh.triangles!);
        Assert.Equal([new Vector2(0.25f, 1)], mesh.uv!);
    }
}
