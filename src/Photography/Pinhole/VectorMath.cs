using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics.X86;

namespace Photography;

/// <summary>
/// The functions of a shader language for eight values at a time. Where .NET
/// has a fast and an exact version of an operation, the fast one is used.
/// </summary>
static class VectorMath
{
    const MethodImplOptions Inline = MethodImplOptions.AggressiveInlining;

    [MethodImpl(Inline)] public static V F(float value) => Vector256.Create(value);
    [MethodImpl(Inline)] public static V Mix(V a, V b, V t) => a + (b - a) * t;
    [MethodImpl(Inline)] public static V Mix(float a, float b, V t) => F(a) + t * (b - a);
    [MethodImpl(Inline)] public static V3 Mix(V3 a, V3 b, V t) => new(Mix(a.X, b.X, t), Mix(a.Y, b.Y, t), Mix(a.Z, b.Z, t));
    [MethodImpl(Inline)] public static V Min(V a, V b) => Vector256.MinNative(a, b);
    [MethodImpl(Inline)] public static V Max(V a, V b) => Vector256.MaxNative(a, b);
    [MethodImpl(Inline)] public static V Clamp(V x) => Min(Max(x, V.Zero), V.One);
    [MethodImpl(Inline)] public static V Step(float edge, V x) => Vector256.GreaterThanOrEqual(x, F(edge)) & V.One;
    [MethodImpl(Inline)] public static V Fract(V x) => x - Vector256.Floor(x);
    [MethodImpl(Inline)] public static V Mod(V x, V n) => x - n * Vector256.Floor(x / n);
    [MethodImpl(Inline)] public static Vector256<int> Whole(V x) => Vector256.ConvertToInt32Native(x);

    /// <summary>Reads eight numbers from different positions. Without AVX2, they are read one by one.</summary>
    [MethodImpl(Inline)]
    public static unsafe V Gather(float* from, Vector256<int> at) => Avx2.IsSupported ? Avx2.GatherVector256(from, at, 4)
        : Vector256.Create(from[at[0]], from[at[1]], from[at[2]], from[at[3]], from[at[4]], from[at[5]], from[at[6]], from[at[7]]);

    [MethodImpl(Inline)]
    public static V Smooth(float from, float to, V x)
    {
        V t = Clamp((x - F(from)) * (1 / (to - from)));
        return t * t * (F(3) - t * 2);
    }

    /// <summary>Raises positive numbers to a power. The result is exact to about one in ten thousand.</summary>
    [MethodImpl(Inline)]
    public static V Power(V x, float exponent)
    {
        var bits = x.AsInt32();
        V whole = Vector256.ConvertToSingle((bits >> 23) - Vector256.Create(127)),
            m = ((bits & Vector256.Create(0x7FFFFF)) | Vector256.Create(0x3F800000)).AsSingle();
        V log = whole + ((((F(-0.0784406762f) * m + F(0.626032182f)) * m + F(-2.07833517f)) * m + F(4.02921139f)) * m + F(-2.49835315f));
        V y = Max(log * exponent, F(-120)), floor = Vector256.Floor(y), part = y - floor;
        V two = (((F(0.0136703095f) * part + F(0.0517449978f)) * part + F(0.241604357f)) * part + F(0.692972922f)) * part + F(1.0000035f);
        return (two.AsInt32() + (Whole(floor) << 23)).AsSingle();
    }

    /// <summary>Returns a random number from 0 to 1, which is always the same for a point.</summary>
    [MethodImpl(Inline)]
    public static V Chance(V x, V y)
    {
        var g = Vector256.Create(0x9E3779B9u);
        var b = x.AsUInt32();
        var h = ((b ^ (b >> 15)) * g) ^ y.AsUInt32();
        h = (h ^ (h >> 15)) * g;
        h = (h ^ (h >> 15)) * g;
        return Vector256.ConvertToSingle((h >> 8).AsInt32()) * (1 / 16777216f);
    }

    /// <summary>Returns soft noise with one spot per unit.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static V Noise(V x, V y)
    {
        V i = Vector256.Floor(x), j = Vector256.Floor(y), u = x - i, v = y - j;
        u *= u * (F(3) - u * 2);
        v *= v * (F(3) - v * 2);
        return Mix(Mix(Chance(i, j), Chance(i + V.One, j), u), Mix(Chance(i, j + V.One), Chance(i + V.One, j + V.One), u), v);
    }

    /// <summary>Returns noise with spots of three sizes.</summary>
    public static V Clouds(V x, V y) => Noise(x, y) * 0.5f + Noise(x * 2.03f + F(7.1f), y * 2.03f + F(7.1f)) * 0.3f
        + Noise(x * 4.1f + F(3.7f), y * 4.1f + F(3.7f)) * 0.2f;

    /// <summary>Returns noise that repeats every 8 units, so that photographed ground can be tiled without seams.</summary>
    /// <param name="cells">Spots per unit.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static V Tiling(V x, V y, float cells)
    {
        x *= cells;
        y *= cells;
        V n = F(8 * cells), i = Vector256.Floor(x), j = Vector256.Floor(y), u = x - i, v = y - j, i1 = Mod(i + V.One, n),
            j1 = Mod(j + V.One, n);
        (i, j) = (Mod(i, n), Mod(j, n));
        u *= u * (F(3) - u * 2);
        v *= v * (F(3) - v * 2);
        return Mix(Mix(Chance(i, j), Chance(i1, j), u), Mix(Chance(i, j1), Chance(i1, j1), u), v);
    }

    public static V TilingClouds(V x, V y, float cells) =>
        Tiling(x, y, cells) * 0.5f + Tiling(x + F(3.5f), y + F(3.5f), cells * 2) * 0.3f
            + Tiling(x + F(1.5f), y + F(1.5f), cells * 4) * 0.2f;

    /// <summary>Returns 1 on the lines at whole numbers, with soft edges that are one sample wide.</summary>
    /// <param name="slope">Change of x from one sample to the next.</param>
    [MethodImpl(Inline)]
    public static V Line(V x, float width, V slope)
    {
        V f = Vector256.Abs(Fract(x + F(0.5f)) - F(0.5f)), t = Clamp((f - F(width)) / (slope * 1.2f + F(1e-6f)));
        return V.One - t * t * (F(3) - t * 2);
    }
}
