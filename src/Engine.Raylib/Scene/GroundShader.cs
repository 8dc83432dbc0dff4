namespace Engine.Raylib;

/// <summary>Shader for the ground in the light of the current time, dry or wet.</summary>
sealed class GroundShader(TexturePage memory, LightMap map) : IDisposable
{
    /// <summary>
    /// Symbols for the variants of the shader: with lamps, with rain, during which the lamps are always on, and with sharpened pictures.
    /// </summary>
    static readonly string[][] Additions = [[], ["LAMPS"], ["LAMPS", "WET"], ["SHARP"], ["LAMPS", "SHARP"], ["LAMPS", "WET", "SHARP"]];

    /// <summary>One program for each variant, created when it is first needed.</summary>
    readonly ShaderProgram?[] _programs = new ShaderProgram?[Additions.Length];

    /// <param name="wet">From 0 for dry to 1 for wet.</param>
    public void Use(View view, Daylight light, float wet)
    {
        int added = (wet > 0 ? 2 : light.Lamps > 0.005f ? 1 : 0) + (view.Magnifies ? 3 : 0);
        var shader = _programs[added] ??= new("ground.vs", "ground.fs", Additions[added]);
        shader.Use();
        shader.Set("view", view.Box);
        shader.Set("plane", View.Plane);
        shader.Set("mapBox", LightMap.Box);
        shader.Set("lamps", light.Lamps);
        shader.Set("sun", light.Sun);
        shader.Set("sky", light.Sky);
        shader.Set("air", light.Air);
        shader.Set("wet", wet);
        memory.Bind(shader, view.Size);
        shader.SetTexture("groundMap", map.Texture.Id, 1);
        shader.SetTexture("mirror", map.Mirror.Id, 2);
    }

    public void Dispose()
    {
        foreach (var program in _programs) program?.Dispose();
    }
}
