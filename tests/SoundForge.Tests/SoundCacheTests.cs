/*
 * Checks the disk cache of sounds against a temporary folder that each test gets for itself and
 * that is deleted afterwards. A test makes a new SoundCache on the same folder whenever it wants
 * the sound to come from disk, not from an earlier instance.
 */
namespace SoundForge.Tests;

public sealed class SoundCacheTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("sounds").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Hides System.IO.File in this class, hence the full names below. Single throws unless exactly
    /// one file matches at any depth.
    /// </summary>
    string File(string name) => Directory.GetFiles(_folder, name + ".snd", SearchOption.AllDirectories).Single();

    [Fact]
    public void Cached_sounds_are_nearly_identical_and_take_less_space()
    {
        var made = new SoundCache(_folder).Load("beats_build_complete");
        var kept = new SoundCache(_folder).Load("beats_build_complete");
        Assert.Equal((made.Channels, made.LoopStart, made.Samples.Length), (kept.Channels, kept.LoopStart, kept.Samples.Length));
        // Storing may lose a little: each sample may be off by up to 4 steps.
        Assert.All(made.Samples.Zip(kept.Samples), static pair => Assert.InRange(pair.First - pair.Second, -4, 4));
        // At most one byte per sample.
        Assert.InRange(new FileInfo(File("beats_build_complete")).Length, 1000, made.Samples.Length);
        Assert.NotSame(made, kept);
    }

    /// <summary>
    /// A place is the index of the byte to change; -1 cuts the file to half its length.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(30), InlineData(-1)]
    public void Damaged_cache_files_are_regenerated(int place)
    {
        var made = new SoundCache(_folder).Load("button_click");
        byte[] bytes = System.IO.File.ReadAllBytes(File("button_click"));
        byte[] damaged = [.. bytes];
        if (place < 0) damaged = damaged[..(damaged.Length / 2)];
        else damaged[place] ^= 4;
        System.IO.File.WriteAllBytes(File("button_click"), damaged);
        Assert.Equal(made.Samples, new SoundCache(_folder).Load("button_click").Samples);
        // The damaged file must also be replaced, byte for byte.
        Assert.Equal(bytes, System.IO.File.ReadAllBytes(File("button_click")));
    }

    [Fact]
    public void Old_cache_folders_are_deleted_and_write_errors_are_ignored()
    {
        string old = Directory.CreateDirectory(Path.Combine(_folder, "0123456789ab")).FullName;
        // The constructor alone must delete the old folder.
        _ = new SoundCache(_folder);
        Assert.False(Directory.Exists(old));
        string file = Path.Combine(_folder, "a file");
        System.IO.File.WriteAllText(file, "");
        // No folder can be created where a file is, yet the sound must still load.
        Assert.NotEmpty(new SoundCache(file).Load("tab_click").Samples);
    }
}
