using Basics;

namespace Engine;

/// <summary>
/// Plays the music of a game. Tracks are repeated endlessly. A new track starts when the previous one has faded out. A
/// different arrangement of the same piece instead fades in immediately and continues at the same position, on the beat.
/// </summary>
public sealed class Jukebox
{
    /// <summary>
    /// Volume of the music during speech, as a fraction of its normal volume, and the seconds for turning it down and up again.
    /// </summary>
    const float Aside = 0.4f, MakingWay = 0.2f, ComingBack = 0.6f;

    /// <summary>Volume below which a track that fades out counts as silent, so that the next one starts without a pause.</summary>
    const float Inaudible = 0.02f;

    /// <summary>Seconds for which the position in a piece is remembered after it has stopped.</summary>
    const double Memory = 90;

    readonly Sounds _sounds;
    readonly Clock _clock;
    readonly List<Voice> _leaving = [];
    readonly Dictionary<string, (long Passed, double At)> _reached = []; // by name of the piece: position in samples, and when it stopped
    Voice? _playing, _speaker;
    (Sound Track, bool GoesOn)? _next;
    float _fade = 1, _room = 1;

    internal Jukebox(Sounds sounds, Clock clock) => (_sounds, _clock) = (sounds, clock);

    public float Volume { get; set; } = 0.4f;

    /// <summary>Changes the track. A track that is still waiting to start is replaced.</summary>
    /// <param name="track">Null for silence.</param>
    /// <param name="fade">Duration of the transition in seconds.</param>
    /// <param name="goesOn">True continues the piece at the bar where it stopped recently; false starts at the beginning.</param>
    public void Play(Sound? track, float fade = 0.5f, bool goesOn = false)
    {
        _fade = Math.Max(fade, 0.01f);
        _next = null;
        if (track is not null && track == _playing?.Sound) return;
        var heard = _playing ?? _leaving.LastOrDefault();
        if (_playing is not null) _leaving.Add(_playing);
        _playing = null;
        if (track is null) return;
        if (_leaving.Find(voice => voice.Sound == track) is { } back) // the requested track is still fading out
        {
            _leaving.Remove(back);
            _playing = back;
        }
        else if (track.Piece is { } piece && heard?.Sound.Piece == piece)
            Start(new(_clock, track, null, loops: true) { Volume = 0, Follows = heard.Follows ?? heard });
        else
        {
            _next = (track, goesOn);
            if (_sounds.Mixer.IsHeard) track.Load(); // while the previous track fades out
            if (_leaving.Count == 0) StartNext();
        }
    }

    /// <summary>Turns the music down until this voice has ended.</summary>
    internal void DuckFor(Voice speaker) => _speaker = speaker;

    internal void Stop()
    {
        foreach (var voice in _leaving) voice.Stop();
        _playing?.Stop();
    }

    internal void Tick()
    {
        float part = _clock.RealDelta / _fade, taken = 0;
        // Don't fade out before the next track is loaded.
        if ((_playing?.Sound ?? _next?.Track) is { IsLoaded: false } && _sounds.Mixer.IsHeard) part = 0;
        for (int i = _leaving.Count - 1; i >= 0; i--)
        {
            var voice = _leaving[i];
            voice.Volume = MathF.Pow(Math.Max(0, MathF.Cbrt(voice.Volume) - part), 3);
            taken += voice.Volume;
            if (voice.Volume == 0 || _next is not null && voice.Volume < Inaudible) End(voice);
        }
        if (_playing is not null) _playing.Volume = Math.Min(1 - taken, _playing.Volume + 3 * part);
        else if (_leaving.Count == 0) StartNext();

        float way = _speaker is { IsPlaying: true } ? -_clock.RealDelta / MakingWay : _clock.RealDelta / ComingBack;
        _room = Math.Clamp(_room + way * (1 - Aside), Aside, 1);
        foreach (var voice in _leaving) Place(voice);
        if (_playing is not null) Place(_playing);
    }

    void End(Voice voice)
    {
        voice.Stop();
        _leaving.Remove(voice);
        if (voice is { Passed: > 0, Sound.Piece: { } piece }) _reached[piece.Name] = (voice.Passed, _clock.RealTime);
        voice.Sound.Unload(); // a track takes several megabytes
        _sounds.Mixer.Sweep();
    }

    void StartNext()
    {
        if (_next is not var (track, goesOn)) return;
        _next = null;
        long start = 0;
        if (goesOn && track.Piece is { } piece && _reached.TryGetValue(piece.Name, out var last) && _clock.RealTime - last.At < Memory)
            start = last.Passed - last.Passed % (long)(piece.Bar * Wave.Rate);
        Start(new(_clock, track, null, loops: true) { Passed = start });
    }

    void Start(Voice voice)
    {
        _playing = voice;
        Place(voice);
        _sounds.Begin(voice);
    }

    /// <summary>Updates the volume of a voice, and loads its track if necessary.</summary>
    void Place(Voice voice)
    {
        if (_sounds.Mixer.IsHeard) voice.Sound.Load();
        voice.Left = voice.Right = voice.Volume * Volume * _room;
    }
}
