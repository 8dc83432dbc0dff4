/*
 * Plays a fixed series of scenes in a real window and prints times, allocations and draw calls for
 * each. Print sets the order, and later steps rely on the state that earlier ones leave, such as
 * the loaded hood and the open ranking. Play fills the two shared lists anew on each call, so a
 * step must print its figures before it plays again.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Raylib;
using Game;

namespace Desktop;

/// <summary>The numbers that a change must not make worse. Times are worth comparing only beside those of the calibration loop.</summary>
sealed class Measure(Window window, App game, HomeCtrl home)
{
    const float Frame = 1 / 60f;

    readonly List<double> _times = [];
    readonly List<long> _bytes = [];

    public void Print()
    {
        var scene = window.Scene!;
        window.FramesPerSecond = 0;
        Console.WriteLine($"{"calibration loop",-34} {Calibrate():0.0} ms");
        Play(1);
        Line("first frame", $"{Age():0} ms after the start");
        scene.Hurries = true;
        Play(int.MaxValue, () => scene.Waiting == 0);
        Line("complete hood", $"{Age():0} ms after the start, {scene.Taken} looks photographed, longest frames {Longest()} ms");
        scene.Hurries = false;
        Play(60);
        Line("hood", $"{home.Hood.Layout.Buildings.Count} buildings, {game.Scene.Standing.Length} things that stand, {game.Scene.Moving.Length} that move");

        // The ranking stays open for the zooms and the resizing, so their figures include a window
        // above the hood.
        var ranking = home.OpenRanks();
        Play(60);
        foreach (float hour in new[] { 13f, 23 })
            foreach (float zoom in new[] { 3f, 6, 12, 25 }) MeasureZoom(hour, zoom);
        // Shifting by 20 bits turns bytes into units of 1,048,576 bytes.
        Line("memory", $"{Process.GetCurrentProcess().WorkingSet64 >> 20} MB");
        MeasureResizing();
        ranking.Close();
        Play(60);
        MeasureChange();
    }

    /// <summary>The hood under an open window, while the camera moves.</summary>
    void MeasureZoom(float hour, float zoom)
    {
        game.Scene.Hour = hour;
        home.Hood.Zoom = zoom;
        Play(30);
        int step = 0;
        // The condition never ends the run; it only moves the camera before each frame, from x =
        // -2 to 0.98 in 150 steps.
        Play(150, () =>
        {
            home.Hood.Middle = new Vector2(-2 + step++ * 0.02f, 2);
            return false;
        });
        // Sorting makes index 75 the median and index 15 the limit of the fastest tenth. Both
        // indexes depend on the 150 frames above. From here on, times no longer match _bytes by
        // position.
        _times.Sort();
        int clean = _bytes.Count(static bytes => bytes == 0); // the clocks over the roofs write new texts each second
        Line($"{(hour < 20 ? "day" : "night")}, zoom {zoom}", $"{_times[75]:0.0} ms, best tenth {_times[15]:0.0} ms, 0 bytes in {clean} of 150 frames, {Calls} draw calls");
    }

    /// <summary>Letters of every size are needed once; they must not spread over many pages.</summary>
    void MeasureResizing()
    {
        for (int i = 1; i <= 10; i++)
        {
            game.Screen.Resize(new(1280 - 13 * i, 720 - 7 * i), game.Screen.PixelsPerUnit);
            window.Draw(game);
        }
        Play(2);
        Line("after ten resizes", $"{Calls} draw calls");
    }

    /// <summary>A building of a kind that has not been seen before.</summary>
    void MeasureChange()
    {
        home.Hood.Zoom = 7;
        Play(90);
        // Takes the building nearest to the middle of the view, so that the change happens in
        // sight. The layout must have at least one building.
        var building = home.Hood.Layout.Buildings.MinBy(it => Vector2.Distance(new(it.Node.Position.X, it.Node.Position.Z), home.Hood.Middle))!;
        // Picks the other diner if the building already has the first, so the look really changes.
        building.Look = building.Look == "diner/9" ? "diner/8" : "diner/9";
        Play(int.MaxValue, () => building.Node.Look!.IsReady);
        Line("new look during play", $"there after {_times.Sum():0} ms, longest frames {Longest()} ms");
        building.IsCarried = true;
        Play(60);
        building.IsCarried = false;
        Play(60);
        Line("put down", $"longest frames {Longest()} ms while the ground gives way");
    }

    /// <summary>
    /// The four longest frames of the last Play, longest first: 4, 30, 8, 12 and 9 ms give "30, 12,
    /// 9, 8".
    /// </summary>
    string Longest() => string.Join(", ", _times.OrderDescending().Take(4).Select(static time => $"{time:0}"));

    int Calls => window.Scene!.Calls + window.Painter.Cost.Calls;

    /// <summary>
    /// Plays up to the given number of frames. The condition is asked before each frame, and the
    /// frame after it turns true is still played and recorded, so the lists are never empty when
    /// frames is above zero.
    /// </summary>
    void Play(int frames, Func<bool>? until = null)
    {
        _times.Clear();
        _bytes.Clear();
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            // The condition counts towards the time but not the bytes, which are first read after
            // it. Moving the camera therefore doesn't spoil the count of frames without
            // allocations.
            bool done = until?.Invoke() ?? false;
            long before = GC.GetAllocatedBytesForCurrentThread();
            window.Frame(game, Frame);
            _bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            _times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (done) return;
        }
    }

    /// <summary>
    /// Both times are in UTC, so the time zone has no effect. The age includes the start of the
    /// runtime, before any code here ran.
    /// </summary>
    static double Age() => (DateTime.UtcNow - Process.GetCurrentProcess().StartTime.ToUniversalTime()).TotalMilliseconds;

    /// <summary>Arithmetic that is always the same.</summary>
    static double Calibrate()
    {
        long start = Stopwatch.GetTimestamp();
        float sum = 0;
        for (int i = 0; i < 20_000_000; i++) sum += MathF.Sqrt(i);
        // Uses the sum, so that the compiler can't drop the loop as having no result.
        GC.KeepAlive(sum);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void Line(string what, string value) => Console.WriteLine($"{what,-34} {value}");
}
