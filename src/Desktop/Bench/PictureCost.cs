using System.Diagnostics;
using Models;
using Photography;

namespace Desktop;

/// <summary>What pictures cost that nobody has taken before: processor time of all threads, in seconds.</summary>
static class PictureCost
{
    static readonly string[] Fighters = ["merc-1", "merc-3", "mob-1", "mob-3", "boss-1"],
        Clips = ["idle", "walk", "run", "attack", "death"];

    /// <summary>A fight: ruins of all houses, and figures that do all that they can.</summary>
    /// <param name="looks">What stands in the hood.</param>
    public static double OfFight(IEnumerable<string> looks)
    {
        const int Ruins = 26;
        string folder = Directory.CreateTempSubdirectory("bench-").FullName;
        Album album = new(folder, 64, Kinds.Find);
        var houses = looks.Where(static look => Kinds.Find(look) is { Lot: not 0, Moves: false });
        foreach (string house in houses.Take(Ruins)) album.Want($"{house}/ruin", 0);
        foreach (string fighter in Fighters) foreach (string clip in Clips) album.Want($"{fighter}/{clip}", 0);
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        while (album.Count > 0)
        {
            foreach (var (_, photo) in album.Work(1, Environment.ProcessorCount)) photo.Sheet!.Dispose();
            Thread.Yield();
        }
        double seconds = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds;
        Directory.Delete(folder, recursive: true);
        return seconds;
    }

    /// <summary>The first start on a new machine, until the hood is complete. It is another run of this program.</summary>
    /// <returns>Its largest size too, in megabytes.</returns>
    public static (double Seconds, double Memory) OfFirstStart()
    {
        string folder = Directory.CreateTempSubdirectory("bench-").FullName;
        string[] options =
        [
            "--start", "month", "--data", Path.Combine(folder, "data"), "--photos", Path.Combine(folder, "photos"),
            "--do", "home; complete", "--shot", Path.Combine(folder, "hood.png"),
        ];
        bool isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        if (isHosted) options = [Path.Combine(AppContext.BaseDirectory, "Vornhaven.dll"), .. options];
        ProcessStartInfo start = new(Environment.ProcessPath!, options) { Environment = { ["XDG_CACHE_HOME"] = folder } };
        using var game = Process.Start(start)!;
        double seconds = 0, memory = 0;
        while (!game.WaitForExit(20))
        {
            game.Refresh();
            (seconds, memory) = (Math.Max(seconds, game.TotalProcessorTime.TotalSeconds), Math.Max(memory, game.PeakWorkingSet64 / 1e6));
        }
        Directory.Delete(folder, recursive: true);
        return (seconds, memory);
    }
}
