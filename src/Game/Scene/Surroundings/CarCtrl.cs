namespace Game;

/// <summary>
/// A car that drives through the streets at random, on the right side. It keeps
/// its distance, gives way at crossings and stops for people on the road.
/// </summary>
/// <param name="cars">All cars, including this one.</param>
public sealed class CarCtrl(List<CarCtrl> cars, List<WalkerCtrl> walkers, Dice dice) : Component<Thing>
{
    /// <summary>
    /// Distances in units: from the centre of the street, from the start of a curve to the crossing, and to the car in front.
    /// </summary>
    const float Lane = 0.47f, Bend = 1.1f, Distance = 2.5f;

    /// <summary>Half the length and half the width of a car in units.</summary>
    const float Long = 0.95f, Wide = 0.4f;

    /// <summary>Speed above which a car skids in curves, in units per second.</summary>
    const float Reckless = 2.35f;

    readonly float _speed = dice.Between(1.8f, 2.6f);
    readonly SkidMarkGeneratorCtrl _left = new(-0.18f), _right = new(0.18f);
    StreetNet _streets = null!;
    Vector2 _from, _to, _then;
    float _driven, _pace = 1, _waited;
    bool _hasSkidded, _hasTurn;

    internal Vector2 At => new(Node.Position.X, Node.Position.Z);

    /// <summary>Distance from the start of the street to the next curve.</summary>
    float Straight => Vector2.Distance(_from, _to) - 2 * Bend;

    /// <summary>True if the car does not turn at the next crossing.</summary>
    bool GoesStraightOn => Vector2.Dot(Vector2.Normalize(_to - _from), Vector2.Normalize(_then - _to)) > 0.9f;

    /// <summary>Updates the car after the streets have changed. If its route no longer exists, it continues somewhere else.</summary>
    /// <param name="start">Crossing from which the car continues in this case.</param>
    public void UpdateStreets(StreetNet streets, Vector2 start)
    {
        bool isLost = _streets is null || !streets.IsStraightConnection(_from, _to) || !streets.IsStraightConnection(_to, _then);
        _streets = streets;
        if (!isLost) return;
        _from = start;
        _to = streets.GetRandomNext(_from, _from, dice);
        _then = streets.GetRandomNext(_to, _from, dice);
        (_driven, _hasTurn) = (dice.Between(0f, 8), false);
        Drive(0);
    }

    /// <summary>Returns true if a person at this point would touch the car.</summary>
    internal bool Covers(Vector2 point)
    {
        var (ahead, aside) = Seen(point);
        return MathF.Abs(ahead) < Long + 0.15f && aside < Wide + 0.15f;
    }

    protected override void OnCreate()
    {
        Node.Attach(_left);
        Node.Attach(_right);
    }

    protected override void OnUpdate()
    {
        const float Braking = 4, Starting = 1.2f;
        float seconds = App.Clock.Delta;
        bool mustWait = IsBlocked();
        _pace = Math.Clamp(_pace + seconds * (mustWait ? -Braking : Starting), 0, 1);
        if (_pace > 0) Drive(seconds * _pace);
    }

    /// <summary>Moves the car along the street to the next crossing, and then through the curve into the next street.</summary>
    void Drive(float seconds)
    {
        _driven += seconds * _speed;
        Vector2 way = Vector2.Normalize(_to - _from), after = Vector2.Normalize(_then - _to);
        Vector2 enter = _to - way * Bend + Right(way) * Lane, leave = _to + after * Bend + Right(after) * Lane;
        float part = (_driven - Straight) / Vector2.Distance(enter, leave);
        if (part < 0) SetPosition(enter - way * (Straight - _driven), way);
        else
        {
            var corner = way == after ? (enter + leave) / 2 : _to + (Right(way) + Right(after)) * Lane;
            part = MathF.Min(part, 1);
            if (way != after && part > 0.15f) Skid();
            SetPosition(Vector2.Lerp(Vector2.Lerp(enter, corner, part), Vector2.Lerp(corner, leave, part), part),
                Vector2.Lerp(corner - enter, leave - corner, part));
        }
        if (part >= 1)
            (_from, _to, _then, _driven, _hasSkidded, _hasTurn) = (_to, _then, _streets.GetRandomNext(_then, _to, dice), 0, false, false);
    }

    void Skid()
    {
        const float Seconds = 0.5f;
        if (_hasSkidded || _speed < Reckless || _pace < 1) return;
        _hasSkidded = true;
        _left.MakeSkidMark(Seconds);
        _right.MakeSkidMark(Seconds);
    }

    void SetPosition(Vector2 at, Vector2 way)
    {
        Node.Position = new(at.X, 0, at.Y);
        Node.Heading = Headings.Of(way);
        way = Vector2.Abs(Vector2.Normalize(way));
        Node.HalfSize = way * (Long - Wide) + new Vector2(Wide);
    }

    bool IsBlocked()
    {
        const float Patience = 12; // seconds; cars that block each other must not wait forever
        if (!IsSomebodyAhead() && !MustLetOthersCross())
        {
            _waited = 0;
            return false;
        }
        _waited += App.Clock.Delta;
        return _waited < Patience;
    }

    bool IsSomebodyAhead()
    {
        const float Near = 0.7f;
        foreach (var other in cars)
        {
            var (ahead, aside) = Seen(other.At);
            bool isAlong = MathF.Cos((other.Node.Heading - Node.Heading) * MathF.PI / 180) > 0.5f;
            if (other != this && isAlong && ahead is > 0 and < Distance && aside < Near) return true;
        }
        foreach (var walker in walkers)
        {
            var (ahead, aside) = Seen(walker.At);
            if (ahead is > Long and < Distance && aside < Near) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns true if another car is using the crossing. Cars can only cross
    /// at the same time if they drive straight on in opposite directions.
    /// </summary>
    bool MustLetOthersCross()
    {
        const float Before = 0.5f, Short = 4;
        float left = Straight - _driven;
        if (_hasTurn || left is < 0 or > Before || !_streets.IsCrossing(_to)) return false;
        bool isShort = Vector2.Distance(_to, _then) < Short; // there is no room to wait between the two crossings
        foreach (var other in cars) if (other != this && (other.IsOn(_to) && !Meets(other) || isShort && other.IsOn(_then))) return true;
        _hasTurn = true; // of two cars that arrive at the same time, only one may go
        return false;
    }

    bool IsOn(Vector2 crossing)
    {
        const float Tail = 0.8f; // up to this distance, the rear of the car is still on the crossing
        return _to == crossing && (_hasTurn || _driven > Straight) || _from == crossing && _driven < Tail;
    }

    bool Meets(CarCtrl other) => GoesStraightOn && (other.GoesStraightOn || other._from == _to)
        && MathF.Abs(MathF.Cos((other.Node.Heading - Node.Heading) * MathF.PI / 180)) > 0.9f;

    /// <summary>Returns the distance of a point from the centre of the car, in the driving direction and to the side.</summary>
    (float Ahead, float Aside) Seen(Vector2 point)
    {
        Vector2 way = Headings.WayOf(Node.Heading), to = point - At;
        return (Vector2.Dot(to, way), MathF.Abs(Vector2.Dot(to, Right(way))));
    }

    /// <summary>Returns the direction to the right. For a car that drives towards +x, this is +z.</summary>
    static Vector2 Right(Vector2 way) => new(-way.Y, way.X);
}
