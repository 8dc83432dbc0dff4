namespace Engine;

public sealed partial class App
{
    /// <summary>True when the game is about to stand still, false when it goes on.</summary>
    public Signal<bool> Paused;

    /// <summary>Whether the player has turned to the game or away from it.</summary>
    public Signal<bool> Focused;

    /// <summary>The last moment at which everything is still there.</summary>
    public Signal Ending;

    /// <summary>This game ends after the present frame. Whatever would begin now is not worth it.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>The program is to go on with a new game.</summary>
    public bool WantsRestart { get; private set; }

    /// <summary>
    /// Asked when the player closes the window. Whoever answers true has a question to him first, and ends the game after it.
    /// </summary>
    public Func<bool>? AsksBeforeEnd { get; set; }

    /// <summary>The player has turned to something else. There are no steps until he returns.</summary>
    public void Leave()
    {
        Wake();
        Focused.Raise(false);
        Paused.Raise(true);
        Sounds.Mixer.IsPaused = true;
    }

    public void Return()
    {
        Wake();
        Sounds.Mixer.IsPaused = false;
        Paused.Raise(false);
        Focused.Raise(true);
    }

    /// <summary>The player closes the window.</summary>
    public void Close()
    {
        if (AsksBeforeEnd?.Invoke() != true) Quit();
    }

    /// <summary>Ends the game after this frame, and the program with it.</summary>
    public void Quit() => IsQuitting = true;

    /// <summary>Ends this game after this frame. The program makes a new one; what is static lives on.</summary>
    public void Restart()
    {
        WantsRestart |= !IsQuitting;
        Quit();
    }

    /// <summary>Between two steps the clock has stood still.</summary>
    void Wake()
    {
        _current = this;
        Clock.Wake();
    }
}
