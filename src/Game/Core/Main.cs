namespace Game;

/// <summary>
/// The root of the running game. Whatever has to outlive the window or the building that began it runs here: retries,
/// delayed writes, the clock that every countdown listens to.
/// </summary>
public sealed class Main : Component
{
    /// <summary>Longer than a second, so that a countdown never shows the same second twice.</summary>
    const float TickSeconds = 1.01f;

    public static Main? instance => Single<Main>.It;

    /// <summary>Every countdown in the game follows it.</summary>
    public Signal OnTimerTick;

    protected override void OnCreate() => Single<Main>.It = this;

    /// <summary>The loading is over and the player sees his hood.</summary>
    public bool IsHoodShown { get; set; }

    /// <summary>Begins when the player's record is there.</summary>
    public void StartTimer() => Run(Tick());

    IEnumerator<Wait> Tick()
    {
        while (true)
        {
            yield return Wait.Seconds(TickSeconds);
            OnTimerTick.Raise();
        }
    }
}
