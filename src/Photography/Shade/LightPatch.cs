namespace Photography;

/// <summary>
/// A square piece of the ground seen from above, with the light and shadows of all things.
/// However many there are, it is enough to read one pixel, and overlapping shadows don't add up.
/// </summary>
/// <param name="side">In pixels.</param>
public sealed class LightPatch(Vector2 corner, int side)
{
    const int Density = Footprint.Density;

    readonly Vector3[] _light = new Vector3[side * side];
    readonly byte[] _sun = Full(side), _open = Full(side), _pixels = new byte[side * side * 4];

    /// <summary>
    /// Red, green and blue are the square root of a quarter of the light, or for the hood
    /// of all the light. Opacity is above one half in the sun and below in a shadow.
    /// </summary>
    public ReadOnlySpan<byte> Pixels => _pixels;

    /// <summary>Clears the piece and moves it to another position.</summary>
    public void Move(Vector2 to)
    {
        corner = to;
        Array.Clear(_light);
        Array.Fill(_sun, byte.MaxValue);
        Array.Fill(_open, byte.MaxValue);
    }

    /// <summary>Adds the shadow of a thing at this position.</summary>
    public void Add(Footprint thing, Vector2 at)
    {
        int left = Dot(at.X + thing.X - corner.X), top = Dot(at.Y + thing.Z - corner.Y);
        for (int y = Math.Max(0, -top); y < Math.Min(thing.Depth, side - top); y++)
        {
            for (int x = Math.Max(0, -left); x < Math.Min(thing.Width, side - left); x++)
            {
                int to = (top + y) * side + left + x, from = y * thing.Width + x;
                _sun[to] = Math.Min(_sun[to], thing.Sun[from]); // the darker shadow counts
                _open[to] = (byte)(_open[to] * thing.SkyVisibility[from] / 255);
            }
        }
    }

    /// <summary>Adds a soft disc of light, only on the lamp's side of its wall.</summary>
    public void Add(Lamp lamp, Vector2 at)
    {
        Vector2 middle = at + new Vector2(lamp.Position.X, lamp.Position.Z) - corner;
        float radius = lamp.Radius * 1.6f;
        bool free = MathF.Abs(lamp.Direction.Y) > 0.7f;
        for (int y = Math.Max(0, Dot(middle.Y - radius)); y < Math.Min(side, Dot(middle.Y + radius)); y++)
        {
            for (int x = Math.Max(0, Dot(middle.X - radius)); x < Math.Min(side, Dot(middle.X + radius)); x++)
            {
                var way = new Vector2(x + 0.5f, y + 0.5f) / Density - middle;
                float fall = 1 - way.LengthSquared() / (radius * radius);
                if (fall <= 0) continue;
                if (!free) fall *= MathF.Cbrt(Math.Clamp(Vector2.Dot(way, new(lamp.Direction.X, lamp.Direction.Z)) * 1.6f + 0.75f, 0, 1));
                _light[y * side + x] += lamp.Color * (fall * fall * fall);
            }
        }
    }

    /// <summary>Calculates the pixels.</summary>
    /// <param name="isCity">True for the hood, where dozens of lamps meet. They keep their colours instead of adding up to white.</param>
    /// <returns>The pixels.</returns>
    public ReadOnlySpan<byte> Finish(bool isCity = false)
    {
        for (int i = 0; i < _light.Length; i++)
        {
            var light = Vector3.Min(Vector3.SquareRoot(isCity ? Neon.OnGround(_light[i]) : _light[i] / 4), Vector3.One) * 255;
            _pixels[i * 4] = (byte)light.X;
            _pixels[i * 4 + 1] = (byte)light.Y;
            _pixels[i * 4 + 2] = (byte)light.Z;
            _pixels[i * 4 + 3] = (byte)((_open[i] + _sun[i]) / 2);
        }
        return _pixels;
    }

    static int Dot(float units) => (int)MathF.Round(units * Density);

    static byte[] Full(int side)
    {
        byte[] result = new byte[side * side];
        Array.Fill(result, byte.MaxValue);
        return result;
    }
}
