using System.Collections;

namespace Server;

/// <summary>
/// Records of one kind that belong to one owner, by id. What is assigned here is stored with the call that did it, so the
/// records themselves never change: assign a new one.
/// </summary>
/// <param name="read">Null for what makes no sense, or has left the game. Such records are left out, and stay in the file.</param>
/// <param name="report">Hears of them.</param>
sealed class Rows<T>(
    Database database, Changes changes, string owner, string kind,
    Func<T, Json> write, Func<Json, T?> read, string tell, Action<string> report)
    : IRows, IEnumerable<KeyValuePair<string, T>> where T : notnull
{
    Dictionary<string, T>? _rows; // read when somebody first asks

    Dictionary<string, T> Items => _rows ??= Load();

    /// <summary>What is there as long as nothing else was stored in its place.</summary>
    public Func<Dictionary<string, T>>? Beginning { private get; set; }

    /// <summary>For what goes on by itself. Only what others have added to it is stored then.</summary>
    public Course<T>? Course { private get; set; }

    public int Count => Items.Count;

    /// <summary>Without a record: nothing, or a zero.</summary>
    public T? this[string id]
    {
        get => Course is null ? Items.GetValueOrDefault(id) : Course.Join(id, Items.GetValueOrDefault(id));
        set
        {
            if (value is null)
            {
                Remove(id);
                return;
            }
            if (Course is not null) value = Course.Part(id, value);
            bool known = Items.TryGetValue(id, out var before);
            if (known && EqualityComparer<T>.Default.Equals(before, value)) return;
            changes.Add(this, id, known ? before : null);
            Items[id] = value;
        }
    }

    public bool Has(string id) => Items.ContainsKey(id);

    public bool Remove(string id)
    {
        if (!Items.Remove(id, out var before)) return false;
        changes.Add(this, id, before);
        return true;
    }

    /// <summary>An object of all of them.</summary>
    public Json ToJson()
    {
        Json all = Json.NewObject();
        foreach (var (id, value) in this) all[id] = write(value);
        return all;
    }

    public IEnumerator<KeyValuePair<string, T>> GetEnumerator() =>
        (Course is null ? Items : Items.Keys.Union(Course.Keys).Select(id => KeyValuePair.Create(id, this[id]!))).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    Dictionary<string, T> Load()
    {
        var rows = Beginning?.Invoke() ?? [];
        foreach (var (id, body) in database.Read(owner, kind))
        {
            if (Json.Parse(body) is { } json && read(json) is { } value) rows[id] = value;
            else report($"The {kind} \"{id}\" of {(owner == "" ? "all" : owner)} is left out: {body}");
        }
        return rows;
    }

    string IRows.Owner => owner;

    void IRows.Restore(string id, object? before)
    {
        if (before is T value) Items[id] = value;
        else Items.Remove(id);
    }

    void IRows.Tell(string id, string user, Json reply)
    {
        if (tell == "" || owner != user || !Items.TryGetValue(id, out var value)) return;
        if (reply[tell] is null) reply[tell] = new();
        reply[tell]![id] = write(value);
    }

    Record IRows.Write(string id) => new(owner, kind, id, Items.TryGetValue(id, out var value) ? write(value).ToString() : null);
}

/// <summary>How records go on by themselves.</summary>
/// <param name="Keys">Of those that are always there.</param>
/// <param name="Join">What there is now, by its id and by what is stored of it.</param>
/// <param name="Part">What to store of a value that is assigned.</param>
sealed record Course<T>(IEnumerable<string> Keys, Func<string, T?, T?> Join, Func<string, T, T> Part);
