namespace Engine.Raylib;

/// <summary>
/// Counts how often the left mouse button is pressed. raylib only knows whether it is down
/// at the end of a frame, so this needs a different solution for each operating system.
/// </summary>
abstract class PressCounter
{
    /// <summary>
    /// Creates the counter for this operating system. Must be called on the thread of the window, after the window has been opened.
    /// </summary>
    public static PressCounter Open() =>
        OperatingSystem.IsWindows() ? new WindowsPresses() : OperatingSystem.IsMacOS() ? new MacPresses() : new X11Presses();

    /// <summary>Returns the number of presses since the last call.</summary>
    public abstract int Take();
}
