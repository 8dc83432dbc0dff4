namespace Server;

/// <summary>The folder with all data of the server. Only one server at a time can use it.</summary>
sealed class DataFolder : IDisposable
{
    readonly FileStream _lock;

    /// <summary>Number of attempts to lock the folder. They take about a second, because another instance may just be closing.</summary>
    const int Tries = 50;

    /// <summary>Creates the folder if necessary, and locks it.</summary>
    /// <exception cref="SavesException">Another server uses the folder, or it is not accessible.</exception>
    public DataFolder(string path)
    {
        Path = System.IO.Path.GetFullPath(path);
        try
        {
            if (OperatingSystem.IsWindows()) Directory.CreateDirectory(Path);
            else Directory.CreateDirectory(Path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            _lock = SafeFile.RetryWhileLocked(
                () => new FileStream(this["lock"], FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), Tries);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw SavesException.IsInUse(error) ? SavesException.OfRunningGame(error) : Explain(error);
        }
    }

    public string Path { get; }

    public string this[string file] => System.IO.Path.Combine(Path, file);

    public SavesException Explain(Exception error) => SavesException.Explain(Path, error);

    /// <summary>Renames a damaged file, so that it can still be examined. Returns its new name.</summary>
    public string SetAside(string file, DateTimeOffset now)
    {
        string name = $"damaged-{now.UtcDateTime:yyyyMMdd-HHmmss}-{file}";
        for (int count = 2; File.Exists(this[name]); count++) name = $"damaged-{now.UtcDateTime:yyyyMMdd-HHmmss}-{count}-{file}";
        File.Move(this[file], this[name]);
        return name;
    }

    public void Clear()
    {
        foreach (string file in Directory.GetFiles(Path))
            if (file != _lock.Name) File.Delete(file);
        foreach (string folder in Directory.GetDirectories(Path)) Directory.Delete(folder, recursive: true);
    }

    public void Dispose() => _lock.Dispose();
}
