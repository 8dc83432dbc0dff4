namespace Game;

/// <summary>
/// A car that drives through the streets at random, on the right side. It keeps
/// its distance, gives way at crossings and stops for people on the road.
/// </summary>
/// <param name="cars">All cars, including this one.</param>
public sealed class CarCtrl(List<CarCtrl> cars, List<WalkerCtrl> walkers, Dice dice) : StreetFigureCtrl
{
    /// <summary>
    /// Distances in units: from the centre of the street, from the start of a curve to the crossing, and to the car in front.
    /// </summary>
    const float Lane = 0.47f, Bend = 1.1f, Distance = 2.5f;

    /// <summary>Half the length and half the width of a car in units.</summary>
    const float Long = 0.95f, Wide = 0.4f;

    /// <summary>Part of the speed that a braking car loses per second.</summary>
    const float Braking = 4;

    /// <summary>Distance from the end of a curve to the next car, so that a car does not have to stop in the curve.</summary>
    const float Room = 3.1f;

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
    /// <param name="isSeen">False if the car can do this immediately.</param>
    public void UpdateStreets(StreetNet streets, Vector2 start, bool isSeen)
    {
        bool isLost = _streets is null || !streets.IsStraightConnection(_from, _to) || !streets.IsStraightConnection(_to, _then);
        _streets = streets;
        if (IsLeaving || isLost && isSeen) ContinueElsewhere(() => Begin(start));
        else if (isLost) Begin(start);
    }

    /// <summary>Continues the drive at a random place near a crossing.</summary>
    void Begin(Vector2 start)
    {
        const int Attempts = 20;
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            _from = start;
            _to = _streets.GetRandomNext(_from, _from, dice);
            _then = _streets.GetRandomNext(_to, _from, dice);
            (_driven, _hasTurn) = (dice.Between(0f, Math.Clamp(Straight, 0, 8)), false);
            Drive(0);
            if (!cars.Exists(other => other != this && Vector2.Distance(other.At, At) < Room)
                && !walkers.Exists(walker => Covers(walker.At))) break;
        }
    }

    /// <summary>Returns true if a person at this point would touch the car, or stand close in front of it while it drives.</summary>
    internal bool Covers(Vector2 point) => Covers(point, At, Headings.WayOf(Node.Heading), gap: 0.05f + _pace);

    /// <param name="at">Centre of the car.</param>
    /// <param name="gap">Distance in front of the car and behind it that counts as part of the car.</param>
    static bool Covers(Vector2 point, Vector2 at, Vector2 way, float gap)
    {
        const float Beside = 0.05f;
        var to = point - at;
        return MathF.Abs(Vector2.Dot(to, way)) < Long + gap && MathF.Abs(Vector2.Dot(to, Right(way))) < Wide + Beside;
    }

    protected override void OnCreate()
    {
        Node.Attach(_left);
        Node.Attach(_right);
    }

    protected override void OnUpdate()
    {
        const float Starting = 1.2f;
        if (IsLeaving) return;
        float seconds = App.Clock.Delta;
        bool mustWait = IsBlocked();
        _pace = Math.Clamp(_pace + seconds * (mustWait ? -Braking : Starting), 0, 1);
        if (_pace > 0) Drive(seconds * _pace);
    }

    /// <summary>Moves the car along the street to the next crossing, and then through the curve into the next street.</summary>
    void Drive(float seconds)
    {
        _driven += seconds * _speed;
        var (at, way, inCurve, left) = GetPlace(_driven);
        SetPosition(at, way);
        if (inCurve > 0.15f && !GoesStraightOn) Skid();
        if (left > 0) return;
        (_from, _to, _then) = (_to, _then, _streets.GetRandomNext(_then, _to, dice));
        (_driven, _hasSkidded, _hasTurn) = (-left, false, false);
    }

    /// <summary>Returns the place of the car at a distance from the start of the street.</summary>
    /// <returns>
    /// Position, direction, distance in the curve in parts of its length (negative before the curve), and distance to the end of the curve.
    /// </returns>
    (Vector2 At, Vector2 Way, float InCurve, float Left) GetPlace(float driven)
    {
        Vector2 way = Vector2.Normalize(_to - _from), after = Vector2.Normalize(_then - _to);
        Vector2 enter = _to - way * Bend + Right(way) * Lane, leave = _to + after * Bend + Right(after) * Lane;
        float length = Vector2.Distance(enter, leave), part = (driven - Straight) / length, left = Straight + length - driven;
        if (part < 0) return (enter - way * (Straight - driven), way, part, left);
        if (left < 0) return (leave - after * left, after, part, left);
        var corner = way == after ? (enter + leave) / 2 : _to + (Right(way) + Right(after)) * Lane;
        return (Vector2.Lerp(Vector2.Lerp(enter, corner, part), Vector2.Lerp(corner, leave, part), part),
            Vector2.Lerp(corner - enter, leave - corner, part), part, left);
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
        const float Patience = 20; // seconds; cars that block each other must not wait forever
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
        const float Near = 0.7f, Sight = 3;
        foreach (var other in cars)
        {
            var (ahead, aside) = Seen(other.At);
            bool isAlong = MathF.Cos((other.Node.Heading - Node.Heading) * MathF.PI / 180) > 0.5f;
            if (other != this && isAlong && ahead is > 0 and < Distance && aside < Near) return true;
        }
        foreach (var walker in walkers)
            if (Vector2.DistanceSquared(walker.At, At) < Sight * Sight && walker.IsOnStreet && WillTouch(walker.At)) return true;
        return false;
    }

    /// <summary>Returns true if a person at this point is so close in front of the car, along its route, that it must brake.</summary>
    bool WillTouch(Vector2 point)
    {
        const float Step = 0.2f, Far = 1.2f;
        for (float ahead = Step; ahead <= Far; ahead += Step)
        {
            var (at, way, _, _) = GetPlace(_driven + ahead);
            if (Covers(point, at, Vector2.Normalize(way), gap: 0.25f)) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns true if the car must wait before the next crossing or curve. Cars can only cross at the
    /// same time if they drive straight on in opposite directions. No car stops on a crossing.
    /// </summary>
    bool MustLetOthersCross()
    {
        const float StopLine = 1.35f; // distance to the curve that leaves room for others who turn
        float left = Straight - _driven, brakingDistance = _pace * _pace * _speed / (2 * Braking);
        if (_hasTurn || left > MathF.Min(StopLine, Straight / 2) + brakingDistance) return false;
        foreach (var other in cars)
        {
            if (other == this) continue;
            if (left > 0 && (other.IsOn(_to) && !Meets(other) || other.BlocksExit(_to, _then))) return true;
            if (IsShort(_to, _then) && other.IsOn(_then)) return true;
        }
        _hasTurn = true; // of two cars that arrive at the same time, only one may go
        return false;
    }

    bool IsOn(Vector2 crossing)
    {
        const float Tail = 0.7f; // up to this distance, the rear of the car is still on the crossing
        return _to == crossing && (_hasTurn || _driven > Straight) || _from == crossing && _driven < Tail
            || _hasTurn && _then == crossing && IsShort(_to, _then);
    }

    /// <summary>Returns true if a car that follows this one into the street might have to stop on the crossing.</summary>
    bool BlocksExit(Vector2 crossing, Vector2 next) =>
        _from == crossing && _to == next && _driven < Room && (_pace < 1 || Straight < 2 * Room);

    /// <summary>Returns true if there is no room to wait between two crossings.</summary>
    static bool IsShort(Vector2 from, Vector2 to) => Vector2.DistanceSquared(from, to) < 4 * 4;

    /// <summary>Returns true if the other car, which is on the next crossing, does not come near this one.</summary>
    bool Meets(CarCtrl other)
    {
        float turn = MathF.Cos((other.Node.Heading - Node.Heading) * MathF.PI / 180);
        return GoesStraightOn && (other._from == _to ? MathF.Abs(turn) > 0.9f : other.GoesStraightOn && turn < -0.9f);
    }

    /// <summary>Returns the distance of a point from the centre of the car, in the driving direction and to the side.</summary>
    (float Ahead, float Aside) Seen(Vector2 point)
    {
        Vector2 way = Headings.WayOf(Node.Heading), to = point - At;
        return (Vector2.Dot(to, way), MathF.Abs(Vector2.Dot(to, Right(way))));
    }

    /// <summary>Returns the direction to the right. For a car that drives towards +x, this is +z.</summary>
    static Vector2 Right(Vector2 way) => new(-way.Y, way.X);
}
