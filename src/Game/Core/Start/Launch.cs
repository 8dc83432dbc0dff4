namespace Game;

/// <summary>
/// What the program tells the game when it starts it, and what outlives a reload. Without one, as in the test of a window, a
/// game has no server and forgets everything.
/// </summary>
public sealed class Launch : IMortal
{
    readonly Dictionary<Type, object> _kept = [];

    public static Launch instance
    {
        get => Single<Launch>.It ??= new();
        set => Single<Launch>.It = value;
    }

    public ConfigModes Mode { get; init; } = ConfigModes.Live;

    /// <summary>Of a developer's build: it offers the developer's tools and ways to sign in.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>One of <see cref="ConfigPlatforms"/>. Players have the build that belongs to no shop.</summary>
    public string Platform { get; init; } = ConfigPlatforms.Default;

    /// <summary>
    /// Connects the game with what lies outside of it and its server: shops, networks, phones. Called in each run when the services
    /// are there and nobody has signed in. Null where nothing is reached, as with players; whoever asks is told so.
    /// </summary>
    public Action? OpenDoors { get; init; }

    /// <summary>Where the game's server listens, without a slash at the end.</summary>
    public string Server { get; init; } = "";

    /// <summary>Shared with the server: signs the calls.</summary>
    public string CallSecret { get; init; } = "";

    /// <summary>Shared with the server: proves that a guest's device key was made by this game.</summary>
    public string DeviceSecret { get; init; } = "";

    /// <summary>Opens enciphered bundles; null where they are plain files.</summary>
    public string? BundleKey { get; init; }

    /// <summary>What the game writes. Null keeps it in memory.</summary>
    public string? Folder { get; init; }

    /// <summary>Where large pictures of models are kept from one start to the next. Null: they are taken each time.</summary>
    public string? Photos { get; init; }

    /// <summary>What comes with the game: a folder "content" with its configuration, and one with "media".</summary>
    public string Package { get; init; } = AppContext.BaseDirectory;

    /// <summary>The address of an invitation or the like, if the game was started with one.</summary>
    public string? Link { get; init; }

    /// <summary>The player's own, for pages and mails.</summary>
    public Browser Browser { get; } = new();

    /// <summary>Addresses of pages and the like, which belong to whoever runs the game for others. See <see cref="__Config"/>.</summary>
    public Json Deployment { get; init; } = new();

    /// <summary>Seconds for which the player has looked at the city already when the game begins. The splash goes on from there.</summary>
    public float SplashSeen { get; set; }

    /// <summary>The hour that it stays in every hood; null for the real one.</summary>
    public float? Hour { get; set; }

    /// <summary>Set by tests; otherwise the device is asked.</summary>
    public Reachability? Reachability { get; set; }

    public Store Store => Keep(() => OpenStore(Folder));

    /// <summary>What the game remembers in this folder.</summary>
    public static Store OpenStore(string? folder) => new(folder is null ? null : Path.Combine(folder, "store.json"));

    /// <summary>The one of its kind for all reloads.</summary>
    public T Keep<T>(Func<T> make) where T : class =>
        (T)(_kept.TryGetValue(typeof(T), out object? kept) ? kept : _kept[typeof(T)] = make());

    bool IMortal.IsGone => false;
}
