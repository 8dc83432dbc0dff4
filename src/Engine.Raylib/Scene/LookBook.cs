using Models;

namespace Engine.Raylib;

/// <summary>
/// The looks whose pictures lie on the page. Whatever is asked for is fetched; when there is no room, what nobody has seen for
/// longest makes some.
/// </summary>
sealed class LookBook(Album album, PictureMemory memory)
{
    /// <summary>Frames after which a look may go when there is no room for another.</summary>
    const int Unseen = 60;

    readonly Dictionary<string, Shown> _shown = [];

    /// <summary>By name: those on their way or here, those among them that nobody has needed yet, and those that had to go.</summary>
    readonly HashSet<string> _asked = [], _expected = [], _dropped = [];

    int _frame, _full = -Unseen;

    /// <summary>All that have been needed.</summary>
    public IEnumerable<string> Needed => from shown in _shown.Values where shown.Seen != Shown.Never select shown.Kind.Name;

    /// <summary>The next picture begins.</summary>
    public void Turn() => _frame++;

    /// <summary>It is in the picture.</summary>
    public void See(Shown shown) => shown.Seen = _frame;

    /// <summary>Without asking for it.</summary>
    public Shown? Peek(string name) => _shown.GetValueOrDefault(name);

    /// <summary>What is not there yet is asked for.</summary>
    /// <param name="rank">The lowest comes first.</param>
    public Shown? Find(string name, int rank)
    {
        _expected.Remove(name);
        if (!_shown.TryGetValue(name, out var shown)) Ask(name, rank);
        else if (shown.Seen == Shown.Never) shown.Seen = Now(shown.Kind);
        return shown;
    }

    /// <summary>Fetches what will probably be needed, after everything that is needed now.</summary>
    public void Expect(IEnumerable<string> names)
    {
        const int Last = 9;
        foreach (string name in names)
        {
            if (_asked.Contains(name)) continue;
            _expected.Add(name);
            Ask(name, Last);
        }
    }

    /// <summary>A thing that had to go without its pictures is in view again.</summary>
    public void Miss(string name)
    {
        if (_frame > _full + Unseen && _dropped.Remove(name)) album.Want(name, 1);
    }

    /// <summary>Takes in what has come.</summary>
    /// <returns>Whether there was something for the ground.</returns>
    public bool Work(float milliseconds, int helpers)
    {
        bool changesGround = false;
        foreach (var (kind, photo) in album.Work(milliseconds, helpers)) changesGround |= Receive(kind, photo) && IsGround(kind);
        return changesGround;
    }

    /// <summary>One that is always there, and has no model.</summary>
    public Shown Pin(Photo photo) => new(new("", static () => new()), photo with { Sheet = null }, memory.Add(photo.Sheet!)!.Value, photo.Sheet!.Width);

    bool Receive(Kind kind, Photo photo)
    {
        bool isNeeded = !_expected.Contains(kind.Name);
        if (Place(photo.Sheet!) is not { } place)
        {
            GoWithout(kind.Name, isNeeded); // everything on the page is in view
            if (isNeeded) _full = _frame;
            return false;
        }
        _shown[kind.Name] = new(kind, photo with { Sheet = null }, place, photo.Sheet!.Width) { Seen = isNeeded ? Now(kind) : Shown.Never };
        return true;
    }

    /// <summary>What lies on the ground is drawn rarely, but always there.</summary>
    int Now(Kind kind) => IsGround(kind) ? Shown.Always : _frame;

    static bool IsGround(Kind kind) => kind.Patch is not null || kind.LiesFlat;

    void Ask(string name, int rank)
    {
        if (_asked.Add(name)) album.Want(name, rank);
    }

    (int X, int Y)? Place(Sheet sheet)
    {
        while (true)
        {
            if (memory.Add(sheet) is { } place) return place;
            Shown? oldest = null;
            foreach (var shown in _shown.Values) if (shown.Seen < _frame - Unseen && (oldest is null || shown.Seen < oldest.Seen)) oldest = shown;
            if (oldest is null) return null;
            Drop(oldest);
        }
    }

    void Drop(Shown shown)
    {
        _shown.Remove(shown.Kind.Name);
        GoWithout(shown.Kind.Name, shown.Seen != Shown.Never);
        memory.Remove(shown.Place, shown.Width);
        shown.Drop();
    }

    /// <summary>A thing asks for it again when it is seen later; what was only expected, when it is needed after all.</summary>
    void GoWithout(string name, bool isNeeded)
    {
        if (isNeeded) _dropped.Add(name);
        else _asked.Remove(name);
    }
}
