using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>Three numbers for each of eight samples: a position, a direction or a colour.</summary>
readonly struct V3(V x, V y, V z)
{
    const MethodImplOptions Inline = MethodImplOptions.AggressiveInlining;

    public readonly V X = x, Y = y, Z = z;

    public V3(Vector3 all) : this(F(all.X), F(all.Y), F(all.Z)) { }

    [MethodImpl(Inline)] public static V3 operator +(V3 a, V3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    [MethodImpl(Inline)] public static V3 operator *(V3 a, V3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);
    [MethodImpl(Inline)] public static V3 operator *(V3 a, V b) => new(a.X * b, a.Y * b, a.Z * b);
    [MethodImpl(Inline)] public static V3 operator *(V3 a, float b) => a * F(b);
    [MethodImpl(Inline)] public static V Dot(V3 a, Vector3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

    /// <summary>Returns the same directions with a length of 1.</summary>
    [MethodImpl(Inline)] public static V3 Unit(V3 a) => a * (V.One / Vector256.Sqrt(a.X * a.X + a.Y * a.Y + a.Z * a.Z + F(1e-12f)));

    /// <summary>Returns 0 where the mask is not set.</summary>
    [MethodImpl(Inline)] public static V3 operator &(V3 a, V mask) => new(a.X & mask, a.Y & mask, a.Z & mask);
}
