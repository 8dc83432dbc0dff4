using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>The part that turns light into pictures.</summary>
sealed unsafe partial class SoftwareCamera
{
    readonly Print _print = new(unit / SamplesPerAxis);

    /// <summary>Returns a picture by day, and one of the parts that glow at night.</summary>
    /// <param name="isCut">True for a picture without a background.</param>
    /// <returns>Valid until the next picture is developed.</returns>
    public Print Develop(bool isCut) => Develop(0, _frame.Height / SamplesPerAxis, isCut);

    /// <summary>Develops only some rows.</summary>
    /// <param name="first">Row 0 begins a new picture.</param>
    /// <param name="isCut">True for a picture without a background.</param>
    public Print Develop(int first, int end, bool isCut)
    {
        const int Points = SamplesPerAxis * SamplesPerAxis;
        const float Faint = 6; // of 255; the faint edge of a halo is hardly visible, but would double the area that is drawn in each frame
        int width = _frame.Width / SamplesPerAxis, height = _frame.Height / SamplesPerAxis;
        var print = _print;
        if (first == 0) print.Clear(width, height, _frame.Corner);
        float* sums = stackalloc float[7 * 8];
        for (int y = first; y < Math.Min(end, height); y++)
        {
            for (int x = 0; x < width; x += 4)
            {
                var pixels = PixelsAt(x, y);
                V3 nightHalo = Night?.HaloAt(x, y) ?? default;
                // Very weak light is also visible on the film.
                if (isCut && pixels.IsEmpty && !Vector256.GreaterThanAny(nightHalo.X + nightHalo.Y + nightHalo.Z, F(0.00005f))) continue;
                Write(day!.Read(pixels, pixels.IsEmpty && isCut ? default : day.HaloAt(x, y), isCut), sums);
                Write(Night?.Read(pixels, nightHalo, isCut: false) ?? default, sums + 24);
                pixels.Count.Store(sums + 48);
                for (int i = 0; i < 4 && x + i < width; i++)
                {
                    float count = isCut ? sums[48 + 2 * i] + sums[49 + 2 * i] : Points;
                    float fade = count > 0 ? 1 : Print.Fade(x + i, y, width, height, 0.25f * unit); // halos fade before the edge
                    int to = (y * width + x + i) * 4;
                    for (int part = 0; part < 3; part++)
                    {
                        float light = (sums[part * 8 + 2 * i] + sums[part * 8 + 2 * i + 1]) * (255f / Points),
                            dark = (sums[24 + part * 8 + 2 * i] + sums[24 + part * 8 + 2 * i + 1]) * (255f / Points) * fade;
                        print.Day[to + part] = (byte)light;
                        print.Glow[to + part] = (byte)MathF.Max(0, dark - (count > 0 ? light * Daylight.Night.Tint[part] : Faint));
                    }
                    print.Day[to + 3] = (byte)(count * 255 / Points);
                }
            }
        }
        return print;
    }

    /// <summary>Returns one finished picture.</summary>
    /// <param name="isCut">True for a picture without a background.</param>
    /// <param name="shines">True to keep the halos of a thing without a background. They are half transparent.</param>
    /// <returns>Red, green, blue and opacity, top row first.</returns>
    public byte[] DevelopPoster(bool isCut, bool shines)
    {
        const float Points = SamplesPerAxis * SamplesPerAxis, Faint = 0.012f;
        var exposure = (day ?? Night)!;
        int width = _frame.Width / SamplesPerAxis, height = _frame.Height / SamplesPerAxis;
        byte[] picture = new byte[width * height * 4];
        float* sums = stackalloc float[4 * 8];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x += 4)
            {
                var pixels = PixelsAt(x, y);
                if (isCut && !shines && pixels.IsEmpty) continue;
                Write(exposure.Read(pixels, exposure.HaloAt(x, y), isCut: false), sums);
                pixels.Count.Store(sums + 24);
                for (int i = 0; i < 4 && x + i < width; i++)
                {
                    float* its = sums + 2 * i;
                    var color = new Vector4(its[0] + its[1], its[8] + its[9], its[16] + its[17], isCut ? its[24] + its[25] : Points) / Points;
                    float opacity = shines ? MathF.Max(MathF.Max(color.X, color.Y), MathF.Max(color.Z, color.W)) : color.W;
                    if (opacity < Faint) continue;
                    // The halo may have made the colour too bright for its opacity.
                    color = new Vector4(Vector3.Min(Vector3.One, color.AsVector3() / opacity), opacity) * 255 + new Vector4(0.5f);
                    for (int part = 0; part < 4; part++) picture[(y * width + x + i) * 4 + part] = (byte)color[part];
                }
            }
        }
        return picture;
    }

    static void Write(V3 light, float* to)
    {
        light.X.Store(to);
        light.Y.Store(to + 8);
        light.Z.Store(to + 16);
    }

    /// <summary>Returns four adjacent pixels, beginning with this one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Pixels PixelsAt(int x, int y)
    {
        int column = x * SamplesPerAxis - _frame.Left, row = y * SamplesPerAxis - _frame.Top, at = row * _seen.Stride + column;
        if (column < 0 || column >= _seen.Width || row < 0 || row >= _seen.Height) return default;
        fixed (int* faces = _seen.Faces)
        {
            V upper = IsSeen(faces + at), lower = IsSeen(faces + at + _seen.Stride);
            if ((upper.AsInt32() | lower.AsInt32()) == Vector256<int>.Zero) return default;
            V3 shade = eye.HasPerspective ? new(Vector3.One) : ShadeOf(_hollows.Read(column / SamplesPerAxis, row / SamplesPerAxis));
            return new()
            {
                At = at,
                Upper = upper,
                Lower = lower,
                UpperShade = shade * (V.One + EdgeAt(faces, at, row, column)),
                LowerShade = shade * (V.One + EdgeAt(faces, at + _seen.Stride, row + 1, column)),
            };
        }

        static V IsSeen(int* faces) => Vector256.GreaterThanOrEqual(Vector256.Load(faces), Vector256<int>.Zero).AsSingle();
    }

    /// <summary>Returns the colour of hollows, which are violet, not black.</summary>
    static V3 ShadeOf(V open) => new V3(Mix(0.4f, 1, open), Mix(0.28f, 1, open), Mix(0.46f, 1, open)) * 0.85f + new V3(new Vector3(0.15f));

    /// <summary>Returns the change of brightness at edges: convex edges get a light line, concave ones a dark line.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    V EdgeAt(int* faces, int at, int y, int x)
    {
        const float Breadth = 1 / 64f; // width of the line in units
        int wide = Math.Max(1, (int)MathF.Round(unit * Breadth)), stride = _seen.Stride;
        if (x < wide || y < wide || y >= _seen.Height - wide) return default;
        fixed (int* normals = _normals)
        {
            Vector256<int> right = Its(normals, wide), left = Its(normals, -wide), top = Its(normals, -wide * stride),
                bottom = Its(normals, wide * stride);
            V bend = (Part(right, 0) - Part(left, 0) + Part(top, 8) - Part(bottom, 8)) * (unit * Breadth / wide / 255);
            V strength = Min(Min(Part(right, 24), Part(left, 24)), Min(Part(top, 24), Part(bottom, 24))) / 255;
            V k = Min(Max(bend, F(-0.7f)), F(0.7f)) * strength;
            return k * Vector256.ConditionalSelect(Vector256.GreaterThan(k, V.Zero), F(0.55f * 0.75f), F(0.55f * 0.8f));
        }

        Vector256<int> Its(int* normals, int step) =>
            Vector256.Load(normals + at + step) & Vector256.GreaterThanOrEqual(Vector256.Load(faces + at + step), Vector256<int>.Zero);

        static V Part(Vector256<int> bits, int first) => Vector256.ConvertToSingle(bits >>> first & Vector256.Create(255));
    }
}
