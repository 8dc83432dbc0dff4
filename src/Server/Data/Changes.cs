namespace Server;

/// <summary>What a call has changed so far. It is written in one transaction, or taken back.</summary>
sealed class Changes
{
    readonly List<(IRows Rows, string Id, object? Before)> _steps = [];

    public int Count => _steps.Count;

    public void Add(IRows rows, string id, object? before) => _steps.Add((rows, id, before));

    /// <summary>Takes back what came after a count of changes, the newest first.</summary>
    public void TakeBack(int count = 0)
    {
        for (int index = _steps.Count - 1; index >= count; index--) _steps[index].Rows.Restore(_steps[index].Id, _steps[index].Before);
        _steps.RemoveRange(count, _steps.Count - count);
    }

    /// <summary>Each record once, as it is now.</summary>
    public IEnumerable<Record> Records() => Since(0).Select(step => step.Rows.Write(step.Id));

    /// <summary>What has changed in some rows, with what was there before; null for nothing.</summary>
    public IReadOnlyDictionary<string, object?> In(IRows rows)
    {
        Dictionary<string, object?> changed = [];
        foreach (var step in _steps)
            if (step.Rows == rows) changed.TryAdd(step.Id, step.Before);
        return changed;
    }

    /// <summary>Players about whom something has changed.</summary>
    public IEnumerable<string> Owners => _steps.Select(step => step.Rows.Owner).Distinct();

    /// <summary>Writes into a reply what came after a count of changes and concerns a player.</summary>
    public void Tell(Json reply, string user, int count = 0)
    {
        foreach (var (rows, id) in Since(count)) rows.Tell(id, user, reply);
    }

    IEnumerable<(IRows Rows, string Id)> Since(int count) => _steps.Skip(count).Select(step => (step.Rows, step.Id)).Distinct();

    public void Clear() => _steps.Clear();
}

interface IRows
{
    string Owner { get; }
    void Restore(string id, object? before);
    void Tell(string id, string user, Json reply);
    Record Write(string id);
}
