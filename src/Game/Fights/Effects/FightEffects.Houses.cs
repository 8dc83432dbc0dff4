/*
 * Registers the looks of buildings that burn, lose fragments or collapse, and of breaking fences.
 * AddHouses fills the same dictionary as AddShots and AddHits and runs after them, so a name
 * repeated here would replace theirs. Chips builds the fragments for two of the effects, which
 * therefore move alike and differ only in their colours.
 */
using static Engine.ParticleShape;

namespace Game;

/// <summary>Effects of buildings that are hit or destroyed.</summary>
static partial class FightEffects
{
    static void AddHouses()
    {
        // Each layer has a Rate and no Burst, with Seconds at 0, so the fire is fed steadily
        // instead of starting with one puff. Smoke and flames drift the same way, but the smoke is
        // faster and lives longer: 0.35 * 2.6 is about 0.9 units along each ground axis, against
        // 0.1 * 0.7 = 0.07 for the flames. The glow comes last and tints the layers behind it, so
        // it must stay transparent.
        Add("FLAMES",
            new() { Shape = Billow, Life = 2.6f, Seconds = 0, Rate = 7, Spread = new(0.3f, 0, 0.3f), Speed = new(0.35f, 1.7f, -0.35f),
                Scatter = new(0.2f, 0.3f, 0.2f), Size = 0.24f, Growth = 0.75f, From = Soot, To = Ash with { A = 0 } },
            new() { Shape = Billow, Life = 0.7f, Seconds = 0, Rate = 26, Spread = new(0.3f, 0.05f, 0.3f), Speed = new(0.1f, 1.5f, -0.1f),
                Scatter = new(0.25f, 0.4f, 0.25f), Size = 0.25f, Growth = -0.17f, From = Fire, To = Ember, Shines = true },
            new() { Shape = Billow, Life = 0.45f, Seconds = 0, Rate = 22, Spread = new(0.18f, 0.03f, 0.18f), Speed = new(0, 1.3f, 0),
                Scatter = new(0.15f, 0.3f, 0.15f), Size = 0.17f, Growth = -0.11f, From = Cream, To = Yellow, Shines = true },
            new() { Shape = Glow, Life = 0.4f, Seconds = 0, Rate = 5, Spread = new(0.1f), Speed = new(0, 0.6f, 0),
                Size = 1.1f, From = Fire with { A = 0.55f }, To = Ember with { A = 0.55f } });

        // Changes to the motion or number of these fragments belong in Chips, and affect SPLINTERS
        // as well.
        Add("CHIPS", Chips(new(0xF2A088), Cream, Sand));
        Add("SPLINTERS", Chips(new(0x8A6A5A), Sand, Cream));

        // The dust is as wide as the building, but stays low, so that the collapsing storeys are visible above it.
        Add("COLLAPSE_DUST",
            new() { Shape = Billow, Life = 2.2f, Burst = 18, Spread = new(1.1f, 0, 1.1f), Speed = new(0, 0.3f, 0),
                Scatter = new(1.2f, 0.25f, 1.2f), Size = 0.55f, Growth = 0.5f, From = Sand, To = Sand with { A = 0 } },
            new() { Shape = Billow, Life = 2, Burst = 26, Spread = new(0.95f, 0, 0.95f), Speed = new(0.35f, 0.25f, 0.35f),
                Scatter = new(1.1f, 0.2f, 1.1f), Size = 0.4f, Growth = 0.45f, From = Cream, To = Sand with { A = 0 } },
            new() { Shape = ParticleShape.Confetti, Life = 1.5f, Burst = 34, Spread = new(0.6f, 0.6f, 0.6f), Speed = new(0, 4.6f, 0),
                Scatter = new(3.2f, 2.2f, 3.2f), Fall = 9, Size = 0.085f, Colors = [new(0xF2A088), Cream, new(0x23A6A0), new(0x6A5A66)] });
        // A smaller COLLAPSE_DUST: 6 puffs instead of 18 and 26, and 10 fragments instead of 34.
        // The dust has no vertical spread, so it starts in a flat layer.
        Add("FENCE_DUST",
            new() { Shape = Billow, Life = 0.9f, Burst = 6, Spread = new(0.4f, 0, 0.4f), Speed = new(0, 0.4f, 0),
                Scatter = new(0.8f, 0.2f, 0.8f), Size = 0.22f, Growth = 0.3f, From = Sand, To = Sand with { A = 0 } },
            new() { Shape = ParticleShape.Confetti, Life = 0.9f, Burst = 10, Spread = new(0.3f, 0.4f, 0.3f),
                Speed = new(0, 3.2f, 0), Scatter = new(2, 1.4f, 2), Fall = 9, Size = 0.06f, Colors = [Sand, Cream, new(0x8A6A5A)] });
    }

    /// <summary>Fragments that fly off when a building is hit.</summary>
    static ParticleLook Chips(params Color[] colors) => new()
    {
        Shape = ParticleShape.Confetti, Life = 0.55f, Burst = 6, Spread = new(0.15f), Speed = new(0, 2.4f, 0),
        Scatter = new(1.5f, 0.9f, 1.5f), Fall = 9, Size = 0.055f, Colors = colors,
    };
}
