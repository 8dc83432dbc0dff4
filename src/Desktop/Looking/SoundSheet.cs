using System.Globalization;
using SoundForge;

namespace Desktop;

/// <summary>Saves sounds as WAV files, to check new sounds.</summary>
static class SoundSheet
{
    /// <summary>Expects a folder and, to select some sounds, the beginnings of their names.</summary>
    public static int Run(Options options)
    {
        if (options.ToolArguments.Count == 0)
            throw new ArgumentException("--sounds takes a folder, and beginnings of names if not all are wanted.");
        string folder = options.ToolArguments[0];
        Directory.CreateDirectory(folder);
        foreach (string name in SoundBook.Names.Where(name => options.ToolArguments.Count == 1
            || options.ToolArguments.Skip(1).Any(start => name.StartsWith(start, StringComparison.OrdinalIgnoreCase))))
        {
            var wave = SoundBook.Make(name);
            File.WriteAllBytes(Path.Combine(folder, name + ".wav"), wave.ToFile());
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{wave.Seconds,6:0.00} s  {name}"));
        }
        return 0;
    }
}
