/*
 * Runs the complete game server within the process of its caller. The constructor takes the data
 * folder, prepares the secrets, binds the port and starts two timer loops, while the saved games
 * open in the background. Open then creates all services of the game around one database and hands
 * them to a CallProcessor, which the loops and the web server reach through _games. Dispose takes
 * everything down in an order that allows a last copy of the saved games.
 */
using System.Net;
using Catalogue;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Server;

/// <summary>The game server for one computer. Accepts connections from this computer only, as soon as it is created.</summary>
public sealed class LocalServer : IDisposable
{
    /// <summary>
    /// Created first and disposed last, because secrets, pictures, copies and saved games are all
    /// given this folder.
    /// </summary>
    readonly DataFolder _folder;
    readonly KestrelServer _http;
    /// <summary>
    /// One object for both sides: the constructor passes it to the web server's part, and Open to
    /// the services.
    /// </summary>
    readonly Rooms _rooms = new();
    readonly Pictures _pictures;
    readonly Providers _providers;
    readonly BrowserSignIns _browsers;
    readonly DatabaseBackups _vault;
    readonly SavedGames _games;
    readonly PeriodicTimer _copies = new(TimeSpan.FromMinutes(10)), _beats;
    /// <summary>
    /// The two loops. They are kept so that Dispose can wait until both have ended.
    /// </summary>
    readonly Task _copying, _following;

    /// <summary>Starts a server. The saved games are opened in the background; see <see cref="Ready"/>.</summary>
    /// <exception cref="SavesException">Another server uses the data folder, or the folder is not writable.</exception>
    public static LocalServer Start(ServerOptions options) => new(options);

    LocalServer(ServerOptions options)
    {
        GameContent authored = new(options.Master, options.Backstage);
        // Checked before the data folder is taken, so that a wrong name leaves nothing to release.
        if (options.Prepared is { } name && !authored.Backstage.Players.ContainsKey(name))
            throw new ArgumentException($"Nobody has prepared a player '{name}'.", nameof(options));
        // A prepared player gets a folder of his own, because PrepareFolder clears it. With the
        // name "rich", this is prepared/rich below the data folder, and the ordinary saved games
        // stay untouched.
        _folder = new DataFolder(options.Prepared is null ? options.Data : Path.Combine(options.Data, "prepared", options.Prepared));
        try
        {
            Secrets = PrepareFolder(options);
            _pictures = new(_folder["pictures"], options.Log);
            _providers = new(options.Developer ? options.Providers : new Dictionary<string, Provider>(), options.Log);
            // The address is passed as a function, because _http is still null here and the port
            // is not bound yet.
            _browsers = new(_providers, () => Address, options.Clock);
            _vault = new(_folder, options.Log);
            // Open uses the secrets, pictures, providers, browser sign-ins and backups, so all of
            // them have to be assigned before this line.
            _games = new(_folder, _vault, () => Open(options, authored), options.Log);
            _http = MakeHttp(options.Port);
            // returns as soon as the port is bound
            _http.StartAsync(new Front(_games, new(new(options.Master), options.Media, _pictures.Folder, options.Developer),
                new(_games, _rooms, options.PingInterval), _browsers, options.Log), CancellationToken.None).GetAwaiter().GetResult();
            // Has to precede the loops: KeepFollowing uses this timer at once, before its first
            // await.
            _beats = new(options.UpdateInterval);
            (_copying, _following) = (KeepCopies(), KeepFollowing());
        }
        catch
        {
            // Fields that the failed step has not reached are still null. Only _folder is
            // certainly set, because it is assigned before the try.
            _http?.Dispose();
            _beats?.Dispose();
            _games?.Dispose();
            _providers?.Dispose();
            _folder.Dispose();
            throw;
        }
    }

    /// <summary>Base address of calls, content and the socket, such as http://127.0.0.1:40123.</summary>
    public string Address => _http.Features.Get<IServerAddressesFeature>()!.Addresses.Single();

    /// <summary>Secrets with which the client signs its calls.</summary>
    public Secrets Secrets { get; }

    /// <summary>Completes when the saved games are open.</summary>
    /// <exception cref="SavesException">The saved games cannot be opened. The message explains why.</exception>
    public Task Ready => _games.Ready();

    /// <summary>
    /// Processes what has happened since the last call, and notifies players who are online. Also called by a timer every few seconds.
    /// </summary>
    public async Task ProcessElapsedTime() => (await _games.Desk).ProcessElapsedTime();

    public void Dispose()
    {
        // The token is already cancelled, so that stopping does not wait for open connections to
        // finish.
        _http.StopAsync(new CancellationToken(canceled: true)).GetAwaiter().GetResult();
        _http.Dispose();
        _copies.Dispose();
        _beats.Dispose();
        // Disposing the timers makes their waits return false, which ends the loops. This waits
        // for a step that is still under way, and if the saved games are still being opened, for
        // that too, because KeepCopies awaits it first.
        Task.WaitAll(_copying, _following);
        // Made after the loops have ended, so that it cannot overlap with a copy by KeepCopies,
        // and before the saved games are closed.
        _vault.Copy();
        _games.Dispose();
        _providers.Dispose();
        _folder.Dispose();
    }

    /// <summary>
    /// Prepares the data folder and the secrets. These are the first write accesses, so that disk problems are reported here.
    /// </summary>
    Secrets PrepareFolder(ServerOptions options)
    {
        try
        {
            // Has to come before the secrets are opened, because they are kept in the same folder.
            if (options.Prepared is not null) _folder.Clear();
            return Secrets.Open(_folder, options.Clock.Now, options.Log, hasShop: options.Developer);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Only disk and access errors are explained by the folder. Others pass unchanged.
            throw _folder.Explain(error);
        }
    }

    /// <summary>
    /// Creates the services in the order of their dependencies: each constructor takes objects that
    /// exist already. It can run before the port is bound, so Address may only be passed on as a
    /// function here, not read.
    /// </summary>
    CallProcessor Open(ServerOptions options, GameContent authored)
    {
        var database = _vault.Open(options.Clock.Now);
        // The processor at the end receives this object, the database and the outbox too. A
        // service with an instance of its own would note changes that the processor does not get.
        Changes changes = new();
        RecordStore shared = new(database, changes, "", options.Log);
        Sessions sessions = new(shared, Secrets, _rooms);
        Neighbours neighbours = new(shared, authored) { IsOpen = options.Developer || options.Prepared is not null };
        Players players = new(shared, authored, neighbours, options.Prepared ?? "new");
        Gangs gangs = new(shared, players, neighbours, authored);
        Outbox outbox = new(_rooms);
        Tournament tournament = new(shared, players, neighbours, authored, outbox);
        Targets targets = new(players, neighbours, tournament, authored, outbox);
        Fights fights = new(shared, players, targets, authored, changes, options.Log);
        DailyTasks tasks = new(players, authored, changes);
        Notices notices = new(neighbours, tournament);
        Posts posts = new(shared);
        Walls walls = new(players, neighbours, tournament, notices, posts, authored, outbox);
        MobGifts gifts = new(players, neighbours, notices, walls, authored, _rooms, outbox);
        GangChat gangChat = new(players, neighbours, tournament, posts, _rooms, outbox);
        Backup backup = new(
            players, gangs, new(shared, neighbours, authored), new(neighbours, authored), fights, notices, gangChat, authored,
            _rooms, outbox);
        Referee referee = new(shared, tournament, players, neighbours, _rooms, outbox, authored, changes, options.Log);
        CupNews cupNews = new(tournament, players, neighbours, outbox);
        CupChat cupChat = new(tournament, players, neighbours, posts, outbox);
        // Several feeds, such as walls, notices and gifts, are the very objects that other
        // services use. FightLog serves four keys: the prefix for tournaments and the kind of
        // fight are joined, so OfTournaments + Defences shows defences in tournaments.
        FeedCalls feeds = new(players, new Dictionary<string, IFeed>
        {
            [FeedType.Wall] = walls, [FeedType.News] = new News(neighbours, tournament),
            [FeedType.MapNews] = new MapNews(players, neighbours, authored),
            [FeedType.Notifications] = notices, [FeedType.MobGifts] = gifts,
            [FeedType.Attacks] = new FightLog(isDefence: false), [FeedType.Defences] = new FightLog(isDefence: true),
            [FeedType.OfTournaments + FeedType.Attacks] = new FightLog(isDefence: false, isOfTournaments: true),
            [FeedType.OfTournaments + FeedType.Defences] = new FightLog(isDefence: true, isOfTournaments: true),
            [FeedType.Replays] = new Replays(),
            [FeedType.CupNews] = cupNews, [FeedType.CupChat] = cupChat, [FeedType.CupPrizes] = new CupPrizes(),
            [FeedType.BackupRequests] = backup, [FeedType.GangChat] = gangChat,
            ["free_hits"] = new EmptyFeed(), ["war_rewards"] = new EmptyFeed(),
        }, outbox);
        HoodCalls hood = new(players, authored, changes, options.Developer, options.Log);
        Accounts accounts = new(shared, Secrets, _providers, options.Developer);
        // A service that also answers calls, such as gifts or backup, is listed as the same object
        // that the others hold. The features for linking, providers and purchases exist in
        // developer mode only; otherwise the spread adds nothing.
        IFeature[] features =
        [
            new DeliveryCalls(options.Master),
            new SignInCalls(
                accounts, players, sessions, fights, tasks,
                gifts, gangs, backup, new(neighbours, new(tournament, neighbours), authored), authored,
                changes, options.OneDevice),
            new SettingsCalls(players),
            new PlayerCalls(players, gangs, authored),
            new ProfileCalls(players, new(shared, authored, neighbours), authored),
            new LikeCalls(players, notices),
            feeds,
            new OfferCalls(players, authored, options.Platform, accounts.Of),
            new DealCalls(players, authored),
            new StreakCalls(players, authored),
            gifts,
            new CodeCalls(players, authored),
            tasks,
            new AchievementCalls(players, authored),
            hood,
            new LayoutCalls(players, hood, _pictures, () => Address),
            new SquadCalls(players, fights, authored),
            new MobCalls(players, notices, walls, authored, outbox),
            new GangCalls(gangs, players, backup, gangChat, _rooms, authored),
            backup,
            new RankingCalls(players, gangs),
            new TournamentCalls(tournament, referee, targets, players, neighbours, gangs, authored),
            new VisitCalls(players, targets, authored),
            new FightCalls(fights, players, targets, neighbours, gangs),
            new MissionCalls(players, authored, options.Developer),
            new SocketCalls(() => Address.Replace("http:", "ws:", StringComparison.Ordinal) + SocketDoor.Path + SocketDoor.Query),
            new SupportCalls(options.Log),
            .. options.Developer ? (IFeature[])
            [
                new LinkCalls(accounts, players), new ProviderCalls(_providers, _browsers),
                new PurchaseCalls(shared, players, authored, options.Platform, Secrets.Shop),
            ] : [],
        ];
        // Needs times from the database, so it can only be created once that is open.
        ServerClock clock = new(options.Clock, database.NewestTime, database.DeviceTime);
        return new(
            database, changes, outbox, clock, Secrets, sessions, _rooms, neighbours, tasks, referee, feeds,
            features, [referee, walls, cupNews, cupChat, gifts, gangChat, backup, new Presence(players, _rooms)], options.Log);
    }

    /// <summary>Copies the saved games once they are open, and then every ten minutes. <see cref="Dispose"/> makes the last copy.</summary>
    async Task KeepCopies()
    {
        // WhenAny also completes if opening has failed, and does not throw. Awaiting the task
        // itself would end this loop with an error, which Dispose would then meet in WaitAll.
        await Task.WhenAny(_games.Desk);
        do _vault.Copy();
        while (await _copies.WaitForNextTickAsync());
    }

    async Task KeepFollowing()
    {
        // Beats before the saved games are open, or after opening has failed, are skipped. The
        // next beat is awaited only after the work is done, so that two runs of this loop cannot
        // overlap.
        while (await _beats.WaitForNextTickAsync())
            if (_games.Desk.IsCompletedSuccessfully) await ProcessElapsedTime();
    }

    static KestrelServer MakeHttp(int port)
    {
        KestrelServerOptions settings = new() { AddServerHeader = false };
        settings.Limits.MaxRequestBodySize = null; // Front checks the size itself, and answers calls that are too large
        // The only endpoint, on which Address relies with Single. With port 0 the system chooses a
        // free port, and Address returns the actual one.
        settings.Listen(IPAddress.Loopback, port);
        // Kestrel's own messages are dropped.
        var log = NullLoggerFactory.Instance;
        return new(Options.Create(settings), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), log), log);
    }
}
