namespace Server;

/// <summary>All that belongs to one player. What is assigned here is stored with the call that did it.</summary>
sealed class Player(string id, Database database, Changes changes)
{
    public string Id { get; } = id;

    /// <summary>Resources and counters.</summary>
    public Rows<long> Stats { get; } = new(database, changes, id, "stat", value => value, json => json.Whole ?? 0);

    /// <summary>What others may know of him, and when his resources were last worked out.</summary>
    public Rows<Json> Info { get; } = new(database, changes, id, "info", value => value, json => json);

    public Rows<string> Settings { get; } = new(database, changes, id, "setting", value => value, json => json.Text ?? "");
}
