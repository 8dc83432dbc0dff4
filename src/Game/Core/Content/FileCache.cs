using System.Security.Cryptography;

namespace Game;

/// <summary>A file on this device that stands for one of the server's.</summary>
/// <param name="Address">Beginning with "file://".</param>
/// <param name="Sum">What it has to add up to; null when it came with the game.</param>
sealed record LocalCopy(string Address, string? Name = null, string? Sum = null)
{
    /// <summary>Any thread may ask.</summary>
    public bool IsWhole(byte[] body) => Sum is null || Sum == SumOf(body);

    public static string SumOf(byte[] body) => Convert.ToHexStringLower(SHA256.HashData(body));
}

/// <summary>
/// Files that were downloaded once, with a list of what they have to contain: what a crash or a full disk has damaged is not
/// used, but loaded again. A name always stands for the same content, so nothing here grows old.
/// </summary>
/// <param name="folder">Null: nothing is kept.</param>
sealed class FileCache(string? folder)
{
    const string Files = "cache", MasterFiles = "master_index";

    readonly Json _list = Read(folder);
    readonly Dictionary<string, Task> _underWay = [];
    readonly Lock _writing = new();

    public string? Folder { get; } = folder;

    /// <summary>The file that a part of the configuration is in.</summary>
    public string? MasterFile(string name) => _list[MasterFiles]?[name]?.Text;

    /// <returns>Whether the list has to be saved.</returns>
    public bool SetMasterFiles(Json names)
    {
        if (_list[MasterFiles]?.ToString() == names.ToString()) return false;
        _list[MasterFiles] = names;
        return true;
    }

    /// <summary>Null when it is not here.</summary>
    public LocalCopy? Find(string name) =>
        _list[Files]?[name]?.Text is { } sum && PathOf(name) is { } path && File.Exists(path) ? new("file://" + path, name, sum) : null;

    /// <summary>Reads it to find out, so this is for few and important files. The others are looked at when they are used.</summary>
    public bool IsWhole(string name)
    {
        try
        {
            return Find(name) is { } copy && copy.IsWhole(File.ReadAllBytes(PathOf(name)!));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Whether it was loaded once, even if somebody has deleted it since.</summary>
    public bool Lists(string name) => _list[Files]?[name] is not null;

    /// <summary>
    /// Writes beside the game. Afterwards it is to be <see cref="Add"/>ed. Whoever comes while it is being written waits for that.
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
        _list[Files]![name] = LocalCopy.SumOf(body);
    }

    public void Remove(string name)
    {
        _list[Files]?.Remove(name);
        if (PathOf(name) is { } path) Discard(() => File.Delete(path));
    }

    public void Clear()
    {
        _list.Remove(Files);
        _list.Remove(MasterFiles);
        if (Folder is null) return;
        Discard(() => File.Delete(ListPath(Folder)));
        string files = Path.Combine(Folder, Files);
        if (Directory.Exists(files)) Discard(() => Directory.Delete(files, recursive: true));
    }

    /// <summary>The list of what is here.</summary>
    public Task Save()
    {
        if (Folder is null) return Task.CompletedTask;
        string text = _list.ToString();
        return Task.Run(() => { lock (_writing) SafeFile.Write(ListPath(Folder), text); });
    }

    /// <summary>Whether a server may name a file so: it must not lead out of the folder.</summary>
    public static bool IsName(string name) =>
        name != "" && !name.Contains('\\') && !name.Contains(':') && !name.Contains('\0')
            && name.Split('/').All(static part => part is not ("" or "." or ".."));

    /// <summary>What another program holds may stay: it is not on the list any more, and the next of that name takes its place.</summary>
    static void Discard(Action delete)
    {
        try { delete(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    string? PathOf(string name) => Folder is not null && IsName(name) ? Path.Combine([Folder, Files, .. name.Split('/')]) : null;

    static string ListPath(string folder) => Path.Combine(folder, "manifest.json");

    /// <summary>Without a readable list everything is loaded again.</summary>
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
