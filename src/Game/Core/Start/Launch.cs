namespace Game;

/// <summary>
/// Start options that the program passes to the game, and objects that survive a reload.
/// By default, as in tests of single windows, the game has no server and saves nothing.
/// </summary>
public sealed class Launch : IDestroyable
{
    readonly Dictionary<Type, object> _kept = [];
    bool? _hasLocalServer;

    public static Launch instance
    {
        get => Single<Launch>.It ??= new();
        set => Single<Launch>.It = value;
    }

    public ConfigModes Mode { get; init; } = ConfigModes.Live;

    /// <summary>True in builds for developers, which offer developer tools and more ways to sign in.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>One of <see cref="ConfigPlatforms"/>. Players have the default build, which is not made for a particular shop.</summary>
    public string Platform { get; init; } = ConfigPlatforms.Default;

    /// <summary>
    /// Connects the game to external services such as shops, social networks and phone functions. Called in each run after the
    /// services of the game have been created and before anyone has signed in. Null if there are none, as in the players' builds.
    /// </summary>
    public Action? OpenDoors { get; init; }

    /// <summary>Address of the game server, without a slash at the end.</summary>
    public string Server { get; init; } = "";

    /// <summary>True if the game server runs on this computer, or if there is none.</summary>
    public bool HasLocalServer => _hasLocalServer ??= !Uri.TryCreate(Server, UriKind.Absolute, out var server) || server.IsLoopback;

    /// <summary>Key for the signature of calls. The server has the same key.</summary>
    public string CallSecret { get; init; } = "";

    /// <summary>Key that proves to the server that a guest's device key was created by this game.</summary>
    public string DeviceSecret { get; init; } = "";

    /// <summary>Key of encrypted bundles; null if they are not encrypted.</summary>
    public string? BundleKey { get; init; }

    /// <summary>Folder for all files that the game writes. Null keeps everything in memory.</summary>
    public string? Folder { get; init; }

    /// <summary>Folder for large rendered pictures of models, which are kept between starts. Null renders them each time.</summary>
    public string? PhotoCacheFolder { get; init; }

    /// <summary>Folder with the installed files: the configuration in "content", and pictures and sounds in "media".</summary>
    public string Package { get; init; } = AppContext.BaseDirectory;

    /// <summary>The address with which the game was started, such as an invitation; null if there was none.</summary>
    public string? Link { get; init; }

    /// <summary>Opens web pages and e-mails in the player's own programs.</summary>
    public Browser Browser { get; } = new();

    /// <summary>Addresses of web pages that the operator of the game provides. See <see cref="__Config"/>.</summary>
    public Json Deployment { get; init; } = new();

    /// <summary>
    /// Seconds for which the splash picture was already visible when the game started. They count towards its minimum time.
    /// </summary>
    public float SplashElapsedSeconds { get; set; }

    /// <summary>Fixed time of day in all hoods, in hours; null for the real time.</summary>
    public float? FixedHour { get; set; }

    /// <summary>Replaces the connection of the device in tests; otherwise null.</summary>
    public Reachability? Reachability { get; set; }

    public Store Store => GetOrCreate(() => OpenStore(Folder));

    /// <summary>Opens the stored values in a folder. Null keeps them in memory.</summary>
    public static Store OpenStore(string? folder) => new(folder is null ? null : Path.Combine(folder, "store.json"));

    /// <summary>Returns the only instance of this type, which survives reloads. It is created on first use.</summary>
    public T GetOrCreate<T>(Func<T> make) where T : class =>
        (T)(_kept.TryGetValue(typeof(T), out object? kept) ? kept : _kept[typeof(T)] = make());

    bool IDestroyable.IsGone => false;
}
