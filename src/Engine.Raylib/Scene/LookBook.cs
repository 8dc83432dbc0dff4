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

    /// <summary>By name, those on their way or here, and how soon they were needed.</summary>
    readonly Dictionary<string, int> _asked = [];

    /// <summary>Those among them that nobody has needed yet, those that had to go, and those kept at half their size.</summary>
    readonly HashSet<string> _expected = [], _dropped = [], _small = [];

    /// <summary>Those on their way that the player misses already.</summary>
    readonly HashSet<string> _hurried = [];

    /// <summary>Those that had to go and were fetched again behind closed doors: once, or a scene that is too large for the page would never be shown.</summary>
    readonly HashSet<string> _returned = [];

    readonly List<Shown> _pinned = [];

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
        if (frames == 1) _returned.Clear();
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

    /// <summary>Behind closed doors: it had to go, but the next scene has it. Nobody is to see that it is missing.</summary>
    /// <inheritdoc cref="Find" path="/param"/>
    public void Return(string name, int rank)
    {
        if (_dropped.Contains(name) && _returned.Add(name)) FetchAgain(name, rank);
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

    /// <summary>It stands in for what is missing. Nothing in the scene looks so, so nobody else would ask for it again when it had to go.</summary>
    public Shown? FindStandIn(string name)
    {
        const int Rank = 1;
        if (_frame > _packed + Unseen) FetchAgain(name, Rank);
        return Find(name, Rank);
    }

    /// <summary>What a ground is made of stays as long as this ground is shown.</summary>
    public Shown? FindFlat(string name)
    {
        const int Rank = 1;
        FetchAgain(name, Rank);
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
            if (_asked.ContainsKey(name)) continue;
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
    public Shown Pin(Photo photo)
    {
        Shown shown = new(new("", static () => new()), photo with { Sheet = null }, memory.Add(photo.Sheet!)!.Value, photo.Sheet!.Width, photo.Sheet.Height) { Seen = Shown.Always };
        _pinned.Add(shown);
        return shown;
    }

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
            while (place is null && MakeRoom(sheet)) place = Place(sheet, isGround);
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

    /// <summary>Once, and once more when it is needed sooner than it seemed.</summary>
    void Ask(string name, int rank)
    {
        bool isOnItsWay = _asked.TryGetValue(name, out int before);
        if (isOnItsWay && before <= rank) return;
        _asked[name] = rank;
        if (isOnItsWay) album.Advance(name, rank);
        else album.Want(name, rank);
    }

    void FetchAgain(string name, int rank)
    {
        if (_dropped.Remove(name)) album.Want(name, rank);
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

    /// <summary>
    /// Where the least is in its way, that goes. What is in view only goes if that helps: it comes back at half its size, or it is
    /// smaller and finds another place. A low picture may be wide, and no single house leaves room for it, however large.
    /// </summary>
    bool MakeRoom(Sheet sheet)
    {
        const int Rim = 16, InView = 64; // so many times as much does it cost to take away what is in view: rather half the page out of view
        int wide = Math.Min(sheet.Width + Rim, memory.Width), high = Math.Min(sheet.Height + Rim, memory.Height);
        Shown[] all = [.. _shown.Values, .. _pinned];
        (long Cost, Rect Place) best = (long.MaxValue, default);
        foreach (var one in all)
        {
            if (!MayGo(one)) continue;
            foreach (int x in (ReadOnlySpan<int>)[one.Place.X, one.Place.X + one.Width - wide])
                foreach (int y in (ReadOnlySpan<int>)[one.Place.Y, one.Place.Y + one.Height - high])
                {
                    Rect place = new(Math.Clamp(x, 0, memory.Width - wide), Math.Clamp(y, 0, memory.Height - high), wide, high);
                    if (CostOf(place, best.Cost) is var cost && cost < best.Cost) best = (cost, place);
                }
        }
        if (best.Cost == long.MaxValue) return false;
        foreach (var shown in all) if (shown.LiesIn(best.Place)) SendAway(shown);
        return true;

        bool MayGo(Shown shown) => shown.Seen != Shown.Always && (!IsInView(shown) || shown.Grain == 1 || shown.Size < sheet.Width * sheet.Height);

        long CostOf(Rect place, long most)
        {
            long cost = 0;
            foreach (var shown in all)
            {
                if (!shown.LiesIn(place)) continue;
                cost += IsInView(shown) ? InView * shown.Size : shown.Size;
                if (cost >= most || !MayGo(shown)) return long.MaxValue;
            }
            return cost;
        }
    }

    bool IsInView(Shown shown) => shown.Seen >= _frame - Unseen;

    /// <summary>It is back within a moment at half its size; if it is that small and out of view, when somebody looks there.</summary>
    void SendAway(Shown shown)
    {
        Drop(shown);
        if (shown.Grain > 1 && !IsInView(shown)) return;
        _dropped.Remove(shown.Kind.Name);
        _small.Add(shown.Kind.Name);
        album.Want(shown.Kind.Name, 1);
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
