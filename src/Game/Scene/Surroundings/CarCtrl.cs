namespace Game;

/// <summary>Drives from crossing to crossing, on the right side of the street, and keeps its distance.</summary>
/// <param name="cars">All of them, this one included.</param>
public sealed class CarCtrl(List<CarCtrl> cars, Dice dice) : Component<Thing>
{
    /// <summary>Units: from the middle of the street, before a crossing where the bend begins, and to the car in front.</summary>
    const float Lane = 0.42f, Bend = 1.1f, Distance = 2.7f;

    /// <summary>Who drives faster than this slides in every bend.</summary>
    const float Reckless = 2.35f;

    readonly float _speed = dice.Between(1.8f, 2.6f);
    readonly SkidMarkGeneratorCtrl _left = new(-0.2f), _right = new(0.2f);
    StreetNet _streets = null!;
    Vector2 _from, _to, _then;
    float _driven;
    bool _hasSkidded;

    Vector2 At => new(Node.Position.X, Node.Position.Z);

    /// <summary>Streets have come or gone. Whoever has lost his drives elsewhere.</summary>
    /// <param name="start">A crossing.</param>
    public void Follow(StreetNet streets, Vector2 start)
    {
        bool isLost = _streets is null || !streets.Leads(_from, _to) || !streets.Leads(_to, _then);
        _streets = streets;
        if (!isLost) return;
        _from = start;
        _to = streets.After(_from, _from, dice);
        _then = streets.After(_to, _from, dice);
        _driven = dice.Between(0f, 8);
        Drive(0);
    }

    protected override void OnCreate()
    {
        Node.Attach(_left);
        Node.Attach(_right);
    }

    protected override void OnUpdate()
    {
        if (!IsBlocked()) Drive(App.Clock.Delta);
    }

    /// <summary>Straight to the next crossing, then round the bend into the street after it.</summary>
    void Drive(float seconds)
    {
        _driven += seconds * _speed;
        float straight = Vector2.Distance(_from, _to) - 2 * Bend;
        Vector2 way = Vector2.Normalize(_to - _from), after = Vector2.Normalize(_then - _to);
        Vector2 enter = _to - way * Bend + Right(way) * Lane, leave = _to + after * Bend + Right(after) * Lane;
        float part = (_driven - straight) / Vector2.Distance(enter, leave);
        if (part < 0) Put(enter - way * (straight - _driven), way);
        else
        {
            var corner = way == after ? (enter + leave) / 2 : _to + (Right(way) + Right(after)) * Lane;
            part = MathF.Min(part, 1);
            if (way != after && part > 0.15f) Skid();
            Put(Vector2.Lerp(Vector2.Lerp(enter, corner, part), Vector2.Lerp(corner, leave, part), part), Vector2.Lerp(corner - enter, leave - corner, part));
        }
        if (part >= 1) (_from, _to, _then, _driven, _hasSkidded) = (_to, _then, _streets.After(_then, _to, dice), 0, false);
    }

    void Skid()
    {
        const float Seconds = 0.5f;
        if (_hasSkidded || _speed < Reckless) return;
        _hasSkidded = true;
        _left.MakeSkidMark(Seconds);
        _right.MakeSkidMark(Seconds);
    }

    void Put(Vector2 at, Vector2 way)
    {
        Node.Position = new(at.X, 0, at.Y);
        Node.Heading = Headings.Of(way);
        way = Vector2.Abs(Vector2.Normalize(way));
        Node.Room = way * 0.95f + new Vector2(0.3f);
    }

    bool IsBlocked()
    {
        var (x, z) = MathF.SinCos(Node.Heading * MathF.PI / 180);
        foreach (var other in cars)
        {
            var way = other.At - At;
            float ahead = Vector2.Dot(way, new(x, z)), aside = MathF.Abs(Vector2.Dot(way, new(-z, x)));
            bool along = MathF.Cos((other.Node.Heading - Node.Heading) * MathF.PI / 180) > 0.5f;
            if (other != this && along && ahead is > 0 and < Distance && aside < 0.7f) return true;
        }
        return false;
    }

    /// <summary>Driving towards +x, the right side is at +z.</summary>
    static Vector2 Right(Vector2 way) => new(-way.Y, way.X);
}
