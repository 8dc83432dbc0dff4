using Basics;

namespace Engine;

/// <summary>
/// Texts by key, stored in one file. A crash at any moment does no harm:
/// the new file is completely written before it replaces the old one.
/// </summary>
public sealed class Store
{
    readonly string? _file;
    readonly Json _texts;
    readonly Lock _writing = new();
    bool _isUnread;
    long _changes, _saved; // counters of changes, so that a slow save never overwrites a newer one

    /// <param name="file">Path of the file. Null keeps everything in memory, for tests.</param>
    public Store(string? file = null)
    {
        _file = file;
        _texts = Load();
    }

    /// <summary>Returns an empty string for a missing key. Setting an empty string removes the key.</summary>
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

    /// <summary>Removes all keys that begin with this text.</summary>
    public void Forget(string beginning)
    {
        foreach (string key in _texts.Keys.Where(key => key.StartsWith(beginning, StringComparison.Ordinal)).ToArray()) this[key] = "";
    }

    /// <summary>Writes all changes to the disk before it returns. An error is reported, and the next save tries again.</summary>
    /// <returns>True if everything is on the disk.</returns>
    public bool Save() => Write(_texts.ToString(), _changes);

    /// <summary>Writes all changes in the background, so that the frame does not wait for the disk.</summary>
    public Task SaveSoon()
    {
        var (text, changes) = (_texts.ToString(), _changes);
        return Task.Run(() => Write(text, changes));
    }

    /// <summary>
    /// Reads the file. The game has to start in any case, so a file that cannot be read counts as empty. A damaged
    /// file is renamed. A file locked by another program is left alone, and nothing is saved until the next start.
    /// </summary>
    Json Load()
    {
        if (_file is null || !File.Exists(_file)) return new();
        try
        {
            if (Json.Parse(SafeFile.Read(_file)) is { IsObject: true } texts) return texts;
            File.Move(_file, _file + ".damaged", overwrite: true);
        }
        catch (FileNotFoundException) { } // another Store has just renamed it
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
