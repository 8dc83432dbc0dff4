using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>Whoever watches a fight does not touch the mouse. The system would take him for gone, and turn the screen off.</summary>
static partial class SystemSleep
{
    /// <summary>Milliseconds after which most systems have to be told again. None turns its screen off sooner.</summary>
    const long Pause = 30_000;

    const uint ScreenNeeded = 2, FromNowOn = 0x80000000, Utf8 = 0x08000100;
    const int AtThisComputer = 0;

    static bool _wasWatched;
    static long _next;
    static uint _told;

    /// <param name="isWatched">Asked in each frame. While the player works elsewhere, the screen may sleep as ever.</param>
    public static void Follow(bool isWatched)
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

    /// <summary>Made when it is first asked for.</summary>
    static class Mac
    {
        public static readonly nint Name = CFStringCreateWithCString(0, "Vornhaven is played", Utf8);
    }
}
