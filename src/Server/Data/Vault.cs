using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Opens the database, and keeps a copy of each of the last ten days on which the game was played.</summary>
sealed class Vault(DataFolder folder, Action<string> tell)
{
    const string File = "game.db", Copies = "copies";
    const int Days = 10;

    /// <summary>A damaged file is set aside, and the newest copy that can be read takes its place.</summary>
    public Database Open(DateTimeOffset now)
    {
        if (TryOpen() is { } database) return database;
        tell($"The saved games could not be read. The damaged file is now {folder.SetAside(File, now)}.");
        DropJournal();
        foreach (string copy in CopiesByAge())
        {
            System.IO.File.Copy(copy, folder[File]);
            if (TryOpen() is { } restored)
            {
                tell($"The saved games were restored from the copy {Path.GetFileNameWithoutExtension(copy)}.");
                return restored;
            }
            System.IO.File.Delete(folder[File]);
            DropJournal();
        }
        tell("There was no copy to restore. The game begins anew.");
        return new Database(folder[File]);
    }

    /// <summary>Copies the database, unless it was done today already.</summary>
    public void CopyOfToday(DateTimeOffset now)
    {
        try
        {
            string copy = Path.Combine(Directory.CreateDirectory(folder[Copies]).FullName, $"{now.UtcDateTime:yyyy-MM-dd}.db");
            if (System.IO.File.Exists(copy)) return;
            Database.Copy(folder[File], copy);
            foreach (string old in CopiesByAge().Skip(Days)) System.IO.File.Delete(old);
        }
        catch (Exception error) when (error is IOException or SqliteException or UnauthorizedAccessException)
        {
            tell($"Today's copy of the saved games could not be made: {error.Message}");
        }
    }

    Database? TryOpen()
    {
        try
        {
            return new Database(folder[File]);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Database.Corrupt or Database.NoDatabase)
        {
            return null;
        }
    }

    IEnumerable<string> CopiesByAge() =>
        Directory.Exists(folder[Copies]) ? Directory.GetFiles(folder[Copies], "*.db").OrderDescending(StringComparer.Ordinal) : [];

    /// <summary>It belongs to the damaged file, and would damage the next one.</summary>
    void DropJournal()
    {
        foreach (string ending in (string[])["-wal", "-shm"]) System.IO.File.Delete(folder[File + ending]);
    }
}
