using System.Net;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Server;

/// <summary>The game server of one computer. It listens from the moment it is there, to this computer alone.</summary>
public sealed class LocalServer : IDisposable
{
    readonly DataFolder _folder;
    readonly KestrelServer _http;
    readonly Rooms _rooms = new();
    readonly Pictures _pictures;
    readonly Task<Database> _database;
    readonly Task<CallDesk> _desk;
    readonly Task _copying;

    /// <exception cref="DataFolderInUseException">Another server works in that folder.</exception>
    public static LocalServer Start(ServerOptions options) => new(options);

    LocalServer(ServerOptions options)
    {
        Authored authored = new(options.Master, options.Backstage);
        if (options.Prepared is { } name && !authored.Backstage.Players.ContainsKey(name)) throw new ArgumentException($"Nobody has prepared a player '{name}'.", nameof(options));
        _folder = new DataFolder(options.Prepared is null ? options.Data : Path.Combine(options.Data, "prepared", options.Prepared));
        try
        {
            if (options.Prepared is not null) _folder.Clear();
            var now = options.Clock.Now;
            Secrets = Secrets.Open(_folder, now, options.Tell);
            Vault vault = new(_folder, options.Tell);
            _database = Task.Run(() => vault.Open(now)); // the first calls wait for it, the game's first picture does not
            _pictures = new(_folder["pictures"], options.Tell);
            _desk = Work(options, authored, now);
            _http = MakeHttp(options.Port);
            _http.StartAsync(new Front(_desk, new(new(options.Master), options.Media, _pictures.Folder), new(_desk, _rooms), options.Tell), CancellationToken.None).GetAwaiter().GetResult(); // binds at once
            _copying = CopyOfToday(vault, now);
        }
        catch
        {
            _http?.Dispose();
            CloseDatabase();
            _folder.Dispose();
            throw;
        }
    }

    /// <summary>Such as http://127.0.0.1:40123; calls, content and the socket all live below it.</summary>
    public string Address => _http.Features.Get<IServerAddressesFeature>()!.Addresses.Single();

    /// <summary>The game signs its calls with them.</summary>
    public Secrets Secrets { get; }

    /// <summary>Ends when the saved games are open, or tells why they cannot be.</summary>
    public Task Ready => _database;

    public void Dispose()
    {
        _http.StopAsync(new CancellationToken(canceled: true)).GetAwaiter().GetResult();
        _http.Dispose();
        _copying.Wait();
        CloseDatabase();
        _folder.Dispose();
    }

    async Task<CallDesk> Work(ServerOptions options, Authored authored, DateTimeOffset started)
    {
        var database = await _database;
        Changes changes = new();
        Drawer shared = new(database, changes, "", options.Tell);
        Sessions sessions = new(shared, Secrets);
        Neighbours neighbours = new(shared, authored);
        Players players = new(shared, authored, neighbours, options.Prepared ?? "new");
        HoodCalls hood = new(players, authored, changes, options.Developer, options.Tell);
        IFeature[] features =
        [
            new DeliveryCalls(options.Master),
            new SignInCalls(new(shared, Secrets, options.Developer), players, sessions, authored, changes, options.OneDevice),
            new SettingsCalls(players),
            new PlayerCalls(players, authored),
            new ProfileCalls(players, new(shared, authored, neighbours), authored),
            new LikeCalls(players),
            new WallCalls(players),
            hood,
            new LayoutCalls(players, hood, _pictures, () => Address),
            new SquadCalls(players, authored),
            new CrewCalls(players, authored),
            new GangCalls(new(neighbours, authored), players),
            new VisitCalls(players, neighbours, authored),
            new SocketCalls(() => Address.Replace("http:", "ws:", StringComparison.Ordinal) + SocketDoor.Path + SocketDoor.Query),
            new SupportCalls(options.Tell),
        ];
        return new(database, changes, new(options.Clock, started, database.NewestTime), Secrets, sessions, _rooms, features, options.Tell);
    }

    async Task CopyOfToday(Vault vault, DateTimeOffset now)
    {
        await Task.WhenAny(_database);
        if (_database.IsCompletedSuccessfully) vault.CopyOfToday(now);
    }

    void CloseDatabase()
    {
        if (_desk is null) return;
        Task.WhenAny(_desk).Wait();
        if (_desk.IsCompletedSuccessfully) _desk.GetAwaiter().GetResult().Dispose();
    }

    static KestrelServer MakeHttp(int port)
    {
        KestrelServerOptions settings = new() { AddServerHeader = false };
        settings.Limits.MaxRequestBodySize = null; // the front has its own limit, and an answer to what is too large
        settings.Listen(IPAddress.Loopback, port);
        var log = NullLoggerFactory.Instance;
        return new(Options.Create(settings), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), log), log);
    }
}
