using System.Runtime.InteropServices;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// Counts presses on macOS. The system counts them for all programs
/// together, so they only apply while the cursor is on the active window.
/// </summary>
sealed partial class MacPresses : PressCounter
{
    const int Hardware = 1, LeftMouseDown = 1;

    uint _before = Count(Hardware, LeftMouseDown);

    public override int Take()
    {
        uint now = Count(Hardware, LeftMouseDown);
        int presses = (int)(now - _before);
        _before = now;
        return RL.IsWindowFocused() && RL.IsCursorOnScreen() ? presses : 0;
    }

    [LibraryImport("/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices",
        EntryPoint = "CGEventSourceCounterForEventType")]
    private static partial uint Count(int source, int kind);
}
