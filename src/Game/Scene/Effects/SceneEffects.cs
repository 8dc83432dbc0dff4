namespace Game;

/// <summary>The effects that scene and configuration ask for by name.</summary>
static class SceneEffects
{
    static readonly Color Sand = new(0xE8D3AE), Soot = new(0x4A4552), Ash = new(0xB9B2BE), Gold = new(0xFFD45E), Pink = new(0xFF5E9C), Blue = new(0x4FD8FF);

    static readonly Dictionary<string, ParticleLook> Known = new()
    {
        ["DAMAGE_SMOKE"] = new() { Life = 3.2f, Seconds = 0, Rate = 4, Spread = new(0.5f, 0, 0.5f), Speed = new(0.25f, 1.1f, -0.25f), Scatter = new(0.12f), Size = 0.28f, Growth = 0.7f, From = Soot with { A = 0.75f }, To = Ash with { A = 0.1f } },
        ["COLLAPSE_DUST"] = new() { Life = 1.6f, Burst = 26, Spread = new(1, 0.3f, 1), Speed = new(0, 0.5f, 0), Scatter = new(1.5f, 0.4f, 1.5f), Size = 0.45f, Growth = 0.9f, From = Sand, To = Ash with { A = 0 } },
        ["BUILD_DUST"] = new() { Life = 1.5f, Seconds = 0, Rate = 3, Spread = new(1, 0, 1), Speed = new(0, 0.35f, 0), Scatter = new(0.3f, 0.1f, 0.3f), Size = 0.16f, Growth = 0.4f, From = Sand with { A = 0.8f }, To = Sand with { A = 0 } },
        ["BUILD_STARS"] = new() { Life = 1.3f, Burst = 46, Spread = new(0.7f, 0.4f, 0.7f), Speed = new(0, 3.6f, 0), Scatter = new(1.7f, 1.2f, 1.7f), Fall = 5, Size = 0.15f, Growth = -0.06f, From = Gold, To = Pink, Shines = true },
        ["TRAINING_GLOW"] = new() { Life = 1.8f, Seconds = 0, Rate = 5, Spread = new(0.8f, 0, 0.8f), Speed = new(0, 0.9f, 0), Size = 0.08f, From = Gold, To = Gold with { A = 0 }, Shines = true },
        ["RESEARCH_GLOW"] = new() { Life = 1.8f, Seconds = 0, Rate = 5, Spread = new(0.8f, 0, 0.8f), Speed = new(0, 0.9f, 0), Size = 0.08f, From = Blue, To = Blue with { A = 0 }, Shines = true },
        ["UNIT_DROP"] = new() { Life = 0.5f, Burst = 9, Speed = new(0, 0.3f, 0), Scatter = new(1, 0.1f, 1), Size = 0.1f, Growth = 0.15f, From = Sand, To = Sand with { A = 0 } },
        ["KNOCKED_OUT_STARS"] = new() { Life = 1, Burst = 7, Speed = new(0, 0.9f, 0), Scatter = new(0.5f, 0.2f, 0.5f), Size = 0.09f, From = Gold, To = Gold, Shines = true },
    };

    public static ParticleLook? Find(string name) => Known.GetValueOrDefault(name);
}
