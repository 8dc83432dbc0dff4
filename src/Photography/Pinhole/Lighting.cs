using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>Calculates the light that surfaces reflect.</summary>
/// <param name="toEye">Direction towards the camera.</param>
sealed class Lighting(Vector3 toEye)
{
    /// <summary>Normal of a surface that reflects the sun to the camera.</summary>
    readonly Vector3 _half = Vector3.Normalize(Footprint.ToSun + toEye);

    /// <summary>Returns the light that eight samples reflect to the camera.</summary>
    /// <param name="sun">Share of the sunlight that arrives.</param>
    /// <param name="lamps">Light of the lamps that arrives.</param>
    /// <param name="gleam">Strength of the sun's reflection.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public V3 On(ref Points p, LightSetup mood, V sun, V3 lamps, V3 color, float gleam, float mirror)
    {
        var n = p.Normal;
        V open = p.Open, up = n.Y * 0.5f + F(0.5f);
        V3 dark = new(Mix(0.32f, 1, open), Mix(0.22f, 1, open), Mix(0.34f, 1, open)); // hollows become violet, not black
        V3 light = Mix(new V3(mood.Bounce), new V3(mood.Sky), up) * dark + new V3(mood.Sun) * (sun * Mix(0.75f, 1, open))
            + new V3(mood.Fill) * (Max(V3.Dot(n, mood.FillFrom), V.Zero) * open) + lamps * Mix(0.5f, 1, open);
        V3 result = color * light;
        V shine = gleam > 0 ? Power(Max(V3.Dot(n, _half), F(1e-6f)), p.Gloss) * (gleam * 0.55f) : V.Zero;
        if (gleam > 0) result += new V3(mood.Sun) * (shine * Min(V.One, sun * 3));
        if (mirror <= 0) return result;
        V facing = V3.Dot(n, toEye), away = V.One - Clamp(facing), high = Clamp((facing * n.Y * 2 - F(toEye.Y)) * 1.1f);
        V strong = (V.One + away * away * away * 2) * mirror; // reflections are stronger at flat angles
        result += Mix(new V3(mood.Horizon), new V3(mood.Sky * 1.25f), high) * (strong * Mix(0.4f, 1, open));
        return p.MirrorsLamps ? result + lamps * (strong * 0.9f) : result;
    }
}
