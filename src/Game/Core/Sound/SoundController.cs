using Catalogue;

namespace Game;

/// <summary>
/// Plays all sounds that the player's settings allow. A sound cannot start again
/// immediately, so that twenty houses that pay at the same time only make one noise.
/// </summary>
public sealed partial class SoundController : Service<SoundController>
{
    /// <summary>Minimum number of seconds between two starts of the same sound.</summary>
    const double Gap = 0.1, GapInAttack = 0.2;

    /// <summary>Volume of noises that are repeated for minutes, such as the blows of a hammer.</summary>
    public const float Background = 0.35f;

    readonly Sounds _sounds = App.Current.Sounds;
    readonly Clock _clock = App.Current.Clock;
    readonly Dictionary<Sound, double> _lastPlayTime = [];
    readonly Dictionary<int, Voice> _loops = [], _sceneLoops = [];
    bool _isSceneCovered;
    Voice? _tutorialVoice;

    static User.Settings Settings => User.instance.settings;

    /// <summary>Plays a sound of the interface.</summary>
    /// <param name="skipRealTimeCheck">Plays the sound even if it has just been started.</param>
    public void Play(string clipName, bool skipRealTimeCheck = false) => Play(_sounds.Find(clipName), skipRealTimeCheck: skipRealTimeCheck);

    /// <param name="isTutorial">True for the voice of the tutorial. The previous sentence is stopped.</param>
    public void Play(Sound? clip, Node? at = null, bool isTutorial = false, bool skipRealTimeCheck = false)
    {
        if (!Settings.enableUISounds) return;
        if (isTutorial) StopTutorialAudioSource();
        var voice = Begin(clip, at, skipRealTimeCheck && !isTutorial);
        if (isTutorial) _tutorialVoice = voice;
    }

    public void PlayRandom(params ReadOnlySpan<string> clipNames) => Play(clipNames[App.Current.Dice.Below(clipNames.Length)]);

    /// <summary>
    /// Plays the sound only if its last start was at least this many seconds ago. This can be less than the usual minimum.
    /// </summary>
    public void PlayWithTimeCheck(string clipName, float minimumDelay)
    {
        if (_sounds.Find(clipName) is { } clip && SinceLast(clip) >= minimumDelay) Play(clip, skipRealTimeCheck: minimumDelay > 0);
    }

    /// <summary>Repeats the sound until <see cref="StopLoop"/> is called with the same id.</summary>
    public void PlayLoop(string clipName, int id)
    {
        if (!_loops.ContainsKey(id) && Begin(_sounds.Find(clipName), null, skipRealTimeCheck: true, loops: true) is { } voice)
            _loops[id] = voice;
    }

    public void StopLoop(int id)
    {
        if (_loops.Remove(id, out var voice)) voice.Stop();
    }

    public void StopTutorialAudioSource() => _tutorialVoice?.Stop();

    /// <inheritdoc cref="PlaySceneSound(Sound, Node, bool, float)"/>
    /// <param name="minimumDelay">Minimum number of seconds since the last start of this sound.</param>
    public void PlaySceneSound(string clipName, Node? at, float minimumDelay = 0)
    {
        if (_sounds.Find(clipName) is { } clip && SinceLast(clip) >= minimumDelay) PlaySceneSound(clip, at);
    }

    /// <param name="at">Source of the sound; null if it is equally loud everywhere.</param>
    /// <param name="volume">From 0 to 1, before distance reduces it.</param>
    public void PlaySceneSound(Sound? clip, Node? at, bool skipRealTimeCheck = false, float volume = 1)
    {
        if (Settings.enableSceneSounds) Begin(clip, at, skipRealTimeCheck, ofScene: true, volume: volume);
    }

    /// <summary>
    /// Plays an ambient sound such as rain, surf or an engine. Loops are muted while the scene is covered, and end with their node.
    /// </summary>
    /// <param name="volume">Volume of a loop, from 0 to 1. It also changes a loop that is already playing.</param>
    public void PlayCustomSceneSound(Sound? clip, Node at, bool loop, float volume = 1)
    {
        if (!loop) PlaySceneSound(clip, at);
        else if (_sceneLoops.TryGetValue(at.Id, out var known) && known.IsPlaying) known.Volume = volume;
        else if (Begin(clip, at, skipRealTimeCheck: true, loops: true, volume: volume) is { } voice) _sceneLoops[at.Id] = voice;
    }

    public void StopCustomSceneSound(Node at)
    {
        if (_sceneLoops.Remove(at.Id, out var voice)) voice.Stop();
    }

    /// <param name="except">A sound that may end by itself.</param>
    public void StopSceneSound(Node at, Items.ItemConf? except = null) =>
        _sounds.StopAll(at, except?.soundAssetConfig?.audioUrl is { } url ? _sounds.Find(url) : null);

    /// <summary>Applies the player's sound settings.</summary>
    public void ApplySettings()
    {
        _sounds.InterfaceOn = Settings.enableUISounds;
        _sounds.SceneOn = Settings.enableSceneSounds && !_isSceneCovered;
    }

    /// <summary>Mutes the sounds of the scene while a window covers all of it.</summary>
    public void StartStopSceneSoundsStatus(bool isFullScreen)
    {
        _isSceneCovered = isFullScreen;
        ApplySettings();
    }

    /// <summary>Plays a sound of the configuration. If it was not installed with the game, it is loaded first.</summary>
    public void PlaySoundAsset(Items.ItemConf? soundAsset, Node? at,
        bool isSceneSound, bool isTutorial = false, bool skipRealTimeCheck = false, float volume = 1)
    {
        if (soundAsset?.soundAssetConfig?.audioUrl is not { Length: > 0 } url) return;
        if (_sounds.Find(url) is { } clip) PlayLoaded(clip, at, isSceneSound, isTutorial, skipRealTimeCheck, volume);
        else Load(url, at, isSceneSound, isTutorial, skipRealTimeCheck, volume);
    }

    /// <summary>
    /// Loads a sound and then plays it. PERF: a separate method, so that sounds that are already loaded allocate no closures.
    /// </summary>
    void Load(string url, Node? at, bool isSceneSound, bool isTutorial, bool skipRealTimeCheck, float volume) =>
        Assets.PreloadAsset(url,
            _ => Assets.GetAudio(url, response => PlayLoaded(response.audio, at, isSceneSound, isTutorial, skipRealTimeCheck, volume)));

    void PlayLoaded(Sound? sound, Node? at, bool isSceneSound, bool isTutorial, bool skipRealTimeCheck, float volume)
    {
        if (isSceneSound) PlaySceneSound(sound, at, skipRealTimeCheck, volume);
        else Play(sound, at, isTutorial);
    }

    Voice? Begin(Sound? clip, Node? at, bool skipRealTimeCheck, bool loops = false, bool ofScene = false, float volume = 1)
    {
        if (clip is null) return null;
        double gap = SceneController.instance?.sceneMode == SceneModes.Attack ? GapInAttack : Gap;
        if (!skipRealTimeCheck && SinceLast(clip) < gap) return null;
        _lastPlayTime[clip] = _clock.RealTime;
        return _sounds.Play(clip, at, volume, loops, ofScene);
    }

    double SinceLast(Sound clip) => _lastPlayTime.TryGetValue(clip, out double last) ? _clock.RealTime - last : double.PositiveInfinity;
}
