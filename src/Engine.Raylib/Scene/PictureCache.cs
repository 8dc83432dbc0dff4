using Models;

namespace Engine.Raylib;

/// <summary>
/// Decides which looks have their pictures on the texture page. Every requested look is loaded. If
/// there is no room, those that have not been part of the scene for the longest time are removed. If
/// the scene needs all of them, those that the player does not see from near are stored at half their size.
/// </summary>
sealed class PictureCache(Album album, TexturePage memory)
{
    /// <summary>Number of frames after which a look that is no longer part of the scene may be removed to make room.</summary>
    const int Unseen = 60;

    const int LongestWait = 3600;

    readonly Dictionary<string, Shown> _shown = [];

    /// <summary>Requested looks by name, with the lowest rank of the requests. They may still be loading.</summary>
    readonly Dictionary<string, int> _asked = [];

    /// <summary>Looks that were requested in advance and have not been needed yet, and looks that are stored at half their size.</summary>
    readonly HashSet<string> _expected = [], _small = [];

    /// <summary>Looks that have been removed, with the last frame in which there was no room for them.</summary>
    readonly Dictionary<string, int> _dropped = [];

    /// <summary>Looks that are still loading while the player already sees that they are missing.</summary>
    readonly HashSet<string> _hurried = [];

    /// <summary>
    /// Removed looks that have been loaded again during this loading screen. This happens
    /// only once for each, or a scene that is too large for the page would never be shown.
    /// </summary>
    readonly HashSet<string> _returned = [];

    /// <summary>
    /// Number of frames after which sharper pictures are tried again when the page was full. Doubled after each failed attempt.
    /// </summary>
    int _wait = Unseen;

    /// <summary>The current frame, and the last frame in which there was no room for a picture at its full size.</summary>
    int _frame, _full = -Unseen;

    /// <summary>A visible look that should be sharper. Only one per frame, because the search for room takes a moment.</summary>
    Shown? _blurred;

    /// <summary>All looks that have been needed, the highest first. In this order, they take up the least room.</summary>
    public IEnumerable<(string Name, bool IsSmall)> Needed =>
        from shown in _shown.Values where shown.Seen != Shown.Never orderby shown.Height descending
        select (shown.Kind.Name, shown.Grain > 1);

    /// <summary>Called at the beginning of each frame.</summary>
    /// <param name="frames">Number of frames to count. Higher during loading screens, so that old looks are removed sooner.</param>
    /// <param name="staysFull">True while the page has no more room than at the
    /// last start, so that it is too early to try sharper pictures.</param>
    public void Turn(int frames = 1, bool staysFull = false)
    {
        _frame += frames;
        if (staysFull) _full += frames;
        if (frames == 1) _returned.Clear();
    }

    /// <summary>Called for each look that is visible in the current frame.</summary>
    /// <param name="isClose">True if every pixel of the picture can be seen.</param>
    public void MarkVisible(Shown shown, bool isClose)
    {
        shown.Seen = shown.LastFrameInScene = _frame;
        if (!isClose) return;
        shown.LastFrameClose = _frame;
        if (shown.Grain == 1 || _blurred is not null || _frame <= shown.LastFrameWithoutRoom + Unseen) return;
        if (!shown.Kind.Moves || _frame > _full + _wait) _blurred = shown;
    }

    /// <summary>
    /// Loads a picture at its full size if it was too small in the last frame. Buildings get the room of
    /// pictures that are larger than necessary; people only become sharper if the page has room anyway.
    /// </summary>
    public void Sharpen()
    {
        if (_blurred is not { } shown) return;
        _blurred = null;
        if (!_small.Contains(shown.Kind.Name) || Peek(shown.Kind.Name) is not { Grain: > 1 }) return;
        if (!HasRoom(shown.FullShape(memory.Density), mayShrink: !shown.Kind.Moves))
        {
            shown.LastFrameWithoutRoom = _frame;
            return;
        }
        _small.Remove(shown.Kind.Name);
        album.Request(shown.Kind.Name, 1, isSharp: true);
    }

    /// <summary>
    /// Called during loading screens. Loads a look again that had been removed
    /// but is part of the next scene, so that it is not missing at the beginning.
    /// </summary>
    /// <inheritdoc cref="Find" path="/param"/>
    public void Reload(string name, int rank)
    {
        if (_dropped.ContainsKey(name) && _returned.Add(name)) FetchAgain(name, rank);
    }

    /// <summary>
    /// Called for each look that is part of the scene. It may be outside the view, but the player can move the camera there at any moment.
    /// </summary>
    public void MarkInScene(Shown shown) => shown.LastFrameInScene = _frame;

    /// <summary>Returns the look if it is on the page. Does not request it.</summary>
    public Shown? Peek(string name) => _shown.GetValueOrDefault(name);

    /// <summary>Returns the look if it is on the page. Otherwise requests it and returns null.</summary>
    /// <param name="rank">The lowest rank is loaded first.</param>
    public Shown? Find(string name, int rank)
    {
        _expected.Remove(name);
        if (!_shown.TryGetValue(name, out var shown)) Ask(name, rank);
        else if (shown.Seen == Shown.Never) (shown.Seen, shown.LastFrameInScene) = (Now(shown.Kind), _frame);
        return shown;
    }

    /// <summary>
    /// Returns a look that replaces missing ones. Things never have this look
    /// themselves, so if it has been removed, only this method requests it again.
    /// </summary>
    public Shown? FindStandIn(string name)
    {
        const int Rank = 1;
        if (MayReturn(name)) FetchAgain(name, Rank);
        return Find(name, Rank);
    }

    /// <summary>Returns a look that is part of the ground. It is never removed while this ground is shown.</summary>
    public Shown? FindFlat(string name)
    {
        const int Rank = 1;
        FetchAgain(name, Rank);
        var shown = Find(name, Rank);
        shown?.Seen = Shown.Always;
        return shown;
    }

    /// <summary>Called when another ground is shown. Looks that only the previous one needed may be removed.</summary>
    public void LeaveGround()
    {
        foreach (var shown in _shown.Values) if (shown.Seen == Shown.Always) shown.Seen = shown.LastFrameInScene = _frame;
    }

    /// <summary>Requests looks that will probably be needed. They are loaded after everything that is needed now.</summary>
    /// <param name="looks">IsSmall is true for looks that had to be stored at
    /// half their size the last time. There won't be more room this time.</param>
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
    /// Called when a thing in the view has no pictures. If they have been removed, they are loaded again at once, but at half
    /// their size while the page is full. If they are loading for the first time, they now come before those outside the view.
    /// </summary>
    public void RequestMissing(string name)
    {
        if (MayReturn(name) && _dropped.Remove(name))
        {
            if (_frame <= _full + _wait) _small.Add(name);
            album.Request(name, 1);
        }
        if (_hurried.Add(name)) album.Prioritize(name);
    }

    /// <summary>Returns another clip of the same person, which is better than showing nothing.</summary>
    public Shown? FindLike(string name)
    {
        int end = name.IndexOf('/', StringComparison.Ordinal) + 1;
        if (end == 0) return null;
        Shown? like = null;
        foreach (var (other, shown) in _shown)
        {
            if (!shown.Kind.Moves || !other.AsSpan().StartsWith(name.AsSpan(0, end)) || other == name) continue;
            var clip = other.AsSpan(end);
            if (clip.StartsWith("attack") || clip.StartsWith("idle")) return shown;
            if (clip.StartsWith("death")) continue;
            like ??= shown;
        }
        return like;
    }

    /// <summary>Adds the photos that are ready.</summary>
    /// <returns>True if some of them belong to the ground.</returns>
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

    /// <summary>Adds a picture that is never removed and has no model.</summary>
    public Shown Pin(Photo photo)
    {
        var sheet = photo.Sheet!;
        Kind kind = new("", static () => new());
        var place = memory.Add(sheet, PageShape.Of(kind, photo, sheet.Width, sheet.Height, 1, memory.Density))!.Value;
        return new(kind, photo with { Sheet = null }, place, sheet.Width, sheet.Height) { Seen = Shown.Always };
    }

    /// <summary>Adds a photo to the page. If there is no room, other looks are removed, or the photo is stored at half its size.</summary>
    bool Receive(Kind kind, Photo photo)
    {
        bool isNeeded = !_expected.Contains(kind.Name);
        _hurried.Remove(kind.Name);
        var sheet = photo.Sheet!;
        bool isSmall = photo.Reduction > 1;
        if (isSmall) _small.Add(kind.Name);
        else if (_small.Contains(kind.Name))
        {
            if (_shown.ContainsKey(kind.Name)) return false; // keep the picture at half its size
            (sheet, isSmall) = (sheet.Half(), true);
        }
        bool isGround = IsGround(kind);
        var shape = ShapeOf(kind, photo, sheet);
        var place = Place(sheet, shape);
        if (place is null && isNeeded)
        {
            bool isClose = _shown.TryGetValue(kind.Name, out var small) && IsClose(small);
            if (!isGround && !isSmall && !isClose)
            {
                _small.Add(kind.Name);
                if (small is not null) return false;
                sheet = sheet.Half();
                shape = ShapeOf(kind, photo, sheet);
                place = Place(sheet, shape);
            }
            while (place is null && Shrink()) place = Place(sheet, shape);
            place ??= Squeeze(sheet, shape);
            if (place is null)
            {
                if (_frame > _full) _wait = Math.Min(2 * _wait, LongestWait);
                _full = _frame; // everything on the page is needed by the scene
                if (small is not null)
                {
                    _small.Add(kind.Name);
                    small.LastFrameWithoutRoom = _frame;
                    return false;
                }
            }
            while (place is null && MakeRoom(shape, kind)) place = Place(sheet, shape) ?? Squeeze(sheet, shape);
        }
        if (place is not { } found)
        {
            MarkRemoved(kind.Name, isNeeded, _frame);
            return false;
        }
        _shown.TryGetValue(kind.Name, out var before); // not earlier, because it may have been removed to make room
        Shown shown = _shown[kind.Name] = new(kind, photo with { Sheet = null }, found, sheet.Width, sheet.Height,
            photo.Reduction * photo.Sheet!.Width / sheet.Width)
        {
            Seen = isNeeded ? Now(kind) : Shown.Never,
            LastFrameInScene = isNeeded ? _frame : Shown.Never,
            Silhouette = new(photo),
        };
        if (before is not null)
        {
            before.ReplaceWith(shown, memory.Density);
            memory.Remove(before.Place);
        }
        return true;
    }

    PageShape ShapeOf(Kind kind, Photo photo, Sheet sheet) => PageShape.Of(kind, photo, sheet.Width, sheet.Height,
        photo.Reduction * photo.Sheet!.Width / sheet.Width, memory.Density);

    /// <summary>Returns the value for <see cref="Shown.Seen"/>. Objects on the ground are rarely drawn, but always visible.</summary>
    int Now(Kind kind) => IsGround(kind) ? Shown.Always : _frame;

    static bool IsGround(Kind kind) => kind.GroundArea is not null || kind.LiesFlat;

    /// <summary>Requests a look. If it has already been requested, it is only moved forward when the new rank is lower.</summary>
    void Ask(string name, int rank)
    {
        bool isOnItsWay = _asked.TryGetValue(name, out int before);
        if (isOnItsWay && before <= rank) return;
        _asked[name] = rank;
        if (isOnItsWay) album.Advance(name, rank);
        else album.Request(name, rank);
    }

    /// <summary>Requests a look again if it has been removed.</summary>
    void FetchAgain(string name, int rank)
    {
        if (_dropped.Remove(name)) album.Request(name, rank);
    }

    /// <summary>
    /// Returns true if a removed look can be requested again. If there was no room for it, it has to wait. The others
    /// don't wait with it: they may be smaller, and in a full scene the player would see buildings without pictures.
    /// </summary>
    bool MayReturn(string name) => _dropped.TryGetValue(name, out int failed) && _frame > failed + Unseen;

    /// <summary>
    /// Returns true if there is probably room on the page, even if other pictures have to be
    /// removed for it. Without this check, a photograph could be taken for nothing, which costs a second.
    /// </summary>
    /// <param name="mayShrink">True if pictures that are larger than necessary give up room.</param>
    bool HasRoom(PageShape shape, bool mayShrink)
    {
        do
        {
            if (memory.Room > shape.Size * 5 / 4) return true;
            foreach (var shown in _shown.Values) if (IsLeft(shown) && shown.Place.Shape.Size >= shape.Size) return true;
        }
        while (mayShrink && Shrink());
        return false;
    }

    /// <summary>
    /// Reduces the largest picture whose full size the player does not see to half its size.
    /// People lose their full size even if the player sees it, because they are small and move.
    /// </summary>
    /// <returns>False if there is no such picture.</returns>
    bool Shrink()
    {
        for (int below = int.MaxValue; ;)
        {
            Shown? largest = null;
            foreach (var shown in _shown.Values)
                if (shown.Grain == 1 && shown.Seen != Shown.Always && !IsClose(shown)
                    && shown.Size < below && shown.Size > (largest?.Size ?? 0)) largest = shown;
            if (largest is null) return false;
            if (Reduce(largest)) return true;
            below = largest.Size; // there is no room for the smaller copy, so try the next one
        }
    }

    /// <summary>Reduces a picture to half its size. Returns false if there is no room for the smaller copy.</summary>
    bool Reduce(Shown shown)
    {
        if (!shown.Shrink(memory)) return false;
        _small.Add(shown.Kind.Name);
        return true;
    }

    /// <summary>
    /// Adds a building although there is no gap of its size, by moving other pictures, mostly those of
    /// people. Starts with the emptiest areas of this size, and then tries larger ones with more pictures.
    /// </summary>
    PagePosition? Squeeze(Sheet sheet, PageShape shape)
    {
        const int Attempts = 8, Largest = 4, MostPixels = 1 << 20;
        if (shape.Parts.Length > 1 || memory.Room < shape.Size) return null;
        for (int scale = 1; scale <= Largest; scale *= 2)
        {
            int wide = Math.Min(scale * shape.Parts[0].Day.Width * Contour.Block, memory.Width),
                high = Math.Min(scale * shape.Parts[0].Day.Height * Contour.Block, memory.Height);
            if (wide * high > MostPixels) break;
            PriorityQueue<Rect, float> areas = new();
            foreach (var one in _shown.Values)
            {
                var (x, y) = one.Place.Corners[0].Day;
                Rect area = new(Math.Min(x, memory.Width - wide), Math.Min(y, memory.Height - high), wide, high);
                areas.Enqueue(area, memory.UsedPartOf(area));
            }
            var movable = _shown.Values.Where(static shown => shown.Seen != Shown.Always).Select(static shown => shown.Place);
            for (int i = 0; i < Attempts && areas.TryDequeue(out var area, out _); i++)
                if (memory.Insert(sheet, shape, movable, area) is { } place) return place;
        }
        return null;
    }

    /// <summary>Returns true if the player has recently seen every pixel of the look.</summary>
    bool IsClose(Shown shown) => shown.LastFrameClose >= _frame - Unseen && !shown.Kind.StartsAtHalfResolution;

    /// <summary>Finds room for a sheet. If necessary, removes looks that are no longer part of the scene, the oldest first.</summary>
    PagePosition? Place(Sheet sheet, PageShape shape)
    {
        // PERF: more looks are removed each time, because a search for room can take a millisecond
        for (int count = 1; ; count *= 2)
        {
            if (memory.Add(sheet, shape) is { } place) return place;
            for (int i = 0; i < count; i++)
            {
                if (FindOldest() is { } oldest) Drop(oldest);
                else if (i == 0) return null;
                else break;
            }
            _wait = Unseen;
        }
    }

    /// <summary>Returns the look that has not been part of the scene for the longest time. Null if the scene needs all of them.</summary>
    Shown? FindOldest()
    {
        Shown? oldest = null;
        foreach (var shown in _shown.Values)
            if (IsLeft(shown) && (oldest is null || shown.LastFrameInScene < oldest.LastFrameInScene)) oldest = shown;
        return oldest;
    }

    /// <summary>Returns true if the look is no longer part of the scene.</summary>
    bool IsLeft(Shown shown) => shown.LastFrameInScene < _frame - Unseen && shown.Seen != Shown.Always;

    /// <summary>
    /// Removes or reduces one look to make room for another. Nothing that the player sees loses its last picture:
    /// buildings in the view only lose their full size, and people only lose a clip if another one can replace it.
    /// </summary>
    /// <returns>False if there would not be enough room anyway.</returns>
    bool MakeRoom(PageShape shape, Kind kind)
    {
        foreach (var shown in _shown.Values)
            if (shown.Grain == 1 && shown.Seen != Shown.Always && IsInView(shown) && Reduce(shown)) return true;
        // clips make room for buildings, and for people who would be invisible otherwise
        bool mayTakeClips = !kind.Moves || FindLike(kind.Name) is null;
        Shown[] spare = [.. _shown.Values.Where(shown => shown.Seen != Shown.Always
            && (!IsInView(shown) || mayTakeClips && shown.Kind.Moves && FindLike(shown.Kind.Name) is not null))];
        if (memory.Room + spare.Sum(static shown => shown.Place.Shape.Size) < shape.Size) return false;
        // one large picture rather than many small ones
        if (spare.MinBy(shown => (IsInView(shown), 4 * shown.Place.Shape.Size < shape.Size, shown.Seen)) is not { } next) return false;
        Drop(next);
        if (IsInView(next)) MarkRemoved(next.Kind.Name, isNeeded: true, _frame); // waits for room
        return true;
    }

    bool IsInView(Shown shown) => shown.Seen >= _frame - Unseen;

    void Drop(Shown shown)
    {
        _shown.Remove(shown.Kind.Name);
        MarkRemoved(shown.Kind.Name, shown.Seen != Shown.Never);
        memory.Remove(shown.Place);
        shown.Drop();
    }

    /// <summary>
    /// Records that a look has no pictures. If it was needed, it is requested again when it
    /// becomes visible. If it was only loaded in advance, it is requested when it is needed.
    /// </summary>
    /// <param name="failed">The frame in which there was no room for it, if this is the reason.</param>
    void MarkRemoved(string name, bool isNeeded, int failed = Shown.Never)
    {
        if (isNeeded) _dropped[name] = failed;
        else _asked.Remove(name);
    }
}
