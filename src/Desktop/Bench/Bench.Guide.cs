using System.Diagnostics;
using Game;

namespace Desktop;

/// <summary>Measures the pointer and the speaker of the tutorial, and the search for the next suggestion.</summary>
sealed partial class Bench
{
    void MeasureGuide()
    {
        const int Rounds = 8;
        GoHome();
        double led = 0, alone = 0;
        long allocated = 0;
        for (int round = 0; round < Rounds; round++) // alternately, because the speed of the computer varies
        {
            TutorialManager.instance.ShowPointer(new()
            {
                target = PlayModeOverlayWindowCtrl.instance!.BuildButton.Node, characterImageSpriteNameLeft = "girl_default",
                characterMessage = "Build a Product Lab, honey. Hot sauce, the illegal kind.",
            });
            led += Work();
            allocated = Math.Max(allocated, Median(_bytes));
            TutorialManager.HidePointer();
            alone += Work();
        }
        table.Add("hand and speaker of the guide", (led - alone) / Rounds * _pace, "ms of all processors by which they make frames longer", 1);
        table.Add("allocated while the hand is there", allocated, "bytes, median", 0);
        table.Add("search for what could be built next", MeasureSearch() * _pace, "ms, the longest in a frame", 1);

        // Without a graphics card, all processors take part in drawing. Their total time is more precise than the duration of a frame.
        double Work()
        {
            const int Frames = 60;
            Play(Frames);
            var before = Environment.CpuUsage.TotalTime;
            Play(Frames);
            return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames / Environment.ProcessorCount;
        }
    }

    /// <summary>Returns the time of the fastest round, because other programs can only slow it down.</summary>
    static double MeasureSearch()
    {
        const int Most = 3;
        double fastest = double.MaxValue;
        for (int round = 0; round < 10; round++)
        {
            double longest = 0;
            var search = new SuggestionSearch(Most).Run(static _ => { });
            for (bool goesOn = true; goesOn;)
            {
                long start = Stopwatch.GetTimestamp();
                goesOn = search.MoveNext();
                longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            fastest = Math.Min(fastest, longest);
        }
        return fastest;
    }
}
