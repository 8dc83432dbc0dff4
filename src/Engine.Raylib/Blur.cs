using System.Numerics;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Creates small, blurred copies of the screen as a background for windows.</summary>
sealed class Blur : IDisposable
{
    readonly ShaderProgram _shader = new("", "blur.fs");

    /// <param name="screen">Size of the screen in pixels.</param>
    /// <returns>The texture. The caller has to free it.</returns>
    public uint Photograph(Vector2 screen, int width, int height)
    {
        var sharp = Textures.New((int)screen.X, (int)screen.Y);
        Textures.CopyScreen(sharp);
        using Canvas other = new(width, height);
        Canvas result = new(width, height);
        Fill(result, sharp, 0.4f, 0); // small steps, so that every pixel of the screen is considered
        Fill(other, result.Picture, 0, 1);
        Fill(result, other.Picture, 1, 0);
        Fill(other, result.Picture, 0, 1.6f);
        Fill(result, other.Picture, 1.6f, 0);
        RL.UnloadTexture(sharp);
        return result.Release();
    }

    public void Dispose() => _shader.Dispose();

    /// <summary>Blurs a texture along one axis and writes the result to a canvas.</summary>
    /// <param name="across">Horizontal distance between two samples, in pixels of the canvas.</param>
    void Fill(Canvas to, Texture2D from, float across, float along) =>
        to.Fill(from, _shader, shader => shader.Set("stepv", new Vector2(across / to.Width, along / to.Height)));
}
