namespace Engine.Raylib;

/// <summary>
/// Counts how often the left button goes down. raylib only knows whether it is down at the end of a frame, so each system is asked
/// in its own way.
/// </summary>
abstract class PressCounter
{
    /// <summary>The window has to be open, on this thread.</summary>
    public static PressCounter Open() =>
        OperatingSystem.IsWindows() ? new WindowsPresses() : OperatingSystem.IsMacOS() ? new MacPresses() : new X11Presses();

    /// <summary>Since it was asked the last time.</summary>
    public abstract int Take();
}
