/*
 * Checks when an Album photographs models and when it loads stored photos from its folder. Each
 * test has a folder of its own, and opening another album on it plays the part of the next start.
 * Open requests all Looks, calls Work until nothing is pending, and reports how many photos had to
 * be taken; 0 means that they all came from disk.
 */
namespace Photography.Tests;

/// <summary>Photos that are stored for the next start.</summary>
public sealed class AlbumTests : IDisposable
{
    const float Density = 16;

    static readonly string[] Looks = ["hydrant", "bin", "gull"];

    /// <summary>
    /// The test framework creates an instance of the class for each test, so tests don't see each
    /// other's photos.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("album-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Photos_are_taken_once_and_then_loaded_from_disk()
    {
        var first = Open(out int taken);
        Assert.Equal(Looks.Length, taken);
        var second = Open(out taken);
        Assert.Equal(0, taken);
        foreach (string look in Looks)
        {
            Assert.Equal(first[look].Sheet!.Day(0), second[look].Sheet!.Day(0));
            Assert.Equal(first[look].Sheet!.Glow(0), second[look].Sheet!.Glow(0));
            Assert.Equal(first[look].Pictures, second[look].Pictures);
            Assert.Equal(first[look].GroundEffectHash, second[look].GroundEffectHash);
        }
    }

    [Fact]
    public void Announced_photos_are_taken_in_advance()
    {
        Album album = new(_folder, Density, Kinds.Find);
        foreach (string look in Looks) album.Prefetch(look);
        // Announcing the same look again must not add to the work, so Later stays at 3 below.
        album.Prefetch(Looks[0]);
        // Announced photos are counted by Later and not by Count, and Work does not return them.
        // They merely end up in the folder, where Open finds them.
        Assert.Equal((0, Looks.Length), (album.Count, album.Later));
        while (album.Later > 0) Assert.Empty(album.Work(1, 2));
        Open(out int taken);
        Assert.Equal(0, taken);
    }

    [Fact]
    public void Urgent_photos_come_first_and_new_ones_at_half_size()
    {
        // Nothing is stored yet, so the urgent bin comes at reduction 2, while the others are
        // taken at full size.
        Assert.Equal([("bin", 2), ("hydrant", 1), ("parasol", 1)], Hurry());
        // Stores the bin at full size, so that the second run gets it with reduction 1 although it
        // is urgent again.
        Open(out _);
        Assert.Equal([("bin", 1), ("hydrant", 1), ("parasol", 1)], Hurry());

        List<(string Look, int Grain)> Hurry()
        {
            Album album = new(_folder, Density, Kinds.Find);
            foreach (string look in (ReadOnlySpan<string>)["hydrant", "parasol", "bin"]) album.Request(look, 1);
            album.Prioritize("bin");
            List<(string, int)> came = [];
            // Work may return nothing while a helper is still busy, so the loop ends by Count and
            // not by an empty result.
            for (SpinWait wait = default; album.Count > 0; wait.SpinOnce())
                foreach (var (kind, photo) in album.Work(1000, helpers: 1)) came.Add((kind.Name, (int)photo.Reduction));
            return came;
        }
    }

    /// <summary>Even if files are damaged or swapped, a hydrant is never shown as a bin.</summary>
    [Theory]
    [InlineData("swapped", 2)]
    [InlineData("damaged", 1)]
    [InlineData("cut short", 1)]
    [InlineData("foreign", 1)]
    public void Damaged_or_swapped_photos_are_taken_again(string what, int expected)
    {
        var before = Open(out _);
        string one = PathOf("hydrant"), other = PathOf("bin");
        // Read before the switch, because swapping overwrites this file first and then needs its
        // old content for the other one.
        byte[] file = File.ReadAllBytes(one);
        switch (what)
        {
            case "swapped": File.Copy(other, one, overwrite: true); File.WriteAllBytes(other, file); break;
            // Flips a single bit and keeps the length, so the damage shows only in the content.
            case "damaged": file[^100] ^= 1; File.WriteAllBytes(one, file); break;
            case "cut short": File.WriteAllBytes(one, file[..(file.Length / 2)]); break;
            default: File.WriteAllText(one, "Nobody knows who wrote this."); break;
        }
        var after = Open(out int taken);
        Assert.Equal(expected, taken);
        Assert.Equal(before["hydrant"].Sheet!.Day(0), after["hydrant"].Sheet!.Day(0));
        // The photos taken again must have replaced the bad files, or they would be taken at each
        // start.
        Open(out taken);
        Assert.Equal(0, taken);
    }

    [Fact]
    public void Code_changes_only_invalidate_photos_of_changed_models()
    {
        Open(out _);
        // The function is a different one but the vertices are the same, so the stored photos
        // remain valid.
        Open(out int taken, Made(static kit => kit)); // created by the code of another module
        Assert.Equal(0, taken);
        Open(out _);
        // Changing the colour of a single vertex is enough to make a photo outdated.
        Open(out taken, Made(static kit =>
        {
            kit.Vertices[0] = kit.Vertices[0] with { Color = default };
            return kit;
        }));
        Assert.Equal(Looks.Length, taken);

        static Func<string, Kind?> Made(Func<ModelBuilder, ModelBuilder> change) =>
            name => Kinds.Find(name) is { } kind ? kind with { Make = phase => change(kind.Make(phase)) } : null;
    }

    [Fact]
    public void Picture_titles_depend_on_the_subject_and_the_rendering_code()
    {
        PictureId one = new("bin", typeof(ModelBuilder).Module, static _ => { }),
            same = new("bin", typeof(ModelBuilder).Module, static _ => { }),
            other = new("hydrant", typeof(ModelBuilder).Module, static _ => { });
        Assert.Equal(one.Title, same.Title);
        Assert.NotEqual(one.Title, other.Title);
        // The module version id identifies a build of the renderer, so the identifier changes when
        // the rendering code does.
        Assert.Contains($"{typeof(Photographer).Module.ModuleVersionId}", PictureId.RendererId, StringComparison.Ordinal);
    }

    /// <summary>
    /// Returns the photos by name. Add throws if a look is delivered twice, so this is checked as
    /// well.
    /// </summary>
    Dictionary<string, Photo> Open(out int taken, Func<string, Kind?>? find = null)
    {
        Album album = new(_folder, Density, find ?? Kinds.Find);
        foreach (string look in Looks) album.Request(look, 0);
        Dictionary<string, Photo> photos = [];
        for (SpinWait wait = default; album.Count > 0; wait.SpinOnce())
            foreach (var (kind, photo) in album.Work(1000, helpers: 3)) photos.Add(kind.Name, photo);
        taken = album.Taken;
        return photos;
    }

    string PathOf(string look) => Path.Combine(_folder, $"{look}@{Density}.photo");
}
