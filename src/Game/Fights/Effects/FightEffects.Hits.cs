/*
 * Registers the looks of impacts by name, from small sparks to an explosion. The static
 * constructor calls AddHits between AddShots and AddHouses, and Find serves the finished looks
 * afterwards. Add keeps the first layer as the base look and puts the others into its Over list,
 * so the order of the arguments decides what lies in front. Find does not throw for an unknown
 * name, so a name changed here must also change wherever weapons refer to it.
 */
using static Engine.ParticleShape;

namespace Game;

/// <summary>Effects where a shot hits.</summary>
static partial class FightEffects
{
    static void AddHits()
    {
        // Sparks uses its defaults here: speed 3.2 gives an upward speed of 1.6 and a scatter of
        // (3.2, 2.24, 3.2). They live for 0.34 seconds and so outlast the light, which takes 0.16.
        Add("HIT_SPARKS", Light(0.16f, 0.5f, Fire), Sparks(9, Fire));
        // The type is written out because this is the only layer. A bare new() would be taken for
        // the whole ReadOnlySpan and would not compile.
        Add("HIT_STARS", new ParticleLook { Shape = Orb, Life = 0.5f, Burst = 6, Speed = new(0, 1.4f, 0),
            Scatter = new(1.4f, 0.5f, 1.4f), Fall = 3, Size = 0.085f, Growth = -0.05f, From = Yellow, To = Fire });
        // The smoke lives for 0.9 seconds, twice as long as the flames, so it remains after them.
        // It comes first to stay behind them, and ends with alpha 0 so that it dissolves.
        Add("HIT_FLAME",
            new() { Shape = Billow, Life = 0.9f, Burst = 3, Spread = new(0.15f), Speed = new(0, 1.1f, 0),
                Size = 0.14f, Growth = 0.3f, From = Soot with { A = 0.7f }, To = Ash with { A = 0 } },
            Light(0.3f, 0.8f, Fire),
            new() { Shape = Billow, Life = 0.45f, Burst = 8, Spread = new(0.18f), Speed = new(0, 1.2f, 0),
                Scatter = new(0.7f, 0.4f, 0.7f), Size = 0.17f, Growth = -0.08f, From = Yellow, To = Ember, Shines = true });
        Add("HIT_SAUCE",
            new() { Shape = Billow, Life = 0.45f, Burst = 10, Speed = new(0, 1.8f, 0), Scatter = new(1.5f, 0.9f, 1.5f),
                Fall = 7, Size = 0.1f, Growth = -0.04f, From = new(0xFF6A50), To = Sauce, Shines = true },
            new() { Shape = Orb, Life = 0.5f, Burst = 4, Speed = new(0, 2.2f, 0),
                Scatter = new(1.6f, 0.8f, 1.6f), Fall = 8, Size = 0.05f, From = Sauce, To = Sauce });
        // Two glows make the light stronger, although each keeps the alpha Soft.
        Add("HIT_SPARK", Light(0.25f, 1, Blue, burst: 2), Sparks(12, Blue, speed: 4));
        Add("STUNG", new ParticleLook { Shape = Arc, Life = 0.18f, Seconds = 0, Rate = 9, Spread = new(0.2f, 0.1f, 0.2f), Size = 0.04f,
            Arms = [new(0.15f, 1.1f, 0), new(-0.15f, 1.1f, 0), new(0, 1.1f, 0.2f)], From = Ice, To = Volt, Shines = true });
        // The light lasts for 0.35 seconds, the same as Seconds of the arcs, so change both
        // together.
        Add("HIT_BEAM",
            new() { Shape = Arc, Life = 0.16f, Seconds = 0.35f, Rate = 34,
                Arms = [new(0.12f, 1.5f, 0), new(-0.2f, 1.5f, 0.15f), new(0.1f, 1.5f, -0.2f)], Size = 0.07f, From = Ice, To = Volt,
                Shines = true },
            Light(0.35f, 1.1f, Blue, burst: 2), Sparks(10, Blue, speed: 4));
        Add("HIT_PLASTER", Light(0.5f, 0.6f, Leaf), new() { Shape = Orb, Life = 0.8f, Burst = 7, Spread = new(0.25f),
            Speed = new(0, 1.1f, 0), Scatter = new(0.3f), Size = 0.06f, Growth = -0.03f, From = Mint, To = Leaf });
        Add("HIT_POPCORN", new ParticleLook { Shape = Billow, Life = 0.7f, Burst = 12, Speed = new(0, 2.6f, 0),
            Scatter = new(1.8f, 0.9f, 1.8f), Fall = 8, Size = 0.075f, From = Cream, To = Yellow, Shines = true });
        Add("HIT_FEATHERS", new ParticleLook { Shape = ParticleShape.Confetti, Life = 1.5f, Burst = 12, Speed = new(0, 1.3f, 0),
            Scatter = new(1.3f, 0.6f, 1.3f), Fall = 1.6f, Size = 0.04f, Colors = [Color.White, Cream, Ash], Shines = true });

        // The explosion takes 0.6 seconds, and its smoke 1.7 seconds.
        Add("HIT_BLAST",
            new() { Shape = Billow, Life = 1.7f, Burst = 13, Spread = new(0.45f, 0.3f, 0.45f), Speed = new(0, 1.5f, 0),
                Scatter = new(1, 0.6f, 1), Size = 0.3f, Growth = 0.4f, From = Soot with { A = 0.8f }, To = Ash with { A = 0 } },
            new() { Shape = ParticleShape.Confetti, Life = 1.3f, Burst = 20, Speed = new(0, 5.4f, 0), Scatter = new(3, 2, 3),
                Fall = 11, Size = 0.055f, Colors = [new(0xC2553C), new(0x5A4A54), Cream, new(0x8A6A5A)] },
            new() { Shape = Billow, Life = 0.62f, Burst = 14, Spread = new(0.3f, 0.25f, 0.3f), Speed = new(0, 1.4f, 0),
                Scatter = new(1.9f, 1.3f, 1.9f), Size = 0.42f, Growth = -0.26f, From = Fire, To = Ember, Shines = true },
            new() { Shape = Billow, Life = 0.5f, Burst = 9, Spread = new(0.18f), Speed = new(0, 1.2f, 0),
                Scatter = new(1.2f, 0.9f, 1.2f), Size = 0.32f, Growth = -0.1f, From = Cream, To = Yellow, Shines = true },
            Sparks(16, Fire, speed: 7, life: 0.6f),
            Light(0.45f, 2.4f, Fire));
    }
}
