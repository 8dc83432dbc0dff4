using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// HACK: without a window raylib goes on all the same, and falls. Before that it logs what is wrong: then the player reads it in
/// plain words, and the program ends.
/// </summary>
static unsafe partial class OpeningTrouble
{
    const string NoWindow = "GLFW: Failed to initialize", Error = "GLFW: Error: ";

    /// <summary>What the window library says about a driver without OpenGL, or with too little of it.</summary>
    static readonly string[] NoGraphics = ["65542", "65543", "65545"];

    static string _title = "", _last = "";

    /// <summary>From now until the window is open.</summary>
    public static void Watch(string title)
    {
        _title = title;
        RL.SetTraceLogCallback(&Read);
    }

    public static void Unwatch() => RL.SetTraceLogCallback(&Logging.LogConsole);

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
        if (OperatingSystem.IsWindows()) _ = ShowMessage(0, message, _title, Stop); // who clicks an icon has no console
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint window, string text, string title, uint kind);
}
