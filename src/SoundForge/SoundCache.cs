namespace SoundForge;

/// <summary>Keeps made sounds in a folder, so that the next start need not make them again. What is damaged or older than the recipes is made anew.</summary>
public sealed class SoundCache
{
    readonly string _folder;

    /// <param name="folder">For sounds only.</param>
    public SoundCache(string folder)
    {
        string version = typeof(SoundCache).Module.ModuleVersionId.ToString("N")[..12]; // another one whenever a recipe has changed
        _folder = Path.Combine(folder, version);
        if (Directory.Exists(_folder)) return;
        try
        {
            Directory.CreateDirectory(_folder);
            foreach (string old in Directory.GetDirectories(folder)) if (Path.GetFileName(old) is { Length: 12 } name && name != version) Directory.Delete(old, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // another game is reading them
    }

    /// <summary>From any thread; it may take a second.</summary>
    public Wave Load(string name)
    {
        string file = Path.Combine(_folder, name + ".snd");
        try
        {
            if (File.Exists(file) && PackedWave.Unpack(File.ReadAllBytes(file)) is { } kept) return kept;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // made anew below
        var made = SoundBook.Make(name);
        try
        {
            SafeFile.Write(file, PackedWave.Pack(made));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // made again next time
        return made;
    }
}
