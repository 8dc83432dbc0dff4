using Basics;

namespace Engine;

/// <summary>
/// Texts by key, kept in one file. What was saved survives a crash at any moment: a new file is written to the disk before it
/// takes the place of the old one.
/// </summary>
public sealed class Store
{
    readonly string? _file;
    readonly Json _texts;
    readonly Lock _writing = new();
    bool _isUnread;
    long _changes, _saved; // counted, so that a slow save never puts old texts over newer ones

    /// <param name="file">Null keeps everything in memory, for tests.</param>
    public Store(string? file = null)
    {
        _file = file;
        _texts = Load();
    }

    /// <summary>Empty when absent, and gone when set to nothing.</summary>
    public string this[string key]
    {
        get => _texts[key]?.Text ?? "";
        set
        {
            if (value == this[key]) return;
            if (value.Length == 0) _texts.Remove(key);
            else _texts[key] = new(value);
            _changes++;
        }
    }

    /// <summary>All whose keys begin so are gone.</summary>
    public void Forget(string beginning)
    {
        foreach (string key in _texts.Keys.Where(key => key.StartsWith(beginning, StringComparison.Ordinal)).ToArray()) this[key] = "";
    }

    /// <summary>Writes everything now. A disk that refuses is reported, and tried again with the next save.</summary>
    /// <returns>Whether it is all on the disk.</returns>
    public bool Save() => Write(_texts.ToString(), _changes);

    /// <summary>Does not keep the frame waiting for the disk.</summary>
    public Task SaveSoon()
    {
        var (text, changes) = (_texts.ToString(), _changes);
        return Task.Run(() => Write(text, changes));
    }

    /// <summary>
    /// The game has to start, so a file that cannot be read counts as empty. One that makes no sense is put aside. One that another
    /// program holds is still good: it stays as it is, and nothing is saved until the next start.
    /// </summary>
    Json Load()
    {
        if (_file is null || !File.Exists(_file)) return new();
        try
        {
            if (Json.Parse(SafeFile.Read(_file)) is { IsObject: true } texts) return texts;
            File.Move(_file, _file + ".damaged", overwrite: true);
        }
        catch (FileNotFoundException) { } // another store has just put it aside
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _isUnread = true;
            App.Report($"{nameof(Store)} {_file}", error);
        }
        return new();
    }

    bool Write(string text, long changes)
    {
        lock (_writing)
        {
            if (_isUnread) return false;
            if (_file is null || changes <= _saved) return true;
            try
            {
                SafeFile.Write(_file, text);
                _saved = changes;
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                App.Report($"{nameof(Store)} {_file}", error);
                return false;
            }
        }
    }
}
