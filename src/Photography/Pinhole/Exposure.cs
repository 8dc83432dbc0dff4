using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>The light at each sample of a picture, and the halos around shining surfaces.</summary>
sealed unsafe class Exposure(LightSetup mood)
{
    /// <summary>
    /// Resolution in pixels per unit at which the narrow and the wide halo are blurred.
    /// It is fixed, so that halos have the same width at every size of the picture.
    /// </summary>
    const int NearDots = 24, FarDots = 6;

    static readonly float[] NearKernel = Plane.Kernel(1, 1.4f), FarKernel = Plane.Kernel(1, 2);

    readonly Plane[] _halos = [new(), new(), new()];
    readonly Plane _far = new(), _between = new(); // the wide halo of one channel; intermediate result when blurring
    int[] _light = []; // packed light of each sample
    int _left, _top, _stride;
    float _dots; // pixels of the narrow halo per sample

    public LightSetup Mood => mood;

    /// <summary>Prepares for a new picture.</summary>
    /// <param name="unit">Samples per unit.</param>
    /// <param name="frame">The whole picture, in samples. The solid part begins at Left and Top.</param>
    public void Clear(Raster seen, float unit, Frame frame)
    {
        (_dots, _left, _top, _stride) = (NearDots / unit, frame.Left, frame.Top, seen.Stride);
        if (_light.Length < seen.Length) _light = GC.AllocateUninitializedArray<int>(seen.Length);
        foreach (var plane in _halos) plane.Size((int)(frame.Width * _dots) + 1, (int)(frame.Height * _dots) + 1);
    }

    /// <summary>Adds the light of up to eight samples.</summary>
    /// <param name="spots">Indices of the samples.</param>
    /// <param name="count">Number of samples.</param>
    /// <param name="halo">Share of the light that goes into halos.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Add(int* spots, int count, V3 light, V halo)
    {
        var packed = Pack(light);
        for (int lane = 0; lane < count; lane++) _light[spots[lane]] = packed[lane];
        // Light that is brighter than white always has a halo.
        V r = light.X * halo + Max(light.X - F(1.1f), V.Zero) * 0.3f, g = light.Y * halo + Max(light.Y - F(1.1f), V.Zero) * 0.3f,
            b = light.Z * halo + Max(light.Z - F(1.1f), V.Zero) * 0.3f;
        if (r + g + b == V.Zero) return;
        float share = _dots * _dots;
        (r, g, b) = (r * share, g * share, b * share);
        for (int lane = 0; lane < count; lane++)
        {
            int y = spots[lane] / _stride, x = spots[lane] - y * _stride, column = (int)((x + _left) * _dots),
                row = (int)((y + _top) * _dots);
            _halos[0][column, row] += r[lane];
            _halos[1][column, row] += g[lane];
            _halos[2][column, row] += b[lane];
        }
    }

    /// <summary>Blurs the halos.</summary>
    /// <param name="areWide">False for narrow halos only.</param>
    public void SpreadHalos(bool areWide)
    {
        const int Step = NearDots / FarDots;
        foreach (var near in _halos)
        {
            near.Blur(_between, NearKernel);
            if (!areWide) continue;
            _far.Size((near.Width + Step - 1) / Step, (near.Height + Step - 1) / Step);
            for (int y = 0; y < near.Height; y++)
                for (int x = 0; x < near.Width; x++) _far[x / Step, y / Step] += near[x, y] / (Step * Step);
            _far.Blur(_between, FarKernel);
            Add(near, _far, Step);
        }
    }

    /// <summary>Adds the wide halo to the narrow one.</summary>
    static void Add(Plane near, Plane far, int step)
    {
        for (int y = 0; y < near.Height; y++)
        {
            float fy = (y + 0.5f) / step - 0.5f;
            int row = (int)MathF.Floor(fy);
            float down = fy - row;
            for (int x = 0; x < near.Width; x++)
            {
                float fx = (x + 0.5f) / step - 0.5f;
                int column = (int)MathF.Floor(fx);
                float right = fx - column;
                float wide = (far[column, row] * (1 - right) + far[column + 1, row] * right) * (1 - down)
                    + (far[column, row + 1] * (1 - right) + far[column + 1, row + 1] * right) * down;
                near[x, y] = near[x, y] * 0.55f + wide * 0.75f;
            }
        }
    }

    /// <summary>Returns the halos of four adjacent pixels. Each pixel takes up two lanes.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public V3 HaloAt(int x, int y)
    {
        const int Points = SoftwareCamera.SamplesPerAxis;
        float dots = _dots * Points, fy = (y + 0.5f) * dots - 0.5f;
        int row = (int)MathF.Floor(fy);
        V fx = (Vector256.Create(0f, 0, 1, 1, 2, 2, 3, 3) + F(x + 0.5f)) * dots - F(0.5f), floor = Vector256.Floor(fx), right = fx - floor,
            down = F(fy - row);
        Vector256<int> column = Whole(floor), next = column + Vector256<int>.One;
        return new V3(Of(_halos[0]), Of(_halos[1]), Of(_halos[2])) * mood.Halo;

        V Of(Plane plane)
        {
            fixed (float* upper = &plane[0, row]) fixed (float* lower = &plane[0, row + 1])
                return Mix(Mix(Gather(upper, column), Gather(upper, next), right), Mix(Gather(lower, column), Gather(lower, next), right),
                    down);
        }
    }

    /// <summary>
    /// Returns four adjacent pixels as they look on the film. Each pixel takes up two lanes, which contain sums of its samples.
    /// </summary>
    /// <param name="isCut">True to leave out the halos next to the thing.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public V3 Read(in Pixels pixels, V3 halo, bool isCut)
    {
        if (pixels.IsEmpty) return isCut ? default : Film.Show(halo, mood) * 2;
        fixed (int* light = _light)
        {
            V3 upper = Film.Show((Unpack(Vector256.Load(light + pixels.At)) * pixels.UpperShade & pixels.Upper) + halo, mood);
            V3 lower = Film.Show((Unpack(Vector256.Load(light + pixels.At + _stride)) * pixels.LowerShade & pixels.Lower) + halo, mood);
            return isCut ? (upper & pixels.Upper) + (lower & pixels.Lower) : upper + lower;
        }
    }

    /// <summary>Packs the square root of an eighth of the light, with ten bits per channel.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<int> Pack(V3 light)
    {
        return Part(light.X) | Part(light.Y) << 10 | Part(light.Z) << 20;

        static Vector256<int> Part(V part) => Whole(Vector256.Sqrt(Clamp(part * 0.125f)) * 1023 + F(0.5f));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static V3 Unpack(Vector256<int> packed)
    {
        return new(Part(packed), Part(packed >> 10), Part(packed >> 20));

        static V Part(Vector256<int> bits)
        {
            V root = Vector256.ConvertToSingle(bits & Vector256.Create(1023));
            return root * root * (8 / (1023f * 1023));
        }
    }
}
