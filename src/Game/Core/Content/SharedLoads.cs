namespace Game;

/// <summary>
/// Loads each address once, however many ask for it, and remembers what came. Those who ask meanwhile are answered together, in
/// their order.
/// </summary>
sealed class SharedLoads
{
    /// <summary>What was loaded outlives a reload of the game.</summary>
    public static SharedLoads instance => Launch.instance.Keep(static () => new SharedLoads());

    readonly record struct Asker(Action<IOResponse>? Callback, bool HearsFailure);

    readonly Dictionary<string, IOResponse> _cache = [];
    readonly Dictionary<string, List<Asker>> _waiting = [];

    public IOResponse? this[string url] => _cache.GetValueOrDefault(url);

    /// <param name="callback">At once, when it is here already.</param>
    /// <param name="hearsFailure">Off: the callback never comes when it cannot be had.</param>
    /// <param name="load">Begins to load it.</param>
    public void Get(string url, Action<IOResponse>? callback, bool hearsFailure, Action<Action<IOResponse>> load)
    {
        if (_cache.TryGetValue(url, out var known)) callback?.Invoke(known);
        else if (_waiting.TryGetValue(url, out var askers)) askers.Add(new(callback, hearsFailure));
        else
        {
            _waiting[url] = [new(callback, hearsFailure)];
            load(response => Finish(url, response));
        }
    }

    /// <summary>What is known from elsewhere. The first answer stays.</summary>
    public void Add(string url, IOResponse response) => _cache.TryAdd(url, response);

    public void Remove(string url)
    {
        if (_cache.Remove(url, out var known)) known.ClearData();
    }

    public void Clear()
    {
        foreach (var known in _cache.Values) known.ClearData();
        _cache.Clear();
    }

    /// <summary>The game has been reloaded: those who waited are gone.</summary>
    public void ForgetAskers() => _waiting.Clear();

    /// <summary>What failed and was told to nobody is asked for again the next time.</summary>
    void Finish(string url, IOResponse response)
    {
        if (!_waiting.Remove(url, out var askers)) return;
        if (response.success || askers.Exists(static asker => asker.HearsFailure)) _cache[url] = response;
        foreach (var asker in askers)
            if (response.success || asker.HearsFailure) asker.Callback?.Invoke(response);
    }
}
