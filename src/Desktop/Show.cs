using System.Runtime.InteropServices;
using Engine;
using Engine.Raylib;
using Game;
using Models;
using Server;

namespace Desktop;

/// <summary>Runs the game in its window.</summary>
static class Show
{
    const string SplashPicture = "boulevard";

    /// <summary>Time of the first visible picture, in milliseconds since the start of the program.</summary>
    public static double FirstFrameTime { get; private set; }

    public static int Run(Options options)
    {
        var opening = Task.Run(() => new Session(options)); // while the window opens
        using var window = Open(options);
        using var session = Await(opening, window, options);
        window.RunsInBackground = options.IsDeveloper;
        PlayOn(window, () => session.Begin(window.Pixels), options);
        RecentPictures.Write(options.Photos, window.Scene!.FirstLooks);
        return 0;
    }

    /// <summary>
    /// Waits until the session is ready. Errors are shown in the window, because players who start the game from an icon see no console.
    /// </summary>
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

    /// <summary>Shows an error. Returns true if the player wants to try again.</summary>
    static bool TriesAgain(Window window, Exception error)
    {
        bool again = false;
        using var app = ShowSplash(window);
        app.Root.Attach<Main>();
        OverlayLayers.Create(app);
        string title = (error as SavesException)?.Title ?? "Oops!";
        string[] answers = error is ArgumentException ? ["Exit Game"] : ["Exit Game", "Try Again"]; // trying again cannot help
        UIController.instance!.Confirm(title, Texts.EscapeMarkup(error.Message), answers, Answer, closableOnExitButton: false,
            hideCloseButton: true);
        window.Run(app);
        return again;

        void Answer(int button)
        {
            again = button == 1;
            app.Quit();
        }
    }

    /// <summary>
    /// Opens the window in the state in which the player left it: windowed or
    /// full screen. On slow computers, the pictures have a lower resolution.
    /// </summary>
    public static Window Open(Options options)
    {
        const float Finest = 96, Fine = 64, Coarse = 32, Tall = 900;
        var store = Launch.OpenStore(options.Data);
        bool isFine = LocalStore.ReadLocalSetting(store, "hdgraphics", "1") == "1";
        bool isFull = options.Size is null && LocalStore.ReadLocalSetting(store, AutoScale.FullScreenSetting, "0") == "1";
        string cover = Path.Combine(AppContext.BaseDirectory, "posters", SplashPicture + ".jpg");
        Window window = new("Vornhaven", cover, Icon(), screen => options.Size ?? AutoScale.GetWindowedSize(screen), isFull);
        using (var app = ShowSplash(window)) window.Frame(app, 0); // shown at once, while everything else is loading
        FirstFrameTime = Bench.GetUptime();
        window.LoadArt(Path.Combine(AppContext.BaseDirectory, "art"));
        window.Scene = new ScenePainter(options.Photos, Kinds.Find, !isFine ? Coarse : window.Pixels.Y < Tall ? Fine : Finest);
        window.Models = new ModelPainter(options.Photos, Kinds.Find);
        window.Scene.Expect(RecentPictures.Read(options.Photos));
        return window;
    }

    static byte[] Icon()
    {
        using var file = typeof(Show).Assembly.GetManifestResourceStream("icon.png")!;
        byte[] icon = new byte[file.Length];
        file.ReadExactly(icon);
        return icon;
    }

    /// <summary>Shows the picture with which the splash screen begins.</summary>
    static App ShowSplash(Window window)
    {
        App app = new(window.Pixels);
        app.Screen.Add(new Image { Sprite = Sprite.Named(SplashPicture), Covers = true });
        return app;
    }

    /// <summary>
    /// Plays the requested steps. Then the program ends if only a picture was requested, otherwise the player takes over.
    /// </summary>
    /// <param name="begin">Creates a game. Called again for each restart.</param>
    static void PlayOn(Window window, Func<App> begin, Options options)
    {
        using WindowStage stage = new(window, begin);
        if (options.Do != "" || options.EndsAfterSteps)
        {
            window.Scene!.IsLoading = true;
            StepPlayer player = new(stage);
            player.Play(options.Do, options.Film);
            if (options.Shot is { } file) player.Play($"shot {file}");
            if (options.EndsAfterSteps) return;
        }
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End); // for example, the user signs out of the computer
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End); // the terminal in which the game was started is closed
        Launch.instance.Browser.IsEnabled = true;
        do window.Run(stage.App);
        while (stage.BeginAnew());
        window.Hide(); // the game may still have to wait for the server

        void End(PosixSignalContext signal)
        {
            signal.Cancel = !stage.App.IsQuitting; // a second signal ends the program immediately
            stage.App.Quit();
        }
    }
}
