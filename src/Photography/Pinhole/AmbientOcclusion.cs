using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>
/// Determines how exposed each pixel is compared with its surroundings, which makes corners and bases darker. Empty
/// areas count as covered, which results in a dark outline around things. Only available without perspective.
/// </summary>
sealed unsafe class AmbientOcclusion
{
    const int Spots = 14; // number of offsets for each pixel
    const float Reach = 0.42f; // units

    static readonly float[] Kernel = Plane.Kernel(1.3333f);

    /// <summary>
    /// Offsets at which the surroundings are examined. The sixteen pixels of a
    /// square use different rotations, and the blur evens out the differences.
    /// </summary>
    static readonly (V X, V Y)[] Ways = [.. Enumerable.Range(0, 4 * Spots).Select(static i =>
        (Way(i / Spots, i % Spots, MathF.Cos), Way(i / Spots, i % Spots, MathF.Sin)))];

    readonly Plane _open = new(), _between = new();

    static V Way(int row, int spot, Func<float, float> wave) => Vector256.Create([.. Enumerable.Range(0, 8).Select(column =>
        wave(spot * 2.39996f + (column % 4 * 5 + row * 7) % 16 * MathF.Tau / 16) * MathF.Sqrt((spot + 0.5f) / Spots) * Reach)]);

    /// <summary>Returns the values of four adjacent pixels. Each pixel takes up two lanes.</summary>
    public V Read(int x, int y)
    {
        ref float first = ref _open[x, y];
        return Vector256.Shuffle(Vector256.LoadUnsafe(ref first), Vector256.Create(0, 0, 1, 1, 2, 2, 3, 3));
    }

    /// <summary>Calculates the values for all pixels.</summary>
    /// <param name="normals">Three bytes: to the right, up and towards the camera.</param>
    /// <param name="unit">Samples per unit.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Find(Raster seen, int[] normals, float unit)
    {
        int width = seen.Width / 2, height = seen.Height / 2, stride = seen.Stride;
        _open.Size(width, height);
        V lane = Vector256.Create(0f, 2, 4, 6, 8, 10, 12, 14), right = F(seen.Width - 1), bottom = F(seen.Height - 1);
        fixed (float* near = seen.Near) fixed (int* faces = seen.Faces) fixed (int* normal = normals)
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x += 8)
            {
                var at = Whole(lane) + Vector256.Create(y * 2 * stride + x * 2);
                if (!MeanNormal(faces, normal, at, stride, out var n, out V isSeen)) continue;
                V z = Gather(near, at + Vector256.Create(1 + stride)), column = lane + F(2 * x + 1), row = F(2 * y + 1), hidden = default;
                for (int spot = 0; spot < Spots; spot++)
                {
                    // Only directions that lead away from the surface.
                    var (vx, vy) = Ways[y % 4 * Spots + spot];
                    V vz = F((spot * 0.618f % 1 * 0.9f + 0.1f) * Reach),
                        turned = Vector256.LessThan(vx * n.X + vy * n.Y + vz * n.Z, V.Zero) & F(-0f);
                    (vx, vy, vz) = ((vx ^ turned) + n.X * 0.03f, (vy ^ turned) + n.Y * 0.03f, (vz ^ turned) + n.Z * 0.03f);
                    V toX = Min(Max(column + vx * unit, V.Zero), right), toY = Min(Max(row - vy * unit, V.Zero), bottom);
                    V before = Gather(near, Whole(toY) * stride + Whole(toX)) - z - vz;
                    // A surface far in front of the pixel does not touch it.
                    hidden += (V.One - Smooth(0.3f, 1, before)) & Vector256.GreaterThan(before, F(0.02f));
                }
                (Power(Max(V.One - hidden / Spots, F(1e-4f)), 1.9f) & isSeen).StoreUnsafe(ref _open[x, y]);
            }
        }
        _open.Blur(_between, Kernel);
    }

    /// <summary>Calculates the average normals of eight pixels with four samples each.</summary>
    /// <returns>True if any of the pixels shows something.</returns>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static bool MeanNormal(int* faces, int* normals, Vector256<int> at, int stride, out V3 mean, out V isSeen)
    {
        V x = default, y = default, z = default;
        isSeen = default;
        for (int part = 0; part < 4; part++)
        {
            var its = at + Vector256.Create(part % 2 + part / 2 * stride);
            var there = Vector256.GreaterThanOrEqual(Gather((float*)faces, its).AsInt32(), Vector256<int>.Zero).AsSingle();
            if (there == default) continue;
            var normal = Gather((float*)normals, its).AsInt32();
            isSeen |= there;
            x += Part(normal) & there;
            y += Part(normal >> 8) & there;
            z += Part(normal >> 16) & there;
        }
        mean = V3.Unit(new(x, y, z));
        return isSeen != default;

        static V Part(Vector256<int> bits) => Vector256.ConvertToSingle(bits & Vector256.Create(255)) - F(128);
    }
}
