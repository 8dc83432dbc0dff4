using System.Numerics;

namespace Engine;

/// <summary>The monitor with the game's window. The window replaces this default with the real monitor.</summary>
public class Display
{
    /// <summary>Resolution of the monitor in pixels.</summary>
    public virtual Vector2 Native => new(1920, 1080);

    /// <summary>Pixels per inch; 0 if unknown.</summary>
    public virtual float Dpi => 96;

    /// <summary>The part of the window that is not covered by a camera or rounded corners, in pixels. Null for the whole window.</summary>
    public Rect? SafeArea { get; set; }

    /// <summary>Resolution of the scene relative to the window, from 0 to 1. The interface always has the full resolution.</summary>
    public float Sharpness { get; set; } = 1;

    /// <summary>True in full-screen mode.</summary>
    public virtual bool IsFull { get; protected set; }

    public virtual void Fill() => IsFull = true;

    /// <param name="width">Inner width of the window in pixels.</param>
    /// <param name="height">Inner height of the window in pixels.</param>
    public virtual void ShowWindow(int width, int height) => IsFull = false;
}
