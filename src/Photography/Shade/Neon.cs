namespace Photography;

/// <summary>Mixes the light of many lamps at night. Their colours remain strong, while a plain sum would be white.</summary>
static class Neon
{
    /// <summary>
    /// Returns the light that the ground reflects. Faint light disappears in the dark, and bright light grows more slowly.
    /// </summary>
    /// <param name="light">Sum of all lamps.</param>
    public static Vector3 OnGround(Vector3 light)
    {
        const float Strength = 2.5f, Most = 0.85f, Slow = 1.9f, Toe = 0.25f;
        light *= new Vector3(0.425f, 0.475f, 0.575f);
        float grey = (light.X + light.Y + light.Z) / 3;
        return Saturate(light, Strength) * (Most * grey / ((1 + Slow * grey) * (grey + Toe)));
    }

    /// <summary>Makes a colour more saturated.</summary>
    public static Vector3 Saturate(Vector3 light, float strength) =>
        Vector3.Max(Vector3.Lerp(new((light.X + light.Y + light.Z) / 3), light, strength), Vector3.Zero);
}
