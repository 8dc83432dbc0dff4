using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Opens the database, and keeps a backup copy of each of the last ten days on which the game was played.</summary>
sealed class DatabaseBackups(DataFolder folder, Action<string> tell)
{
    const string File = "game.db", Copies = "copies";
    const int Days = 10;

    /// <summary>SQLite error codes for files that are damaged, are not databases, lack a table, or cannot be read from the disk.</summary>
    static readonly int[] Damages = [11, 26, 1, 266, 522];

    readonly Lock _lock = new(); // no copies are made during a restore
    bool _isOpen, _mayBeginAnew;
    SavesException? _loss;

    public static bool IsDamage(Exception error) =>
        error is SqliteException of && (Damages.Contains(of.SqliteErrorCode) || Damages.Contains(of.SqliteExtendedErrorCode));

    /// <summary>Opens the database. If it is damaged or missing, it is replaced by the newest intact copy.</summary>
    /// <exception cref="SavesException">There is no intact copy. See <see cref="AllowNewGame"/>.</exception>
    public Database Open(DateTimeOffset now)
    {
        lock (_lock)
        {
            _isOpen = false;
            if (_loss is not null && !_mayBeginAnew) throw _loss;
            var database = OpenOrRestore(now);
            (_isOpen, _mayBeginAnew, _loss) = (true, false, null);
            return database;
        }
    }

    /// <summary>Allows <see cref="Open"/> to create a new database. Called after the player was told that the saved game is lost.</summary>
    public void AllowNewGame()
    {
        lock (_lock) _mayBeginAnew = _loss is not null;
    }

    /// <summary>Updates the copy of the last day on which the game was played. Only intact copies replace older ones.</summary>
    public void Copy()
    {
        lock (_lock)
        {
            if (_isOpen) TryCopying();
        }
    }

    void TryCopying()
    {
        string fresh = Path.Combine(folder[Copies], "fresh");
        try
        {
            Directory.CreateDirectory(folder[Copies]);
            long newest = Database.Copy(folder[File], fresh);
            if (newest == 0) System.IO.File.Delete(fresh); // there are no records yet
            else SafeFile.Replace(Path.Combine(folder[Copies], $"{DateTimeOffset.FromUnixTimeSeconds(newest):yyyy-MM-dd}.db"), fresh);
            if (FindCopies().Length > Days) foreach (string old in CopiesByAge().Skip(Days)) System.IO.File.Delete(old);
        }
        catch (Exception error) when (error is IOException or SqliteException or UnauthorizedAccessException)
        {
            tell($"Today's copy of the saved games could not be made: {error.Message}");
        }
    }

    Database OpenOrRestore(DateTimeOffset now)
    {
        bool isThere = System.IO.File.Exists(folder[File]), isFirst = FindCopies().Length == 0;
        if (isThere || isFirst && FindDamaged() is null)
        {
            if (TryOpen() is { } database)
            {
                if (isFirst || !database.IsEmpty) return database;
                database.Dispose();
            }
            tell($"The saved games could not be read. The damaged file is now {folder.SetAside(File, now)}.");
        }
        else tell("The saved games are gone.");
        SetJournalAside(now);
        foreach (string copy in CopiesByAge())
        {
            System.IO.File.Copy(copy, folder[File + ".new"], overwrite: true);
            SafeFile.Replace(folder[File], folder[File + ".new"]);
            if (TryOpen() is { } restored)
            {
                if (!restored.IsEmpty)
                {
                    tell($"The saved games were restored from the copy {Path.GetFileNameWithoutExtension(copy)}.");
                    return restored;
                }
                restored.Dispose();
            }
            System.IO.File.Delete(folder[File]);
        }
        if (!_mayBeginAnew) throw _loss = SavesException.OfLostGame(FindDamaged() ?? folder[Copies]);
        tell("There was no copy to restore. The game begins anew.");
        return new Database(folder[File]);
    }

    Database? TryOpen()
    {
        try
        {
            return new Database(folder[File]);
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            return null;
        }
    }

    /// <summary>Returns the newest damaged database that was set aside, or null.</summary>
    string? FindDamaged() => Directory.GetFiles(folder.Path, $"damaged-*-{File}").Max(StringComparer.Ordinal);

    string[] FindCopies() => Directory.Exists(folder[Copies]) ? Directory.GetFiles(folder[Copies], "*.db") : [];

    /// <summary>
    /// Returns the copies, newest first. They are sorted by the time of their
    /// last commit, because the dates in their names may come from a wrong clock.
    /// </summary>
    IEnumerable<string> CopiesByAge() => FindCopies().OrderByDescending(Database.NewestTimeIn);

    /// <summary>Renames the journal of the damaged database. Otherwise, SQLite would apply it to the next one.</summary>
    void SetJournalAside(DateTimeOffset now)
    {
        if (System.IO.File.Exists(folder[File + "-wal"])) folder.SetAside(File + "-wal", now);
        System.IO.File.Delete(folder[File + "-shm"]);
    }
}
