namespace Game;

/// <summary>A small film: it steps through the cells of a picture, row by row from the upper left.</summary>
public sealed class UISpriteSheet : Component<Image>
{
    int _currentFrame;
    double _lastUpdatedTime;
    bool _isPlaying;

    public int numberOfColumns = 1, numberOfRows = 1, frameCount = 1, initialFrameIndex;

    /// <summary>Frames a second.</summary>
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

    /// <summary>One frame at most, however late it is.</summary>
    protected override void OnUpdate()
    {
        if (!_isPlaying || App.Clock.Time - _lastUpdatedTime < 1.0 / fps) return;
        _lastUpdatedTime = App.Clock.Time;
        if (++_currentFrame < frameCount) Show(_currentFrame);
        else if (loop) Show(_currentFrame = 0);
        else _isPlaying = false; // the last one stays
    }

    void Show(int frame)
    {
        int column = frame % numberOfColumns, row = frame / numberOfColumns;
        Node.Cell = new((float)column / numberOfColumns, (float)(numberOfRows - 1 - row) / numberOfRows,
            1f / numberOfColumns, 1f / numberOfRows);
    }
}
