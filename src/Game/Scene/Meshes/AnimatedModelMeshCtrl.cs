namespace Game;

/// <summary>Moves a body from a file: from frame to frame, and evenly between them.</summary>
public sealed class AnimatedModelMeshCtrl : Component<Thing>
{
    /// <summary>Of a frame. Without it rounding would now and then show the picture before.</summary>
    internal const float Hair = 0.01f;

    int _frames, _currentFrame;
    float _fps;
    double _lastFrameUpdatedTime = -1;

    public void Init(int frames, float fps) => (_frames, _fps) = (frames, fps);

    /// <summary>After all others: what it does on its feet has no say in it.</summary>
    protected override void OnLateUpdate()
    {
        if (_frames < 2) return;
        double now = App.Clock.Time;
        if (_lastFrameUpdatedTime < 0) _lastFrameUpdatedTime = now;
        if (now - _lastFrameUpdatedTime >= 1 / _fps) (_currentFrame, _lastFrameUpdatedTime) = ((_currentFrame + 1) % _frames, now);
        float way = (float)(now - _lastFrameUpdatedTime) * _fps;
        int previous = (_currentFrame + _frames - 1) % _frames;
        Node.Phase = (previous + (way > 1 ? 0 : way) + Hair) / _frames;
    }
}
