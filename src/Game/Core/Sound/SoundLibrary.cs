using SoundForge;

namespace Game;

/// <summary>Provides all sounds by name. They are generated when they are needed for the first time, and then cached in a folder.</summary>
/// <param name="folder">Must only be used for sounds.</param>
public sealed class SoundLibrary(string folder)
{
    /// <summary>
    /// Maximum random change in pitch for noises, as a fraction. Small enough to sound like another hit and not like another note.
    /// </summary>
    const float Variety = 0.03f;

    readonly SoundCache _cache = new(folder);
    readonly Dictionary<string, Sound> _sounds = [];

    /// <summary>Sets this as the sound library of a game.</summary>
    public void AttachTo(Sounds sounds)
    {
        sounds.Library = Find;
        sounds.Heard += () => // the sounds of clicks and windows must be ready in time
        {
            foreach (string name in SoundBook.First) Find(name)?.Load();
        };
    }

    /// <summary>Returns true if the sound of this address is generated here and doesn't have to be loaded.</summary>
    public static bool Contains(string address) => SoundBook.Seconds(NameOf(address)) is not null;

    /// <summary>Always returns the same instance for a name, or null if there is no such sound.</summary>
    /// <param name="name">A name, or an address of the configuration: "media/fire-gun" stands for FIRE_GUN.</param>
    Sound? Find(string name)
    {
        if (_sounds.TryGetValue(name, out var sound)) return sound;
        if (SoundBook.Seconds(name) is { } seconds) return _sounds[name] = new(name, seconds, () => _cache.Load(name))
        {
            Variety = SoundBook.IsNoise(name) ? Variety : 0,
            Leads = SoundBook.DucksMusic(name),
            Piece = SoundBook.Piece(name) is var (piece, bar) ? new(piece, bar) : null,
        };
        return NameOf(name) is var known && known != name && SoundBook.Seconds(known) is not null ? _sounds[name] = Find(known)! : null;
    }

    static string NameOf(string address) => address[(address.LastIndexOf('/') + 1)..].Replace('-', '_').ToUpperInvariant();
}
