namespace Engine;

public sealed partial class App
{
    /// <summary>Raised with true before the game is suspended, and with false when it resumes.</summary>
    public Signal<bool> Paused;

    /// <summary>Raised with true when the window gains the focus, and with false when it loses the focus.</summary>
    public Signal<bool> Focused;

    /// <summary>Raised with the duration after the computer was in sleep mode while the player was at the window.</summary>
    public Signal<TimeSpan> Slept;

    /// <summary>Raised when the game ends, before anything is destroyed.</summary>
    public Signal Ending;

    /// <summary>True if the game ends after the current frame. Nothing new should be started then.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>True if the program should start a new game after this one has ended.</summary>
    public bool WantsRestart { get; private set; }

    /// <summary>
    /// Called when the player closes the window. Returning true keeps the game open, for example
    /// to ask about unsaved changes. The game then has to call <see cref="Quit"/> itself.
    /// </summary>
    public Func<bool>? AsksBeforeEnd { get; set; }

    /// <summary>Suspends the game because the player has left its window. No frames run until <see cref="Return"/>.</summary>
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

    /// <summary>Called after the computer was in sleep mode while the player was at the window.</summary>
    public void WakeUp(TimeSpan slept)
    {
        Wake();
        Slept.Raise(slept);
    }

    /// <summary>Called when the player closes the window.</summary>
    public void Close()
    {
        if (AsksBeforeEnd?.Invoke() != true) Quit();
    }

    /// <summary>Ends the game and the program after the current frame.</summary>
    public void Quit() => IsQuitting = true;

    /// <summary>Ends this game after the current frame; the program then starts a new one. Static state survives.</summary>
    public void Restart()
    {
        WantsRestart |= !IsQuitting;
        Quit();
    }

    /// <summary>Makes this the current game and updates the clock, which stands still between frames.</summary>
    void Wake()
    {
        _current = this;
        Clock.Wake();
    }
}
