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
    readonly Database _database;
    readonly KestrelServer _http;
    readonly Task _copying;

    /// <exception cref="DataFolderInUseException">Another server works in that folder.</exception>
    public static LocalServer Start(ServerOptions options) => new(options);

    LocalServer(ServerOptions options)
    {
        _folder = new DataFolder(options.Data);
        try
        {
            var now = options.Clock.Now;
            Secrets = Secrets.Open(_folder, now, options.Tell);
            var vault = new Vault(_folder, options.Tell);
            _database = vault.Open(now);
            _http = MakeHttp(options.Port);
            _http.StartAsync(MakeFront(options), CancellationToken.None).GetAwaiter().GetResult(); // binds at once: there is nothing to wait for
            _copying = Task.Run(() => vault.CopyOfToday(now));
        }
        catch
        {
            _database?.Dispose();
            _folder.Dispose();
            throw;
        }
    }

    /// <summary>Such as http://127.0.0.1:40123; calls, content and the socket all live below it.</summary>
    public string Address => _http.Features.Get<IServerAddressesFeature>()!.Addresses.Single();

    /// <summary>The game signs its calls with them.</summary>
    public Secrets Secrets { get; }

    public void Dispose()
    {
        _http.StopAsync(new CancellationToken(canceled: true)).Wait();
        _http.Dispose();
        _copying.Wait();
        _database.Dispose();
        _folder.Dispose();
    }

    static KestrelServer MakeHttp(int port)
    {
        KestrelServerOptions settings = new() { AddServerHeader = false };
        settings.Limits.MaxRequestBodySize = null; // the front has its own limit, and an answer to what is too large
        settings.Listen(IPAddress.Loopback, port);
        var log = NullLoggerFactory.Instance;
        return new(Options.Create(settings), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), log), log);
    }

    Front MakeFront(ServerOptions options)
    {
        Changes changes = new();
        Master master = new(options.Master);
        Drawer shared = new(_database, changes, "");
        Sessions sessions = new(shared, Secrets);
        Players players = new(shared);
        Rooms rooms = new();
        IFeature[] features =
        [
            new DeliveryCalls(master),
            new SignInCalls(new(shared, Secrets, options.Developer), players, sessions),
            new SettingsCalls(players),
            new SocketCalls(() => Address.Replace("http:", "ws:", StringComparison.Ordinal) + SocketDoor.Path + SocketDoor.Query),
            new SupportCalls(options.Tell),
        ];
        CallDesk desk = new(_database, changes, new(options.Clock, _database.NewestTime), Secrets, sessions, rooms, features, options.Tell);
        return new(desk, new(master, options.Media), new(desk, rooms), options.Tell);
    }
}
