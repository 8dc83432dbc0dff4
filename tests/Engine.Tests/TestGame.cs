using System.Numerics;

namespace Engine.Tests;

/// <summary>A game without a window, advanced frame by frame by the test. An error in the game fails the test.</summary>
sealed class TestGame : IDisposable
{
    public const float Frame = 1 / 64f; // can be added up without rounding

    readonly List<string> _failures = [];

    /// <param name="world">The clock of a test that must not depend on the
    /// speed of the machine. By default, the clock of the machine.</param>
    public TestGame(float width = 1280, float height = 720, Basics.WorldClock? world = null)
    {
        App = new(new(width, height), world: world);
        App.Failed += (where, error) => _failures.Add($"{where}: {error.Message}");
    }

    public App App { get; }
    public Screen Screen => App.Screen;

    /// <summary>
    /// Returns the number of bytes that the work allocates. This is the lowest of several
    /// runs, because a garbage collection caused by another test can increase the result.
    /// </summary>
    public static long Allocates(Action work)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 5 && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }

    /// <summary>Returns the failures that the test expects, and removes them.</summary>
    public string[] TakeFailures()
    {
        string[] taken = [.. _failures];
        _failures.Clear();
        return taken;
    }

    /// <summary>Advances the game by this time, frame by frame.</summary>
    public void Play(float seconds)
    {
        for (int i = 0, frames = (int)MathF.Ceiling(seconds / Frame); i < frames; i++) App.Step(Frame);
    }

    /// <summary>Clicks the middle of a box, as a player would do.</summary>
    public void Click(Box box)
    {
        MovePointer(box, down: true);
        MovePointer(box, down: false);
    }

    /// <summary>Moves the pointer to the middle of a box, with the button pressed or released, for one frame.</summary>
    /// <param name="beside">Distance from the middle in pixels.</param>
    public void MovePointer(Box box, bool down, Vector2 beside = default)
    {
        var at = box.ToWorld(new(box.Area.Center, 0));
        App.Pointer.Feed(new Vector2(at.X, at.Y) + Screen.Pixels / 2 + beside, down);
        App.Step(Frame);
    }

    /// <summary>Presses groups of keys, one after the other. The keys of a group are held down together.</summary>
    public void PressKeys(params Key[][] groups)
    {
        foreach (var keys in groups)
        {
            foreach (bool down in new[] { true, false })
            {
                foreach (var key in keys) App.Keys.Feed(key, down);
                App.Step(Frame);
            }
        }
    }

    public void Write(string text)
    {
        App.Keys.Feed(text);
        App.Step(Frame);
    }

    public void Dispose()
    {
        App.Dispose();
        Assert.Empty(_failures);
    }
}
