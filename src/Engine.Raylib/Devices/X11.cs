using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>Linux.</summary>
static unsafe class X11
{
    /// <summary>The window's own connection to the screen; 0 without one, as under a pure Wayland window.</summary>
    public static nint FindConnection() =>
        NativeLibrary.TryLoad("libGL.so.1", out nint gl) && NativeLibrary.TryGetExport(gl, "glXGetCurrentDisplay", out nint find)
            ? ((delegate* unmanaged[Cdecl]<nint>)find)() : 0;
}
