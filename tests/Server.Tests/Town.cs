using Content;
using Microsoft.Data.Sqlite;

namespace Server.Tests;

/// <summary>A real server on a data folder of its own, whose clock is moved by hand. It can be ended and started again.</summary>
sealed class Town : IDisposable
{
    const string Memory = "/dev/shm"; // where there is one: the server waits for the disk at each change

    readonly string _folder = Directory.CreateDirectory(Path.Combine(Directory.Exists(Memory) ? Memory : Path.GetTempPath(),
        $"server-{Guid.NewGuid():N}")).FullName;
    static readonly string Backstage = WithoutGuide("new");

    readonly HttpClient _http = new();
    readonly string _backstage;
    readonly string? _prepared;
    readonly TimeSpan _pingEvery;
    readonly bool _developer;
    int _sessions;

    /// <param name="prepared">A prepared player takes the place of the newcomer. Each start begins with him anew.</param>
    /// <param name="newcomer">The same, but what he does lasts.</param>
    public Town(string? prepared = null, TimeSpan? pingEvery = null, bool developer = false, string? newcomer = null)
    {
        _backstage = newcomer is null ? Backstage : WithoutGuide(newcomer);
        (_prepared, _pingEvery, _developer) = (prepared, pingEvery ?? TimeSpan.FromSeconds(25), developer);
        Server = Start();
    }

    public WorldClock Clock { get; private set; } = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
    public List<string> Told { get; } = [];

    /// <summary>The tables that the next server reads.</summary>
    public string Master { get; set; } = MasterFile.Text;

    public LocalServer Server { get; private set; }
    public string Data => Path.Combine(_folder, "data");
    public string Media => Path.Combine(_folder, "media");

    /// <summary>Nobody leads a newcomer's hand.</summary>
    static string WithoutGuide(string newcomer)
    {
        var backstage = Json.Parse(File.ReadAllText(MasterFile.BackstagePath))!;
        backstage["Players"]!["new"] = backstage["Players"]![newcomer]!;
        backstage["Players"]!["new"]!["IsGuided"] = false;
        return backstage.ToString();
    }

    public LocalServer Start() =>
        LocalServer.Start(new(Data, Master, _backstage, Clock) { Prepared = _prepared, Developer = _developer,
            PingEvery = _pingEvery, FollowEvery = Timeout.InfiniteTimeSpan, Media = Media, Tell = Told.Add });

    public void Restart(Action? between = null, TimeSpan clockBack = default)
    {
        Server.Dispose();
        between?.Invoke();
        Clock = new(Clock.Now - clockBack);
        Server = Start();
    }

    /// <summary>Changes what is stored, while no server runs.</summary>
    public void Run(string sql, params string[] values) => Ask(sql, values);

    /// <summary>A number that is stored.</summary>
    public long Ask(string sql, params string[] values)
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

    /// <param name="key">Of a device that was here before; otherwise a new one.</param>
    public async Task<Visitor> SignIn(string? key = null)
    {
        key ??= (await Call("accounts/get_temp_uidkey", new() { ["__v"] = "1" }))["UIDKey"]!.Text!;
        Visitor visitor = new(Server.Secrets, key, Session: $"1:{_sessions++}");
        var start = await Call("user/get", visitor.SignIn());
        Assert.True(start["_auth"] is not null, $"{start} {string.Join('\n', Told)}");
        return visitor with { Start = start, User = start["_auth"]!["u"]!.Text!, Token = start["_auth"]!["t"]!.Text! };
    }

    public void Dispose()
    {
        Server.Dispose();
        _http.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
