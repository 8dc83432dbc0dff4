using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The SQLite file with all records, and with the replies of the calls that have changed them. Only the
/// thread that holds the lock of <see cref="CallProcessor"/> may use it. Committed changes are on the disk.
/// </summary>
sealed class Database : IDisposable
{
    /// <summary>SQLite error code for a damaged file.</summary>
    const int Corrupt = 11;

    /// <summary>Seconds to wait for another program that has locked the file. No calls are processed meanwhile.</summary>
    const int LongestWait = 1;

    const int RepliesOfAUser = 256;
    const long SecondsOfAReply = 24 * 60 * 60;

    readonly SqliteConnection _connection;
    readonly SqliteCommand _read, _write, _remove, _findReply, _keepReply, _dropReplies, _setTime, _begin, _commit, _rollback;

    public Database(string file)
    {
        _connection = Connect(file);
        _begin = Command("BEGIN IMMEDIATE");
        _commit = Command("COMMIT");
        _rollback = Command("ROLLBACK");
        _read = Command("SELECT id, body FROM record WHERE owner = $owner AND kind = $kind ORDER BY id", "$owner", "$kind");
        _write = Command("INSERT INTO record VALUES ($owner, $kind, $id, $body) ON CONFLICT DO UPDATE SET body = $body",
            "$owner", "$kind", "$id", "$body");
        _remove = Command("DELETE FROM record WHERE owner = $owner AND kind = $kind AND id = $id", "$owner", "$kind", "$id");
        _findReply = Command("SELECT body FROM reply WHERE user = $user AND session = $session AND signature = $signature AND at > $oldest",
            "$user", "$session", "$signature", "$oldest");
        _keepReply =
            Command("INSERT OR REPLACE INTO reply (user, session, signature, at, body) VALUES ($user, $session, $signature, $at, $body)",
                "$user", "$session", "$signature", "$at", "$body");
        _dropReplies = Command(
            $"DELETE FROM reply WHERE at <= $oldest OR user = $user AND number <= (SELECT number FROM reply WHERE user = $user ORDER BY number DESC LIMIT 1 OFFSET {RepliesOfAUser})",
            "$oldest", "$user");
        _setTime = Command("UPDATE time SET newest = max(newest, $now), device = $device", "$now", "$device");
        try
        {
            Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA busy_timeout = 0;");
            CheckIntegrity(_connection);
            Migrate(file);
            _read.Prepare(); // fails if a table or column is missing
            _findReply.Prepare();
            (NewestTime, DeviceTime) = ((long)Ask("SELECT newest FROM time"), (long)Ask("SELECT device FROM time"));
            IsEmpty = Ask("SELECT count(*) FROM (SELECT 1 FROM record LIMIT 1)") is 0L;
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>Time of the last commit before the database was opened, by <see cref="ServerClock"/>.</summary>
    public long NewestTime { get; }

    /// <summary>Time of the same commit by the device's clock.</summary>
    public long DeviceTime { get; }

    /// <summary>True if there were no records when the database was opened.</summary>
    public bool IsEmpty { get; }

    public IEnumerable<(string Id, string Body)> Read(string owner, string kind)
    {
        using var rows = With(_read, owner, kind).ExecuteReader();
        while (rows.Read()) yield return (rows.GetString(0), rows.GetString(1));
    }

    public string? FindReply(CallId call, long now) =>
        With(_findReply, call.User, call.Session, call.Signature, now - SecondsOfAReply).ExecuteScalar() as string;

    /// <summary>Stores everything in one transaction.</summary>
    /// <param name="call">Call whose reply is stored; null for none.</param>
    /// <param name="device">Current time of the device's clock in Unix seconds.</param>
    public void Commit(IEnumerable<Record> records, CallId? call, string reply, long now, long device)
    {
        _begin.ExecuteNonQuery();
        try
        {
            foreach (var record in records)
            {
                if (record.Body is null) With(_remove, record.Owner, record.Kind, record.Id).ExecuteNonQuery();
                else With(_write, record.Owner, record.Kind, record.Id, record.Body).ExecuteNonQuery();
            }
            if (call is not null)
            {
                With(_keepReply, call.User, call.Session, call.Signature, now, reply).ExecuteNonQuery();
                With(_dropReplies, now - SecondsOfAReply, call.User).ExecuteNonQuery();
            }
            With(_setTime, now, device).ExecuteNonQuery();
            _commit.ExecuteNonQuery();
        }
        catch
        {
            // SQLite has already rolled back after some errors.
            try { _rollback.ExecuteNonQuery(); } catch (SqliteException) { }
            throw;
        }
    }

    public void Dispose() => _connection.Dispose();

    /// <summary>Copies a database, which can be in use. An older copy is replaced only if the new one is intact.</summary>
    /// <returns>Time of the last commit in Unix seconds; 0 if the database has no records.</returns>
    public static long Copy(string file, string copy)
    {
        string fresh = copy + ".new";
        File.Delete(fresh);
        try
        {
            long newest;
            using (var from = Connect(file))
            using (var to = Connect(fresh))
            {
                from.BackupDatabase(to);
                CheckIntegrity(to);
                newest = (long)Ask(to, "SELECT coalesce((SELECT newest FROM time WHERE EXISTS (SELECT 1 FROM record)), 0)");
                Ask(to, "PRAGMA journal_mode = DELETE"); // a single file, which can be copied and renamed
            }
            SafeFile.Replace(copy, fresh);
            return newest;
        }
        catch
        {
            File.Delete(fresh);
            throw;
        }
    }

    /// <summary>Returns the time of the last commit to a database in Unix seconds; -1 if it cannot be read.</summary>
    public static long NewestTimeIn(string file)
    {
        try
        {
            using var connection = Connect(file);
            return (long)Ask(connection, "SELECT newest FROM time");
        }
        catch (SqliteException)
        {
            return -1;
        }
    }

    static SqliteConnection Connect(string file)
    {
        // A connection pool would keep the file open after the server has ended.
        SqliteConnection connection =
            new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = LongestWait }.ToString());
        connection.Open();
        return connection;
    }

    /// <summary>Checks the whole file. Otherwise, damage would only be noticed when the damaged part is read.</summary>
    static void CheckIntegrity(SqliteConnection connection)
    {
        if (Ask(connection, "PRAGMA quick_check(1)") is not "ok")
            throw new SqliteException($"{connection.DataSource} is damaged.", Corrupt);
    }

    void Migrate(string file)
    {
        long version = (long)Ask("PRAGMA user_version");
        if (version > Migrations.All.Length) throw SavesException.OfNewerGame();
        if (version == Migrations.All.Length) return;
        if (version > 0) Copy(file, $"{file}.version{version}");
        Run("BEGIN EXCLUSIVE;" + string.Concat(Migrations.All.Skip((int)version))
            + $"PRAGMA user_version = {Migrations.All.Length}; COMMIT;");
    }

    // Commands that run once are disposed of immediately: until the garbage
    // collector does it, they would keep the file and its journal open.
    void Run(string sql)
    {
        using var command = Command(sql);
        command.ExecuteNonQuery();
    }

    object Ask(string sql) => Ask(_connection, sql);

    static object Ask(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar() ?? throw new SqliteException($"{connection.DataSource} lacks something.", Corrupt);
    }

    SqliteCommand Command(string sql, params string[] parameters)
    {
        var command = _connection.CreateCommand();
        command.CommandText = sql;
        foreach (string name in parameters) command.Parameters.Add(new SqliteParameter(name, null));
        return command;
    }

    static SqliteCommand With(SqliteCommand command, params ReadOnlySpan<object> values)
    {
        for (int index = 0; index < values.Length; index++) command.Parameters[index].Value = values[index];
        return command;
    }
}

/// <summary>A stored record, identified by owner, kind and id. If the body is null, the record is deleted.</summary>
readonly record struct Record(string Owner, string Kind, string Id, string? Body);

/// <summary>Identifies a call. If a client repeats a call, the id is the same.</summary>
sealed record CallId(string User, string Session, string Signature);
