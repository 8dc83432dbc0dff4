namespace Game;

/// <summary>One track at a time. The next one begins when the last one has faded away.</summary>
public sealed partial class SoundController
{
    const string HomeTrack = "play_mode_bg";

    string _track = "";
    double _trackStart;

    /// <summary>Does nothing while the same track is playing.</summary>
    /// <param name="fade">Seconds.</param>
    /// <param name="loop">Off: there is silence when it has ended.</param>
    public void SwitchBackgroundMusic(string clipName, float fade, bool loop)
    {
        if (!Settings.enableBackgroundMusic || _sounds.Find(clipName) is not { } clip) return;
        if (clipName == _track && (loop || _clock.RealTime - _trackStart < clip.Seconds)) return;
        (_track, _trackStart) = (clipName, _clock.RealTime);
        _sounds.Music(clip, fade, loop);
    }

    /// <summary>The player wants to hear music again.</summary>
    public void ResumeBackgroundMusic()
    {
        _track = "";
        SwitchBackgroundMusic(HomeTrack, 0.5f, loop: false);
    }

    public void StopBackgroundSounds()
    {
        _track = "";
        _sounds.Music(null, fade: 2);
    }
}
