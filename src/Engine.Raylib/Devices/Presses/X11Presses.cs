using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>
/// Counts presses on Linux, with a callback that the X library calls for each event before adding it to the queue of the window.
/// </summary>
sealed unsafe partial class X11Presses : PressCounter
{
    const int ButtonPress = 4, Left = 1;

    static delegate* unmanaged[Cdecl]<nint, void*, byte*, int> _before;
    static int _presses;

    public X11Presses()
    {
        if (X11.FindConnection() is not 0 and var display) _before = Watch(display, ButtonPress, &Count);
    }

    public override int Take() => Interlocked.Exchange(ref _presses, 0);

    /// <returns>The previous callback.</returns>
    [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged[Cdecl]<nint, void*, byte*, int> Watch(nint display,
        int kind, delegate* unmanaged[Cdecl]<nint, void*, byte*, int> convert);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Count(nint display, void* made, byte* sent)
    {
        if (sent[1] == Left) Interlocked.Increment(ref _presses);
        return _before(display, made, sent);
    }
}
