namespace Game;

/// <summary>Pictures that fly one after the other from its middle to where they belong.</summary>
/// <param name="picture">Such as a bundle of cash.</param>
/// <param name="target">What they fly into.</param>
/// <param name="rate">How many begin each second.</param>
public sealed class FlyingPictures(Sprite picture, Box target, int rate) : Box
{
    /// <summary>Seconds that each flies.</summary>
    public const float Flight = 0.75f;

    /// <summary>New ones come for so long, and until the last has arrived.</summary>
    public const float Seconds = 1, Whole = Seconds + Flight;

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
        if (now > Seconds + Flight) return;
        if (target.IsAlive()) _end = ToLocal(target.ToWorld(Vector3.Zero)); // its window may close meanwhile
        for (int i = 0; i < Seconds * rate; i++)
        {
            float part = (now - (float)i / rate) / Flight;
            if (part is < 0 or > 1) continue;
            float side = (i % 3 - 1) * 110 * MathF.Sin(part * MathF.PI), size = Largest * (1 - 0.4f * part); // in bows beside each other
            var at = new Vector2(_end.X, _end.Y) * part * part + new Vector2(side, 60 * MathF.Sin(part * MathF.PI));
            painter.Sprite(new(at.X - size / 2, at.Y - size / 2, size, size), picture, Color.White);
        }
    }
}
