namespace Game;

/// <summary>Where a game can be played by steps: a window, or a test without one.</summary>
public interface IStage
{
    App App { get; }

    /// <summary>Everything that the scene shows has its picture.</summary>
    bool IsComplete { get; }

    /// <summary>One frame, with the devices as the hand holds them.</summary>
    void Frame(Hand hand);

    /// <summary>The player ends the game and starts it again so much later.</summary>
    void Later(TimeSpan time);

    void Resize(int width, int height);

    void Save(string file);

    /// <summary>Twelve frames of what happens while the action runs, on one sheet.</summary>
    void Film(string file, Action action);
}
