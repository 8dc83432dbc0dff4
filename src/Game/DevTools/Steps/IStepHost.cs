namespace Game;

/// <summary>Runs the game for a <see cref="StepPlayer"/>, in a window or in a test without one.</summary>
public interface IStepHost
{
    App App { get; }

    /// <summary>True if all pictures that the scene currently shows are available.</summary>
    bool IsComplete { get; }

    /// <summary>Runs one frame with the given input.</summary>
    void Frame(Hand hand);

    /// <summary>Restarts the game after simulating the given time.</summary>
    void RestartLater(TimeSpan time);

    void Resize(int width, int height);

    void Save(string file);

    /// <summary>Records twelve frames while the action runs, and saves them as one picture.</summary>
    void Film(string file, Action action);
}
