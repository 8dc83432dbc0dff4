namespace Game;

/// <summary>Plays the animation of a model from a file, with smooth transitions between its frames.</summary>
public sealed class AnimatedModelMeshCtrl : Component<Thing>
{
    /// <summary>
    /// Fraction of a frame that is added to the phase. Otherwise, rounding errors would sometimes show the previous frame.
    /// </summary>
    internal const float PhaseTolerance = 0.01f;

    int _frames, _currentFrame;
    float _fps;
    double _lastFrameUpdatedTime = -1;

    public void Init(int frames, float fps) => (_frames, _fps) = (frames, fps);

    /// <summary>Runs after all other updates, because they would replace the phase with that of the item's normal animation.</summary>
    protected override void OnLateUpdate()
    {
        if (_frames < 2) return;
        double now = App.Clock.Time;
        if (_lastFrameUpdatedTime < 0) _lastFrameUpdatedTime = now;
        if (now - _lastFrameUpdatedTime >= 1 / _fps) (_currentFrame, _lastFrameUpdatedTime) = ((_currentFrame + 1) % _frames, now);
        float way = (float)(now - _lastFrameUpdatedTime) * _fps;
        int previous = (_currentFrame + _frames - 1) % _frames;
        Node.Phase = (previous + (way > 1 ? 0 : way) + PhaseTolerance) / _frames;
    }
}
