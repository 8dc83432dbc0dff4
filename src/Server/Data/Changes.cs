namespace Server;

/// <summary>The changes that the current call has made so far. They are stored in one transaction, or rolled back.</summary>
sealed class Changes
{
    readonly List<(IRows Rows, string Id, object? Before)> _steps = [];

    public int Count => _steps.Count;

    public void Add(IRows rows, string id, object? before) => _steps.Add((rows, id, before));

    /// <summary>Rolls back changes, starting with the newest.</summary>
    /// <param name="count">Number of changes that are kept.</param>
    public void RollBack(int count = 0)
    {
        for (int index = _steps.Count - 1; index >= count; index--) _steps[index].Rows.Restore(_steps[index].Id, _steps[index].Before);
        _steps.RemoveRange(count, _steps.Count - count);
    }

    /// <summary>Returns each changed record once, with its current content.</summary>
    public IEnumerable<Record> Records() => Since(0).Select(step => step.Rows.Write(step.Id));

    /// <summary>Returns the ids of the changed records with their previous values; null if a record is new.</summary>
    public IReadOnlyDictionary<string, object?> GetPreviousValues(IRows rows)
    {
        Dictionary<string, object?> changed = [];
        foreach (var step in _steps)
            if (step.Rows == rows) changed.TryAdd(step.Id, step.Before);
        return changed;
    }

    /// <summary>Owners of the changed records, see <see cref="RecordStore"/>.</summary>
    public IEnumerable<string> Owners => _steps.Select(step => step.Rows.Owner).Distinct();

    /// <summary>Adds the changes that concern a player to a reply.</summary>
    /// <param name="count">Number of changes that are skipped, because the reply already contains them.</param>
    public void AddToReply(Json reply, string user, int count = 0)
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
