using System.Numerics;
using Basics;

namespace Engine;

/// <summary>
/// All sounds of a game: those of the interface, those that come from a place in the scene,
/// and music. An audio device is not necessary; tests can read <see cref="Played"/>.
/// </summary>
public sealed class Sounds
{
    /// <summary>Distance in scene units at which a sound reaches its lowest volume.</summary>
    const float Range = 50;

    /// <summary>Fraction of the volume that depends on distance and direction.</summary>
    const float PositionalShare = 0.8f;

    /// <summary>Maximum number of sounds that play at the same time, and how many of them short sounds of the scene leave free.</summary>
    const int MaxVoices = 48, Reserved = 8;

    /// <summary>Seconds after which a sound is skipped if it is still not loaded; multiplied by the duration of longer sounds.</summary>
    const double MaxDelay = 0.3;

    /// <summary>Number of short sounds of the scene that play at full volume. If there are more, all of them are quieter.</summary>
    const float Crowd = 8;

    /// <summary>Maximum number of entries in <see cref="Played"/>.</summary>
    const int Remembered = 256;

    /// <summary>Raised when an audio device is available. Handlers can load the sounds that will be needed soon.</summary>
    public Signal Heard;

    readonly App _app;
    readonly Dice _dice = new(1); // a separate generator, so that sounds don't change other random results
    readonly List<Voice> _voices = [];
    readonly Queue<Played> _played = new(Remembered);
    bool _isHeard;
    float _crowdVolume = 1;

    internal Sounds(App app) => (_app, Music) = (app, new(this, app.Clock));

    /// <summary>Finds a sound by name.</summary>
    public Func<string, Sound?>? Library { get; set; }

    /// <summary>The position from which the scene is heard. Without it, distance and direction have no effect.</summary>
    public Node? Listener { get => field.OrNull(); set; }

    /// <summary>
    /// The player's setting for interface sounds. Takes effect immediately. Looping sounds continue silently while it is off.
    /// </summary>
    public bool InterfaceOn { get; set; } = true;

    /// <summary>The player's setting for sounds of the scene. Works like <see cref="InterfaceOn"/>.</summary>
    public bool SceneOn { get; set; } = true;

    public Mixer Mixer { get; } = new();

    public Jukebox Music { get; }

    /// <summary>The most recently started sounds including music, oldest first.</summary>
    public IReadOnlyCollection<Played> Played => _played;

    /// <summary>Returns null if there is no sound with this name.</summary>
    public Sound? Find(string name) => Library?.Invoke(name);

    /// <param name="at">The node from which the sound comes; the sound ends
    /// when the node is destroyed. Null for a sound without a position.</param>
    /// <param name="ofScene">True for a sound without a position that does not
    /// belong to the interface and ignores <see cref="InterfaceOn"/>.</param>
    public Voice Play(Sound sound, Node? at = null, float volume = 1, bool loops = false, bool ofScene = false)
    {
        // Speech or a melody that starts again must not be heard twice, out of step.
        if ((at is not null || sound.Leads) && !loops) volume /= MathF.Sqrt(1 + Replace(sound, at));
        var voice = new Voice(_app.Clock, sound, at, loops)
        {
            Volume = volume, Speed = loops ? 1 : 1 + sound.Variety * _dice.Between(-1f, 1f), IsOfScene = ofScene || at is not null
        };
        if (_voices.Count >= (IsPartOfCrowd(voice) ? MaxVoices - Reserved : MaxVoices) || !(loops || IsOn(voice))) voice.Stop();
        else
        {
            Place(voice);
            _voices.Add(voice);
            Begin(voice);
            if (sound.Leads) Music.DuckFor(voice);
        }
        return voice;
    }

    /// <summary>Stops all sounds that come from this node.</summary>
    /// <param name="except">A sound that may end by itself.</param>
    public void StopAll(Node at, Sound? except = null)
    {
        foreach (var voice in _voices) if (voice.At == at && voice.Sound != except) voice.Stop();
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
        _crowdVolume = MathF.Min(1, MathF.Sqrt(Crowd / Math.Max(1, CountSceneSounds())));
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

    /// <summary>
    /// Stops this sound if it already comes from the same node, for example from a gun that fires quickly. Null stands for no node.
    /// </summary>
    /// <returns>
    /// How often the sound is playing elsewhere. Each further voice is quieter: ten guns are louder than one, but not ten times as loud.
    /// </returns>
    int Replace(Sound sound, Node? at)
    {
        int others = 0;
        foreach (var voice in _voices)
        {
            if (voice.Sound != sound || !voice.IsPlaying || voice.Loops) continue;
            if (voice.At == at) voice.Stop();
            else others++;
        }
        return others;
    }

    int CountSceneSounds()
    {
        int count = 0;
        foreach (var voice in _voices) if (IsPartOfCrowd(voice) && voice.IsPlaying) count++;
        return count;
    }

    static bool IsPartOfCrowd(Voice voice) => voice is { IsOfScene: true, Loops: false };

    internal void Begin(Voice voice)
    {
        if (_played.Count == Remembered) _played.Dequeue();
        _played.Enqueue(new(_app.Clock.RealTime, voice.Sound.Name));
        Mixer.Add(voice);
    }

    bool IsOn(Voice voice) => voice.At is not null ? SceneOn : InterfaceOn || voice.IsOfScene;

    /// <summary>Updates the volume for each ear.</summary>
    void Place(Voice voice)
    {
        if (Mixer.IsHeard && voice.Sound.Wave is null)
        {
            voice.Sound.Load();
            if (!voice.Loops && voice.Elapsed > MaxDelay * Math.Max(1, voice.Sound.Seconds)) voice.Stop();
        }
        float volume = IsOn(voice) ? voice.Volume : 0, side = 0;
        if (IsPartOfCrowd(voice)) volume *= _crowdVolume;
        if (voice.At is not null && Listener is { } listener)
        {
            var way = voice.At.WorldPosition - listener.WorldPosition;
            volume *= 1 - PositionalShare * Math.Min(1, way.Length() / Range);
            var ears = (_app.Scene.Camera ?? listener).World;
            side = PositionalShare * Math.Clamp(Vector3.Dot(way, Vector3.Normalize(new(ears.M11, ears.M12, ears.M13))) / Range, -1, 1);
        }
        voice.Left = volume * Math.Min(1, 1 - side);
        voice.Right = volume * Math.Min(1, 1 + side);
    }
}
