namespace Server;

/// <summary>Creates the collections of records that belong to one owner.</summary>
/// <param name="owner">Player id; empty for data that does not belong to a single player.</param>
/// <param name="report">Receives a message for each record that cannot be used.</param>
sealed class RecordStore(Database database, Changes changes, string owner, Action<string> report)
{
    public RecordStore ForOwner(string other) => new(database, changes, other, report);

    /// <summary>Creates the collection of all records of one kind.</summary>
    /// <param name="read">Returns null for invalid records, and for items that no longer exist.</param>
    /// <param name="tell">Key under which changes are added to replies; empty if the client does not need them.</param>
    public Rows<T> Rows<T>(string kind, Func<T, Json> write, Func<Json, T?> read, string tell = "") where T : notnull =>
        new(database, changes, owner, kind, write, read, tell, report);

    /// <inheritdoc cref="Rows"/>
    public Rows<long> Numbers(string kind, string tell = "") =>
        Rows<long>(kind, static number => number, static json => json.Whole ?? 0, tell);

    /// <inheritdoc cref="Rows"/>
    public Rows<string> Texts(string kind, string tell = "") =>
        Rows<string>(kind, static text => text, static json => json.Text ?? "", tell);

    /// <summary>Creates a collection of JSON values. They must not be modified: assign a new value instead.</summary>
    /// <inheritdoc cref="Rows"/>
    public Rows<Json> Values(string kind, string tell = "") => Rows<Json>(kind, static value => value, static json => json, tell);
}
