using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using Catalogue;
using Engine;
using Engine.Raylib;
using Game;

namespace Desktop;

/// <summary>
/// The numbers that a change must not make worse, taken with everything on the screen at once: a hood in which all is built, from
/// its server, with its people and cars, the display and an open window over it.
/// </summary>
sealed partial class Bench(Window window, App app, Table table)
{
    /// <summary>What the calibration loop takes on the machine for which the budgets were set. Times are told as that machine would have them.</summary>
    const double Reference = 6;

    /// <summary>Seconds.</summary>
    const float Frame = 1 / 60f;

    /// <summary>Milliseconds for which the splash is seen in any case, however fast the game loads.</summary>
    const double SplashWait = 3000;

    readonly List<double> _times = [];
    readonly List<long> _bytes = [];
    double _pace = 1;

    public static int Run(Options options)
    {
        // A player's own game may run meanwhile. The budgets are for this many pixels, whatever the screen has.
        var parts = options.Words;
        options = Options.Read(["--start", "full", "--seed", "1", "--size", "1280x720", "--data", Path.Combine(Folders.Cache, "bench")]);
        Table table = new(Path.Combine(Folders.Cache, parts.Count == 0 ? "bench.tsv" : $"bench-{string.Join('-', parts)}.tsv"));
        var opening = Task.Run(() => new Session(options)); // as in the game
        using var window = Show.Open(options);
        using var session = opening.GetAwaiter().GetResult();
        using var app = session.Begin(window.Pixels);
        new Bench(window, app, table).Measure(options, parts);
        return table.Finish() ? 0 : 1;
    }

    /// <summary>In the order in which they are measured; each leaves the hood as it was.</summary>
    (string Name, Action Measure)[] Parts =>
    [
        ("hood", MeasureHood), ("building", MeasureBuilding), ("model", MeasureModel), ("crew", MeasureCrew), ("fight", MeasureFight),
        ("cities", MeasureCities), ("editor", MeasureEditor), ("windows", MeasureWindows), ("server", MeasureServer),
        ("pictures", MeasurePictures), ("workbench", MeasureWorkbench), ("guide", MeasureGuide),
    ];

    /// <param name="wanted">Names of parts; all of them if there are none.</param>
    void Measure(Options options, IReadOnlyList<string> wanted)
    {
        if (wanted.FirstOrDefault(name => !Array.Exists(Parts, part => part.Name == name)) is { } unknown)
            throw new ArgumentException($"--bench knows no part '{unknown}', only {string.Join(", ", Parts.Select(static part => part.Name))}.");
        var scene = window.Scene!;
        window.FramesPerSecond = 0;
        scene.Hurries = true;
        Load(() => Main.instance!.IsHoodShown && scene.Waiting == 0);
        double complete = Age() - SplashWait;
        scene.Hurries = false;
        _pace = Reference / Calibrate();
        table.Add("first frame after the start", Show.FirstPicture * _pace, "ms", 500);
        FamiliarLooks.Write(options.Photos, scene.Familiar);
        if (scene.Taken == 0) table.Add("complete hood after a warm start", complete * _pace, "ms", 2000);
        else Console.WriteLine($"{scene.Taken} looks had to be photographed first: measure the start once more.");

        ShowCrew(false);
        Play(60);
        var parts = Parts.Where(part => wanted.Count == 0 || wanted.Contains(part.Name)).ToList();
        foreach (var (_, measure) in parts) measure();
        table.Add("calibration loop", Reference / _pace, "ms");
    }

    void MeasureHood()
    {
        table.Add("time until a window is drawn", Time(static () => Sample.Open("MessageWindow")), "ms", 16);
        MeasureFrames("by day", 13, 11);
        MeasureFrames("by night", 23, 13);
        MeasureIdle();
    }

    /// <summary>The whole hood, while the camera moves and what hangs on the houses follows it.</summary>
    void MeasureFrames(string when, float hour, double budget)
    {
        double worst = 0;
        int most = 0;
        var (controller, camera) = (CameraController.instance!, app.Scene.Camera!);
        controller.Enabled = false; // or it would come back to where it may be
        foreach (float zoom in new[] { 3f, 6, 12, 22 })
        {
            int step = 0;
            List<int> calls = [];
            Play(30, Move);
            Play(150, Move);
            worst = Math.Max(worst, Median(_times));
            most = Math.Max(most, Median(calls));

            bool Move()
            {
                calls.Add(window.Scene!.Calls + window.Painter.Cost.Calls);
                (app.Scene.Hour, camera.HalfHeight) = (hour, zoom);
                camera.LookOver(new Vector2(-2 + step++ * 0.02f, 2));
                controller.SceneZoomCallback?.Invoke();
                return false;
            }
        }
        controller.Enabled = true;
        table.Add($"frame {when}", worst * _pace, "ms, median at the slowest zoom", budget);
        table.Add($"draw calls {when}", most, "median at the zoom with the most", 8);
    }

    /// <summary>Nobody touches anything. Clocks write new texts each second, so not every frame is idle.</summary>
    void MeasureIdle()
    {
        Play(120);
        int passes = app.LayoutPasses;
        Play(120);
        table.Add("allocated in an idle frame", Median(_bytes), "bytes", 0);
        table.Add("layout passes in two idle seconds", app.LayoutPasses - passes, "");
    }

    /// <summary>The same once more with all who live there on the street. The other figures are without them.</summary>
    void MeasureCrew()
    {
        table.Add("crew on the street", ShowCrew(true), "people and cars");
        Play(600); // everybody has grown used to his ways
        MeasureFrames("with the crew out by day", 13, 16);
        MeasureFrames("with the crew out by night", 23, 16);
        Play(240);
        table.Add("allocated in an idle frame with the crew out", Median(_bytes), "bytes", 0);
        ShowCrew(false);
        AddMemory("memory");
    }

    /// <returns>How many they are.</returns>
    static int ShowCrew(bool isShown)
    {
        var crew = SceneController.instance!.itemsHelper.GetSceneItems().Where(static item => item.walkHelper is not null).ToList();
        foreach (var unit in crew) unit.Node.Active = isShown;
        return crew.Count;
    }

    /// <summary>Something is chosen, and then something new is looked for.</summary>
    void MeasureBuilding()
    {
        var events = SceneController.instance!.eventsHelper;
        events.SetSelectedItem(SceneController.instance.itemsHelper.GetSceneItem("tc"));
        Play(60);
        Play(150);
        table.Add("frame with a house chosen", Median(_times) * _pace, "ms, median", 13);
        MeasureDragging();
        events.SetSelectedItem(null);
        Play(60);
        table.Add("time until the catalogue is drawn", Time(static () => UIController.instance!.ShowBuildWindow()), "ms", 16);
        Play(120);
        Play(150);
        table.Add("frame with the catalogue open", Median(_times) * _pace, "ms, median", 11);
        SceneTopOverlayManager.instance!.CloseActiveWindow();
        Play(60);
    }

    /// <summary>The chosen house goes from cell to cell.</summary>
    void MeasureDragging(string where = "")
    {
        const int FramesPerCell = 4, Way = 12;
        var (camera, house) = (CameraController.instance!, SceneController.instance!.eventsHelper.selectedItem!);
        var from = house.GetPosition();
        int frame = 0;
        camera.OnItemDragStart.Raise(new(house, from));
        Play(150, () =>
        {
            camera.OnItemMove.Raise(new(house, from + new Vector3(frame++ / FramesPerCell % Way, 0, 0)));
            return false;
        });
        camera.OnItemMove.Raise(new(house, from));
        camera.OnItemDragStop.Raise(new(house));
        table.Add($"frame while a house is dragged{where}", Median(_times) * _pace, "ms, median", 16);
    }

    /// <summary>The cities in which there are jobs, each with its targets and its people.</summary>
    void MeasureCities()
    {
        for (int city = 1; city <= 8; city++)
        {
            SceneController.instance!.sceneLoadHelper.LoadMissionSceneForMissions(Items.instance.GetCities().ElementAt(city - 1));
            Load(() => SceneController.instance.sceneMode == SceneModes.Missions
                && TransitionWindowCtrl.instance is null && window.Scene!.Waiting == 0);
            MeasureFrames($"in city {city} by day", 13, 11);
            MeasureFrames($"in city {city} by night", 23, 13);
        }
        GoHome();
    }

    void MeasureEditor()
    {
        GoHome();
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForEditBase(null);
        Load(static () => EditModeWindowBaseCtrl.instance is not null && TransitionWindowCtrl.instance is null);
        Play(200);
        SceneController.instance.eventsHelper.SetSelectedItem(SceneController.instance.itemsHelper.GetSceneItem("tc"));
        Play(60);
        MeasureDragging(" in the editor");
        SceneController.instance.eventsHelper.SetSelectedItem(null);
    }

    /// <summary>A house that turns in a window over the hood.</summary>
    void MeasureModel()
    {
        var view = app.Screen.Add(new ModelView { Look = "pub/3", Width = 360, Height = 360, Anchor = Anchor.Center, Spin = 40 });
        Play(600, () => view.Picture is not null);
        List<double> frames = [], turning = [], still = [];
        long allocated = 0;
        for (int round = 0; round < 8; round++) // in turns, because the machine is not always equally fast
        {
            Watch(40, turning);
            frames.AddRange(_times);
            allocated = Math.Max(allocated, Median(_bytes));
            Watch(0, still);
        }
        table.Add("frame with a house turning in a window", frames.Order().ElementAt(frames.Count * 3 / 4) * _pace, "ms, every second one draws it", 22);
        table.Add("picture of a turning house", (Median(turning) - Median(still)) * _pace, "ms by which it makes frames longer", 5.5);
        table.Add("allocated while it turns", allocated, "bytes, median", 0);
        view.Destroy();

        // Every second frame draws it, and both have a part of the work.
        void Watch(float spin, List<double> pairs)
        {
            view.Spin = spin;
            Play(30); // once it stands still, it is drawn once more
            Play(60);
            for (int i = 0; i < _times.Count; i += 2) pairs.Add(_times[i] + _times[i + 1]);
        }
    }

    /// <summary>Each as the game opens it, one after the other.</summary>
    void MeasureWindows()
    {
        GoHome();
        foreach (var sample in Sample.Windows)
        {
            sample.Open(UIController.instance!);
            Play(40);
            Gallery.CloseWindows(app);
            GoHome(); // some lead elsewhere
        }
        Play(240); // what they have left behind is tidied up as soon as nobody asks for anything
        AddMemory("memory after all windows were opened");
    }

    void MeasureServer()
    {
        var (deed, ranking, news) = ServerCalls.Measure();
        table.Add("server call", deed * _pace, "ms, median", 1);
        table.Add("ranking of the whole city", ranking * _pace, "ms, median", 20);
        table.Add("news of a week", news * _pace, "ms, median", 20);
        var (time, kept) = Configuration.Measure();
        table.Add("reading the configuration", time * _pace, "ms", 150);
        table.Add("memory of the configuration", kept, "MB", 40);
    }

    /// <summary>Not in the time of the other machine: how busy this one is hardly changes what a processor has to do.</summary>
    void MeasurePictures()
    {
        table.Add("pictures of a fight", PictureCost.OfFight(window.Scene!.Needed.Select(static look => look.Name)), "s of all processors", 15);
        var (seconds, size) = PictureCost.OfFirstStart();
        table.Add("first start on a new machine", seconds, "s of all processors", 40);
        table.Add("memory at its most then", size, "MB", 900);
    }

    void AddMemory(string when) => table.Add(when, Process.GetCurrentProcess().WorkingSet64 / 1e6, "MB", 500);

    void GoHome()
    {
        var scene = SceneController.instance!;
        Play(20); // until all windows that were closed have gone
        Load(static () => TransitionWindowCtrl.instance is null); // nobody turns round on the way to another place
        bool isHome = scene.sceneMode == SceneModes.Play && scene.itemsHelper.GetSceneItem("tc") is not null;
        if (isHome)
        {
            UIController.instance!.ShowPlayModeOverlayWindow(); // it may have been closed with the windows
            return;
        }
        scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
        Load(static () => SceneController.instance!.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null);
        Play(60);
    }

    /// <summary>From the moment in which the player lets go of a button until he sees what it does.</summary>
    double Time(Action action)
    {
        const int Held = 4;
        var button = app.Screen.Add(new Button { Anchor = Anchor.Center, Width = 20, Height = 20 });
        button.Click += action;
        Hand hand = new(app.Screen.Pixels / 2);
        window.Frame(app, Frame, hand);
        for (int i = 0; i < Held; i++) window.Frame(app, Frame, hand with { Down = true });
        long start = Stopwatch.GetTimestamp();
        window.Frame(app, Frame, hand);
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds * _pace;
        button.Destroy();
        return time;
    }

    /// <summary>As a player sees it: a frame takes as long as the one before has taken.</summary>
    /// <param name="what">Is told when it does not come.</param>
    void Load(Func<bool> isComplete, [CallerArgumentExpression(nameof(isComplete))] string what = "")
    {
        const double Patience = 300; // seconds: a busy computer takes its time over photographs
        long start = Stopwatch.GetTimestamp();
        for (long before = start, now; !isComplete(); before = now)
        {
            now = Stopwatch.GetTimestamp();
            if (Stopwatch.GetElapsedTime(start, now).TotalSeconds > Patience) throw new TimeoutException($"Waited in vain for {what}.");
            window.Frame(app, MathF.Min(0.1f, (float)Stopwatch.GetElapsedTime(before, now).TotalSeconds));
        }
    }

    void Play(int frames, Func<bool>? until = null)
    {
        _times.Clear();
        _bytes.Clear();
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            bool done = until?.Invoke() ?? false;
            long before = GC.GetAllocatedBytesForCurrentThread();
            window.Frame(app, Frame);
            _bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            _times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (done) return;
        }
    }

    internal static T Median<T>(List<T> values) => values.Order().ElementAt(values.Count / 2);

    /// <summary>Since the process began, in milliseconds.</summary>
    public static double Age() => (DateTime.UtcNow - Process.GetCurrentProcess().StartTime.ToUniversalTime()).TotalMilliseconds;

    /// <summary>Steps that each wait for the one before. Other programs can only make them slower, so the fastest round counts.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // or it depends on when the runtime compiles it
    static double Calibrate()
    {
        double fastest = double.MaxValue;
        uint number = 1;
        for (int round = 0; round < 20; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < 5_000_000; i++) number = number * 1_664_525 + 1_013_904_223;
            fastest = Math.Min(fastest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return number == 0 ? 0 : fastest; // it is never zero, but the compiler has to believe that the steps are needed
    }
}
