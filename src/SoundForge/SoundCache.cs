namespace SoundForge;

/// <summary>
/// Caches generated sounds in a folder, so that the next start is faster.
/// Files that are damaged or were made by another version are replaced.
/// </summary>
public sealed class SoundCache
{
    readonly string _folder;

    /// <param name="folder">Folder that is used only for sounds.</param>
    public SoundCache(string folder)
    {
        string version = typeof(SoundCache).Module.ModuleVersionId.ToString("N")[..12]; // changes with every new version of this assembly
        _folder = Path.Combine(folder, version);
        if (Directory.Exists(_folder)) return;
        try
        {
            Directory.CreateDirectory(_folder);
            foreach (string old in Directory.GetDirectories(folder)) if (Path.GetFileName(old) is { Length: 12 } name && name != version) Directory.Delete(old, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // another instance of the game is using them
    }

    /// <summary>Loads or generates a sound. Can be called from any thread, and may take a second.</summary>
    public Wave Load(string name)
    {
        string file = Path.Combine(_folder, name + ".snd");
        try
        {
            if (File.Exists(file) && PackedWave.Unpack(File.ReadAllBytes(file)) is { } kept) return kept;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // the sound is generated again below
        var made = SoundBook.Make(name);
        try
        {
            SafeFile.Write(file, PackedWave.Pack(made));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // it will be generated again next time
        return made;
    }
}
