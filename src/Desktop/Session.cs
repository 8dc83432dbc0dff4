using System.Numerics;
using Basics;
using Content;
using Engine;
using Game;
using Server;

namespace Desktop;

/// <summary>A run of the program: the built-in server, unless another one is used, and one or several games in sequence.</summary>
sealed partial class Session : IDisposable
{
    readonly WorldClock _clock = new();
    readonly LocalServer? _server;
    readonly Secrets _secrets;
    readonly ExternalServices? _surroundings;
    readonly Launch _launch;
    readonly SoundLibrary _sounds = new(Path.Combine(Folders.Cache, "sounds"));
    readonly Dice _dice;
    bool _hasBegun;

    /// <exception cref="ArgumentException">The game cannot run with these options. The message is written for the user.</exception>
    /// <exception cref="SavesException">The saved games cannot be used. The message
    /// is written for the player, who may be able to solve the problem.</exception>
    public Session(Options options)
    {
        _dice = new(options.Seed);
        if (options.Server is { IsLoopback: false } other && other.Scheme != Uri.UriSchemeHttps)
            throw new ArgumentException("A server on another computer needs an https address.");
        if (options.IsDeveloper) FindDoors(options, ref _surroundings);
        if (options.IsDeveloper && _surroundings is null)
            throw new ArgumentException("This is the game as players get it. Developers start it from its code.");
        if (!options.IsDeveloper && options.Platform != ConfigPlatforms.Default)
            throw new ArgumentException("Only a developer's build can be for another platform.");
        var addresses = _surroundings?.Addresses ?? ReadAddresses();
        string serverFolder = Path.Combine(options.Data, "server");
        if (options.Server is null)
            _server = LocalServer.Start(new(serverFolder, MasterFile.Text, File.ReadAllText(MasterFile.BackstagePath), _clock)
        {
            Prepared = options.Start,
            OneDevice = !options.IsDeveloper, // developers can sign in as several players
            Developer = options.IsDeveloper,
            Platform = options.Platform,
            Providers = _surroundings?.Providers ?? new Dictionary<string, Provider>(),
            Media = MasterFile.MediaPath,
        });
        _secrets = _server?.Secrets ?? Secrets.Read(serverFolder)
            ?? throw new ArgumentException($"The secrets of that server are not in {serverFolder}. Use the same --data for both.");
        if (_server is not null) _ = WarmUp(_server.Address);
        _launch = new()
        {
            Mode = options.IsDeveloper ? ConfigModes.Local : ConfigModes.Live,
            IsDeveloper = options.IsDeveloper,
            Platform = options.Platform,
            OpenDoors = _surroundings is { } outside ? () => outside.Open(_secrets) : null,
            Link = options.Link,
            Deployment = addresses,
            Server = _server?.Address ?? options.Server!.GetLeftPart(UriPartial.Authority),
            CallSecret = _secrets.Calls,
            DeviceSecret = _secrets.Devices,
            FixedHour = options.Hour,
            PhotoCacheFolder = options.Photos,
            Folder = options.Start is null ? options.Data : null, // nothing is saved for a prepared player
        };
        if (options.Start is { } player) DeviceLoginHandler.StoreSession(_launch, player);
    }

    /// <summary>Connects simulated external services. The published game has none, because it doesn't contain the implementation.</summary>
    static partial void FindDoors(Options options, ref ExternalServices? found);

    /// <summary>The file is optional: an operator without web pages may have deleted it.</summary>
    static Json ReadAddresses()
    {
        string file = Path.Combine(AppContext.BaseDirectory, "content", "addresses.json");
        return File.Exists(file) ? Json.Parse(File.ReadAllText(file)) ?? new() : new();
    }

    /// <summary>
    /// PERF: the first reply of a server takes ten times as long as the second. This call provokes it during the splash screen.
    /// </summary>
    static async Task WarmUp(string address)
    {
        using HttpClient http = new();
        try
        {
            using var answer = await http.PostAsync(new Uri($"{address}/api/user/get"), new FormUrlEncodedContent([]));
        }
        catch (HttpRequestException)
        {
            // The game will call the server again, and inform the player.
        }
    }

    public App Begin(Vector2 screen)
    {
        App app = new(screen, world: _clock) { Dice = _dice };
        app.Failed += static (where, error) => Console.Error.WriteLine($"{where}: {error}");
        _sounds.AttachTo(app.Sounds);
        _launch.SplashElapsedSeconds = _hasBegun ? 0 : (float)(Bench.GetUptime() - Show.FirstFrameTime) / 1000; // a restart shows all of it
        app.Root.Attach(new Main(_launch));
        if (!_hasBegun) MethodPrecompiler.Prepare();
        _hasBegun = true;
        return app;
    }

    public void Dispose()
    {
        _server?.Dispose();
        _surroundings?.Outside.Dispose();
    }
}
