namespace Game;

/// <summary>Turns the model automatically or with the pointer. After it is released, it continues to turn for a moment.</summary>
public sealed partial class CharactersTargetSceneCtrl
{
    /// <summary>Minimum speed of the automatic rotation in degrees per second.</summary>
    const float Slowest = 30;

    /// <summary>
    /// Seconds in which the rotation slows down after the model is released, and angle per frame in degrees below which it stops.
    /// </summary>
    const float Damping = 0.1f, Still = 0.01f;

    /// <summary>Angles in degrees. Positive values turn the model clockwise, seen from above.</summary>
    float _characterRotationSpeed = -30, _yaw, _lastDelta, _velocity;

    bool _smoothRotate;

    /// <summary>If true, the model turns automatically.</summary>
    public bool autoRotate;

    /// <summary>Current angle in degrees; 0 faces the camera.</summary>
    public float CharacterYaw => _yaw;

    public void SetCharacterRotationSpeed(float speed) => _characterRotationSpeed = MathF.Abs(speed) < 1 ? 0 : speed;

    /// <summary>Turns the model by an angle in degrees.</summary>
    public void SetCharacterRotationDelta(float delta)
    {
        _yaw += delta;
        PutPivot();
    }

    /// <summary>Starts or stops the rotation after the player has released the model.</summary>
    /// <param name="value">True when the player releases the model, false when the player touches it again.</param>
    /// <param name="delta">Angle in degrees by which the model turned in the last frame.</param>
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

    /// <summary>Moves a value towards 0 like a critically damped spring, and returns the new value.</summary>
    static float Damp(float value, ref float velocity, float time)
    {
        if (time <= 0) return value;
        float pull = 2 / Damping, part = MathF.Exp(-pull * time), gained = (velocity + pull * value) * time;
        velocity = (velocity - pull * gained) * part;
        return (value + gained) * part;
    }
}
