using System.Globalization;
using Engine;
using Engine.Raylib;
using Game;

namespace Desktop;

/// <summary>
/// Runs games in a real window and plays steps in them as fast as possible. When a game requests a restart, the next one follows.
/// </summary>
sealed class WindowStage(Window _window, Func<App> begin) : IStepHost, IDisposable
{
    /// <summary>
    /// Only one in this many frames is drawn if no picture is needed. Drawing is necessary now and then, because it also loads pictures.
    /// </summary>
    const int FramesPerDraw = 12;

    Action? _afterFrame;
    int _frames;

    public App App { get; private set; } = begin();

    public bool IsComplete => _window.Scene!.Waiting == 0;

    /// <summary>Starts a new game if the current one has requested a restart. Returns true if it has.</summary>
    public bool BeginAnew()
    {
        if (!App.WantsRestart) return false;
        App.Dispose();
        App = begin();
        return true;
    }

    public void Dispose() => App.Dispose();

    public void Frame(Hand hand)
    {
        BeginAnew();
        _window.FramesPerSecond = 0;
        _window.Frame(App, StepPlayer.Frame, hand, isSeen: _afterFrame is not null || _frames++ % FramesPerDraw == 0);
        _afterFrame?.Invoke();
    }

    public void RestartLater(TimeSpan time)
    {
        var world = App.Clock.World;
        App.Dispose();
        world.Advance(time);
        App = begin();
    }

    public void Resize(int width, int height) => _window.Resize(width, height);

    public void Save(string file)
    {
        _window.Draw(App);
        _window.SavePicture(Path.GetFullPath(file));
    }

    public void Film(string file, Action action)
    {
        const double Least = 0.6; // seconds, because a click is shorter than its effect
        using Film film = new(_window);
        double start = App.Clock.RealTime;
        _afterFrame = () => film.AddFrame(App.Clock.RealTime);
        action();
        while (App.Clock.RealTime < start + Least) Frame(new(App.Pointer.Position));
        _afterFrame = null;
        film.Save(Path.GetFullPath(file));
        foreach (var (time, sound) in App.Sounds.Played)
            if (time >= start) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{time - start:0.00} s  {sound}"));
    }
}
