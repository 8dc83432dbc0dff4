using System.Numerics;

namespace Engine;

/// <summary>Rain, snow and clouds, each from 0 to 1.</summary>
/// <param name="Clouds">Reduce the sunlight and turn on the lamps earlier.</param>
public readonly record struct Weather(float Rain = 0, float Snow = 0, float Clouds = 0)
{
    /// <summary>Returns the daylight, dimmed by this weather.</summary>
    public Daylight Dim(Daylight light)
    {
        float dark = MathF.Max(Clouds * 0.55f, MathF.Max(Rain, Snow * 0.45f));
        if (dark == 0) return light;
        Vector3 grey = new(0.56f, 0.65f, 0.84f);
        return light with
        {
            Sun = light.Sun * float.Lerp(1, 0.1f, dark),
            Sky = light.Sky * float.Lerp(1, 0.62f, dark),
            Tint = light.Tint * Vector3.Lerp(Vector3.One, grey, dark),
            Lamps = MathF.Max(light.Lamps, 0.45f * dark),
            Low = light.Low * (1 - 0.8f * dark),
            Air = light.Air with { A = MathF.Min(1, light.Air.A + 0.35f * MathF.Max(Rain, Snow)) },
        };
    }
}
