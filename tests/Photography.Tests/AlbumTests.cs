namespace Photography.Tests;

/// <summary>Photos that are stored for the next start.</summary>
public sealed class AlbumTests : IDisposable
{
    const float Density = 16;

    static readonly string[] Looks = ["hydrant", "bin", "gull"];

    readonly string _folder = Directory.CreateTempSubdirectory("album-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_photo_is_taken_once()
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
            Assert.Equal(first[look].Shade, second[look].Shade);
        }
    }

    [Fact]
    public void What_is_foreseen_lies_ready_and_nobody_waits_for_it()
    {
        Album album = new(_folder, Density, Kinds.Find);
        foreach (string look in Looks) album.Foresee(look);
        album.Foresee(Looks[0]);
        Assert.Equal((0, Looks.Length), (album.Count, album.Later));
        while (album.Later > 0) Assert.Empty(album.Work(1, 2));
        Open(out int taken);
        Assert.Equal(0, taken);
    }

    [Fact]
    public void What_the_player_misses_comes_first_and_at_half_its_size_if_it_has_to_be_taken()
    {
        Assert.Equal([("bin", 2), ("hydrant", 1), ("parasol", 1)], Hurry());
        Open(out _);
        Assert.Equal([("bin", 1), ("hydrant", 1), ("parasol", 1)], Hurry());

        List<(string Look, int Grain)> Hurry()
        {
            Album album = new(_folder, Density, Kinds.Find);
            foreach (string look in (ReadOnlySpan<string>)["hydrant", "parasol", "bin"]) album.Want(look, 1);
            album.Hurry("bin");
            List<(string, int)> came = [];
            for (SpinWait wait = default; album.Count > 0; wait.SpinOnce())
                foreach (var (kind, photo) in album.Work(1000, helpers: 1)) came.Add((kind.Name, (int)photo.Grain));
            return came;
        }
    }

    /// <summary>Even if files are damaged or swapped, a hydrant is never shown as a bin.</summary>
    [Theory]
    [InlineData("swapped", 2)]
    [InlineData("damaged", 1)]
    [InlineData("cut short", 1)]
    [InlineData("foreign", 1)]
    public void A_photo_that_is_not_what_it_should_be_is_taken_anew(string what, int expected)
    {
        var before = Open(out _);
        string one = PathOf("hydrant"), other = PathOf("bin");
        byte[] file = File.ReadAllBytes(one);
        switch (what)
        {
            case "swapped": File.Copy(other, one, overwrite: true); File.WriteAllBytes(other, file); break;
            case "damaged": file[^100] ^= 1; File.WriteAllBytes(one, file); break;
            case "cut short": File.WriteAllBytes(one, file[..(file.Length / 2)]); break;
            default: File.WriteAllText(one, "Nobody knows who wrote this."); break;
        }
        var after = Open(out int taken);
        Assert.Equal(expected, taken);
        Assert.Equal(before["hydrant"].Sheet!.Day(0), after["hydrant"].Sheet!.Day(0));
        Open(out taken);
        Assert.Equal(0, taken);
    }

    [Fact]
    public void A_change_of_code_costs_only_the_photos_of_models_that_came_out_different()
    {
        Open(out _);
        Open(out int taken, Made(static kit => kit)); // created by the code of another module
        Assert.Equal(0, taken);
        Open(out _);
        Open(out taken, Made(static kit =>
        {
            kit.Vertices[0] = kit.Vertices[0] with { Color = default };
            return kit;
        }));
        Assert.Equal(Looks.Length, taken);

        static Func<string, Kind?> Made(Func<Kit, Kit> change) =>
            name => Kinds.Find(name) is { } kind ? kind with { Make = phase => change(kind.Make(phase)) } : null;
    }

    [Fact]
    public void Another_way_of_taking_pictures_makes_another_title()
    {
        PictureId one = new("bin", typeof(Kit).Module, static _ => { }),
            same = new("bin", typeof(Kit).Module, static _ => { }), other = new("hydrant", typeof(Kit).Module, static _ => { });
        Assert.Equal(one.Title, same.Title);
        Assert.NotEqual(one.Title, other.Title);
        Assert.Contains($"{typeof(Photographer).Module.ModuleVersionId}", PictureId.Way, StringComparison.Ordinal);
    }

    Dictionary<string, Photo> Open(out int taken, Func<string, Kind?>? find = null)
    {
        Album album = new(_folder, Density, find ?? Kinds.Find);
        foreach (string look in Looks) album.Want(look, 0);
        Dictionary<string, Photo> photos = [];
        for (SpinWait wait = default; album.Count > 0; wait.SpinOnce())
            foreach (var (kind, photo) in album.Work(1000, helpers: 3)) photos.Add(kind.Name, photo);
        taken = album.Taken;
        return photos;
    }

    string PathOf(string look) => Path.Combine(_folder, $"{look}@{Density}.photo");
}
