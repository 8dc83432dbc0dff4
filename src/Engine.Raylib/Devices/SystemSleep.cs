using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>
/// Keeps the screen on while the game runs. During a long fight there may be no input, and the system would turn the screen off.
/// </summary>
static partial class SystemSleep
{
    /// <summary>Milliseconds after which most systems have to be notified again. No system turns the screen off sooner.</summary>
    const long Pause = 30_000;

    const uint ScreenNeeded = 2, FromNowOn = 0x80000000, Utf8 = 0x08000100;
    const int AtThisComputer = 0;

    static bool _wasWatched;
    static long _next;
    static uint _told; // identifies the notification on macOS

    /// <summary>Called once per frame.</summary>
    /// <param name="isWatched">False while the player uses another program. The screen may then turn off as usual.</param>
    public static void Update(bool isWatched)
    {
        long now = Environment.TickCount64;
        if (isWatched == _wasWatched && now < _next) return;
        (_wasWatched, _next) = (isWatched, now + Pause);
        if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(isWatched ? FromNowOn | ScreenNeeded : FromNowOn);
        else if (isWatched && OperatingSystem.IsMacOS()) _ = IOPMAssertionDeclareUserActivity(Mac.Name, AtThisComputer, ref _told);
        else if (isWatched && X11.FindConnection() is not 0 and var screen) _ = XResetScreenSaver(screen);
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport("/System/Library/Frameworks/IOKit.framework/IOKit")]
    private static partial int IOPMAssertionDeclareUserActivity(nint name, int kind, ref uint id);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CFStringCreateWithCString(nint allocator, string text, uint encoding);

    /// <summary>A separate class, so that the string is only created on macOS.</summary>
    static class Mac
    {
        public static readonly nint Name = CFStringCreateWithCString(0, "Vornhaven is played", Utf8);
    }
}
