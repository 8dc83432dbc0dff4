using Engine;
using Engine.Raylib;
using Game;
using Models;

namespace Desktop;

/// <summary>The game in its window.</summary>
static class Show
{
    public static int Run(Options options)
    {
        using var window = Open(options);
        using var app = new App(window.Pixels);
        app.Root.Attach(new HomeCtrl(HoodKind.Newcomer));
        if (options.Hour is { } hour) app.Scene.Hour = hour;
        return PlayOn(window, app, options);
    }

    public static Window Open(Options options)
    {
        Window window = new("Vornhaven", options.Size.Width, options.Size.Height);
        window.LoadArt(Path.Combine(AppContext.BaseDirectory, "art"));
        window.Scene = new ScenePainter(options.Photos, Kinds.Find);
        return window;
    }

    /// <summary>Plays the steps that were asked for; then the player takes over, or a picture is what was wanted.</summary>
    public static int PlayOn(Window window, App app, Options options)
    {
        if (options.Do != "" || options.EndsAfterSteps)
        {
            WindowStage stage = new(window, app);
            StepPlayer player = new(stage);
            player.Play(options.Do, options.Film);
            if (options.Shot is { } file) player.Play($"shot {file}");
            if (options.EndsAfterSteps) return 0;
        }
        window.Run(app);
        return 0;
    }
}
