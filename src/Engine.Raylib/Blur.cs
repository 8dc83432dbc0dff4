using System.Numerics;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Photographs the screen and blurs it, for what lies behind a window.</summary>
sealed class Blur : IDisposable
{
    readonly ShaderProgram _shader = new("", "blur.fs");

    /// <param name="screen">In pixels.</param>
    /// <returns>The texture belongs to the caller.</returns>
    public uint Photograph(Vector2 screen, int width, int height)
    {
        var sharp = Textures.New((int)screen.X, (int)screen.Y);
        Textures.CopyScreen(sharp);
        using Canvas other = new(width, height);
        Canvas result = new(width, height);
        Fill(result, sharp, 0.4f, 0); // its steps lie close together, so that no pixel of the screen is left out
        Fill(other, result.Picture, 0, 1);
        Fill(result, other.Picture, 1, 0);
        Fill(other, result.Picture, 0, 1.6f);
        Fill(result, other.Picture, 1.6f, 0);
        RL.UnloadTexture(sharp);
        return result.Release();
    }

    public void Dispose() => _shader.Dispose();

    /// <param name="across">Between two samples, in pixels of the smaller picture.</param>
    void Fill(Canvas to, Texture2D from, float across, float along) =>
        to.Fill(from, _shader, shader => shader.Set("stepv", new Vector2(across / to.Width, along / to.Height)));
}
