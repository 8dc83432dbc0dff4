using Models;

namespace Engine.Raylib;

/// <summary>
/// Decides which looks have their pictures on the texture page. Every requested look is loaded. If
/// there is no room, those that have not been part of the scene for the longest time are removed. If
/// the scene needs all of them, some are stored at half their size until the player looks closer.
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

    readonly List<Shown> _pinned = [];

    /// <summary>
    /// Number of frames after which sharper pictures are tried again when the page was full. Doubled after each failed attempt.
    /// </summary>
    int _wait = Unseen;

    /// <summary>The current frame, and the last frame in which there was no room for a picture at its full size.</summary>
    int _frame, _full = -Unseen;

    /// <summary>
    /// The last frame in which the page was searched for room for a sharper
    /// picture. The search takes a moment, so there is only one per frame.
    /// </summary>
    int _looked;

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
        if (!isClose || _frame == _looked || _frame <= _full + _wait || _frame <= shown.LastFrameWithoutRoom + Unseen
            || !_small.Contains(shown.Kind.Name)) return;
        _looked = _frame;
        if (!HasRoom(2 * shown.Width, 2 * shown.Height, shown.Place.Light is not null))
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
        Shown shown = new(new("", static () => new()), photo with { Sheet = null }, memory.Add(sheet)!.Value, sheet.Width, sheet.Height)
        {
            Seen = Shown.Always,
        };
        _pinned.Add(shown);
        return shown;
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
        var place = Place(sheet, isGround);
        if (place is null && isNeeded)
        {
            if (_frame > _full) _wait = Math.Min(2 * _wait, LongestWait);
            _full = _frame; // everything on the page is needed by the scene
            if (!isGround && !isSmall)
            {
                _small.Add(kind.Name);
                if (_shown.ContainsKey(kind.Name)) return false;
                sheet = sheet.Half();
                place = Place(sheet);
            }
            while (place is null && MakeRoom(sheet, kind)) place = Place(sheet, isGround);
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
            memory.Remove(before.Place, before.Width, before.Height);
        }
        return true;
    }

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
    /// Returns true if there is room on the page, or if a look that is no longer part of the scene takes
    /// up enough. Without this check, a photograph could be taken for nothing, which costs a second.
    /// </summary>
    bool HasRoom(int width, int height, bool glows)
    {
        if (memory.HasRoom(width, height, glows)) return true;
        foreach (var shown in _shown.Values) if (IsLeft(shown) && shown.Width >= width && shown.Height >= height) return true;
        return false;
    }

    /// <summary>Finds room for a sheet. If necessary, removes looks that are no longer part of the scene, the oldest first.</summary>
    PagePosition? Place(Sheet sheet, bool isSolid = false)
    {
        while (true)
        {
            if (memory.Add(sheet, isSolid) is { } place) return place;
            Shown? oldest = null;
            foreach (var shown in _shown.Values)
                if (IsLeft(shown) && (oldest is null || shown.LastFrameInScene < oldest.LastFrameInScene)) oldest = shown;
            if (oldest is null) return null;
            Drop(oldest);
            _wait = Unseen;
        }
    }

    /// <summary>Returns true if the look is no longer part of the scene.</summary>
    bool IsLeft(Shown shown) => shown.LastFrameInScene < _frame - Unseen && shown.Seen != Shown.Always;

    /// <summary>
    /// Removes all looks from the area of the page where this costs the least. Visible looks are only removed if they can come
    /// back at half their size, if they are clips that another one can replace, or, for a building, if they are smaller and
    /// therefore fit elsewhere. Several looks may have to go, because a low picture can be wider than any single house.
    /// </summary>
    bool MakeRoom(Sheet sheet, Kind kind)
    {
        const int Rim = 16, InView = 64; // margin in pixels; how much worse it is to remove a pixel in the view than one outside it
        int wide = Math.Min(sheet.Width + Rim, memory.Width), high = Math.Min(sheet.Height + Rim, memory.Height);
        Shown[] all = [.. _shown.Values, .. _pinned];
        // visible clips that another one can replace; they make room for buildings, and for people who would be invisible otherwise
        HashSet<string> spare = kind.Moves && FindLike(kind.Name) is not null ? []
            : [.. _shown.Where(entry => entry.Value is { Grain: > 1, Kind.Moves: true } && IsInView(entry.Value)
                && FindLike(entry.Key) is not null).Select(static entry => entry.Key)];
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
        foreach (var shown in all) if (shown.LiesIn(best.Place)) ReplaceBySmaller(shown);
        return true;

        bool MayGo(Shown shown) => shown.Seen != Shown.Always && (!IsInView(shown) || shown.Grain == 1 || spare.Contains(shown.Kind.Name)
            || !kind.Moves && shown.Size < sheet.Width * sheet.Height);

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

    /// <summary>
    /// Removes a look and requests it again at half its size. If it is already that small and outside the view, it is
    /// only loaded when it becomes visible. A clip waits for room if another clip can replace it in the meantime.
    /// </summary>
    void ReplaceBySmaller(Shown shown)
    {
        Drop(shown);
        if (shown.Grain > 1 && !IsInView(shown)) return;
        if (shown is { Grain: > 1, Kind.Moves: true } && FindLike(shown.Kind.Name) is not null)
        {
            MarkRemoved(shown.Kind.Name, isNeeded: true, _frame);
            return;
        }
        _dropped.Remove(shown.Kind.Name);
        _small.Add(shown.Kind.Name);
        album.Request(shown.Kind.Name, 1);
    }

    void Drop(Shown shown)
    {
        _shown.Remove(shown.Kind.Name);
        MarkRemoved(shown.Kind.Name, shown.Seen != Shown.Never);
        memory.Remove(shown.Place, shown.Width, shown.Height);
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
