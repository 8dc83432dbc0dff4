namespace Game;

/// <summary>Plays an animation from a picture that contains all frames, row by row from the upper left.</summary>
public sealed class UISpriteSheet : Component<Image>
{
    int _currentFrame;
    double _lastUpdatedTime;
    bool _isPlaying;

    public int numberOfColumns = 1, numberOfRows = 1, frameCount = 1, initialFrameIndex;

    /// <summary>Frames per second.</summary>
    public int fps = 1;

    public bool loop = true, playOnAwake = true, randomizeInitialFrame;

    public void Play()
    {
        (_isPlaying, _lastUpdatedTime) = (true, App.Clock.Time);
        Show(_currentFrame);
    }

    protected override void OnCreate()
    {
        if (randomizeInitialFrame) initialFrameIndex = App.Dice.Below(frameCount);
        Show(initialFrameIndex);
        if (playOnAwake) Play();
    }

    /// <summary>Advances by one frame at most, even after a delay.</summary>
    protected override void OnUpdate()
    {
        if (!_isPlaying || App.Clock.Time - _lastUpdatedTime < 1.0 / fps) return;
        _lastUpdatedTime = App.Clock.Time;
        if (++_currentFrame < frameCount) Show(_currentFrame);
        else if (loop) Show(_currentFrame = 0);
        else _isPlaying = false; // the last frame stays visible
    }

    void Show(int frame)
    {
        int column = frame % numberOfColumns, row = frame / numberOfColumns;
        Node.Cell = new((float)column / numberOfColumns, (float)(numberOfRows - 1 - row) / numberOfRows,
            1f / numberOfColumns, 1f / numberOfRows);
    }
}
