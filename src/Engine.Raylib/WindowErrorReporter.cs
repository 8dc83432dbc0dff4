using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// HACK: if the window cannot be opened, raylib only logs the reason, continues and
/// crashes. This class reads the log, shows the player a clear message and exits.
/// </summary>
static unsafe partial class WindowErrorReporter
{
    const string NoWindow = "GLFW: Failed to initialize", Error = "GLFW: Error: ";

    /// <summary>GLFW error codes for a driver without OpenGL, or with a version that is too old.</summary>
    static readonly string[] NoGraphics = ["65542", "65543", "65545"];

    static string _title = "", _last = "";

    /// <summary>Starts reading the log. Call it before opening the window.</summary>
    public static void Watch(string title)
    {
        _title = title;
        RL.SetTraceLogCallback(&Read);
    }

    public static void Unwatch() => RL.SetTraceLogCallback(&Logging.LogConsole);

    /// <summary>Called by raylib for each line of its log.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Read(int level, sbyte* text, sbyte* values)
    {
        string line = Logging.GetLogMessage((nint)text, (nint)values);
        if (line.StartsWith(Error, StringComparison.Ordinal)) _last = line[Error.Length..];
        if (Array.Exists(NoGraphics, _last.StartsWith))
            Tell($"{_title} needs a graphics driver with OpenGL 3.3. Please install the newest one for your graphics card.");
        else if (line.StartsWith(NoWindow, StringComparison.Ordinal)) Tell($"{_title} cannot open its window. {_last}");
        else return;
        Environment.Exit(1);
    }

    static void Tell(string message)
    {
        const uint Stop = 0x10;
        Console.Error.WriteLine(message);
        if (OperatingSystem.IsWindows()) _ = ShowMessage(0, message, _title, Stop); // a program started from an icon has no console
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint window, string text, string title, uint kind);
}
