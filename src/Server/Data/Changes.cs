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
    public IEnumerable<Record> Records() => _steps.Select(step => (step.Rows, step.Id)).Distinct().Select(step => step.Rows.Write(step.Id));

    public void Clear() => _steps.Clear();
}

interface IRows
{
    void Restore(string id, object? before);
    Record Write(string id);
}
