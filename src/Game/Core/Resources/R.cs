namespace Game;

/// <summary>
/// Pictures and sounds of the game, for code that only has a name from the
/// configuration. Windows are in Templates instead, where the compiler checks the names.
/// </summary>
public static class R
{
    public static ResourceData data { get; } = new();

    public static FPSCounter? FPSCounter => Single<FPSCounter>.It;

    /// <summary>The frame rate is always measured, but only developers can see it.</summary>
    public static void EnableFPSView(bool shown) => FPSCounter?.showDisplay(shown && __Config.IS_DEV_BUILD);
}

public sealed class ResourceData
{
    // All collections are the same: the pictures are in one folder, and the names only describe their purpose.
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

    /// <summary>
    /// Collects the names of all pictures in a folder. A picture has the name of its
    /// file. Sprite sheets have a text file that lists the names of their cells.
    /// </summary>
    internal SpriteCollection(string folder)
    {
        foreach (string file in Directory.Exists(folder) ? Directory.EnumerateFiles(folder) : [])
        {
            if (Path.GetExtension(file) != ".txt") _names.Add(Path.GetFileNameWithoutExtension(file));
            else foreach (string line in File.ReadLines(file)) if (line.Split('\t') is { Length: >= 3 } words) _names.Add(words[^3]);
        }
    }

    /// <summary>Returns null if there is no picture with this name.</summary>
    public Sprite? GetSprite(string name) => _names.Contains(name) ? Sprite.Named(name) : null;
}

public sealed class SoundCollections
{
    /// <summary>Returns null if there is no sound with this name.</summary>
    public Sound? GetClip(string name) => App.Current.Sounds.Find(name);
}
