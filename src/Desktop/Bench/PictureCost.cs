using System.Diagnostics;
using Models;
using Photography;

namespace Desktop;

/// <summary>Measures how long it takes to render pictures that are not cached, in seconds of processor time on all threads.</summary>
static class PictureCost
{
    static readonly string[] Fighters = ["merc-1", "merc-3", "mob-1", "mob-3", "boss-1"],
        Clips = ["idle", "walk", "run", "attack", "death"];

    /// <summary>Measures the pictures for a fight: the ruins of all buildings, and units with all their animations.</summary>
    /// <param name="looks">Names of the models in the hood.</param>
    public static double OfFight(IEnumerable<string> looks)
    {
        const int Ruins = 26;
        string folder = Directory.CreateTempSubdirectory("bench-").FullName;
        Album album = new(folder, 64, Kinds.Find);
        var houses = looks.Where(static look => Kinds.Find(look) is { LotColor: not 0, Moves: false });
        foreach (string house in houses.Take(Ruins)) album.Request($"{house}/ruin", 0);
        foreach (string fighter in Fighters) foreach (string clip in Clips) album.Request($"{fighter}/{clip}", 0);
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

    /// <summary>
    /// Measures the first start on a new computer until the hood is complete. It starts this program again in another process.
    /// </summary>
    /// <returns>Seconds of processor time, and the maximum memory in megabytes.</returns>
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
