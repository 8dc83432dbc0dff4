namespace Game;

/// <summary>The posters that are needed at present. Each is loaded once, and removed when no component shows it any more.</summary>
sealed class PosterCache : Service<PosterCache>
{
    readonly Dictionary<string, int> _users = [];

    string _ahead = "";

    /// <summary>Loads a poster before it is needed. An empty name releases it again.</summary>
    public void Preload(string name)
    {
        if (_ahead != "") Release(_ahead);
        Acquire(_ahead = name);
    }

    /// <summary>Requests a poster, which becomes visible when it has been decoded. Returns null if there is no such file.</summary>
    public Sprite? Acquire(string name)
    {
        if (name == "") return null;
        int users = _users[name] = _users.GetValueOrDefault(name) + 1;
        var known = Sprite.Named(name);
        if (users > 1 || known.Size != Vector2.Zero && !known.IsBeingRemoved) return known; // it may be from before a reload
        string path = Path.Combine(AppContext.BaseDirectory, "posters", name);
        string? file = new[] { ".jpg", ".png" }.Select(kind => path + kind).FirstOrDefault(File.Exists);
        return file is null ? null : Sprite.Read(name, File.ReadAllBytes(file));
    }

    public void Release(string name)
    {
        if (--_users[name] == 0) Sprite.Named(name).Free();
    }
}
