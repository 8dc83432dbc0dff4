using SoundForge;

namespace Game;

/// <summary>Everything that can be heard, by name. It is made on first need and then kept in a folder.</summary>
/// <param name="folder">For sounds only.</param>
public sealed class SoundShelf(string folder)
{
    /// <summary>
    /// So much higher or lower a noise may be each time, as a part of its pitch: heard as another blow, not as another note.
    /// </summary>
    const float Variety = 0.03f;

    readonly SoundCache _cache = new(folder);
    readonly Dictionary<string, Sound> _sounds = [];

    /// <summary>Gives a game its sounds.</summary>
    public void Serve(Sounds sounds)
    {
        sounds.Library = Find;
        sounds.Heard += () => // clicks and windows must not wait for their sound
        {
            foreach (string name in SoundBook.First) Find(name)?.Load();
        };
    }

    /// <summary>Whether the sound of such an address is made here, so that nobody has to load it.</summary>
    public static bool Knows(string address) => SoundBook.Seconds(NameOf(address)) is not null;

    /// <summary>Always the same for the same name; null when there is none.</summary>
    /// <param name="name">Or the address in the configuration: "media/fire-gun" is FIRE_GUN.</param>
    Sound? Find(string name)
    {
        if (_sounds.TryGetValue(name, out var sound)) return sound;
        if (SoundBook.Seconds(name) is { } seconds) return _sounds[name] = new(name, seconds, () => _cache.Load(name))
        {
            Variety = SoundBook.IsNoise(name) ? Variety : 0,
            Leads = SoundBook.Leads(name),
            Piece = SoundBook.Piece(name) is var (piece, bar) ? new(piece, bar) : null,
        };
        return NameOf(name) is var known && known != name && SoundBook.Seconds(known) is not null ? _sounds[name] = Find(known)! : null;
    }

    static string NameOf(string address) => address[(address.LastIndexOf('/') + 1)..].Replace('-', '_').ToUpperInvariant();
}
