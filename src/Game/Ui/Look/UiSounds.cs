namespace Game;

/// <summary>Plays the sounds of windows.</summary>
static class UiSounds
{
    /// <summary>Sounds for things that appear, disappear, or are not possible.</summary>
    public const string Open = "woosh_large", Close = "window_close", Refused = "refused";

    /// <param name="name">Name of the sound clip.</param>
    /// <param name="gap">
    /// Minimum seconds since the clip was last started. If it is more recent, it is not played again.
    /// The default also applies during raids, where the sounds of the scene are repeated less often.
    /// </param>
    public static void Play(string name, float gap = 0.1f) => SoundController.instance.PlayWithTimeCheck(name, gap);

    /// <summary>Lets a crowd cheer, unless it still cheers for something else.</summary>
    public static void Cheer()
    {
        const string Crowd = "crowd_cheer";
        Play(Crowd, gap: App.Current.Sounds.Find(Crowd)?.Seconds ?? 0);
    }
}
