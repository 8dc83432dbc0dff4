using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using Server;
using Socket = System.Net.Sockets.Socket;

namespace Play.Tests;

/// <summary>
/// The complete game with a real server, for tests that play it. Both have their own folders, and time only
/// passes when the test advances it. Both can be stopped and started again. Any error in the game fails the test.
/// </summary>
sealed class Home : IStepHost, IDisposable
{
    public const string BundleKey = "0123456789abcdef";

    const float Frame = 1 / 64f; // sums of it have no rounding errors

    /// <summary>Maximum time that a test waits for something. A whole fight can take minutes on a busy computer.</summary>
    static readonly TimeSpan WaitTimeout = TimeSpan.FromMinutes(5);

    readonly string _folder = Directory.CreateTempSubdirectory("home-").FullName;
    readonly List<string> _failures = [];
    readonly List<App> _others = [], _killed = [];
    readonly ConfigModes _mode;
    readonly string? _start;
    readonly string? _serverAddress;
    readonly string _backstage, _platform;
    readonly Action<Secrets>? _doors;
    readonly IReadOnlyDictionary<string, Provider> _providers;
    readonly Json _addresses;
    LocalServer? _server;
    Socket? _reservedPort;
    int _port;

    /// <param name="master">Configuration of the server. Null for the one that comes with the game.</param>
    /// <param name="server">Address of another server. Null for the one that is started here.</param>
    /// <param name="backstage">Configuration that only the server knows. Null for <see cref="TestConfigurations.Backstage"/>.</param>
    /// <param name="start">Name of a prepared player, such as "full". Null for a new player.</param>
    /// <param name="platform">Any platform other than the default starts a developers' build for it.</param>
    /// <param name="doors">Connects the game to external services. Receives the secrets of the server.</param>
    /// <param name="providers">Sign-in providers that the server asks about external accounts.</param>
    /// <param name="addresses">Addresses of web pages that the operator of the game provides.</param>
    public Home(
        string? master = null, ConfigModes mode = ConfigModes.Live, string? server = null, string? backstage = null, string? start = null,
        string platform = ConfigPlatforms.Default, Action<Secrets>? doors = null,
        IReadOnlyDictionary<string, Provider>? providers = null, Json? addresses = null)
    {
        _addresses = addresses ?? new();
        _providers = providers ?? new Dictionary<string, Provider>();
        (_mode, _serverAddress, _backstage, _start, _platform, _doors) =
            (mode, server, backstage ?? TestConfigurations.Backstage, start, platform, doors);
        StartServer(master);
        App = Begin(Launch = NewLaunch());
    }

    public WorldClock Clock { get; } = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
    public Launch Launch { get; private set; }
    public App App { get; private set; }

    public string GameFolder => Launch.Folder!;
    public string ServerFolder => Path.Combine(_folder, "server");
    public string ServerAddress => _server!.Address;

    /// <summary>False to let time pass while the server has not answered yet. By default, each frame waits for all responses.</summary>
    public bool WaitsForResponses { get; set; } = true;

    /// <summary>Error messages of the server.</summary>
    public List<string> ServerErrors { get; } = [];

    /// <summary>Returns the errors of the game so far and removes them, so that they don't fail the test.</summary>
    public string[] TakeFailures()
    {
        string[] taken = [.. _failures];
        _failures.Clear();
        return taken;
    }

    /// <summary>Starts the server. It keeps its address when it is started again.</summary>
    public void StartServer(string? master = null)
    {
        _reservedPort?.Dispose();
        _server = LocalServer.Start(new(ServerFolder, master ?? TestConfigurations.Packaged, _backstage, Clock)
        {
            Port = _port,
            Prepared = _start,
            OneDevice = true,
            Developer = _platform != ConfigPlatforms.Default,
            Platform = _platform,
            Providers = _providers,
            UpdateInterval = Timeout.InfiniteTimeSpan,
            Media = Path.Combine(_folder, "media"),
            Log = line => { lock (ServerErrors) ServerErrors.Add(line); },
        });
        _port = new Uri(_server.Address).Port;
    }

    /// <summary>Stops the server. Its port stays reserved, so that no server of another test receives calls of this game.</summary>
    public void StopServer()
    {
        if (_server is null) return;
        _server.Dispose();
        _server = null;
        _reservedPort = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        _reservedPort.Bind(new IPEndPoint(IPAddress.Loopback, _port));
    }

    /// <summary>Waits for the report of attacks, which is the first window after a longer absence, and closes it.</summary>
    public void CloseRecentAttacks()
    {
        PlayUntil(() => App.Screen.Down<RecentAttacksPopupWindowCtrl>() is not null, "the recent attacks");
        Do("wait 0.5; key Escape");
    }

    /// <summary>Closes the game and starts it again.</summary>
    /// <param name="between">Called while the game is closed.</param>
    /// <param name="kills">True to stop the game without the steps that it takes when it is closed, such as saving.</param>
    public void Restart(Action? between = null, bool kills = false)
    {
        if (kills) _killed.Add(App);
        else App.Dispose();
        between?.Invoke();
        App = Begin(Launch = NewLaunch());
    }

    /// <summary>Starts the game a second time while the first one keeps running.</summary>
    public App BeginAnother()
    {
        _others.Add(Begin(NewLaunch()));
        return _others[^1];
    }

    public void Play(float seconds)
    {
        for (int i = 0, frames = (int)MathF.Ceiling(seconds / Frame); i < frames; i++) Step();
    }

    public void PlayUntil(Func<bool> condition, string what)
    {
        for (long start = Stopwatch.GetTimestamp(); !condition(); Step())
            Assert.True(Stopwatch.GetElapsedTime(start) < WaitTimeout,
                $"Waited for {what} in vain after {IO.GetLastApiUrl()}. {string.Join('\n', [.. _failures, .. ServerErrors])}");
    }

    /// <summary>Plays until the hood is shown. Signs in as a guest if necessary.</summary>
    public void PlayToHood()
    {
        PlayUntil(static () => Main.instance!.IsHoodShown || LoginWindowCtrl.instance is not null, "the hood");
        if (!Main.instance!.IsHoodShown) Do("click DeviceLoginButton");
        PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
    }

    /// <summary>Lets the game receive a message for this player, as the server sends them over the socket.</summary>
    public static void ReceivePush(string json) =>
        SocketController.instance.OnUserUpdate.Raise(new("user_update", json, Json.Parse(json)!));

    /// <summary>Closes the splash screen and plays until nothing covers the scene.</summary>
    public void PlayUntilSceneIsVisible()
    {
        SplashScreenCtrl.instance?.Close();
        PlayUntil(static () => SplashScreenCtrl.instance is null && TransitionWindowCtrl.instance is null, "an open view");
    }

    /// <summary>Plays until the hood is shown, enters the new player's name and chooses a class.</summary>
    public void AnswerAsNewcomer(string name)
    {
        PlayToHood();
        Do($"until SubmitButton; type {name}; click SubmitButton; click RaceName");
    }

    /// <summary>
    /// Does the same as <see cref="AnswerAsNewcomer"/>, and waits for the end of the questions. For new players without a tutorial.
    /// </summary>
    public void PlayAsNewcomer(string name = "NightOwl")
    {
        AnswerAsNewcomer(name);
        PlayUntil(static () => !TutorialManager.instance.tutorialActive, "the end of the questions");
    }

    /// <summary>Plays steps such as "click Yes; wait 1". See <see cref="StepPlayer"/>.</summary>
    public void Do(string steps) => new StepPlayer(this).Play(steps);

    /// <summary>Drops all units that the player can use in the current fight, next to each other.</summary>
    /// <param name="pause">Seconds between two kinds of units.</param>
    public void DropAllUnits(int x = 25, float pause = 0)
    {
        var attack = SceneController.instance!.attackHelper;
        foreach (var (unit, count) in attack.GetUnitCounts(isClan: false).ToArray())
        {
            attack.SetSelectedUnitConf(Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit));
            for (int i = 0; i < count; i++) attack.DropUnitToScene(new(x, 0, i % 20 - 10));
            if (pause > 0) Play(pause);
        }
    }

    /// <summary>Returns true if the text is on the screen. Ignores case.</summary>
    public bool Shows(string text) =>
        App.Screen.All<Label>().Exists(label => label.Text.Contains(text, StringComparison.OrdinalIgnoreCase));

    /// <summary>Files that the game has downloaded and keeps.</summary>
    public string[] CachedFiles() =>
        Path.Combine(GameFolder, "cache") is var cache && Directory.Exists(cache)
            ? Directory.GetFiles(cache, "*", SearchOption.AllDirectories) : [];

    /// <summary>Adds a file to the server's media folder.</summary>
    public void PutMedia(string name, byte[] file)
    {
        string path = Path.Combine(_folder, "media", name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, file);
    }

    public void Dispose()
    {
        foreach (var other in _others) other.Dispose();
        App.Dispose();
        string[] failures = [.. _failures]; // ignores errors while the killed games are disposed of
        foreach (var killed in _killed) killed.Dispose();
        _server?.Dispose();
        _reservedPort?.Dispose();
        Directory.Delete(_folder, recursive: true);
        Assert.Empty(failures);
    }

    void Step()
    {
        if (App.WantsRestart)
        {
            App.Dispose();
            App = Begin(Launch);
        }
        Clock.Advance(TimeSpan.FromSeconds(Frame));
        foreach (var other in _others)
        {
            other.Step(Frame);
            other.Http.AwaitAnswers(WaitTimeout);
        }
        App.Step(Frame);
        if (WaitsForResponses) App.Http.AwaitAnswers(WaitTimeout);
        App.AwaitTasks(WaitTimeout);
    }

    Launch NewLaunch() => new()
    {
        Mode = _mode,
        IsDeveloper = _platform != ConfigPlatforms.Default,
        Platform = _platform,
        OpenDoors = _doors is null ? null : () => _doors(_server!.Secrets),
        Server = _serverAddress ?? _server!.Address,
        CallSecret = _server!.Secrets.Calls,
        DeviceSecret = _server.Secrets.Devices,
        BundleKey = BundleKey,
        Deployment = _addresses,
        Folder = Path.Combine(_folder, "game"),
    };

    App Begin(Launch launch)
    {
        App app = new(new Vector2(1280, 720), world: Clock);
        app.Failed += (where, error) => _failures.Add($"{where}: {error}");
        app.Root.Attach(new Main(launch));
        app.Step(Frame);
        return app;
    }

    bool IStepHost.IsComplete => true;

    void IStepHost.Frame(Hand hand)
    {
        hand.Feed(App);
        Step();
    }

    void IStepHost.RestartLater(TimeSpan time) => Restart(() => Clock.Advance(time));
    void IStepHost.Resize(int width, int height) => App.Screen.Resize(new(width, height), App.Screen.PixelsPerUnit);
    void IStepHost.Save(string file) => throw new NotSupportedException("Nothing is drawn here.");
    void IStepHost.Film(string file, Action action) => action();
}
