using System.Globalization;
using Engine;
using Engine.Raylib;
using Game;

namespace Desktop;

/// <summary>Plays by steps in a real window, as fast as it can draw.</summary>
sealed class WindowStage : IStage
{
    readonly Window _window;
    Action? _afterFrame;

    public WindowStage(Window window, App app)
    {
        (_window, App) = (window, app);
        window.Scene!.Hurries = true;
    }

    public App App { get; }

    public bool IsComplete => _window.Scene!.Waiting == 0;

    public void Frame(Hand hand)
    {
        _window.FramesPerSecond = 0;
        _window.Frame(App, StepPlayer.Frame, hand);
        _afterFrame?.Invoke();
    }

    public void Resize(int width, int height) => _window.Resize(width, height);

    public void Save(string file) => _window.SavePicture(Path.GetFullPath(file));

    public void Film(string file, Action action)
    {
        const double Least = 0.6; // seconds: a click alone is shorter than what it sets off
        using Film film = new(_window);
        double start = App.Clock.RealTime;
        _afterFrame = () => film.AddFrame(App.Clock.RealTime);
        action();
        while (App.Clock.RealTime < start + Least) Frame(new(App.Pointer.Position));
        _afterFrame = null;
        film.Save(Path.GetFullPath(file));
        foreach (var (time, sound) in App.Sounds.Played) if (time >= start) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{time - start:0.00} s  {sound}"));
    }
}
