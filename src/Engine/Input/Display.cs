using System.Numerics;

namespace Engine;

/// <summary>The screen that the game's window stands on. The window puts the real one in the place of this one.</summary>
public class Display
{
    /// <summary>Of the whole screen, in pixels.</summary>
    public virtual Vector2 Native => new(1920, 1080);

    /// <summary>Pixels an inch; 0 when it does not tell.</summary>
    public virtual float Dpi => 96;

    /// <summary>The part of the game's window that no camera or rounded corner takes away, in pixels; null for all of it.</summary>
    public Rect? SafeArea { get; set; }

    /// <summary>Pixels of the scene's picture for each of the window's, from 0 to 1. The interface is always sharp.</summary>
    public float Sharpness { get; set; } = 1;

    /// <summary>The game takes all of it.</summary>
    public virtual bool IsFull { get; protected set; }

    public virtual void Fill() => IsFull = true;

    /// <param name="width">Of the inside of the window, in pixels.</param>
    /// <param name="height">Likewise.</param>
    public virtual void ShowWindow(int width, int height) => IsFull = false;
}
