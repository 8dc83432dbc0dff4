/*
 * Checks how model files are written, read and refused, and what AnimatedMesh and FileModel make
 * of the data. Most tests start from a four-cornered pyramid, which Walking and Moving turn into
 * an animation by lifting it to a given height per frame. The lowest vertex of a finished model
 * therefore tells which frames were shown. Some tests call the reader alone, while others continue
 * to a finished model, as some faults concern size or shape.
 */
using System.Numerics;
using System.Text;

namespace Models.Tests;

/// <summary>Model files can come from any program and any person, so they may be damaged or malicious.</summary>
public class FileTests
{
    static readonly Vector3[] Corners = [new(0, 0, 0), new(1, 0, 0), new(0, 1, 0), new(0, 0, 1)];

    /// <summary>
    /// Three indices into Corners per triangle. The cross product of a triangle's first two edges
    /// points out of the pyramid, e.g. (0, 0, -1) for 0, 2, 1.
    /// </summary>
    static readonly int[] Sides = [0, 2, 1, 0, 1, 3, 0, 3, 2, 1, 2, 3];

    static TriangleMesh Pyramid => new(Corners, Sides, [new(0.25f, 0.25f), new(0.25f, 0.25f), new(0.25f, 0.25f), new(0.25f, 0.25f)]);

    /// <summary>
    /// The name with "ж" takes 2 + 198 = 200 bytes in UTF-8, too many for a length stored in a
    /// single group of seven bits. The states "z", "a" and "Ö" are not in alphabetical order, and
    /// two of them have a speed but no frames.
    /// </summary>
    public static TheoryData<string, AnimatedModelMeshData> Components => new()
    {
        { "stands", new() { mesh = Pyramid, textureName = "wood" } },
        { "a long name in any script", new() { mesh = Pyramid, textureName = "ж" + new string('x', 198) } },
        { "for several distances", new() { LODMeshes = { Pyramid, Pyramid with { Triangles = [0, 1, 2] } } } },
        { "no movement", new() { mesh = Pyramid, stateToMeshesMap = [] } },
        { "movements",
            new() { mesh = Pyramid, stateToMeshesMap = new() { ["z"] = Moving(12.5f, 0, 1), ["a"] = Moving(3), ["Ö"] = Moving(0) } } },
    };

    [Theory, MemberData(nameof(Components))]
    public void Model_files_are_identical_after_reading_and_writing(string what, AnimatedModelMeshData component)
    {
        // The component is written twice, because the second copy can be read correctly only if
        // the reader consumed exactly the bytes of the first.
        byte[] file = new ModelFile([component, component], 7).Write();
        var read = ModelFile.Read([.. file, 1, 2, 3]); // data after the last component is ignored
        Assert.True(file.AsSpan().SequenceEqual(read.Write()), what);
        var second = read.Components[1];
        Assert.Equal(7, read.FramesCount);
        Assert.Equal((component.textureName, component.GetAnimationStateName()), (second.textureName, second.GetAnimationStateName()));
        Assert.Equal((component.mesh is null, component.LODMeshes.Count), (second.mesh is null, second.LODMeshes.Count));
    }

    /// <summary>The file is written byte by byte, as other programs do it.</summary>
    [Fact]
    public void Model_files_have_the_expected_byte_layout()
    {
        List<byte> file = [];
        Whole(1, 0, 2); // number of components, unused, number of frames
        Whole(0);
        // 200 is 72 + 128: the low group 72 is stored with the top bit set as 0xC8, meaning that
        // another group follows, and then comes 1.
        file.AddRange([0xC8, 0x01, .. Encoding.UTF8.GetBytes(new string('é', 100))]); // length: 200 bytes, in groups of seven bits
        // Three points and three triangle indices, followed by the points, the indices and a pair
        // of texture coordinates for each point.
        Whole(3, 3);
        Parts(0, 0, 0, 1, 0, 0, 0, 1, 0);
        Whole(0, 1, 2);
        Parts(0, 0, 1, 0, 0, 1);
        file.Add(1);
        Whole(1);
        file.AddRange([4, .. "Walk"u8]);
        Parts(10);
        // One frame with three points and three indices. Unlike the mesh above, a frame has no
        // texture coordinates in the file.
        Whole(1, 3, 3);
        Parts(0, 0, 5, 1, 0, 5, 0, 1, 5);
        Whole(0, 1, 2);

        var component = Assert.Single(ModelFile.Read([.. file]).Components);
        Assert.Equal((new string('é', 100), "Walk"), (component.textureName, component.GetAnimationStateName()));
        Assert.Equal(10, component.stateToMeshesMap!["Walk"].fps);
        Assert.Equal([new(0, 0), new(1, 0), new Vector2(0, 1)], component.mesh!.Uv!);
        Assert.Equal(new(0, 1, 5), component.stateToMeshesMap["Walk"].meshes[0].Points[2]);
        Assert.Equal(file, new ModelFile([component], 2).Write());

        void Whole(params int[] numbers) => file.AddRange(numbers.SelectMany(BitConverter.GetBytes));
        void Parts(params float[] numbers) => file.AddRange(numbers.SelectMany(BitConverter.GetBytes));
    }

    [Fact]
    public void Truncated_files_are_rejected()
    {
        byte[] file = new ModelFile([Walking(10, 0, 1)], 2).Write();
        // The file ends with the last index of the last frame, so any shorter length, even 0, cuts
        // something off.
        for (int length = 0; length < file.Length; length++) Assert.Throws<InvalidDataException>(() => ModelFile.Read(file[..length]));
    }

    /// <summary>Replaces each number in a small file by an invalid one.</summary>
    [Theory, InlineData(int.MaxValue), InlineData(2_000_000_000), InlineData(-1), InlineData(int.MinValue), InlineData(100_000)]
    public void Invalid_numbers_are_rejected_without_using_much_memory(int wild)
    {
        byte[] file = new ModelFile([Walking(10, 0, 1)], 2).Write();
        int refused = 0;
        // This counter adds up allocations and does not fall when garbage is collected, so memory
        // that was used briefly is counted too.
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Moves on by single bytes, not by four, because the names have odd lengths with their
        // prefix ("wood" takes 5 bytes) and shift the numbers behind them.
        for (int at = 0; at + 4 <= file.Length; at++)
        {
            byte[] changed = [.. file];
            BitConverter.TryWriteBytes(changed.AsSpan(at), wild);
            // A changed file may still be valid, for example if a coordinate was hit, so success
            // is accepted. Any other exception ends the test as a failure.
            try { ModelFile.Read(changed); }
            catch (InvalidDataException) { refused++; }
        }
        Assert.True(refused > 100, $"{refused} were refused.");
        // The limit is about 20,000 bytes per attempt, including the copy of the file. Reserving
        // space for 100,000 points of 12 bytes would take 1.2 MB at once.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000L * file.Length);
    }

    /// <summary>
    /// Pairs a part of the expected message with a function that makes the model. The pyramid has
    /// points 0 to 3, so 4 and -1 are just outside the range. In the last case the mesh has three
    /// points but its frame has four.
    /// </summary>
    public static TheoryData<string, Func<AnimatedModelMeshData>> Nonsense => new()
    {
        { "needs point 4", static () => new() { mesh = Pyramid with { Triangles = [0, 1, 4] } } },
        { "needs point -1", static () => new() { mesh = Pyramid with { Triangles = [0, 1, -1] } } },
        { "no third corner", static () => new() { mesh = Pyramid with { Triangles = [0, 1] } } },
        { "is nowhere", static () => new() { mesh = Pyramid with { Points = [new(float.NaN, 0, 0), .. Corners[1..]] } } },
        { "nothing to be seen", static () => new() { mesh = Pyramid with { Triangles = [] } } },
        { "400 cells large", static () => new() { mesh = Pyramid with { Points = [.. Corners.Select(static at => at * 400)] } } },
        { "has no speed", static () => Walking(float.NaN, 0, 1) },
        { "frames has 4 points",
            static () => new() { mesh = new(Corners[1..], [0, 1, 2], new Vector2[3]), stateToMeshesMap = new() { [""] = Moving(5, 0) } } },
    };

    [Theory, MemberData(nameof(Nonsense))]
    public void Invalid_models_are_rejected_with_a_reason(string word, Func<AnimatedModelMeshData> make)
    {
        // Writing, reading and building are all inside, since the fault may be found while reading
        // or not until the model is made.
        var fault = Assert.Throws<InvalidDataException>(() =>
        {
            var read = ModelFile.Read(new ModelFile([make()], 1).Write()).Components[0];
            FileModel.Make([AnimatedMesh.Of(read)], isEven: true);
        });
        Assert.Contains(word, fault.Message);
    }

    /// <summary>Users may open models that were made in centimetres, or with far too many details.</summary>
    [Theory, InlineData(100, "cells large"), InlineData(1, "more than 60000 triangles")]
    public void Oversized_models_are_rejected_before_they_use_much_memory(float size, string word)
    {
        // 20,000 copies of four triangles are 80,000, beyond the limit of 60,000. At size 100 the
        // model breaks both limits, and the message must name its size.
        int[] triangles = [.. Enumerable.Repeat(Sides, 20_000).SelectMany(static sides => sides)];
        TriangleMesh mesh = new([.. Corners.Select(at => at * size)], triangles, [new(0, 0), new(1, 0), new(0, 1), new(1, 1)]);
        Texture texture = new(256, 256, new byte[256 * 256 * 4]);
        // Measured from here, so that the mesh and the texture made above don't count towards the
        // limit.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Contains(word, Assert.Throws<InvalidDataException>(() => new AnimatedMesh(mesh, [], 0, texture)).Message);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000_000);
    }

    [Fact]
    public void Animations_interpolate_between_frames_and_repeat()
    {
        var look = FileModel.Make([AnimatedMesh.Of(Walking(10, 0, 0.1f, 0.2f, 0.3f))], isEven: true);
        Assert.Equal(0, look.FrameCount % 8); // pictures of each frame, and additional ones between them
        // Four frames make one cycle, so phase 0.125 is frame 0.5, halfway between 0 and 0.1.
        // Phase 0.875 is frame 3.5, halfway from 0.3 back to 0.
        var heights = new[] { (0, 0f), (0.125f, 0.05f), (0.25f, 0.1f), (0.625f, 0.25f), (0.875f, 0.15f) }; // the last is on the way back
        foreach (var (phase, height) in heights)
            Assert.Equal(height, look.Make(phase).Vertices.Min(static corner => corner.Position.Y), 0.001f);
    }

    [Fact]
    public void Short_animations_repeat_during_longer_ones_of_other_parts()
    {
        // The first part lasts 4 / 2 = 2 seconds and the second 2 / 4 = 0.5 seconds, so the second
        // runs four times during one cycle of the whole model.
        var look = FileModel.Make(
        [
            AnimatedMesh.Of(Walking(2, 0, 0, 0, 0)),
            AnimatedMesh.Of(Walking(4, 0, -1)),
        ], isEven: true);
        // Eight steps are 0.25 seconds apart, one frame of the short animation. The long one stays
        // at 0, so the minimum shows the height of the short one.
        float[] depths = [.. Enumerable.Range(0, 8).Select(step => look.Make(step / 8f).Vertices.Min(static corner => corner.Position.Y))];
        Assert.Equal([0, -1, 0, -1, 0, -1, 0, -1], depths);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Normals_point_outwards_for_either_triangle_winding(bool isTurned)
    {
        // Reversing the three corners of a triangle flips its winding without moving it.
        var mesh = Pyramid with { Triangles = isTurned ? [.. Sides.Chunk(3).SelectMany(static side => side.Reverse())] : Sides };
        // The corners average (0.25, 0.25, 0.25) in the file; in the finished model this point has
        // z = -0.25. A normal points outwards if it leads away from it.
        var middle = new Vector3(0.25f, 0.25f, -0.25f); // it faces +x, like all models of the game
        foreach (var corner in FileModel.Make([AnimatedMesh.Of(new() { mesh = mesh })], isEven: true).Make(0).Vertices)
            Assert.True(Vector3.Dot(corner.Normal, corner.Position - middle) > 0);
    }

    /// <summary>An exported model looks the same when it is loaded again.</summary>
    [Fact]
    public void An_exported_model_looks_the_same_when_it_is_loaded_again()
    {
        var own = Kinds.Find("merc-6/walk")!;
        var data = ModelExporter.Write(own, "dog", "walk", 8, 10);
        // The file holds the name of the texture but not its picture, so the picture is kept here
        // and put back after reading.
        var texture = data.texture;
        data = ModelFile.Read(new ModelFile([data], 8).Write()).Components[0];
        data.texture = texture;
        var brought = FileModel.Make([AnimatedMesh.Of(data)], isEven: true);
        foreach (int frame in new[] { 0, 3 })
        {
            var (before, after) = (own.Make(frame / 8f).Vertices, brought.Make(frame / 8f).Vertices);
            // Vertices are compared by index below, so their number and order must survive the
            // export.
            Assert.Equal(before.Count, after.Count);
            for (int i = 0; i < before.Count; i++)
            {
                Assert.True(Vector3.Distance(before[i].Position, after[i].Position) < 0.001f);
                Assert.True(Vector3.Distance(before[i].Color, after[i].Color) < 0.01f);
            }
        }
    }

    static AnimatedModelMeshData Walking(float fps, params float[] heights) =>
        new() { mesh = Pyramid, textureName = "wood", stateToMeshesMap = new() { ["walk"] = Moving(fps, heights) } };

    /// <summary>
    /// The first argument is the speed and each further one adds a frame, so Moving(3) has no
    /// frames at all and Moving(5, 0) has one at height 0.
    /// </summary>
    static AnimatedModelMeshData.StateMesh Moving(float fps, params float[] heights) => new()
    {
        fps = fps,
        meshes = [.. heights.Select(static height => new TriangleMesh([.. Corners.Select(at => at + height * Vector3.UnitY)], Sides))],
    };
}
