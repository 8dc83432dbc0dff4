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

    /// <param name="stays">It is shown in the next frame, too.</param>
    /// <returns>False when there is none from the frame before.</returns>
    public bool Show(Vector2 screen, bool stays = false)
    {
        bool shows = IsFresh && Fits(screen);
        if (!stays) Forget();
        if (!shows) return false;
        Rlgl.DisableColorBlend();
        RL.DrawTexturePro(_photo, new(0, 0, _photo.Width, -_photo.Height), new(0, 0, RL.GetScreenWidth(), RL.GetScreenHeight()), default, 0, Raylib_cs.Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
        OpenGl.Begin();
        return true;
    }

    public void Forget() => IsFresh = false;

    public void Dispose()
    {
        if (_photo.Id != 0) RL.UnloadTexture(_photo);
        _photo = default;
    }

    bool Fits(Vector2 screen) => (_photo.Width, _photo.Height) == ((int)screen.X, (int)screen.Y);
}
