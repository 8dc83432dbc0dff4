using System.Diagnostics;
using Basics;
using Catalogue;
using Content;

namespace Desktop;

/// <summary>What it takes to read the whole authored game.</summary>
static class Configuration
{
    /// <returns>Milliseconds once everything is warm, and megabytes that the catalogue keeps.</returns>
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
