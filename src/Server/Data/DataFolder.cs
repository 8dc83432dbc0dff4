namespace Server;

/// <summary>Where the server keeps everything. Only one server at a time works in a folder.</summary>
sealed class DataFolder : IDisposable
{
    readonly FileStream _lock;

    /// <summary>Tries for a game that is just closing: a second.</summary>
    const int Tries = 50;

    /// <exception cref="SavesException">Another server works here, or nobody may.</exception>
    public DataFolder(string path)
    {
        Path = System.IO.Path.GetFullPath(path);
        try
        {
            if (OperatingSystem.IsWindows()) Directory.CreateDirectory(Path);
            else Directory.CreateDirectory(Path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            _lock =
                SafeFile.Patiently(() => new FileStream(this["lock"], FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), Tries);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw SavesException.IsInUse(error) ? SavesException.OfRunningGame(error) : Explain(error);
        }
    }

    public string Path { get; }

    public string this[string file] => System.IO.Path.Combine(Path, file);

    public SavesException Explain(Exception error) => SavesException.Explain(Path, error);

    /// <summary>Renames a file that cannot be read, so that it can still be looked into. Returns its new name.</summary>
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
