using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>How light falls on surfaces and comes back from them.</summary>
/// <param name="toEye">Where all of it is looked at from.</param>
sealed class Lighting(Vector3 toEye)
{
    /// <summary>A surface that looks there mirrors the sun.</summary>
    readonly Vector3 _half = Vector3.Normalize(Footprint.ToSun + toEye);

    /// <param name="sun">How much of it arrives.</param>
    /// <param name="lamps">Of the street, with how far they reach up.</param>
    /// <param name="gleam"><inheritdoc cref="Points.Gleam"/></param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public V3 On(ref Points p, Mood mood, V sun, V3 lamps, V3 color, float gleam, float mirror)
    {
        var n = p.Normal;
        V open = p.Open, up = n.Y * 0.5f + F(0.5f);
        V3 dark = new(Mix(0.32f, 1, open), Mix(0.22f, 1, open), Mix(0.34f, 1, open)); // corners go violet, not black
        V3 light = Mix(new V3(mood.Bounce), new V3(mood.Sky), up) * dark + new V3(mood.Sun) * (sun * Mix(0.75f, 1, open))
            + new V3(mood.Fill) * (Max(V3.Dot(n, mood.FillFrom), V.Zero) * open) + lamps * Mix(0.5f, 1, open);
        V3 result = color * light;
        V shine = gleam > 0 ? Power(Max(V3.Dot(n, _half), F(1e-6f)), p.Gloss) * (gleam * 0.55f) : V.Zero;
        if (gleam > 0) result += new V3(mood.Sun) * (shine * Min(V.One, sun * 3));
        if (mirror <= 0) return result;
        V facing = V3.Dot(n, toEye), away = V.One - Clamp(facing), high = Clamp((facing * n.Y * 2 - F(toEye.Y)) * 1.1f);
        V strong = (V.One + away * away * away * 2) * mirror; // and stronger the flatter one looks at it
        result += Mix(new V3(mood.Horizon), new V3(mood.Sky * 1.25f), high) * (strong * Mix(0.4f, 1, open));
        return p.MirrorsLamps ? result + lamps * (strong * 0.9f) : result;
    }
}
