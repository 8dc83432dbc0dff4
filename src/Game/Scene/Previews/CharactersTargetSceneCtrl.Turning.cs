namespace Game;

/// <summary>Turns the model: by itself, by hand, and a little further when it is let go.</summary>
public sealed partial class CharactersTargetSceneCtrl
{
    /// <summary>Degrees a second. Slower than this it does not turn by itself.</summary>
    const float Slowest = 30;

    /// <summary>Seconds in which a turn that was let go dies down, and degrees a frame that nobody sees any more.</summary>
    const float Damping = 0.1f, Still = 0.01f;

    /// <summary>Positive degrees turn it clockwise, seen from above.</summary>
    float _characterRotationSpeed = -30, _yaw, _lastDelta, _velocity;

    bool _smoothRotate;

    /// <summary>It turns by itself.</summary>
    public bool autoRotate;

    /// <summary>In degrees; 0 looks out of the picture.</summary>
    public float CharacterYaw => _yaw;

    public void SetCharacterRotationSpeed(float speed) => _characterRotationSpeed = MathF.Abs(speed) < 1 ? 0 : speed;

    /// <summary>The player drags it round.</summary>
    public void SetCharacterRotationDelta(float delta)
    {
        _yaw += delta;
        PutPivot();
    }

    /// <param name="value">He has let it go, or takes hold of it again.</param>
    /// <param name="delta">Degrees of the last frame.</param>
    public void SmoothRotate(bool value, float delta) => (_smoothRotate, _lastDelta, _velocity) = (value, delta, 0);

    protected override void OnUpdate()
    {
        float time = App.Clock.Delta;
        if (autoRotate)
        {
            float speed = _characterRotationSpeed;
            if (MathF.Abs(speed) < Slowest) speed = speed < 0 ? -Slowest : Slowest;
            SetCharacterRotationDelta(time * speed);
            _characterRotationSpeed = speed * (1 - Math.Clamp(time * 0.1f, 0, 1));
        }
        else if (_smoothRotate)
        {
            _lastDelta = Damp(_lastDelta, ref _velocity, time);
            SetCharacterRotationDelta(_lastDelta);
            _smoothRotate = MathF.Abs(_lastDelta) > Still;
        }
    }

    void PutPivot() => CharacterPivot.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -_yaw * MathF.PI / 180);

    /// <summary>A spring without a swing pulls it to nothing.</summary>
    static float Damp(float value, ref float velocity, float time)
    {
        if (time <= 0) return value;
        float pull = 2 / Damping, part = MathF.Exp(-pull * time), gained = (velocity + pull * value) * time;
        velocity = (velocity - pull * gained) * part;
        return (value + gained) * part;
    }
}
