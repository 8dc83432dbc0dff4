using System.Numerics;
using Basics;

namespace Engine;

/// <summary>
/// Everything that a game lets be heard: short sounds of the interface, sounds that come from somewhere in the scene, and one
/// track of music. It needs no loudspeaker; a test can read what was played.
/// </summary>
public sealed class Sounds
{
    /// <summary>So far away a sound is at its quietest, in units of the scene.</summary>
    const float Range = 50;

    /// <summary>The part of it that distance takes away. The rest is heard everywhere.</summary>
    const float Placed = 0.8f;

    /// <summary>More at once are only noise.</summary>
    const int Most = 48;

    /// <summary>A short sound that comes later than this, because it had to be loaded first, would only confuse.</summary>
    const double Late = 0.3;

    /// <summary>Music that does not loop goes out within these last seconds.</summary>
    const float Ending = 3;

    const int Remembered = 256;

    /// <summary>A loudspeaker has been found. What will soon be needed can be loaded now.</summary>
    public Signal Heard;

    readonly App _app;
    readonly Dice _dice = new(1); // its own: nothing else may turn out differently because something was heard
    readonly List<Voice> _voices = [];
    readonly Queue<Played> _played = new(Remembered);
    Voice? _music;
    (Sound Sound, bool Loops)? _next;
    float _fade, _faded;
    bool _isHeard;

    internal Sounds(App app) => _app = app;

    /// <summary>Gives sounds to those who ask by name.</summary>
    public Func<string, Sound?>? Library { get; set; }

    /// <summary>Who hears what comes from the scene. Without one, nothing is far away.</summary>
    public Node? Listener { get => field.OrNull(); set; }

    public float MusicVolume { get; set; } = 0.4f;

    /// <summary>The player's switches. They act at once, and what loops goes on when they are on again.</summary>
    public bool InterfaceOn { get; set; } = true;

    /// <inheritdoc cref="InterfaceOn"/>
    public bool SceneOn { get; set; } = true;

    /// <inheritdoc cref="InterfaceOn"/>
    public bool MusicOn { get; set; } = true;

    public Mixer Mixer { get; } = new();

    /// <summary>The latest sounds that were started, music included, oldest first.</summary>
    public IReadOnlyCollection<Played> Played => _played;

    /// <summary>Null when there is none of that name.</summary>
    public Sound? Find(string name) => Library?.Invoke(name);

    /// <param name="at">The place in the scene that it comes from; it ends with it. Null for the interface.</param>
    public Voice Play(Sound sound, Node? at = null, float volume = 1, bool loops = false)
    {
        if (at is not null && !loops) volume /= MathF.Sqrt(1 + CountPlaying(sound));
        var voice = new Voice(_app.Clock, sound, at, loops) { Volume = volume, Speed = loops ? 1 : 1 + sound.Variety * _dice.Between(-1f, 1f) };
        if (_voices.Count >= Most || !(loops || (at is null ? InterfaceOn : SceneOn))) voice.Stop();
        else Start(voice);
        return voice;
    }

    /// <summary>All that comes from there.</summary>
    public void StopAll(Node at)
    {
        foreach (var voice in _voices) if (voice.At == at) voice.Stop();
    }

    /// <summary>Lets the present track fade away, then starts the next. What was to come before it never plays.</summary>
    /// <param name="sound">Null for silence.</param>
    /// <param name="fade">Seconds.</param>
    public void Music(Sound? sound, float fade = 0.5f, bool loops = true)
    {
        _next = sound is null ? null : (sound, loops);
        if (_fade == 0) _faded = 0;
        _fade = Math.Max(fade, 0.01f);
        if (_music is not { IsPlaying: true }) StartMusic();
    }

    internal void StopAll()
    {
        foreach (var voice in _voices) voice.Stop();
    }

    internal void Tick()
    {
        if (Mixer.IsHeard && !_isHeard)
        {
            _isHeard = true;
            Heard.Raise();
        }
        if (_fade > 0 && (_faded += _app.Clock.RealDelta / _fade) >= 1) StartMusic();
        bool isAnyOver = false;
        foreach (var voice in _voices)
        {
            if (voice.At is { IsGone: true }) voice.Stop();
            Place(voice);
            isAnyOver |= !voice.IsPlaying;
        }
        if (!isAnyOver) return;
        _voices.RemoveAll(static voice => !voice.IsPlaying);
        Mixer.Sweep();
    }

    /// <summary>Ten guns are louder than one, but not ten times as loud: whoever joins in adds less.</summary>
    int CountPlaying(Sound sound)
    {
        int count = 0;
        foreach (var voice in _voices) if (voice.Sound == sound && voice.IsPlaying) count++;
        return count;
    }

    void StartMusic()
    {
        _music?.Stop();
        if (_music?.Sound != _next?.Sound) _music?.Sound.Unload(); // a track takes megabytes
        _music = null;
        (_fade, _faded) = (0, 0);
        if (_next is not var (sound, loops)) return;
        _next = null;
        Start(_music = new(_app.Clock, sound, null, loops));
    }

    void Start(Voice voice)
    {
        if (_played.Count == Remembered) _played.Dequeue();
        _played.Enqueue(new(_app.Clock.RealTime, voice.Sound.Name));
        Place(voice);
        _voices.Add(voice);
        Mixer.Add(voice);
    }

    /// <summary>How loud it is at each ear.</summary>
    void Place(Voice voice)
    {
        if (Mixer.IsHeard && voice.Sound.Wave is null)
        {
            voice.Sound.Load();
            if (voice != _music && !voice.Loops && voice.Elapsed > Late) voice.Stop();
        }
        float volume = voice.Volume, side = 0;
        if (voice == _music)
        {
            float left = 1 - _faded;
            volume = MusicOn ? MusicVolume * left * left * left : 0;
            if (!voice.Loops) volume *= Math.Clamp((voice.Sound.Seconds - (float)voice.Elapsed) / Ending, 0, 1);
        }
        else if (voice.At is null) volume *= InterfaceOn ? 1 : 0;
        else if (!SceneOn) volume = 0;
        else if (Listener is { } listener)
        {
            var way = voice.At.WorldPosition - listener.WorldPosition;
            volume *= 1 - Placed * Math.Min(1, way.Length() / Range);
            var ears = (_app.Scene.Camera ?? listener).World;
            side = Placed * Math.Clamp(Vector3.Dot(way, Vector3.Normalize(new(ears.M11, ears.M12, ears.M13))) / Range, -1, 1);
        }
        voice.Left = volume * Math.Min(1, 1 - side);
        voice.Right = volume * Math.Min(1, 1 + side);
    }
}
