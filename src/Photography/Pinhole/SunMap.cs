using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>What the sun sees: all else lies in the shade.</summary>
sealed unsafe class SunMap
{
    /// <summary>Points a unit.</summary>
    const float Density = 72;

    /// <summary>Units from the middle beyond which nothing throws shadows: there is no end to the sea on a poster.</summary>
    const float Reach = 24;

    /// <summary>Points round what is seen.</summary>
    const int Rim = 12;

    /// <summary>
    /// Where to look round a point, because the sun is a small disc: four turns of the same eight ways. The four parts of a
    /// pixel together look at 32.
    /// </summary>
    static readonly (V X, V Y)[] Ways = [.. Enumerable.Range(0, 8).Select(static i => (Way(i, MathF.Cos), Way(i, MathF.Sin)))];

    readonly Raster _raster = new(withFaces: false);
    Vector2 _corner;

    static V Way(int spot, Func<float, float> wave)
    {
        const float Soft = 0.066f; // units
        Span<float> result = stackalloc float[8];
        for (int turn = 0; turn < 8; turn++)
        {
            float angle = spot * 2.39996f + turn % 4 * (MathF.PI / 2 + 0.3f), radius = MathF.Sqrt((spot + (turn % 4 + 0.5f) / 4) / 8);
            result[turn] = wave(angle) * radius * Soft * Density;
        }
        return Vector256.Create<float>(result);
    }

    public void Draw(List<Vertex> vertices, Matrix4x4 place)
    {
        _raster.Project(vertices, place * Eye.OfSun.ToPoints(Density, default), hasPerspective: false);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue), most = new(Reach * Density);
        var places = _raster.Places.AsSpan(0, vertices.Count);
        foreach (ref var at in places) (low, high) = (Vector2.MinNative(low, at.AsVector2()), Vector2.MaxNative(high, at.AsVector2()));
        (low, high) = vertices.Count == 0 ? default : (Vector2.Max(low, -most), Vector2.Min(high, most));
        _corner = new(Rim - MathF.Floor(low.X), Rim - MathF.Floor(low.Y));
        foreach (ref var at in places) at += _corner.AsVector3();
        _raster.Resize((int)(high.X - low.X) + 2 * Rim + 2, (int)(high.Y - low.Y) + 2 * Rim + 2);
        _raster.Clear();
        _raster.Fill(vertices.Count);
        _raster.ClearRim();
    }

    /// <summary>How much of the sun arrives.</summary>
    /// <param name="parts">Which of the four parts of its pixel each point is.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public V LightAt(ref Points p, Vector256<int> parts)
    {
        const float Aside = 0.035f, Before = 0.08f; // units, or surfaces would shade themselves
        var sun = Eye.OfSun;
        V3 at = new V3(p.X, p.Y, p.Z) + p.Normal * Aside;
        V x = V3.Dot(at, sun.Right) * Density + F(_corner.X), y = V3.Dot(at, sun.Up) * -Density + F(_corner.Y);
        V near = V3.Dot(at, sun.Way) + F(Before), lit = V.Zero;
        V right = F(_raster.Width - 1), bottom = F(_raster.Height - 1);
        int stride = _raster.Stride;
        fixed (float* nearest = _raster.Near)
        {
            foreach (var (across, along) in Ways)
            {
                V column = Min(Max(x + Vector256.Shuffle(across, parts), V.Zero), right),
                    row = Min(Max(y + Vector256.Shuffle(along, parts), V.Zero), bottom);
                lit += Vector256.GreaterThan(near, Gather(nearest, Whole(row) * stride + Whole(column))) & V.One;
            }
        }
        return lit / 8;
    }
}
