namespace Game;

/// <summary>
/// Animation for collected income: pictures appear at the building one after the other and glide to the counter in the display.
/// </summary>
/// <param name="picture">Picture of one piece, such as a bundle of cash.</param>
/// <param name="target">The counter's icon. It pulses for each piece that arrives.</param>
/// <param name="count">Number of pieces.</param>
public sealed class GlidingPictures(Sprite picture, Box target, int count) : Box
{
    /// <summary>Seconds between two pieces, and duration of the flight of a piece.</summary>
    const float Gap = 0.2f, Way = 2;

    /// <summary>Maximum size of a piece, and maximum distance of its start from the centre along each axis, in interface units.</summary>
    const float Largest = 64, Scatter = 40;

    readonly Vector2[] _from = new Vector2[count];
    double _start;

    protected override void OnJoin()
    {
        base.OnJoin();
        _start = App!.Clock.RealTime;
        for (int i = 0; i < count; i++)
        {
            _from[i] = Scatter * new Vector2(App.Dice.Between(-1, 1), App.Dice.Between(-1, 1));
            Tween(0, 1, (i + 1) * Gap + Way, static _ => { }).InRealTime().Then(Beat);
        }
        Tween(0, 1, (count + 1) * Gap + Way, static _ => { }).InRealTime().Then(Destroy);
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (!target.IsAlive()) return;
        float now = (float)(App!.Clock.RealTime - _start);
        var end = ToLocal(target.ToWorld(Vector3.Zero));
        for (int i = 0; i < count; i++)
        {
            float time = (now - (i + 1) * Gap) / Way;
            if (time is < 0 or > 1) continue;
            float part = (1 - MathF.Cos(time * MathF.PI)) / 2, size = Largest * (MathF.Min(part, 1 - part) * 2 + 0.1f);
            var at = Vector2.Lerp(_from[i], new(end.X, end.Y), part);
            painter.Sprite(new(at.X - size / 2, at.Y - size / 2, size, size), picture, Color.White);
        }
    }

    void Beat()
    {
        const float High = 1.5f, Seconds = 0.1f;
        if (target.IsAlive()) Go(1, High).Then(() => Go(High, 1));

        Tween Go(float from, float to) => target.Tween(from, to, Seconds, size => target.Scale = new(size, size, 1)).InRealTime();
    }
}
