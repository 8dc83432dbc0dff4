using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The file in which everything lies: records under owner, kind and id, and the replies of the calls that changed them. One
/// writer, on whatever thread holds the server's lock. What is committed is on the disk.
/// </summary>
sealed class Database : IDisposable
{
    /// <summary>SQLite's code for a file that is damaged.</summary>
    const int Corrupt = 11;

    /// <summary>Seconds for another program to let go of the file. Nobody is answered meanwhile.</summary>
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
            CheckWhole(_connection);
            Migrate(file);
            _read.Prepare(); // fails where something is missing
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

    /// <summary>Second in which something was last written, when it was opened.</summary>
    public long NewestTime { get; }

    /// <summary>The same by the device's clock.</summary>
    public long DeviceTime { get; }

    /// <summary>Nobody had played yet when it was opened.</summary>
    public bool IsEmpty { get; }

    public IEnumerable<(string Id, string Body)> Read(string owner, string kind)
    {
        using var rows = With(_read, owner, kind).ExecuteReader();
        while (rows.Read()) yield return (rows.GetString(0), rows.GetString(1));
    }

    public string? FindReply(CallId call, long now) =>
        With(_findReply, call.User, call.Session, call.Signature, now - SecondsOfAReply).ExecuteScalar() as string;

    /// <summary>Writes all of it or, when that fails, nothing.</summary>
    /// <param name="device">What the device's clock says.</param>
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
            // SQLite itself has taken some failures back already.
            try { _rollback.ExecuteNonQuery(); } catch (SqliteException) { }
            throw;
        }
    }

    public void Dispose() => _connection.Dispose();

    /// <summary>A copy of a database as it is, also while somebody writes. Only a whole one takes the place of an older copy.</summary>
    /// <returns>When something was last written there; 0 if there is nothing in it.</returns>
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
                CheckWhole(to);
                newest = (long)Ask(to, "SELECT coalesce((SELECT newest FROM time WHERE EXISTS (SELECT 1 FROM record)), 0)");
                Ask(to, "PRAGMA journal_mode = DELETE"); // one file, which can be copied and renamed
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

    /// <summary>When something was last written to a database; -1 if that cannot be read.</summary>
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
        // A pool would keep the file open after the server has ended.
        SqliteConnection connection =
            new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = LongestWait }.ToString());
        connection.Open();
        return connection;
    }

    /// <summary>Damage in the middle would only be found when somebody needs what was there.</summary>
    static void CheckWhole(SqliteConnection connection)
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

    // What runs once is disposed of at once: a statement that waits for the garbage collector keeps the file open, and its journal.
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

/// <summary>What is stored under an owner, a kind and an id. No body: it is gone.</summary>
readonly record struct Record(string Owner, string Kind, string Id, string? Body);

/// <summary>Tells a call from all others, and a repeat of it by being the same.</summary>
sealed record CallId(string User, string Session, string Signature);
