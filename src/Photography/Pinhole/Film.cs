using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>Converts light to the colours of a picture.</summary>
static class Film
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static V3 Show(V3 light, LightSetup mood)
    {
        V3 c = new(Curve(light.X * mood.Exposure), Curve(light.Y * mood.Exposure), Curve(light.Z * mood.Exposure));
        V grey = V3.Dot(c, new(0.299f, 0.587f, 0.114f));
        V strong = mood.IsNight ? Mix(0.86f, 1.16f, Smooth(0.05f, 0.4f, grey)) : F(1.16f);
        c = new(Mix(grey, c.X, strong), Mix(grey, c.Y, strong), Mix(grey, c.Z, strong));
        V warm = Smooth(0.1f, 0.8f, grey); // cool shadows, warm lights
        return new(Clamp(c.X * (F(0.2f) + Mix(0.95f, 1.04f, warm) * 0.8f)), Clamp(c.Y * (F(0.2f) + Mix(0.92f, 1.01f, warm) * 0.8f)),
            Clamp(c.Z * (F(0.2f) + Mix(1.06f, 0.94f, warm) * 0.8f)));
    }

    /// <summary>The film curve. Very bright light becomes white, as on real film.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static V Curve(V x) => Power(Max(Clamp(x * (x * 2.51f + F(0.03f)) / (x * (x * 2.43f + F(0.59f)) + F(0.14f))), F(1e-6f)), 1 / 2.2f);

    /// <summary>
    /// Reverses the film curve: returns the light for a value from 0 to 1. The different colours of shadows and bright areas are ignored.
    /// </summary>
    public static float LightOf(float seen)
    {
        seen *= seen;
        float a = 2.43f * seen - 2.51f, b = 0.59f * seen - 0.03f, c = 0.14f * seen;
        return (-b - MathF.Sqrt(MathF.Max(0, b * b - 4 * a * c))) / (2 * a);
    }
}
