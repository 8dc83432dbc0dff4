namespace Game;

/// <summary>
/// Each place has its music. Windows may bring their own (<see cref="ClosableWindowOptions.music"/>); when the last of them
/// closes, that of the place goes on where it was.
/// </summary>
public sealed partial class SoundController
{
    const float Fade = 0.5f;

    readonly List<(ClosableWindowCtrl Window, string Track)> _windowTracks = [];
    string _placeTrack = "";

    /// <summary>The player is somewhere else now, or something else goes on there.</summary>
    /// <param name="fade">Seconds.</param>
    public void SwitchBackgroundMusic(string clipName, float fade = Fade)
    {
        if (_sounds.Find(clipName) is null || clipName == _placeTrack) return;
        _placeTrack = clipName;
        PlayMusic(fade, goesOn: false);
    }

    /// <summary>The player wants to hear music again.</summary>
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
