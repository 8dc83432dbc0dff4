namespace Game;

/// <summary>The one place through which windows make themselves heard.</summary>
static class UiSounds
{
    /// <summary>What comes, what goes, and what can't be had: three that nobody mistakes for each other.</summary>
    public const string Open = "woosh_large", Close = "window_close", Refused = "refused";

    /// <param name="name">Of the clip.</param>
    /// <param name="gap">Seconds since it last began; sooner it is left out.</param>
    public static void Play(string name, float gap = 0) => SoundController.instance.PlayWithTimeCheck(name, gap);
}
