using System.Collections;

namespace Server;

/// <summary>
/// The records of one kind that belong to one owner, by id. Assigned values are
/// stored with the current call. Values must not be modified: assign new ones.
/// </summary>
/// <param name="read">Returns null for invalid records, and for items that no
/// longer exist. Such records are ignored, but stay in the database.</param>
/// <param name="report">Receives a message for each ignored record.</param>
sealed class Rows<T>(
    Database database, Changes changes, string owner, string kind,
    Func<T, Json> write, Func<Json, T?> read, string tell, Action<string> report)
    : IRows, IEnumerable<KeyValuePair<string, T>> where T : notnull
{
    Dictionary<string, T>? _rows; // loaded on first access

    Dictionary<string, T> Items => _rows ??= Load();

    /// <summary>Returns the default records. A stored record replaces the default one with the same id.</summary>
    public Func<Dictionary<string, T>>? Defaults { private get; set; }

    /// <summary>Calculates records that change over time. If set, only the changes made by players are stored.</summary>
    public ComputedRecords<T>? Computed { private get; set; }

    public int Count => Items.Count;

    /// <summary>Returns null or 0 if there is no such record. Assigning null removes the record.</summary>
    public T? this[string id]
    {
        get => Computed is null ? Items.GetValueOrDefault(id) : Computed.Join(id, Items.GetValueOrDefault(id));
        set
        {
            if (value is null)
            {
                Remove(id);
                return;
            }
            if (Computed is not null) value = Computed.Part(id, value);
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

    /// <summary>Returns an object with all records.</summary>
    public Json ToJson()
    {
        Json all = Json.NewObject();
        foreach (var (id, value) in this) all[id] = write(value);
        return all;
    }

    public IEnumerator<KeyValuePair<string, T>> GetEnumerator() =>
        (Computed is null ? Items : Items.Keys.Union(Computed.Keys).Select(id => KeyValuePair.Create(id, this[id]!))).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    Dictionary<string, T> Load()
    {
        var rows = Defaults?.Invoke() ?? [];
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

/// <summary>Calculates records that change over time.</summary>
/// <param name="Keys">Ids of the records that always exist.</param>
/// <param name="Join">Returns the current value for an id and its stored value.</param>
/// <param name="Part">Returns what to store for an id when a value is assigned.</param>
sealed record ComputedRecords<T>(IEnumerable<string> Keys, Func<string, T?, T?> Join, Func<string, T, T> Part);
