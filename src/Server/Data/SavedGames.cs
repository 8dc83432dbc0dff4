using Catalogue;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Answers calls from the saved games. Whatever keeps them closed may pass, so each call tries to open them again.</summary>
/// <param name="open">Takes a while, which the game's first picture does not wait for.</param>
sealed class SavedGames(DataFolder folder, Vault vault, Func<CallDesk> open, Action<string> tell) : IDisposable
{
    /// <summary>The one call that is answered while they are closed.</summary>
    const string BeginAnew = "saves/begin_anew";

    readonly Lock _lock = new();
    Task<CallDesk> _desk = Task.Run(open);
    bool _isClosed;

    public Task<CallDesk> Desk
    {
        get
        {
            lock (_lock) return _desk.IsFaulted && !_isClosed ? _desk = Task.Run(open) : _desk;
        }
    }

    /// <exception cref="SavesException">They cannot be opened.</exception>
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

    /// <summary>The reply to a call. If the disk is to blame, the player reads why.</summary>
    public async Task<string> Answer(string path, Dictionary<string, string?> form)
    {
        if (path == BeginAnew)
        {
            vault.BeginAnew();
            return new Json { [ReplySection.Status] = "s" }.ToString();
        }
        try
        {
            return await (await Desk).Answer(path, form);
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            tell($"{path} failed: {error.Message}");
            if (Vault.IsDamage(error)) Close(); // the next call finds them restored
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
