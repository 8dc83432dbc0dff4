using System.Numerics;
using Basics;

namespace Engine;

/// <summary>
/// Everything that a game lets be heard: short sounds of the interface, sounds that come from somewhere in the scene, and music.
/// It needs no loudspeaker; a test can read what was played.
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

    const int Remembered = 256;

    /// <summary>A loudspeaker has been found. What will soon be needed can be loaded now.</summary>
    public Signal Heard;

    readonly App _app;
    readonly Dice _dice = new(1); // its own: nothing else may turn out differently because something was heard
    readonly List<Voice> _voices = [];
    readonly Queue<Played> _played = new(Remembered);
    bool _isHeard;

    internal Sounds(App app) => (_app, Music) = (app, new(this, app.Clock));

    /// <summary>Gives sounds to those who ask by name.</summary>
    public Func<string, Sound?>? Library { get; set; }

    /// <summary>Who hears what comes from the scene. Without one, nothing is far away.</summary>
    public Node? Listener { get => field.OrNull(); set; }

    /// <summary>The player's switches. They act at once, and what loops goes on when they are on again.</summary>
    public bool InterfaceOn { get; set; } = true;

    /// <inheritdoc cref="InterfaceOn"/>
    public bool SceneOn { get; set; } = true;

    public Mixer Mixer { get; } = new();

    public Jukebox Music { get; }

    /// <summary>The latest sounds that were started, music included, oldest first.</summary>
    public IReadOnlyCollection<Played> Played => _played;

    /// <summary>Null when there is none of that name.</summary>
    public Sound? Find(string name) => Library?.Invoke(name);

    /// <param name="at">The place in the scene that it comes from; it ends with it. Null for what is heard everywhere.</param>
    /// <param name="ofScene">Heard everywhere it is still no sound of the interface, and does not fall silent with it.</param>
    public Voice Play(Sound sound, Node? at = null, float volume = 1, bool loops = false, bool ofScene = false)
    {
        if (at is not null && !loops) volume /= MathF.Sqrt(1 + CountPlaying(sound));
        var voice = new Voice(_app.Clock, sound, at, loops)
        {
            Volume = volume, Speed = loops ? 1 : 1 + sound.Variety * _dice.Between(-1f, 1f), IsOfScene = ofScene || at is not null
        };
        if (_voices.Count >= Most || !(loops || IsOn(voice))) voice.Stop();
        else
        {
            Place(voice);
            _voices.Add(voice);
            Begin(voice);
            if (sound.Leads) Music.MakeWayFor(voice);
        }
        return voice;
    }

    /// <summary>All that comes from there.</summary>
    public void StopAll(Node at)
    {
        foreach (var voice in _voices) if (voice.At == at) voice.Stop();
    }

    internal void StopAll()
    {
        foreach (var voice in _voices) voice.Stop();
        Music.Stop();
    }

    internal void Tick()
    {
        if (Mixer.IsHeard && !_isHeard)
        {
            _isHeard = true;
            Heard.Raise();
        }
        Music.Tick();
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

    internal void Begin(Voice voice)
    {
        if (_played.Count == Remembered) _played.Dequeue();
        _played.Enqueue(new(_app.Clock.RealTime, voice.Sound.Name));
        Mixer.Add(voice);
    }

    bool IsOn(Voice voice) => voice.At is not null ? SceneOn : InterfaceOn || voice.IsOfScene;

    /// <summary>How loud it is at each ear.</summary>
    void Place(Voice voice)
    {
        if (Mixer.IsHeard && voice.Sound.Wave is null)
        {
            voice.Sound.Load();
            if (!voice.Loops && voice.Elapsed > Late) voice.Stop();
        }
        float volume = IsOn(voice) ? voice.Volume : 0, side = 0;
        if (voice.At is not null && Listener is { } listener)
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
