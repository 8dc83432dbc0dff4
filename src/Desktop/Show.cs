using System.Runtime.InteropServices;
using Engine;
using Engine.Raylib;
using Game;
using Models;
using Server;

namespace Desktop;

/// <summary>The game in its window.</summary>
static class Show
{
    const string City = "boulevard";

    /// <summary>When the player saw something, in milliseconds since the program began.</summary>
    public static double FirstPicture { get; private set; }

    public static int Run(Options options)
    {
        var opening = Task.Run(() => new Session(options)); // while the window opens
        using var window = Open(options);
        using var session = Await(opening, window, options);
        window.PlaysOn = options.IsDeveloper;
        PlayOn(window, () => session.Begin(window.Pixels), options);
        FamiliarLooks.Write(options.Photos, window.Scene!.Familiar);
        return 0;
    }

    /// <summary>Who starts the game from an icon has no console to read why it cannot be played.</summary>
    static Session Await(Task<Session> opening, Window window, Options options)
    {
        while (true)
        {
            try
            {
                return opening.GetAwaiter().GetResult();
            }
            catch (Exception error) when (options is { Do: "", EndsAfterSteps: false })
            {
                if (!TriesAgain(window, error)) throw;
                opening = Task.Run(() => new Session(options));
            }
        }
    }

    /// <summary>Tells the player, who may have helped it when he answers.</summary>
    static bool TriesAgain(Window window, Exception error)
    {
        bool again = false;
        using var app = ShowCity(window);
        app.Root.Attach<Main>();
        OverlayLayers.Create(app);
        string title = (error as SavesException)?.Title ?? "Oops!";
        string[] answers = error is ArgumentException ? ["Exit Game"] : ["Exit Game", "Try Again"]; // it was started wrongly
        UIController.instance!.Confirm(title, Texts.Plain(error.Message), answers, Answer, closableOnExitButton: false,
            hideCloseButton: true);
        window.Run(app);
        return again;

        void Answer(int button)
        {
            again = button == 1;
            app.Quit();
        }
    }

    /// <summary>As the player left it: in a window or on the full screen, and with coarser pictures if his computer is slow.</summary>
    public static Window Open(Options options)
    {
        const float Finest = 96, Fine = 64, Coarse = 32, Tall = 900;
        var store = Launch.OpenStore(options.Data);
        bool isFine = LocalStore.ReadLocalSetting(store, "hdgraphics", "1") == "1";
        bool isFull = options.Size is null && LocalStore.ReadLocalSetting(store, AutoScale.FullScreenSetting, "0") == "1";
        string cover = Path.Combine(AppContext.BaseDirectory, "posters", City + ".jpg");
        Window window = new("Vornhaven", cover, Icon(), screen => options.Size ?? AutoScale.GetWindowedSize(screen), isFull);
        using (var app = ShowCity(window)) window.Frame(app, 0); // at once; everything else is loaded behind it
        FirstPicture = Bench.Age();
        window.LoadArt(Path.Combine(AppContext.BaseDirectory, "art"));
        window.Scene = new ScenePainter(options.Photos, Kinds.Find, !isFine ? Coarse : window.Pixels.Y < Tall ? Fine : Finest);
        window.Models = new ModelPainter(options.Photos, Kinds.Find);
        window.Scene.Expect(FamiliarLooks.Read(options.Photos));
        return window;
    }

    static byte[] Icon()
    {
        using var file = typeof(Show).Assembly.GetManifestResourceStream("icon.png")!;
        byte[] icon = new byte[file.Length];
        file.ReadExactly(icon);
        return icon;
    }

    /// <summary>What the splash begins with, and nothing else.</summary>
    static App ShowCity(Window window)
    {
        App app = new(window.Pixels);
        app.Screen.Add(new Image { Sprite = Sprite.Named(City), Covers = true });
        return app;
    }

    /// <summary>Plays the steps that were asked for; then the player takes over, or a picture is what was wanted.</summary>
    /// <param name="begin">Makes the game, and another one each time it wants to begin anew.</param>
    static void PlayOn(Window window, Func<App> begin, Options options)
    {
        using WindowStage stage = new(window, begin);
        if (options.Do != "" || options.EndsAfterSteps)
        {
            window.Scene!.Hurries = true;
            StepPlayer player = new(stage);
            player.Play(options.Do, options.Film);
            if (options.Shot is { } file) player.Play($"shot {file}");
            if (options.EndsAfterSteps) return;
        }
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End); // the player signs out of his computer
        Launch.instance.Browser.IsSeen = true;
        do window.Run(stage.App);
        while (stage.BeginAnew());

        void End(PosixSignalContext signal)
        {
            signal.Cancel = !stage.App.IsQuitting; // the second time it ends at once
            stage.App.Quit();
        }
    }
}
