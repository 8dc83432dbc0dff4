using Content;
using Microsoft.Data.Sqlite;

namespace Server.Tests;

/// <summary>A real server for tests, with a separate data folder, and a clock that the test advances. It can be restarted.</summary>
sealed class TestServer : IDisposable
{
    const string Memory = "/dev/shm"; // used if available, because the server waits for the disk after each change

    readonly string _folder = Directory.CreateDirectory(Path.Combine(Directory.Exists(Memory) ? Memory : Path.GetTempPath(),
        $"server-{Guid.NewGuid():N}")).FullName;
    static readonly string Backstage = WithoutGuide("new");

    readonly HttpClient _http = new();
    readonly string _backstage;
    readonly string? _prepared;
    readonly TimeSpan _pingEvery;
    readonly bool _developer;
    int _sessions;

    /// <param name="prepared">Name of the prepared player with whom the server starts;
    /// null for a new player. The player is created anew at each start.</param>
    /// <param name="newcomer">Name of the prepared player whose state new players receive. It is kept when the server is restarted.</param>
    public TestServer(string? prepared = null, TimeSpan? pingEvery = null, bool developer = false, string? newcomer = null)
    {
        _backstage = newcomer is null ? Backstage : WithoutGuide(newcomer);
        (_prepared, _pingEvery, _developer) = (prepared, pingEvery ?? TimeSpan.FromSeconds(25), developer);
        Server = Start();
    }

    public WorldClock Clock { get; private set; } = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
    public List<string> Log { get; } = [];

    /// <summary>Configuration for the next start of the server.</summary>
    public string Master { get; set; } = MasterFile.Text;

    public LocalServer Server { get; private set; }
    public string Data => Path.Combine(_folder, "data");
    public string Media => Path.Combine(_folder, "media");

    /// <summary>Returns the backstage data without the tutorial, and with this prepared player as the state of new players.</summary>
    static string WithoutGuide(string newcomer)
    {
        var backstage = Json.Parse(File.ReadAllText(MasterFile.BackstagePath))!;
        backstage["Players"]!["new"] = backstage["Players"]![newcomer]!;
        backstage["Players"]!["new"]!["IsGuided"] = false;
        return backstage.ToString();
    }

    public LocalServer Start() =>
        LocalServer.Start(new(Data, Master, _backstage, Clock) { Prepared = _prepared, Developer = _developer,
            PingInterval = _pingEvery, UpdateInterval = Timeout.InfiniteTimeSpan, Media = Media, Log = Log.Add });

    public void Restart(Action? between = null, TimeSpan clockBack = default)
    {
        Server.Dispose();
        between?.Invoke();
        Clock = new(Clock.Now - clockBack);
        Server = Start();
    }

    /// <summary>Changes the database. The server should not be running, unless the test is about damage.</summary>
    public void Run(string sql, params string[] values) => QueryNumber(sql, values);

    /// <summary>Returns a number from the database.</summary>
    public long QueryNumber(string sql, params string[] values)
    {
        using SqliteConnection connection = new($"Data Source={Path.Combine(Data, "game.db")};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        for (int index = 0; index < values.Length; index++) command.Parameters.AddWithValue($"${index + 1}", values[index]);
        return command.ExecuteScalar() as long? ?? 0;
    }

    public async Task<HttpResponseMessage> Get(string path) => await _http.GetAsync(Server.Address + path);

    public async Task<Json> Post(string path, HttpContent content) =>
        Json.Parse(await (await _http.PostAsync($"{Server.Address}/api/{path}", content)).Content.ReadAsStringAsync())!;

    public Task<Json> Call(string path, Dictionary<string, string?> form) => Post(path, new FormUrlEncodedContent(form!));

    /// <param name="key">Device key of a player who has signed in before; null for a new player.</param>
    public async Task<TestClient> SignIn(string? key = null)
    {
        key ??= (await Call("accounts/get_temp_uidkey", new() { ["__v"] = "1" }))["UIDKey"]!.Text!;
        TestClient visitor = new(Server.Secrets, key, Session: $"1:{_sessions++}");
        var start = await Call("user/get", visitor.SignIn());
        Assert.True(start["_auth"] is not null, $"{start} {string.Join('\n', Log)}");
        return visitor with { Start = start, User = start["_auth"]!["u"]!.Text!, Token = start["_auth"]!["t"]!.Text! };
    }

    public void Dispose()
    {
        Server.Dispose();
        _http.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
