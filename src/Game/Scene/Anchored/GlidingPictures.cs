namespace Game;

/// <summary>
/// Animation for collected income: pictures appear at the building one after the other and glide to the counter in the display.
/// Pictures that are still close to the building follow it when the camera moves.
/// </summary>
/// <param name="source">Position of the building in the scene.</param>
/// <param name="picture">Picture of one piece, such as a bundle of cash.</param>
/// <param name="target">The counter's icon. It pulses for each piece that arrives.</param>
/// <param name="count">Number of pieces.</param>
public sealed class GlidingPictures(Vector3 source, Sprite picture, Box target, int count) : Box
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

    /// <summary>
    /// Returns the position of a piece in the coordinates of this box, and how far it has come, from 0 to 1. Null while it is not visible.
    /// </summary>
    public (Vector2 Position, float Progress)? Locate(int piece)
    {
        float time = ((float)(App!.Clock.RealTime - _start) - (piece + 1) * Gap) / Way;
        if (time is < 0 or > 1 || !target.IsAlive()) return null;
        var seen = CameraController.instance!.SceneCamera.ToScreen(source);
        var (start, end) = (App.Screen.ToUnits(new(seen.X, seen.Y)) + _from[piece], ToLocal(target.ToWorld(Vector3.Zero)));
        float progress = (1 - MathF.Cos(time * MathF.PI)) / 2;
        return (Vector2.Lerp(start, new(end.X, end.Y), progress), progress);
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        for (int i = 0; i < count; i++)
        {
            if (Locate(i) is not var (at, progress)) continue;
            float size = Largest * (MathF.Min(progress, 1 - progress) * 2 + 0.1f);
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
