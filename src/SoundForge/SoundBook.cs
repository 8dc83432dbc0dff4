namespace SoundForge;

/// <summary>
/// Generates all sounds and music by name. This takes from a millisecond to some seconds per sound, and works on any thread.
/// </summary>
public static class SoundBook
{
    const double Short = 1.5;

    static readonly Dictionary<string, Effect> Effects = new[] { Interface.All, Rewards.All, Hood.All, Arsenal.All, Taps.All, Lines.All }.SelectMany(static all => all).ToDictionary();

    public static IEnumerable<string> Names => Effects.Keys.Concat(Tracks.All.Keys);

    /// <summary>Sounds of buttons and windows. Players hear them first.</summary>
    public static IEnumerable<string> First => Interface.All.Keys;

    /// <summary>Duration of a sound without repetition; null if there is no sound with this name.</summary>
    public static float? Seconds(string name) =>
        Effects.TryGetValue(name, out var effect) ? (float)(effect.Seconds - effect.LoopFadeSeconds)
            : Tracks.All.TryGetValue(name, out var track) ? (float)track.Seconds : null;

    /// <summary>For tracks: the piece that the track arranges, and the duration of a bar in seconds. Null for other sounds.</summary>
    public static (string Name, double Bar)? Piece(string name) =>
        Tracks.All.TryGetValue(name, out var track) ? (track.Score.Name, track.Score.Bar) : null;

    /// <summary>True if the music is turned down while this sound plays.</summary>
    public static bool DucksMusic(string name) => Effects.TryGetValue(name, out var effect) && effect.DucksMusic;

    /// <summary>True for sounds without notes: all short ones, such as clicks and impacts, and those of fights.</summary>
    public static bool IsNoise(string name) =>
        Effects.TryGetValue(name, out var effect) && effect is { KeepsPitch: false, LoopFadeSeconds: 0 }
        && (effect.Seconds < Short || Arsenal.All.ContainsKey(name));

    public static Wave Make(string name) => Tracks.All.TryGetValue(name, out var track) ? Recording.Make(track) : Effects[name].Record();
}
