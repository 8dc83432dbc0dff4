using System.Numerics;
using Basics;
using Content;
using Engine;
using Game;
using Server;

namespace Desktop;

/// <summary>
/// One run of the program: the game's server, which works inside unless another was asked for, and one game after the other.
/// </summary>
sealed partial class Session : IDisposable
{
    readonly WorldClock _clock = new();
    readonly LocalServer? _server;
    readonly Secrets _secrets;
    readonly Surroundings? _surroundings;
    readonly Launch _launch;
    readonly SoundShelf _sounds = new(Path.Combine(Folders.Cache, "sounds"));
    readonly Dice _dice;
    bool _hasBegun;

    /// <exception cref="ArgumentException">Says in plain words why the game cannot be played like this.</exception>
    /// <exception cref="SavesException">Says it of the disk, which the player may be able to help.</exception>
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
            OneDevice = !options.IsDeveloper, // he plays as whoever he likes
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
            Hour = options.Hour,
            Photos = options.Photos,
            Folder = options.Start is null ? options.Data : null, // a prepared player leaves nothing behind
        };
        if (options.Start is { } player) DeviceLoginHandler.Remember(_launch, player);
    }

    /// <summary>Finds none in what players get.</summary>
    static partial void FindDoors(Options options, ref Surroundings? found);

    /// <summary>Who has no pages of his own may have deleted the file.</summary>
    static Json ReadAddresses()
    {
        string file = Path.Combine(AppContext.BaseDirectory, "content", "addresses.json");
        return File.Exists(file) ? Json.Parse(File.ReadAllText(file)) ?? new() : new();
    }

    /// <summary>PERF: the first answer of a server takes ten times as long as the second. It is given while the splash is seen.</summary>
    static async Task WarmUp(string address)
    {
        using HttpClient http = new();
        try
        {
            using var answer = await http.PostAsync(new Uri($"{address}/api/user/get"), new FormUrlEncodedContent([]));
        }
        catch (HttpRequestException)
        {
            // The game asks again, and tells the player.
        }
    }

    public App Begin(Vector2 screen)
    {
        App app = new(screen, world: _clock) { Dice = _dice };
        app.Failed += static (where, error) => Console.Error.WriteLine($"{where}: {error}");
        _sounds.Serve(app.Sounds);
        _launch.SplashSeen = _hasBegun ? 0 : (float)(Bench.Age() - Show.FirstPicture) / 1000; // a game that begins anew shows all of it
        app.Root.Attach(new Main(_launch));
        if (!_hasBegun) Readiness.Prepare();
        _hasBegun = true;
        return app;
    }

    public void Dispose()
    {
        _server?.Dispose();
        _surroundings?.Outside.Dispose();
    }
}
