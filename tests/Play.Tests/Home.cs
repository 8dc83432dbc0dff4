using System.Diagnostics;
using System.Numerics;
using Server;

namespace Play.Tests;

/// <summary>
/// A player at home: the whole game with a real server, both on folders of their own, stepped by hand. Each can be ended and
/// started again. What fails in the game fails the test.
/// </summary>
sealed class Home : IStage, IDisposable
{
    public const string BundleKey = "0123456789abcdef";

    const float Frame = 1 / 64f; // adds up without rounding

    /// <summary>A busy computer takes minutes over a whole fight. So long is only waited when something is wrong.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    readonly string _folder = Directory.CreateTempSubdirectory("home-").FullName;
    readonly List<string> _failures = [];
    readonly List<App> _others = [], _killed = [];
    readonly ConfigModes _mode;
    readonly string? _start;
    readonly string? _elsewhere;
    readonly string _backstage, _platform;
    readonly Action<Secrets>? _doors;
    readonly IReadOnlyDictionary<string, Provider> _providers;
    readonly Json _addresses;
    LocalServer? _server;
    int _port;

    /// <param name="master">Another configuration for the server than the one that comes with the game.</param>
    /// <param name="server">Another one than ours.</param>
    /// <param name="backstage">Other secrets of the configuration, such as what players begin with.</param>
    /// <param name="start">A prepared player, such as "full".</param>
    /// <param name="platform">Another one makes this a developer's build for that shop or phone.</param>
    /// <param name="doors">Opens what it has there beyond the game's server, whose secrets it is told.</param>
    /// <param name="providers">Who tells the server who has signed in elsewhere.</param>
    /// <param name="addresses">Pages of whoever runs the game for others.</param>
    public Home(
        string? master = null, ConfigModes mode = ConfigModes.Live, string? server = null, string? backstage = null, string? start = null,
        string platform = ConfigPlatforms.Default, Action<Secrets>? doors = null,
        IReadOnlyDictionary<string, Provider>? providers = null, Json? addresses = null)
    {
        _addresses = addresses ?? new();
        _providers = providers ?? new Dictionary<string, Provider>();
        (_mode, _elsewhere, _backstage, _start, _platform, _doors) = (mode, server, backstage ?? Masters.Backstage, start, platform, doors);
        StartServer(master);
        App = Begin(Launch = NewLaunch());
    }

    public WorldClock Clock { get; } = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
    public Launch Launch { get; private set; }
    public App App { get; private set; }

    public string GameFolder => Launch.Folder!;
    public string ServerFolder => Path.Combine(_folder, "server");

    /// <summary>What the server says went wrong.</summary>
    public List<string> Told { get; } = [];

    /// <summary>Takes the failures that a test expects.</summary>
    public string[] TakeFailures()
    {
        string[] taken = [.. _failures];
        _failures.Clear();
        return taken;
    }

    /// <summary>At the same address as before.</summary>
    public void StartServer(string? master = null)
    {
        _server = LocalServer.Start(new(ServerFolder, master ?? Masters.Packaged, _backstage, Clock)
        {
            Port = _port,
            Prepared = _start,
            OneDevice = true,
            Developer = _platform != ConfigPlatforms.Default,
            Platform = _platform,
            Providers = _providers,
            FollowEvery = Timeout.InfiniteTimeSpan,
            Media = Path.Combine(_folder, "media"),
            Tell = line => { lock (Told) Told.Add(line); },
        });
        _port = new Uri(_server.Address).Port;
    }

    public void StopServer()
    {
        _server?.Dispose();
        _server = null;
    }

    /// <summary>Ends the game as a player would, and starts it again.</summary>
    /// <param name="between">What happens to its files meanwhile.</param>
    /// <param name="kills">The game does nothing more once it is ended.</param>
    public void Restart(Action? between = null, bool kills = false)
    {
        if (kills) _killed.Add(App);
        else App.Dispose();
        between?.Invoke();
        App = Begin(Launch = NewLaunch());
    }

    /// <summary>The player starts the game once more without ending it. Both go on.</summary>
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
            Assert.True(Stopwatch.GetElapsedTime(start) < Patience,
                $"Waited for {what} in vain after {IO.GetLastApiUrl()}. {string.Join('\n', [.. _failures, .. Told])}");
    }

    /// <summary>Whoever is not signed in becomes a guest.</summary>
    public void PlayToHood()
    {
        PlayUntil(static () => Main.instance!.IsHoodShown || LoginWindowCtrl.instance is not null, "the hood");
        if (!Main.instance!.IsHoodShown) Do("click DeviceLoginButton");
        PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
    }

    /// <summary>Nothing covers the scene any more.</summary>
    public void PlayToOpenView()
    {
        SplashScreenCtrl.instance?.Close();
        PlayUntil(static () => SplashScreenCtrl.instance is null && TransitionWindowCtrl.instance is null, "an open view");
    }

    /// <summary>A newcomer answers what he is asked.</summary>
    public void AnswerAsNewcomer(string name)
    {
        PlayToHood();
        Do($"until SubmitButton; type {name}; click SubmitButton; click RaceName");
    }

    /// <summary>The same where nobody guides him then.</summary>
    public void PlayAsNewcomer(string name = "NightOwl")
    {
        AnswerAsNewcomer(name);
        PlayUntil(static () => !TutorialManager.instance.tutorialActive, "the end of the questions");
    }

    /// <summary>Plays steps as a person would: "click Yes; wait 1".</summary>
    public void Do(string steps) => new StepPlayer(this).Play(steps);

    /// <summary>All whom the player can send, beside each other.</summary>
    /// <param name="pause">Seconds between two kinds.</param>
    public void DropEverybody(int x = 25, float pause = 0)
    {
        var attack = SceneController.instance!.attackHelper;
        foreach (var (unit, count) in attack.GetUnitCounts(isClan: false).ToArray())
        {
            attack.SetSelectedUnitConf(Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit));
            for (int i = 0; i < count; i++) attack.DropUnitToScene(new(x, 0, i % 20 - 10));
            if (pause > 0) Play(pause);
        }
    }

    /// <summary>Whether a text stands on the screen, in whatever letters.</summary>
    public bool Shows(string text) =>
        App.Screen.All<Label>().Exists(label => label.Text.Contains(text, StringComparison.OrdinalIgnoreCase));

    /// <summary>What the game has loaded and kept.</summary>
    public string[] CachedFiles() =>
        Path.Combine(GameFolder, "cache") is var cache && Directory.Exists(cache)
            ? Directory.GetFiles(cache, "*", SearchOption.AllDirectories) : [];

    /// <summary>On the server.</summary>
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
        string[] failures = [.. _failures]; // those that were killed have nothing more to say
        foreach (var killed in _killed) killed.Dispose();
        StopServer();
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
            other.Http.AwaitAnswers(Patience);
        }
        App.Step(Frame);
        App.Http.AwaitAnswers(Patience);
        App.AwaitTasks(Patience);
    }

    Launch NewLaunch() => new()
    {
        Mode = _mode,
        IsDeveloper = _platform != ConfigPlatforms.Default,
        Platform = _platform,
        OpenDoors = _doors is null ? null : () => _doors(_server!.Secrets),
        Server = _elsewhere ?? _server!.Address,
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

    bool IStage.IsComplete => true;

    void IStage.Frame(Hand hand)
    {
        hand.Feed(App);
        Step();
    }

    void IStage.Later(TimeSpan time) => Restart(() => Clock.Advance(time));
    void IStage.Resize(int width, int height) => App.Screen.Resize(new(width, height), App.Screen.PixelsPerUnit);
    void IStage.Save(string file) => throw new NotSupportedException("Nothing is drawn here.");
    void IStage.Film(string file, Action action) => action();
}
