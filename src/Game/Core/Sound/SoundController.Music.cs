namespace Game;

/// <summary>
/// Each place has its own music. A window can replace it by <see cref="ClosableWindowOptions.music"/>.
/// When the last of these windows closes, the music of the place continues where it was interrupted.
/// </summary>
public sealed partial class SoundController
{
    const float Fade = 0.5f; // seconds

    readonly List<(ClosableWindowCtrl Window, string Track)> _windowTracks = [];
    string _placeTrack = "";

    /// <summary>Changes the music of the place, for example when the player visits another hood.</summary>
    /// <param name="fade">Duration of the transition in seconds.</param>
    public void SwitchBackgroundMusic(string clipName, float fade = Fade)
    {
        if (_sounds.Find(clipName) is null || clipName == _placeTrack) return;
        _placeTrack = clipName;
        PlayMusic(fade, goesOn: false);
    }

    /// <summary>Called when the player turns on the music.</summary>
    public void ResumeBackgroundMusic() => PlayMusic(Fade, goesOn: true);

    public void StopBackgroundSounds() => _sounds.Music.Play(null, fade: 2);

    internal void OnWindowShown(ClosableWindowCtrl window, string track)
    {
        if (_sounds.Find(track) is null) return;
        _windowTracks.RemoveAll(other => other.Window == window);
        _windowTracks.Add((window, track));
        PlayMusic(Fade, goesOn: true);
    }

    internal void OnWindowClosed(ClosableWindowCtrl window)
    {
        if (_windowTracks.RemoveAll(other => other.Window == window) > 0) PlayMusic(Fade, goesOn: true);
    }

    void PlayMusic(float fade, bool goesOn)
    {
        if (Settings.enableBackgroundMusic)
            _sounds.Music.Play(_sounds.Find(_windowTracks.Count > 0 ? _windowTracks[^1].Track : _placeTrack), fade, goesOn);
    }
}
