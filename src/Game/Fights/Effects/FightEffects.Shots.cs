/*
 * Registers the looks of muzzle flashes and projectiles. ShotEffects.Fire shows the flash at the
 * weapon and then passes the projectile's name to Shoot, with both ends of the path and the flight
 * time. Add is for shots without a curve; AddThrown also stores the height of the curve, in the
 * backmost layer only. Most projectiles combine Flying for the body with Smoke for the trail,
 * while hoses send out many short-lived particles.
 */
using static Engine.ParticleCourse;
using static Engine.ParticleShape;

namespace Game;

/// <summary>Effects at the weapon and in the air.</summary>
static partial class FightEffects
{
    /// <summary>Seconds for which a drop or a flame from a hose is visible.</summary>
    const float Stream = 0.42f;

    /// <summary>
    /// Flying leaves Life at 0, because the time in the air depends on the shot and is given to
    /// Shoot by the caller.
    /// </summary>
    static void AddShots()
    {
        Add("MUZZLE_FLASH", Light(0.13f, 0.62f, Fire, burst: 2), new() { Shape = Billow, Life = 0.12f, Burst = 3,
            Spread = new(0.05f), Scatter = new(0.6f), Size = 0.11f, From = Cream, To = Yellow, Shines = true });
        // The smoke stays for about half a second after the light has gone, and fades to alpha 0
        // instead of vanishing suddenly.
        Add("MUZZLE_SMOKE",
            Light(0.16f, 0.7f, Fire),
            new() { Shape = Billow, Life = 0.7f, Burst = 5, Spread = new(0.08f), Speed = new(0, 0.7f, 0),
                Scatter = new(0.5f, 0.2f, 0.5f), Size = 0.12f, Growth = 0.2f, From = Cream with { A = 0.9f }, To = Ash with { A = 0 } });
        // Only the glow at the nozzle; the flames themselves are in SHOT_FLAME.
        Add("MUZZLE_FLAME", Light(0.45f, 0.55f, Fire));
        Add("MUZZLE_SAUCE", new ParticleLook { Shape = Billow, Life = 0.4f, Burst = 5, Speed = new(0, 0.7f, 0),
            Scatter = new(0.9f, 0.5f, 0.9f), Fall = 6, Size = 0.06f, From = Sauce, To = Sauce, Shines = true });
        Add("MUZZLE_SPARK", Light(0.2f, 0.7f, Blue, burst: 2), Sparks(5, Blue));
        Add("MUZZLE_POPCORN", new ParticleLook { Shape = Billow, Life = 0.45f, Burst = 6, Speed = new(0, 1.6f, 0),
            Scatter = new(1.2f, 0.6f, 1.2f), Fall = 6, Size = 0.07f, From = Cream, To = Yellow, Shines = true });

        Add("SHOT_BULLET", Flying(Spark, 0.045f, new(0xFFDF7A)));
        // The bow is a part of the distance: at 5 units, 0.1 makes the curve 0.5 units high.
        AddThrown("SHOT_PEBBLE", 0.1f, Flying(Orb, 0.075f, Ash));
        // The trail comes first and thus carries the bow. The glow needs the alpha Soft, or it
        // would be an opaque disc around the orb.
        AddThrown("SHOT_FLARE", 0.06f, Smoke(0.7f, 0.08f, Pink), Flying(Glow, 0.55f, Pink with { A = Soft }), Flying(Orb, 0.09f, Pink));
        // Uses Add, so the rocket gets no bow, unlike the flare with the same kinds of layers.
        Add("SHOT_ROCKET", Smoke(0.9f, 0.1f, Cream), Flying(Glow, 0.7f, Fire with { A = Soft }), Flying(Spark, 0.055f, new(0xE0303C)));
        AddThrown("SHOT_BOMB", 0.25f, Smoke(0.4f, 0.05f, Ash), Flying(Glow, 0.35f, Fire with { A = Soft }), Flying(Orb, 0.16f, Soot));
        AddThrown("SHOT_COCONUT", 0.3f, Smoke(0.35f, 0.06f, Sand), Flying(Orb, 0.2f, Wood));
        // the harpoon pulls a rope behind it
        Add("SHOT_HARPOON", new() { Shape = Orb, Course = Trails, Life = 0.5f, Rate = 70, Size = 0.025f, From = Cream, To = Cream },
            Flying(Spark, 0.065f, Ice));
        AddThrown("SHOT_STAMP", 0.08f, Smoke(0.5f, 0.05f, new(0x7A4ED8)), Flying(ParticleShape.Confetti, 0.11f, Wood));
        AddThrown("SHOT_PLASTER", 0.12f, Smoke(0.5f, 0.05f, Mint), Flying(ParticleShape.Confetti, 0.085f, new(0xFFCFA8)));
        // The trail is made of single feathers, not Smoke: a Rate of 9 instead of 46 keeps them
        // apart, and they sink slowly.
        AddThrown("SHOT_GULL", 0.2f, new() { Shape = ParticleShape.Confetti, Course = Trails, Life = 0.9f, Rate = 9, Fall = 0.8f,
            Size = 0.03f, Colors = [Color.White, Cream] }, Flying(Bird, 0.24f, Color.White));
        // Eight pieces fly together, and Scatter keeps them from lying on one another. Flying
        // cannot be used, because it has a Burst of 1.
        AddThrown("SHOT_POPCORN", 0.15f, new ParticleLook { Shape = Billow, Course = Flies, Life = 0,
            Burst = 8, Scatter = new(0.7f), Size = 0.08f, From = Cream, To = Yellow, Shines = true });
        // Burst gives one arc at once, and Rate adds more during the 0.2 seconds. The last one has
        // gone after at most 0.2 + 0.14 = 0.34 seconds.
        Add("SHOT_SPARK", new ParticleLook { Shape = Arc, Life = 0.14f, Seconds = 0.2f,
            Burst = 1, Rate = 14, Size = 0.07f, From = Ice, To = Volt, Shines = true });
        // rises above the target and comes down on it
        AddThrown("SHOT_CHARGE", 0.45f, Smoke(0.5f, 0.05f, Volt), Flying(Glow, 0.55f, Blue with { A = Soft }), Flying(Orb, 0.08f, Ice));

        // Flames and liquids from a hose
        Add("SHOT_FLAME",
            new() { Shape = Glow, Course = Flies, Life = Stream, Seconds = 0.7f, Rate = 8, Size = 0.5f,
                Growth = 0.5f, From = Fire with { A = 0.3f }, To = Fire with { A = 0.3f } },
            new() { Shape = Billow, Course = Flies, Life = Stream, Seconds = 0.7f, Rate = 46, Scatter = new(0.6f),
                Fall = -1, Size = 0.1f, Growth = 0.2f, From = new(0xFFA030), To = new(0xF03A18), Shines = true },
            new() { Shape = Billow, Course = Flies, Life = Stream, Seconds = 0.7f, Rate = 40, Scatter = new(0.3f),
                Fall = -1, Size = 0.07f, Growth = 0.07f, From = Color.White, To = Yellow, Shines = true });
        // Shares Stream and the 0.7 seconds with SHOT_FLAME, so both hoses keep the same timing,
        // but the liquid flies in a curve and the flames do not.
        AddThrown("SHOT_SAUCE", 0.12f, new ParticleLook { Shape = Billow, Course = Flies, Life = Stream, Seconds = 0.7f,
            Rate = 50, Scatter = new(0.25f), Size = 0.09f, Growth = 0.05f, From = new(0xFF6A50), To = Sauce, Shines = true });
    }

    /// <summary>The projectile itself.</summary>
    static ParticleLook Flying(ParticleShape shape, float size, Color color) =>
        new() { Shape = shape, Course = Flies, Life = 0, Burst = 1, Size = size, From = color, To = color, Shines = true };

    /// <summary>The smoke that a projectile leaves behind in the air.</summary>
    static ParticleLook Smoke(float life, float size, Color color) =>
        new() { Shape = Billow, Course = Trails, Life = life, Rate = 46, Scatter = new(0.1f),
            Size = size, Growth = size * 1.6f, From = color, To = color with { A = 0 } };
}
