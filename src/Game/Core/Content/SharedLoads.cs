namespace Game;

/// <summary>
/// Loads each address only once and caches the response. Requests for an address that
/// is already being loaded wait for the same response, and are answered in their order.
/// </summary>
sealed class SharedLoads
{
    /// <summary>Survives a reload of the game, so that loaded files are kept.</summary>
    public static SharedLoads instance => Launch.instance.GetOrCreate(static () => new SharedLoads());

    readonly record struct PendingCallback(Action<IOResponse>? Callback, bool HearsFailure);

    readonly Dictionary<string, IOResponse> _cache = [];
    readonly Dictionary<string, List<PendingCallback>> _waiting = [];

    public IOResponse? this[string url] => _cache.GetValueOrDefault(url);

    /// <param name="callback">Called immediately if the response is cached.</param>
    /// <param name="hearsFailure">False: the callback is never called if loading fails.</param>
    /// <param name="load">Starts to load the address.</param>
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

    /// <summary>Adds a response to the cache, unless there already is one for this address.</summary>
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

    /// <summary>Removes all waiting callbacks. They belong to the game before the reload.</summary>
    public void ClearPendingCallbacks() => _waiting.Clear();

    /// <summary>A failure is only cached if a callback has received it. Otherwise, the next request tries again.</summary>
    void Finish(string url, IOResponse response)
    {
        if (!_waiting.Remove(url, out var askers)) return;
        if (response.success || askers.Exists(static asker => asker.HearsFailure)) _cache[url] = response;
        foreach (var asker in askers)
            if (response.success || asker.HearsFailure) asker.Callback?.Invoke(response);
    }
}
