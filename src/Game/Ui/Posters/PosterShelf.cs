namespace Game;

/// <summary>The large pictures that are needed at the moment: each is loaded once, and dropped when nobody shows it any more.</summary>
sealed class PosterShelf : Service<PosterShelf>
{
    readonly Dictionary<string, int> _users = [];

    string _ahead = "";

    /// <summary>Has a picture ready before it is shown. Empty when it need not wait any longer.</summary>
    public void ReadAhead(string name)
    {
        if (_ahead != "") Give(_ahead);
        Take(_ahead = name);
    }

    /// <summary>It shows as soon as it has been unpacked. Null when there is no such picture.</summary>
    public Sprite? Take(string name)
    {
        if (name == "") return null;
        int users = _users[name] = _users.GetValueOrDefault(name) + 1;
        var known = Sprite.Named(name);
        if (users > 1 || known.Size != Vector2.Zero && !known.IsGoing) return known; // the game before this one may just have given it back
        string path = Path.Combine(AppContext.BaseDirectory, "posters", name);
        string? file = new[] { ".jpg", ".png" }.Select(kind => path + kind).FirstOrDefault(File.Exists);
        return file is null ? null : Sprite.Read(name, File.ReadAllBytes(file));
    }

    public void Give(string name)
    {
        if (--_users[name] == 0) Sprite.Named(name).Free();
    }
}
