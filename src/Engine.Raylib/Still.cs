using System.Numerics;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// PERF: without a graphics card the hood takes most of a frame, and what a click opens needs that time for itself. So a photograph
/// of the hood, taken in the frame before, stands in for it.
/// </summary>
sealed class Still : IDisposable
{
    Texture2D _photo;

    /// <summary>From the frame before.</summary>
    public bool IsFresh { get; private set; }

    /// <summary>Of all that has been drawn so far.</summary>
    /// <param name="screen">In pixels.</param>
    public void Take(Vector2 screen)
    {
        if (!Fits(screen))
        {
            Dispose();
            _photo = Textures.New((int)screen.X, (int)screen.Y);
        }
        Textures.CopyScreen(_photo);
        IsFresh = true;
    }

    /// <summary>It lies on the screen of this frame.</summary>
    public bool IsShown { get; private set; }

    /// <summary>If there is one from the frame before.</summary>
    public void Show(Vector2 screen)
    {
        IsShown = IsFresh && Fits(screen);
        if (!IsShown) return;
        Rlgl.DisableColorBlend();
        RL.DrawTexturePro(_photo, new(0, 0, _photo.Width, -_photo.Height),
            new(0, 0, RL.GetScreenWidth(), RL.GetScreenHeight()), default, 0, Raylib_cs.Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
        OpenGl.Begin();
    }

    /// <summary>What is drawn from now on lies above it, or hides it.</summary>
    /// <param name="stays">It can be shown in the next one, too.</param>
    public void Leave(bool stays) => (IsShown, IsFresh) = (false, IsFresh && stays);

    public void Dispose()
    {
        if (_photo.Id != 0) RL.UnloadTexture(_photo);
        _photo = default;
    }

    bool Fits(Vector2 screen) => (_photo.Width, _photo.Height) == ((int)screen.X, (int)screen.Y);
}
