namespace Game;

/// <summary>The one place through which windows make themselves heard.</summary>
static class UiSounds
{
    /// <param name="name">Of the clip.</param>
    /// <param name="gap">Seconds since it last began; sooner it is left out.</param>
    public static void Play(string name, float gap = 0) => SoundController.instance.PlayWithTimeCheck(name, gap);
}
