namespace Photography;

/// <summary>How the light of many lamps meets at night: strong colours in a dark city, where a plain sum would be white.</summary>
static class Neon
{
    /// <summary>What the ground throws back. Faint light is lost in the dark, and the brighter it is, the slower it grows.</summary>
    /// <param name="light">Of all lamps together.</param>
    public static Vector3 OnGround(Vector3 light)
    {
        const float Strength = 2.5f, Most = 0.85f, Slow = 1.9f, Toe = 0.25f;
        light *= new Vector3(0.425f, 0.475f, 0.575f);
        float grey = (light.X + light.Y + light.Z) / 3;
        return Strengthen(light, Strength) * (Most * grey / ((1 + Slow * grey) * (grey + Toe)));
    }

    /// <summary>Takes a colour further away from grey.</summary>
    public static Vector3 Strengthen(Vector3 light, float strength) =>
        Vector3.Max(Vector3.Lerp(new((light.X + light.Y + light.Z) / 3), light, strength), Vector3.Zero);
}
