using static Engine.ParticleShape;

namespace Game;

/// <summary>
/// The effects of weapons and hits, by the names in the table of weapons. Each effect consists of several layers, from back to front.
/// </summary>
static partial class FightEffects
{
    static readonly Color Soot = new(0x3A3440), Ash = new(0x9A94A0), Sand = new(0xF4DDB8),
        Cream = new(0xFFF3D6), Yellow = new(0xFFE35A), Fire = new(0xFF8A1E), Ember = new(0xC8441E),
        Blue = new(0x4FD8FF), Ice = new(0xB8F4FF), Volt = new(0x7A8CFF), Sauce = new(0xF0382A),
        Pink = new(0xFF5E9C), Mint = new(0x9AF59A), Leaf = new(0x3FC46A), Wood = new(0x8A5A3A);

    const float Soft = 0.42f;

    static readonly Dictionary<string, ParticleLook> Known = [];

    static FightEffects()
    {
        AddShots();
        AddHits();
        AddHouses();
    }

    public static ParticleLook? Find(string name) => Known.GetValueOrDefault(name);

    static void Add(string name, params ReadOnlySpan<ParticleLook> backToFront) =>
        Known[name] = backToFront[0] with { Over = [.. backToFront[1..]] };

    /// <param name="bow">Height of the curve, as a part of the distance.</param>
    static void AddThrown(string name, float bow, params ReadOnlySpan<ParticleLook> backToFront) =>
        Add(name, [backToFront[0] with { Bow = bow }, .. backToFront[1..]]);

    /// <summary>A transparent glow. An opaque one would look like a white disc on the pavement by day.</summary>
    static ParticleLook Light(float seconds, float size, Color color, int burst = 1) =>
        new() { Shape = Glow, Life = seconds, Burst = burst, Size = size, From = color with { A = Soft }, To = color with { A = Soft } };

    static ParticleLook Sparks(int burst, Color color, float speed = 3.2f, float life = 0.34f) => new()
    {
        Shape = Spark, Life = life, Burst = burst, Speed = new(0, speed / 2, 0),
        Scatter = new(speed, speed * 0.7f, speed), Fall = 8, Size = 0.028f, From = Cream, To = color, Shines = true,
    };
}
