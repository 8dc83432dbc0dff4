using System.Numerics;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// PERF: without a graphics card, the hood takes most of a frame, and this time is needed to open
/// a window after a click. So the hood is replaced by a still picture from the previous frame.
/// </summary>
sealed class Still : IDisposable
{
    Texture2D _photo;

    /// <summary>True if the picture is recent enough to be shown.</summary>
    public bool IsFresh { get; private set; }

    /// <summary>Copies everything that has been drawn so far.</summary>
    /// <param name="screen">Size of the screen in pixels.</param>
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

    /// <summary>True if the picture has been drawn in the current frame.</summary>
    public bool IsShown { get; private set; }

    /// <summary>Draws the picture if it is recent enough.</summary>
    public void Show(Vector2 screen)
    {
        IsShown = IsFresh && Fits(screen);
        if (!IsShown) return;
        Rlgl.DisableColorBlend();
        RL.DrawTexturePro(_photo, new(0, 0, _photo.Width, -_photo.Height),
            new(0, 0, RL.GetScreenWidth(), RL.GetScreenHeight()), default, 0, Raylib_cs.Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
        OpenGl.Flush();
    }

    /// <summary>Marks the picture as no longer shown, at the end of the frame or when something covers it.</summary>
    /// <param name="stays">Whether the picture can be shown in the next frame, too.</param>
    public void EndFrame(bool stays) => (IsShown, IsFresh) = (false, IsFresh && stays);

    public void Dispose()
    {
        if (_photo.Id != 0) RL.UnloadTexture(_photo);
        _photo = default;
    }

    bool Fits(Vector2 screen) => (_photo.Width, _photo.Height) == ((int)screen.X, (int)screen.Y);
}
