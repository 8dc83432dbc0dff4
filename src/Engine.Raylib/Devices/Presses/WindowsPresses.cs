/*
 * A hook on the window's thread raises a static counter, which Take reads and resets in one atomic
 * step.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>Counts presses on Windows, with a hook that receives each message that the window takes from its queue.</summary>
sealed unsafe partial class WindowsPresses : PressCounter
{
    const int Mouse = 7, Taken = 0, LeftButtonDown = 0x201;

    /// <summary>
    /// Static because the native callback has no instance to refer to.
    /// </summary>
    static int _presses;

    /// <summary>
    /// The hook only covers the calling thread, which must therefore be the one that handles the
    /// window's messages.
    /// </summary>
    public WindowsPresses() => Watch(Mouse, &Count, 0, GetCurrentThreadId());

    public override int Take() => Interlocked.Exchange(ref _presses, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Count(int what, nint message, nint details)
    {
        // Messages that are only peeked at carry another code; counting them too would count a
        // press twice.
        if (what == Taken && message == LeftButtonDown) Interlocked.Increment(ref _presses);
        return PassOn(0, what, message, details);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowsHookExW")]
    private static partial nint Watch(int kind, delegate* unmanaged[Stdcall]<int, nint, nint, nint> count, nint module, uint thread);

    [LibraryImport("user32", EntryPoint = "CallNextHookEx")]
    private static partial nint PassOn(nint hook, int what, nint message, nint details);

    [LibraryImport("kernel32")]
    private static partial uint GetCurrentThreadId();
}
