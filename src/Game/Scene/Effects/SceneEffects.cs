/*
 * Supplies the look of a particle effect for a name. Find searches the fixed table first, then the
 * fight effects, and last tries to read the name as that of an electric fence, so an earlier
 * source wins over a later one. Looks in the table are built once and handed out as shared
 * instances, while a fence look is built anew on each call, because its arms depend on the letters
 * at the end of the name. Coins and Kerb build table entries that differ only in colour or
 * direction.
 */
namespace Game;

/// <summary>Definitions of the particle effects, by the names used in the code and the configuration.</summary>
static class SceneEffects
{
    /// <summary>
    /// These must stay above the table: static fields are initialised in the order of the text, so
    /// a table placed before them would be filled with colours that are not yet set.
    /// </summary>
    static readonly Color Sand = new(0xE8D3AE), Soot = new(0x322E38), Ash = new(0x8F8A94), Gold = new(0xFFD45E), Pink = new(0xFF5E9C), Blue = new(0x4FD8FF), Bank = new(0x6FE08A), Hot = new(0xFF5A3C);

    /// <summary>
    /// Entries follow one of two patterns: a Burst count without Seconds, or a Rate together with
    /// Seconds = 0. Keys are compared exactly, including case, so "Target_Building" and
    /// "TARGET_BUILDING" would be different names. The indexer form lets a repeated key silently
    /// replace the earlier entry instead of throwing.
    /// </summary>
    static readonly Dictionary<string, ParticleLook> Known = new()
    {
        ["DAMAGE_SMOKE"] = new() { Life = 3.2f, Seconds = 0, Rate = 4, Spread = new(0.3f, 0, 0.3f), Speed = new(0.25f, 1.1f, -0.25f), Scatter = new(0.12f), Size = 0.28f, Growth = 0.7f, From = Soot with { A = 0.85f }, To = Ash with { A = 0.35f } },
        ["BUILD_DUST"] = new() { Life = 1.6f, Seconds = 0, Rate = 5, Spread = new(0.75f, 0, 0.75f), Speed = new(0, 0.45f, 0), Scatter = new(0.3f, 0.1f, 0.3f), Size = 0.2f, Growth = 0.45f, From = new Color(0xFFF3DC) with { A = 0.85f }, To = Sand with { A = 0.2f } },
        // Hides the moment in which the scaffolding is replaced by the finished building.
        ["BUILD_CLOUD"] = new() { Life = 1.1f, Burst = 30, Spread = new(0.9f, 0.2f, 0.9f), Speed = new(0, 0.7f, 0), Scatter = new(1.3f, 0.5f, 1.3f), Size = 0.5f, Growth = 0.6f, From = new Color(0xFFF6E4) with { A = 0.95f }, To = Sand with { A = 0 } },
        ["BUILD_STARS"] = new() { Shape = ParticleShape.Confetti, Life = 1.9f, Burst = 80, Spread = new(0.5f, 0.4f, 0.5f), Speed = new(0, 4.4f, 0), Scatter = new(2.2f, 1.7f, 2.2f), Fall = 5, Size = 0.032f, Colors = [Gold, Pink, Blue, Bank, Color.White], Shines = true },
        ["TRAINING_GLOW"] = new() { Shape = ParticleShape.Orb, Life = 1.8f, Seconds = 0, Rate = 4, Spread = new(0.6f, 0, 0.6f), Speed = new(0, 0.7f, 0), Size = 0.12f, From = Pink, To = Pink with { A = 0.4f }, Shines = true },
        ["RESEARCH_GLOW"] = new() { Shape = ParticleShape.Orb, Life = 2.4f, Seconds = 0, Rate = 4, Spread = new(0.6f, 0, 0.6f), Speed = new(0, 0.4f, 0), Turn = 100, Size = 0.13f, From = Blue, To = Blue with { A = 0.4f }, Shines = true },
        // Above buildings that are earning income.
        ["CASH_COMES_IN"] = new() { Shape = ParticleShape.Orb, Life = 1.5f, Seconds = 0, Rate = 0.7f, Spread = new(0.3f, 0, 0.3f), Speed = new(0, 0.8f, 0), Size = 0.13f, From = Gold, To = Gold with { A = 0.3f }, Shines = true },
        ["KETTLES_STEAM"] = new() { Life = 2.6f, Seconds = 0, Rate = 2.2f, Spread = new(0.12f, 0, 0.12f), Speed = new(0.2f, 0.7f, -0.2f), Scatter = new(0.08f), Size = 0.2f, Growth = 0.5f, From = Color.White with { A = 0.9f }, To = Color.White with { A = 0.25f } },
        ["OPEN_DOOR"] = new() { Shape = ParticleShape.Glow, Life = 1.2f, Burst = 1, Size = 0.5f, From = Gold with { A = 0.9f }, To = Gold with { A = 0.9f }, Shines = true },
        // Along one side of a street piece.
        ["KERB_SPARKS_X"] = Kerb(Vector3.UnitX),
        ["KERB_SPARKS_Z"] = Kerb(Vector3.UnitZ),
        ["RIPPLE_EFFECTS"] = new() { Life = 0.6f, Burst = 18, Scatter = new(2.2f, 0, 2.2f), Size = 0.12f, Growth = 0.12f, From = Color.White with { A = 0.8f }, To = Sand with { A = 0 } },
        ["UNIT_DROP"] = new() { Life = 0.5f, Burst = 9, Speed = new(0, 0.3f, 0), Scatter = new(1, 0.1f, 1), Size = 0.1f, Growth = 0.15f, From = Sand, To = Sand with { A = 0 } },
        ["TYRE_DUST"] = new()
        {
            Life = 0.95f, Burst = 3, Spread = new(0.28f, 0.05f, 0.28f), Speed = new(0, 0.55f, 0), Scatter = new(0.4f, 0.25f, 0.4f),
            Size = 0.13f, Growth = 0.34f, From = new Color(0xE8D2E6) with { A = 0.5f },
            To = new Color(0xA58FCB) with { A = 0 }, Shines = true
        },
        ["BOAT_WAKE"] = new() { Life = 2.6f, Burst = 4, Spread = new(0.3f, 0, 0.3f), Scatter = new(0.3f, 0, 0.3f),
            Size = 0.14f, Growth = 0.26f, From = Color.White with { A = 0.75f }, To = Color.White with { A = 0 } },
        // Seen from above while the camera descends through the clouds.
        ["NIGHT_CLOUDS"] = new() { Life = 1.7f, Burst = 48, Spread = new(34, 0, 34), Scatter = new(3, 0, 3), Size = 3.2f,
            Growth = 4.5f, From = new Color(0xC9BEFF) with { A = 0.6f }, To = new Color(0x8E7AE0) with { A = 0 }, Shines = true },
        ["Target_Building"] = new() { Shape = ParticleShape.Glow, Life = 0.9f, Seconds = 0, Rate = 2.4f, Size = 0.35f, Growth = 0.9f,
            From = Blue with { A = 0.55f }, To = Blue with { A = 0 }, Shines = true },
        ["KNOCKED_OUT_STARS"] = new() { Life = 1, Burst = 7, Speed = new(0, 0.9f, 0), Scatter = new(0.5f, 0.2f, 0.5f), Size = 0.09f, From = Gold, To = Gold, Shines = true },
        ["CollectCashSplash"] = Coins(Bank),
        ["CollectProductSplash"] = Coins(Hot),
        ["CollectCashSplashBounce"] = Coins(Bank),
        ["CollectProductSplashBounce"] = Coins(Hot),
        ["CollectXPSplashBounce"] = Coins(Blue),
        ["CollectSkillPointsSplashBounce"] = Coins(Pink),
    };

    /// <summary>
    /// Returns null if no source knows the name, so callers must expect that. The name itself must
    /// not be null, since the dictionary lookup throws on a null key. The idle prefix is tried
    /// before the attack prefix, and both lead to the same method with a different flag.
    /// </summary>
    public static ParticleLook? Find(string name) => Known.GetValueOrDefault(name) ?? FightEffects.Find(name) ?? Fence(name, SI_WallHelper.ELECTRIC_WALL_IDLE_PARTICLE_PREFIX, isStruck: false)
        ?? Fence(name, SI_WallHelper.ELECTRIC_WALL_ATTACK_PARTICLE_PREFIX, isStruck: true);

    /// <summary>Returns an effect of coins that jump up from the ground and bounce.</summary>
    static ParticleLook Coins(Color color) => new()
    {
        Shape = ParticleShape.Orb, Life = 1.7f, Burst = 6, Speed = new(0, 3.4f, 0), Scatter = new(1.2f, 0.8f, 1.2f), Fall = 9, Bounces = true, Size = 0.14f, Growth = -0.05f, From = color, To = color, Shines = true,
    };

    /// <summary>
    /// The single arm is two units long in the given direction: UnitX gives (2, 0, 0), UnitZ gives
    /// (0, 0, 2). Both kerb entries are otherwise identical.
    /// </summary>
    static ParticleLook Kerb(Vector3 way) => new()
    {
        Shape = ParticleShape.Spark, Life = 0.9f, Burst = 18, Arms = [2 * way], Speed = new(0, 1.7f, 0), Scatter = new(0.25f, 0.6f, 0.25f),
        Fall = 3.4f, Size = 0.045f, From = Color.White, To = Gold, Shines = true,
    };

    /// <summary>
    /// Returns the lightning between the wires of an electric fence. The
    /// last letters of the name are the sides on which the fence continues.
    /// </summary>
    static ParticleLook? Fence(string name, string prefix, bool isStruck)
    {
        // Null lets the chain in Find go on to the next prefix.
        if (!name.StartsWith(prefix, StringComparison.Ordinal)) return null;
        // One arm of half a unit for each letter after the prefix. The letters "LT" give (0.5, 0,
        // 0) and (0, 0, -0.5), so L is +x, R is -x and T is -z. Any other character counts as +z,
        // without an error for unknown ones, and a name that ends with the prefix gives no arms.
        Vector3[] arms = [.. name[prefix.Length..].Select(static side => side switch { 'L' => new Vector3(0.5f, 0, 0), 'R' => new(-0.5f, 0, 0), 'T' => new(0, 0, -0.5f), _ => new(0, 0, 0.5f) })];
        // A struck fence gets thicker arcs (0.05 instead of 0.032) at a Rate of 24 instead of 0.8,
        // limited by Seconds = 0.7. The idle fence keeps Seconds at 0, like the table entries that
        // have a Rate.
        return new()
        {
            Shape = ParticleShape.Arc, Life = isStruck ? 0.2f : 0.3f, Seconds = isStruck ? 0.7f : 0, Rate = isStruck ? 24 : 0.8f, Arms = arms, Spread = new(0, 0.3f, 0),
            Size = isStruck ? 0.05f : 0.032f, From = isStruck ? new(0xB8F4FF) : Blue, To = new(0x7A8CFF), Shines = true,
        };
    }
}
