namespace Server;

/// <summary>Makes the records of one owner.</summary>
/// <param name="owner">A player's id; empty for what belongs to all.</param>
/// <param name="report">Hears of records that cannot be used.</param>
sealed class Drawer(Database database, Changes changes, string owner, Action<string> report)
{
    public Drawer Of(string other) => new(database, changes, other, report);

    /// <param name="read">Null for what makes no sense, or has left the game.</param>
    /// <param name="tell">Under which key of a reply the game is told of changes; empty for none.</param>
    public Rows<T> Rows<T>(string kind, Func<T, Json> write, Func<Json, T?> read, string tell = "") where T : notnull =>
        new(database, changes, owner, kind, write, read, tell, report);

    /// <inheritdoc cref="Rows"/>
    public Rows<long> Numbers(string kind, string tell = "") =>
        Rows<long>(kind, static number => number, static json => json.Whole ?? 0, tell);

    /// <inheritdoc cref="Rows"/>
    public Rows<string> Texts(string kind, string tell = "") =>
        Rows<string>(kind, static text => text, static json => json.Text ?? "", tell);

    /// <summary>Treat them as fixed: assign a new one to change it.</summary>
    /// <inheritdoc cref="Rows"/>
    public Rows<Json> Values(string kind, string tell = "") => Rows<Json>(kind, static value => value, static json => json, tell);
}
