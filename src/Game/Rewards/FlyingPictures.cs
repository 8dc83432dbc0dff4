namespace Game;

/// <summary>Lets copies of a picture fly from the centre of this box to another box, one after the other.</summary>
/// <param name="picture">The picture, such as a bundle of cash.</param>
/// <param name="target">The box to which the pictures fly.</param>
/// <param name="rate">Number of pictures that start per second.</param>
public sealed class FlyingPictures(Sprite picture, Box target, int rate) : Box
{
    /// <summary>Number of seconds for which each picture flies.</summary>
    public const float FlightSeconds = 0.75f;

    /// <summary>Seconds in which new pictures start, and seconds until the last one has arrived.</summary>
    public const float Seconds = 1, Whole = Seconds + FlightSeconds;

    const float Largest = 64;

    double _start;
    Vector3 _end;

    protected override void OnJoin()
    {
        base.OnJoin();
        _start = App!.Clock.RealTime;
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        float now = (float)(App!.Clock.RealTime - _start);
        if (now > Seconds + FlightSeconds) return;
        if (target.IsAlive()) _end = ToLocal(target.ToWorld(Vector3.Zero)); // the target's window may close meanwhile
        for (int i = 0; i < Seconds * rate; i++)
        {
            float part = (now - (float)i / rate) / FlightSeconds;
            if (part is < 0 or > 1) continue;
            float side = (i % 3 - 1) * 110 * MathF.Sin(part * MathF.PI), size = Largest * (1 - 0.4f * part); // on three different curves
            var at = new Vector2(_end.X, _end.Y) * part * part + new Vector2(side, 60 * MathF.Sin(part * MathF.PI));
            painter.Sprite(new(at.X - size / 2, at.Y - size / 2, size, size), picture, Color.White);
        }
    }
}
