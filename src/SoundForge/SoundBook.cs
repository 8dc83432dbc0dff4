namespace SoundForge;

/// <summary>All sounds and music by name. Making one takes from a millisecond to some seconds, and any thread can do it.</summary>
public static class SoundBook
{
    const double Short = 1.5;

    static readonly Dictionary<string, Effect> Effects = new[] { Interface.All, Rewards.All, Hood.All, Arsenal.All, Taps.All, Lines.All }.SelectMany(static all => all).ToDictionary();

    public static IEnumerable<string> Names => Effects.Keys.Concat(Tracks.All.Keys);

    /// <summary>Those that a player hears first, because buttons and windows make them.</summary>
    public static IEnumerable<string> First => Interface.All.Keys;

    /// <summary>How long it lasts once; null when there is none of that name.</summary>
    public static float? Seconds(string name) =>
        Effects.TryGetValue(name, out var effect) ? (float)(effect.Seconds - effect.Overlap) : Tracks.All.TryGetValue(name, out var track) ? (float)track.Seconds : null;

    /// <summary>Of a track: the piece that it arranges, and the seconds of its bars. Null for other sounds.</summary>
    public static (string Name, double Bar)? Piece(string name) =>
        Tracks.All.TryGetValue(name, out var track) ? (track.Score.Name, track.Score.Bar) : null;

    /// <summary>Whether music makes way for it.</summary>
    public static bool Leads(string name) => Effects.TryGetValue(name, out var effect) && effect.Leads;

    /// <summary>A blow, a click, a shot: short, and without notes.</summary>
    public static bool IsNoise(string name) => Effects.TryGetValue(name, out var effect) && effect is { KeepsPitch: false, Overlap: 0, Seconds: < Short };

    public static Wave Make(string name) => Tracks.All.TryGetValue(name, out var track) ? Recording.Make(track) : Effects[name].Record();
}
