using System.Numerics;

namespace Engine;

/// <summary>What comes from the sky. Each from 0 to 1.</summary>
/// <param name="Clouds">Take the sun, and let the lamps come on early.</param>
public readonly record struct Weather(float Rain = 0, float Snow = 0, float Clouds = 0)
{
    /// <summary>The light of the hour below these clouds.</summary>
    public Daylight Dim(Daylight light)
    {
        float dark = MathF.Max(Clouds, MathF.Max(Rain, Snow * 0.5f));
        if (dark == 0) return light;
        Vector3 grey = new(0.66f, 0.73f, 0.88f);
        return light with
        {
            Sun = light.Sun * float.Lerp(1, 0.42f, dark),
            Sky = light.Sky * float.Lerp(1, 0.86f, dark),
            Tint = light.Tint * Vector3.Lerp(Vector3.One, grey, dark),
            Lamps = MathF.Max(light.Lamps, 0.3f * dark),
            Low = light.Low * (1 - 0.8f * dark),
        };
    }
}
