using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>The shadow map of the sun. Everything that is not visible from the sun lies in the shade.</summary>
sealed unsafe class ShadowMap
{
    /// <summary>Samples per unit.</summary>
    const float Density = 72;

    /// <summary>Distance in units from the middle, beyond which nothing casts shadows, because the sea on a poster is endless.</summary>
    const float Reach = 24;

    /// <summary>Margin in samples.</summary>
    const int Rim = 12;

    /// <summary>
    /// Offsets at which the map is read around a point, because the sun is a small disc. There are
    /// eight offsets in four rotations, so the four samples of a pixel use 32 different offsets.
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
        _raster.Project(vertices, place * Viewpoint.OfSun.ToPoints(Density, default), hasPerspective: false);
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

    /// <summary>Returns the share of the sunlight that arrives.</summary>
    /// <param name="parts">Tells which of the four samples of its pixel each one is.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public V LightAt(ref Points p, Vector256<int> parts)
    {
        const float Aside = 0.035f, Before = 0.08f; // in units; without this distance, surfaces would shade themselves
        var sun = Viewpoint.OfSun;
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
