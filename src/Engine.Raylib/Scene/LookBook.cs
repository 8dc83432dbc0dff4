using Models;

namespace Engine.Raylib;

/// <summary>
/// The looks whose pictures lie on the page. Whatever is asked for is fetched; when there is no room, what the scene has not had for
/// longest makes some; when it has all of them, some are kept at half their size until the player looks closer.
/// </summary>
sealed class LookBook(Album album, PictureMemory memory)
{
    /// <summary>Frames after which a look that nothing in the scene has may go when there is no room for another.</summary>
    const int Unseen = 60;

    const int LongestWait = 3600;

    readonly Dictionary<string, Shown> _shown = [];

    /// <summary>By name: those on their way or here, those among them that nobody has needed yet, those that had to go, and those kept at half their size.</summary>
    readonly HashSet<string> _asked = [], _expected = [], _dropped = [], _small = [];

    /// <summary>Those on their way that the player misses already.</summary>
    readonly HashSet<string> _hurried = [];

    /// <summary>Frames until sharper pictures are tried again after the page was full: each time in vain, it is twice as long.</summary>
    int _wait = Unseen;

    /// <summary>The last frames in which there was no room: for a picture as it is, and even for one of half its size.</summary>
    int _frame, _full = -Unseen, _packed = -Unseen;

    /// <summary>The last frame in which room for a sharper picture was looked for: that takes a moment, so one in a frame is enough.</summary>
    int _looked;

    /// <summary>All that have been needed, the highest first: in that order they take the least room.</summary>
    public IEnumerable<(string Name, bool IsSmall)> Needed =>
        from shown in _shown.Values where shown.Seen != Shown.Never orderby shown.Height descending select (shown.Kind.Name, shown.Grain > 1);

    /// <summary>The next picture begins.</summary>
    /// <param name="frames">Behind closed doors, where scenes change, time counts for more.</param>
    /// <param name="staysFull">The page has no more room than at the last start: it is too early to try sharper pictures.</param>
    public void Turn(int frames = 1, bool staysFull = false)
    {
        _frame += frames;
        if (staysFull) _full += frames;
    }

    /// <summary>It is in the picture.</summary>
    /// <param name="isClose">Every pixel of it can be seen.</param>
    public void See(Shown shown, bool isClose)
    {
        shown.Seen = shown.Kept = _frame;
        if (!isClose || _frame == _looked || _frame <= _full + _wait || _frame <= shown.Cramped + Unseen || !_small.Contains(shown.Kind.Name)) return;
        _looked = _frame;
        if (!HasRoom(2 * shown.Width, 2 * shown.Height, shown.Place.Light is not null))
        {
            shown.Cramped = _frame;
            return;
        }
        _small.Remove(shown.Kind.Name);
        album.Want(shown.Kind.Name, 1, isSharp: true);
    }

    /// <summary>It belongs to the scene. It need not be in the picture: the player may turn to it at any moment.</summary>
    public void Keep(Shown shown) => shown.Kept = _frame;

    /// <summary>Without asking for it.</summary>
    public Shown? Peek(string name) => _shown.GetValueOrDefault(name);

    /// <summary>What is not there yet is asked for.</summary>
    /// <param name="rank">The lowest comes first.</param>
    public Shown? Find(string name, int rank)
    {
        _expected.Remove(name);
        if (!_shown.TryGetValue(name, out var shown)) Ask(name, rank);
        else if (shown.Seen == Shown.Never) (shown.Seen, shown.Kept) = (Now(shown.Kind), _frame);
        return shown;
    }

    /// <summary>What a ground is made of stays as long as this ground is shown.</summary>
    public Shown? FindFlat(string name)
    {
        const int Rank = 1;
        if (_dropped.Remove(name)) album.Want(name, Rank);
        var shown = Find(name, Rank);
        shown?.Seen = Shown.Always;
        return shown;
    }

    /// <summary>Another ground is shown: what only the last one was made of may go.</summary>
    public void LeaveGround()
    {
        foreach (var shown in _shown.Values) if (shown.Seen == Shown.Always) shown.Seen = shown.Kept = _frame;
    }

    /// <summary>Fetches what will probably be needed, after everything that is needed now.</summary>
    /// <param name="looks">Those that were kept at half their size had no more room, and will have no more now.</param>
    public void Expect(IEnumerable<(string Name, bool IsSmall)> looks)
    {
        const int Last = 9;
        foreach (var (name, isSmall) in looks)
        {
            if (_asked.Contains(name)) continue;
            _expected.Add(name);
            Ask(name, Last);
            if (!isSmall) continue;
            _small.Add(name);
            _full = _frame;
        }
    }

    /// <summary>
    /// A thing that had to go without its pictures is in view again. They come at once, as long as the page is full at half their size:
    /// only sharper ones can wait. Those that are on their way for the first time come before what is out of view.
    /// </summary>
    public void Miss(string name)
    {
        if (_frame > _packed + Unseen && _dropped.Remove(name))
        {
            if (_frame <= _full + _wait) _small.Add(name);
            album.Want(name, 1);
        }
        if (_hurried.Add(name)) album.Hurry(name);
    }

    /// <summary>Somebody in another of his clips: better than nobody.</summary>
    public Shown? FindLike(string name)
    {
        int end = name.IndexOf('/', StringComparison.Ordinal) + 1;
        if (end == 0) return null;
        Shown? like = null;
        foreach (var (other, shown) in _shown)
        {
            if (!shown.Kind.Moves || !other.AsSpan().StartsWith(name.AsSpan(0, end))) continue;
            var clip = other.AsSpan(end);
            if (clip.StartsWith("attack") || clip.StartsWith("idle")) return shown;
            if (clip.StartsWith("death")) continue;
            like ??= shown;
        }
        return like;
    }

    /// <summary>Takes in what has come.</summary>
    /// <returns>Whether there was something for the ground.</returns>
    public bool Work(float milliseconds, int helpers)
    {
        bool changesGround = false;
        foreach (var (kind, photo) in album.Work(milliseconds, helpers))
        {
            changesGround |= Receive(kind, photo) && IsGround(kind);
            photo.Sheet!.Dispose();
        }
        return changesGround;
    }

    /// <summary>One that is always there, and has no model.</summary>
    public Shown Pin(Photo photo) => new(new("", static () => new()), photo with { Sheet = null }, memory.Add(photo.Sheet!)!.Value, photo.Sheet!.Width, photo.Sheet.Height);

    bool Receive(Kind kind, Photo photo)
    {
        bool isNeeded = !_expected.Contains(kind.Name);
        _hurried.Remove(kind.Name);
        var sheet = photo.Sheet!;
        bool isSmall = photo.Grain > 1;
        if (isSmall) _small.Add(kind.Name);
        else if (_small.Contains(kind.Name))
        {
            if (_shown.ContainsKey(kind.Name)) return false; // it stays at half its size
            (sheet, isSmall) = (sheet.Half(), true);
        }
        bool isGround = IsGround(kind);
        var place = Place(sheet, isGround);
        if (place is null && isNeeded)
        {
            if (_frame > _full) _wait = Math.Min(2 * _wait, LongestWait);
            _full = _frame; // the scene has everything on the page
            if (!isGround && !isSmall)
            {
                _small.Add(kind.Name);
                if (_shown.ContainsKey(kind.Name)) return false;
                sheet = sheet.Half();
                place = Place(sheet);
            }
            while (place is null && (ShrinkLargest() || DropUnseen())) place = Place(sheet, isGround);
        }
        if (place is not { } found)
        {
            if (isNeeded) _packed = _frame;
            GoWithout(kind.Name, isNeeded);
            return false;
        }
        _shown.TryGetValue(kind.Name, out var before); // only now: it may have made room itself
        Shown shown = _shown[kind.Name] = new(kind, photo with { Sheet = null }, found, sheet.Width, sheet.Height, photo.Grain * photo.Sheet!.Width / sheet.Width)
        {
            Seen = isNeeded ? Now(kind) : Shown.Never,
            Kept = isNeeded ? _frame : Shown.Never,
            Silhouette = new(photo),
        };
        if (before is not null)
        {
            before.GiveWay(shown, memory.Density);
            memory.Remove(before.Place, before.Width, before.Height);
        }
        return true;
    }

    /// <summary>What lies on the ground is drawn rarely, but always there.</summary>
    int Now(Kind kind) => IsGround(kind) ? Shown.Always : _frame;

    static bool IsGround(Kind kind) => kind.Patch is not null || kind.LiesFlat;

    void Ask(string name, int rank)
    {
        if (_asked.Add(name)) album.Want(name, rank);
    }

    /// <summary>
    /// On the page as it is, or where something lies that the scene has not had for a while. A photograph in vain costs a second.
    /// </summary>
    bool HasRoom(int width, int height, bool glows)
    {
        if (memory.HasRoom(width, height, glows)) return true;
        foreach (var shown in _shown.Values) if (IsLeft(shown) && shown.Width >= width && shown.Height >= height) return true;
        return false;
    }

    Berth? Place(Sheet sheet, bool isSolid = false)
    {
        while (true)
        {
            if (memory.Add(sheet, isSolid) is { } place) return place;
            Shown? oldest = null;
            foreach (var shown in _shown.Values) if (IsLeft(shown) && (oldest is null || shown.Kept < oldest.Kept)) oldest = shown;
            if (oldest is null) return null;
            Drop(oldest);
            _wait = Unseen;
        }
    }

    /// <summary>Nothing in the scene looks so any more.</summary>
    bool IsLeft(Shown shown) => shown.Kept < _frame - Unseen && shown.Seen != Shown.Always;

    /// <summary>It goes, and is back within a moment at half its size. Rather one that is out of view.</summary>
    bool ShrinkLargest()
    {
        var largest = _shown.Values.Where(static shown => shown is { Grain: 1, Seen: not Shown.Always })
            .MaxBy(shown => (shown.Seen < _frame - Unseen, shown.Width * shown.Height));
        if (largest is null) return false;
        Drop(largest);
        _dropped.Remove(largest.Kind.Name);
        _small.Add(largest.Kind.Name);
        album.Want(largest.Kind.Name, 1);
        return true;
    }

    /// <summary>Not even all at half their size have room: what is in view comes first.</summary>
    bool DropUnseen()
    {
        if (_shown.Values.Where(shown => shown.Seen < _frame - Unseen).MinBy(static shown => shown.Seen) is not { } unseen) return false;
        Drop(unseen);
        return true;
    }

    void Drop(Shown shown)
    {
        _shown.Remove(shown.Kind.Name);
        GoWithout(shown.Kind.Name, shown.Seen != Shown.Never);
        memory.Remove(shown.Place, shown.Width, shown.Height);
        shown.Drop();
    }

    /// <summary>A thing asks for it again when it is seen later; what was only expected, when it is needed after all.</summary>
    void GoWithout(string name, bool isNeeded)
    {
        if (isNeeded) _dropped.Add(name);
        else _asked.Remove(name);
    }
}
