using System.Security.Cryptography;

namespace Game;

/// <summary>A file on this device that replaces a download from the server.</summary>
/// <param name="Address">Begins with "file://".</param>
/// <param name="Checksum">Expected checksum; null for installed files, which are not checked.</param>
sealed record LocalCopy(string Address, string? Name = null, string? Checksum = null)
{
    /// <summary>Compares the content with the checksum. Thread-safe.</summary>
    public bool HasValidChecksum(byte[] body) => Checksum is null || Checksum == ComputeChecksum(body);

    public static string ComputeChecksum(byte[] body) => Convert.ToHexStringLower(SHA256.HashData(body));
}

/// <summary>
/// Cache of downloaded files, with a list of their checksums. Files that were damaged by a crash or a
/// full disk are downloaded again. Entries never expire, because the content of a name never changes.
/// </summary>
/// <param name="folder">Null disables the cache.</param>
sealed class FileCache(string? folder)
{
    const string Files = "cache", MasterFiles = "master_index";

    readonly Json _list = Read(folder);
    readonly Dictionary<string, Task> _underWay = [];
    readonly Lock _writing = new();

    public string? Folder { get; } = folder;

    /// <summary>Returns the name of the cached file that contains a part of the configuration, or null.</summary>
    public string? MasterFile(string name) => _list[MasterFiles]?[name]?.Text;

    /// <returns>True if the list has changed and has to be saved.</returns>
    public bool SetMasterFiles(Json names)
    {
        if (_list[MasterFiles]?.ToString() == names.ToString()) return false;
        _list[MasterFiles] = names;
        return true;
    }

    /// <summary>Returns null if the file is not in the cache.</summary>
    public LocalCopy? Find(string name) =>
        _list[Files]?[name]?.Text is { } sum && PathOf(name) is { } path && File.Exists(path) ? new("file://" + path, name, sum) : null;

    /// <summary>
    /// Reads the whole file to verify its checksum. Only for a few important files; all others are verified when they are used.
    /// </summary>
    public bool IsValid(string name)
    {
        try
        {
            return Find(name) is { } copy && copy.HasValidChecksum(File.ReadAllBytes(PathOf(name)!));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Returns true if the file was downloaded before, even if it has been deleted since.</summary>
    public bool IsListed(string name) => _list[Files]?[name] is not null;

    /// <summary>
    /// Writes a file in the background. Call <see cref="Add"/> when this is done. If the file is already being written, returns that task.
    /// </summary>
    public Task Write(string name, byte[] body)
    {
        string path = PathOf(name) ?? throw new ArgumentException($"'{name}' is no name of a file.");
        if (_underWay.TryGetValue(name, out var earlier) && !earlier.IsCompleted) return earlier;
        return _underWay[name] = Task.Run(() => SafeFile.Write(path, body));
    }

    public void Add(string name, byte[] body)
    {
        _underWay.Remove(name);
        _list[Files] ??= new();
        _list[Files]![name] = LocalCopy.ComputeChecksum(body);
    }

    public void Remove(string name)
    {
        _list[Files]?.Remove(name);
        if (PathOf(name) is { } path) TryDelete(() => File.Delete(path));
    }

    public void Clear()
    {
        _list.Remove(Files);
        _list.Remove(MasterFiles);
        if (Folder is null) return;
        TryDelete(() => File.Delete(ListPath(Folder)));
        string files = Path.Combine(Folder, Files);
        if (Directory.Exists(files)) TryDelete(() => Directory.Delete(files, recursive: true));
    }

    /// <summary>Saves the list of the cached files.</summary>
    public Task Save()
    {
        if (Folder is null) return Task.CompletedTask;
        string text = _list.ToString();
        return Task.Run(() => { lock (_writing) SafeFile.Write(ListPath(Folder), text); });
    }

    /// <summary>Returns true if the server may use this file name, which must not lead out of the folder.</summary>
    public static bool IsValidFileName(string name) =>
        name != "" && !name.Contains('\\') && !name.Contains(':') && !name.Contains('\0')
            && name.Split('/').All(static part => part is not ("" or "." or ".."));

    /// <summary>
    /// Deletes something and ignores errors. A file that another program has locked can stay, because it is no longer listed.
    /// </summary>
    static void TryDelete(Action delete)
    {
        try { delete(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    string? PathOf(string name) => Folder is not null && IsValidFileName(name) ? Path.Combine([Folder, Files, .. name.Split('/')]) : null;

    static string ListPath(string folder) => Path.Combine(folder, "manifest.json");

    /// <summary>Reads the list. If it cannot be read, all files are downloaded again.</summary>
    static Json Read(string? folder)
    {
        try
        {
            return folder is not null && File.Exists(ListPath(folder))
                && Json.Parse(File.ReadAllText(ListPath(folder))) is { IsObject: true } list ? list : new();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new();
        }
    }
}
