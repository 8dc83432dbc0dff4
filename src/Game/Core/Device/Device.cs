using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>The computer that the game runs on.</summary>
public static partial class Device
{
    public static string Model => RuntimeInformation.RuntimeIdentifier;
    public static string Name => Environment.MachineName;
    public static string Type => "Desktop";
    public static string ProcessorType => RuntimeInformation.ProcessArchitecture.ToString();

    /// <summary>Language of the operating system, such as "en". The game itself is only available in English.</summary>
    public static string Language =>
        LanguageCode().Match(Environment.GetEnvironmentVariable("LANG") ?? "") is { Success: true } code ? code.Value : "en";

    /// <summary>Name and version, such as "Linux 6.1.0".</summary>
    public static string OperatingSystem => SystemName().Match(RuntimeInformation.OSDescription).Value;

    /// <summary>Starts a program, or opens a file or address with the default program.</summary>
    internal static void Open(ProcessStartInfo program)
    {
        try
        {
            Process.Start(program)?.Dispose();
        }
        catch (Win32Exception)
        {
            UIController.instance?.ShowError("Your computer has no program for this.");
        }
    }

    [GeneratedRegex(@"^\D+\w+[.\d+]*")]
    private static partial Regex SystemName();

    [GeneratedRegex("^[a-z]{2}(?=_)")]
    private static partial Regex LanguageCode();
}
