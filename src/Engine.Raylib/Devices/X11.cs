using System.Runtime.InteropServices;

namespace Engine.Raylib;

/// <summary>Access to the X11 window system of Linux.</summary>
static unsafe class X11
{
    /// <summary>Returns the window's connection to the X server, or 0 if there is none, for example for a Wayland window.</summary>
    public static nint FindConnection() =>
        NativeLibrary.TryLoad("libGL.so.1", out nint gl) && NativeLibrary.TryGetExport(gl, "glXGetCurrentDisplay", out nint find)
            ? ((delegate* unmanaged[Cdecl]<nint>)find)() : 0;
}
