namespace Game;

/// <summary>A gull that circles above the hood by day. It flaps its wings a few times, then it glides.</summary>
public sealed class GullCtrl(Vector2 middle, Dice dice) : Component<Thing>
{
    const float Height = 5;

    readonly float _radius = dice.Between(4f, 9), _speed = dice.Between(0.9f, 1.5f) * (dice.Chance(0.5f) ? 1 : -1);
    float _time = dice.Between(0f, 60);

    protected override void OnCreate() => Fly(0);

    protected override void OnUpdate() => Fly(App.Clock.Delta);

    void Fly(float seconds)
    {
        _time += seconds;
        float angle = _time * _speed / _radius, beat = _time * 0.9f % 3;
        var at = middle + new Vector2(MathF.Cos(angle), MathF.Sin(angle * 1.5f) * 0.8f) * _radius;
        Node.Position = new(at.X, 0, at.Y);
        Node.Lift = Height + MathF.Sin(angle * 2) * 0.4f;
        Node.Heading = Headings.Of(new Vector2(-MathF.Sin(angle), 1.2f * MathF.Cos(angle * 1.5f)) * _speed);
        Node.Phase = beat < 1 ? beat * 3 : 0;
        Node.Tint = Color.White with { A = Math.Clamp((0.8f - Daylight.At(App.Scene.Hour).Lamps) * 5, 0, 1) }; // invisible at night
    }
}
