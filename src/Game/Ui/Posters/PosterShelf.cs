namespace Game;

/// <summary>The large pictures that are needed at the moment: each is loaded once, and dropped when nobody shows it any more.</summary>
sealed class PosterShelf : Service<PosterShelf>
{
    readonly Dictionary<string, int> _users = [];

    /// <summary>It shows as soon as it has been unpacked. Null when there is no such picture.</summary>
    public Sprite? Take(string name)
    {
        if (name == "") return null;
        int users = _users[name] = _users.GetValueOrDefault(name) + 1;
        if (users > 1 || Sprite.Named(name).Size != Vector2.Zero) return Sprite.Named(name);
        string path = Path.Combine(AppContext.BaseDirectory, "posters", name);
        string? file = new[] { ".jpg", ".png" }.Select(kind => path + kind).FirstOrDefault(File.Exists);
        return file is null ? null : Sprite.Read(name, File.ReadAllBytes(file));
    }

    public void Give(string name)
    {
        if (--_users[name] == 0) Sprite.Named(name).Free();
    }
}
