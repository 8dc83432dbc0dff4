using Catalogue;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Passes calls to the saved games. If these could not be opened, each call tries again, because the cause may be temporary.
/// </summary>
/// <param name="open">Opens the saved games. Runs in the background, so that the client can start meanwhile.</param>
sealed class SavedGames(DataFolder folder, DatabaseBackups vault, Func<CallProcessor> open, Action<string> tell) : IDisposable
{
    /// <summary>The only call that is answered while the saved games are closed.</summary>
    const string BeginAnew = "saves/begin_anew";

    readonly Lock _lock = new();
    Task<CallProcessor> _desk = Task.Run(open);
    bool _isClosed;

    public Task<CallProcessor> Desk
    {
        get
        {
            lock (_lock) return _desk.IsFaulted && !_isClosed ? _desk = Task.Run(open) : _desk;
        }
    }

    /// <summary>Completes when the saved games are open.</summary>
    /// <exception cref="SavesException">The saved games cannot be opened.</exception>
    public async Task Ready()
    {
        try
        {
            await Desk;
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            throw folder.Explain(error);
        }
    }

    /// <summary>Returns the reply to a call. If there is a problem with the disk, the reply explains it to the player.</summary>
    public async Task<string> Answer(string path, Dictionary<string, string?> form)
    {
        if (path == BeginAnew)
        {
            vault.AllowNewGame();
            return new Json { [ReplySection.Status] = "s" }.ToString();
        }
        try
        {
            return await (await Desk).Answer(path, form);
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            tell($"{path} failed: {error.Message}");
            if (DatabaseBackups.IsDamage(error)) Close(); // the next call opens the restored copy
            return folder.Explain(error).Reply.ToString();
        }
    }

    public void Dispose()
    {
        lock (_lock) _isClosed = true;
        Task.WhenAny(_desk).Wait();
        if (_desk.IsCompletedSuccessfully) _desk.GetAwaiter().GetResult().Dispose();
    }

    void Close()
    {
        lock (_lock)
        {
            if (_isClosed || !_desk.IsCompletedSuccessfully) return;
            _desk.GetAwaiter().GetResult().Dispose();
            _desk = Task.Run(open);
        }
    }

    static bool IsOfDisk(Exception error) => error is SavesException or SqliteException or IOException or UnauthorizedAccessException;
}
