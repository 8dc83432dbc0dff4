namespace Game;

/// <summary>Strolls round a block or a house.</summary>
public sealed class WalkerCtrl(Vector2[] way, Dice dice) : Component<Thing>
{
    /// <summary>Steps of the clip for one unit of way.</summary>
    const float Steps = 1.15f;

    readonly float _speed = dice.Between(0.55f, 0.9f), _side = dice.Between(-0.35f, 0.35f);
    readonly int _turn = dice.Chance(0.5f) ? 1 : way.Length - 1;
    int _corner = dice.Below(way.Length);
    float _along = dice.Between(0f, 1);

    /// <summary>Corner by corner. All have the same number.</summary>
    public Vector2[] Way { get; set; } = way;

    protected override void OnCreate() => Walk(0);

    protected override void OnUpdate() => Walk(App.Clock.Delta);

    void Walk(float seconds)
    {
        Vector2 from = Way[_corner], to = Way[(_corner + _turn) % Way.Length];
        _along += seconds * _speed / Vector2.Distance(from, to);
        if (_along >= 1) (_along, _corner) = (0, (_corner + _turn) % Way.Length);
        var at = Vector2.Lerp(from, to, _along);
        at += Vector2.Normalize(at - (Way[0] + Way[2]) / 2) * _side;
        Node.Position = new(at.X, 0, at.Y);
        Node.Phase += seconds * _speed * Steps;
        Node.Heading = Headings.Turn(Node.Heading, Headings.Of(to - from), seconds * 400);
    }
}
