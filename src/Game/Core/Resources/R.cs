namespace Game;

/// <summary>
/// The game's own pictures and sounds, for those who know them only by a name from the configuration. Windows are found in
/// Templates, where the compiler checks their names.
/// </summary>
public static class R
{
    public static ResourceData data { get; } = new();

    public static FPSCounter? FPSCounter => Single<FPSCounter>.It;

    /// <summary>Only developers see it; it counts for everybody.</summary>
    public static void EnableFPSView(bool shown) => FPSCounter?.showDisplay(shown && __Config.IS_DEV_BUILD);
}

public sealed class ResourceData
{
    // One folder of art holds them all; the names say what a picture is for.
    public SpriteCollection spriteCollection_Components { get; }
    public SpriteCollection spriteCollection_Icons { get; }
    public SpriteCollection spriteCollection_ReplayIcons { get; }
    public SpriteCollection spriteCollection_Backgrounds { get; }
    public SpriteCollection spriteCollection_ItemOptions { get; }
    public SpriteCollection spriteCollection_Characters { get; }
    public SpriteCollection spriteCollection_Race_Avatars { get; }

    public SoundCollections sounds { get; } = new();

    internal ResourceData()
    {
        SpriteCollection art = new(Path.Combine(AppContext.BaseDirectory, "art"));
        spriteCollection_Components = spriteCollection_Icons = spriteCollection_ReplayIcons = spriteCollection_Backgrounds =
            spriteCollection_ItemOptions = spriteCollection_Characters = spriteCollection_Race_Avatars = art;
    }
}

public sealed class SpriteCollection
{
    readonly HashSet<string> _names = [];

    /// <summary>A picture is called like its file. The cells of a sheet have their names in a list beside it.</summary>
    internal SpriteCollection(string folder)
    {
        foreach (string file in Directory.Exists(folder) ? Directory.EnumerateFiles(folder) : [])
        {
            if (Path.GetExtension(file) != ".txt") _names.Add(Path.GetFileNameWithoutExtension(file));
            else foreach (string line in File.ReadLines(file)) if (line.Split('\t') is { Length: >= 3 } words) _names.Add(words[^3]);
        }
    }

    /// <summary>Null when there is none.</summary>
    public Sprite? GetSprite(string name) => _names.Contains(name) ? Sprite.Named(name) : null;
}

public sealed class SoundCollections
{
    /// <summary>Null when there is none.</summary>
    public Sound? GetClip(string name) => App.Current.Sounds.Find(name);
}
