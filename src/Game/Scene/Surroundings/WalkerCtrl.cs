namespace Game;

/// <summary>A passer-by who walks along a closed route.</summary>
public sealed class WalkerCtrl(Vector2[] way, List<CarCtrl> cars, Dice dice) : StreetFigureCtrl
{
    /// <summary>Repetitions of the walking animation per unit of distance.</summary>
    const float Turns = 1.35f;

    /// <summary>Degrees per second.</summary>
    const float Turning = 400;

    readonly float _speed = dice.Between(0.55f, 0.9f);

    /// <summary>Random distance from the route, so that people don't walk in a line.</summary>
    readonly Vector2 _aside = new(dice.Between(-0.3f, 0.3f), dice.Between(-0.3f, 0.3f));

    /// <summary>Added to the current corner for the next one. The last corner is followed by the first.</summary>
    int _turn = dice.Chance(0.5f) ? 1 : way.Length - 1;

    double _standsUntil;
    int _corner = dice.Below(way.Length);
    float _along = dice.Between(0f, 1), _looksAt, _waited;

    /// <summary>Corners of the route. All routes have the same number of corners.</summary>
    public Vector2[] Way { get; private set; } = way;

    internal Vector2 At => new(Node.Position.X, Node.Position.Z);

    Vector2 Next => Way[(_corner + _turn) % Way.Length];

    internal bool IsOnStreet => IsStreet(At);

    /// <summary>Sends the passer-by to another route.</summary>
    /// <param name="isSeen">False to do this immediately.</param>
    public void Take(Vector2[] way, bool isSeen)
    {
        Way = way;
        if (isSeen) ContinueElsewhere(() => Walk(0));
    }

    /// <summary>Makes the passer-by stand still for a number of seconds and look in a direction given in degrees.</summary>
    public void Stop(float seconds, float heading) => (_standsUntil, _looksAt) = (App.Clock.Time + seconds, heading);

    protected override void OnCreate() => Walk(0);

    protected override void OnUpdate()
    {
        const float Patience = 1.5f; // seconds
        if (IsLeaving) return;
        if (App.Clock.Time < _standsUntil) Node.Heading = Headings.Turn(Node.Heading, _looksAt, App.Clock.Delta * Turning);
        else if (!IsCarAhead())
        {
            _waited = 0;
            Walk(App.Clock.Delta);
        }
        else if (IsOnStreet && (_waited += App.Clock.Delta) > Patience) TurnBack();
    }

    /// <summary>Makes room for a car that waits for the passer-by while another one stands in the passer-by's way.</summary>
    void TurnBack()
    {
        (_corner, _along) = ((_corner + _turn) % Way.Length, 1 - _along);
        (_turn, _waited) = (Way.Length - _turn, 0);
    }

    void Walk(float seconds)
    {
        _along += seconds * _speed / Vector2.Distance(Way[_corner], Next);
        if (_along >= 1) (_along, _corner) = (0, (_corner + _turn) % Way.Length);
        Vector2 from = Way[_corner], to = Next;
        var at = Vector2.Lerp(from, to, _along) + _aside;
        Node.Position = new(at.X, 0, at.Y);
        Node.Phase += seconds * _speed * Turns;
        Node.Heading = Headings.Turn(Node.Heading, Headings.Of(to - from), seconds * Turning);
    }

    /// <summary>Returns true if the passer-by must wait: before entering a street while a car is near, or in front of a car.</summary>
    bool IsCarAhead()
    {
        const float Step = 0.35f, Near = 3.2f;
        var next = At + Vector2.Normalize(Next - Way[_corner]) * Step;
        bool isStepping = IsStreet(next) && !IsOnStreet;
        foreach (var car in cars)
            if (car.Covers(next) && !car.Covers(At) || isStepping && Vector2.Distance(car.At, next) < Near) return true;
        return false;
    }

    bool IsStreet(Vector2 at) => App.Scene.Ground.IsStreet((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y));
}
