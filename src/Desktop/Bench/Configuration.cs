using System.Diagnostics;
using Basics;
using Catalogue;
using Content;

namespace Desktop;

/// <summary>Measures how long it takes to read the whole configuration, and its memory.</summary>
static class Configuration
{
    /// <returns>Milliseconds after a warm-up, and megabytes that the catalogue occupies.</returns>
    public static (double Time, double Memory) Measure()
    {
        const int Rounds = 7;
        List<double> times = [];
        long before = GC.GetTotalMemory(forceFullCollection: true);
        Items? items = null;
        for (int i = 0; i < Rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            items = Items.Read(Json.Parse(MasterFile.Text));
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        double kept = (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6;
        GC.KeepAlive(items);
        return (Bench.Median(times), kept);
    }
}
