using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using Catalogue;
using Engine;
using Engine.Raylib;
using Game;

namespace Desktop;

/// <summary>
/// Measures the performance of the game and compares it with budgets. The scene is as complex
/// as possible: a complete hood with its units and cars, the display, and an open window.
/// </summary>
sealed partial class Bench(Window window, App app, Table table)
{
    /// <summary>
    /// Milliseconds for the calibration loop on the computer for which the
    /// budgets were set. All times are converted to the speed of that computer.
    /// </summary>
    const double ReferenceMilliseconds = 6;

    /// <summary>In seconds.</summary>
    const float Frame = 1 / 60f;

    /// <summary>Minimum duration of the splash screen in milliseconds, however fast the game loads.</summary>
    const double SplashWait = 3000;

    readonly List<double> _times = [];
    readonly List<long> _bytes = [];
    double _pace = 1; // converts times to those of the reference computer

    public static int Run(Options options)
    {
        // The player's own game may be running, so this one uses its own data. The budgets apply to a fixed window size.
        var parts = options.ToolArguments;
        options = Options.Read(["--start", "full", "--seed", "1", "--size", "1280x720", "--data", Path.Combine(Folders.Cache, "bench")]);
        Table table = new(Path.Combine(Folders.Cache, parts.Count == 0 ? "bench.tsv" : $"bench-{string.Join('-', parts)}.tsv"));
        var opening = Task.Run(() => new Session(options)); // as in the game
        using var window = Show.Open(options);
        using var session = opening.GetAwaiter().GetResult();
        using var app = session.Begin(window.Pixels);
        new Bench(window, app, table).Measure(options, parts);
        return table.Finish() ? 0 : 1;
    }

    /// <summary>In the order in which they are measured. Each part leaves the hood as it was.</summary>
    (string Name, Action Measure)[] Parts =>
    [
        ("hood", MeasureHood), ("building", MeasureBuilding), ("model", MeasureModel), ("crew", MeasureCrew), ("fight", MeasureFight),
        ("cities", MeasureCities), ("editor", MeasureEditor), ("windows", MeasureWindows), ("server", MeasureServer),
        ("pictures", MeasurePictures), ("workbench", MeasureWorkbench), ("guide", MeasureGuide),
    ];

    /// <param name="wanted">Names of parts; empty for all.</param>
    void Measure(Options options, IReadOnlyList<string> wanted)
    {
        if (wanted.FirstOrDefault(name => !Array.Exists(Parts, part => part.Name == name)) is { } unknown)
            throw new ArgumentException($"--bench knows no part '{unknown}', only {string.Join(", ", Parts.Select(static part => part.Name))}.");
        var scene = window.Scene!;
        window.FramesPerSecond = 0;
        scene.IsLoading = true;
        Load(() => Main.instance!.IsHoodShown && scene.Waiting == 0);
        double complete = GetUptime() - SplashWait;
        scene.IsLoading = false;
        _pace = ReferenceMilliseconds / Calibrate();
        table.Add("first frame after the start", Show.FirstFrameTime * _pace, "ms", 500);
        RecentPictures.Write(options.Photos, scene.FirstLooks);
        if (scene.Taken == 0) table.Add("complete hood after a warm start", complete * _pace, "ms", 2000);
        else Console.WriteLine($"{scene.Taken} looks had to be photographed first: measure the start once more.");

        ShowCrew(false);
        Play(60);
        var parts = Parts.Where(part => wanted.Count == 0 || wanted.Contains(part.Name)).ToList();
        foreach (var (_, measure) in parts) measure();
        table.Add("calibration loop", ReferenceMilliseconds / _pace, "ms");
    }

    void MeasureHood()
    {
        table.Add("time until a window is drawn", Time(static () => Sample.Open("MessageWindow")), "ms", 16);
        MeasureFrames("by day", 13, 11);
        MeasureFrames("by night", 23, 13);
        MeasureIdle();
    }

    /// <summary>Measures the whole hood while the camera moves and the elements above the buildings follow.</summary>
    void MeasureFrames(string when, float hour, double budget)
    {
        double worst = 0;
        int most = 0;
        var (controller, camera) = (CameraController.instance!, app.Scene.Camera!);
        controller.Enabled = false; // otherwise it would limit the camera position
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

    /// <summary>Measures frames without any input. Clocks update their texts every second, so not every frame is idle.</summary>
    void MeasureIdle()
    {
        Play(120);
        int passes = app.LayoutPasses;
        Play(120);
        table.Add("allocated in an idle frame", Median(_bytes), "bytes", 0);
        table.Add("layout passes in two idle seconds", app.LayoutPasses - passes, "");
    }

    /// <summary>Measures the hood again with all units on the street. They are hidden in all other measurements.</summary>
    void MeasureCrew()
    {
        table.Add("crew on the street", ShowCrew(true), "people and cars");
        Play(600); // until the units have settled into their routines
        MeasureFrames("with the crew out by day", 13, 16);
        MeasureFrames("with the crew out by night", 23, 16);
        Play(240);
        table.Add("allocated in an idle frame with the crew out", Median(_bytes), "bytes", 0);
        ShowCrew(false);
        AddMemory("memory");
    }

    /// <returns>Number of units.</returns>
    static int ShowCrew(bool isShown)
    {
        var crew = SceneController.instance!.itemsHelper.GetSceneItems().Where(static item => item.walkHelper is not null).ToList();
        foreach (var unit in crew) unit.Node.Active = isShown;
        return crew.Count;
    }

    /// <summary>Measures the hood with a selected building, and with the open catalogue of buildings.</summary>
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

    /// <summary>Moves the selected building from cell to cell.</summary>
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

    /// <summary>Measures all cities with jobs, with their targets and units.</summary>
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

    /// <summary>Measures a building that rotates in a window.</summary>
    void MeasureModel()
    {
        var view = app.Screen.Add(new ModelView { Look = "pub/3", Width = 360, Height = 360, Anchor = Anchor.Center, Spin = 40 });
        Play(600, () => view.Picture is not null);
        List<double> frames = [], turning = [], still = [];
        long allocated = 0;
        for (int round = 0; round < 8; round++) // alternately, because the speed of the computer varies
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

        // The model is drawn in every second frame, but the work is spread over both frames.
        void Watch(float spin, List<double> pairs)
        {
            view.Spin = spin;
            Play(30); // after it has stopped, it is drawn once more
            Play(60);
            for (int i = 0; i < _times.Count; i += 2) pairs.Add(_times[i] + _times[i + 1]);
        }
    }

    /// <summary>Opens all windows, one after the other.</summary>
    void MeasureWindows()
    {
        GoHome();
        foreach (var sample in Sample.Windows)
        {
            sample.Open(UIController.instance!);
            Play(40);
            Gallery.CloseWindows(app);
            GoHome(); // some windows lead to another scene
        }
        Play(240); // memory is released as soon as the game is idle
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

    /// <summary>
    /// These times are not converted to the reference computer, because processor time hardly depends on how busy this computer is.
    /// </summary>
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
        Play(20); // until all closed windows have disappeared
        Load(static () => TransitionWindowCtrl.instance is null); // a transition to another scene cannot be interrupted
        bool isHome = scene.sceneMode == SceneModes.Play && scene.itemsHelper.GetSceneItem("tc") is not null;
        if (isHome)
        {
            UIController.instance!.ShowPlayModeOverlayWindow(); // this window may have been closed with the others
            return;
        }
        scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
        Load(static () => SceneController.instance!.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null);
        Play(60);
    }

    /// <summary>Measures the time from releasing a button until its effect is drawn.</summary>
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

    /// <summary>
    /// Runs the game in real time until a condition is met. As in the game,
    /// each frame advances the time by the duration of the previous frame.
    /// </summary>
    /// <param name="what">Text for the error message after a timeout.</param>
    void Load(Func<bool> isComplete, [CallerArgumentExpression(nameof(isComplete))] string what = "")
    {
        const double Patience = 300; // seconds; rendering pictures takes long on a busy computer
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

    /// <summary>Milliseconds since the start of the process.</summary>
    public static double GetUptime() => (DateTime.UtcNow - Process.GetCurrentProcess().StartTime.ToUniversalTime()).TotalMilliseconds;

    /// <summary>
    /// Measures a loop in which each step depends on the previous one. Returns
    /// the fastest round, because other programs can only slow it down.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // otherwise the result depends on when the method is optimised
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
        return number == 0 ? 0 : fastest; // never zero, but prevents the compiler from removing the loop
    }
}
