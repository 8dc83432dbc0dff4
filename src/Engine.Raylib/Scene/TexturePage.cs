using System.Buffers;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>
/// The texture page with all pictures of the scene, including smaller copies of them. The parts that glow
/// at night are stored there, too, at half their size. Pictures can be added and removed one by one.
/// </summary>
/// <param name="density">Pixels per unit.</param>
/// <param name="width">Like the height, a multiple of eight. Each pixel takes 5.3 bytes.</param>
sealed class TexturePage(float density, int width, int height) : IDisposable
{
    /// <summary>Maximum number of pixels that are moved at once, because this takes time and memory.</summary>
    const int MostMoved = 1 << 20;

    readonly Mosaic _mosaic = new(width, height);
    readonly List<(Sheet Sheet, PagePosition Place)> _early = []; // pictures that were added before the page was created
    Texture2D _page;
    uint _reader; // framebuffer for copying pixels from the page

    /// <summary>
    /// Empty pixels for clearing. PERF: during a fight, pictures come and go all
    /// the time, and allocating large arrays makes the runtime collect all garbage.
    /// </summary>
    byte[] _nothing = [];

    /// <summary>Moves one picture of a sheet, or its glowing parts, to another position.</summary>
    readonly record struct Move(Contour Shape, PagePosition Place, int Part, bool IsLight,
        (int X, int Y) From, (int X, int Y) To = default);

    /// <summary>Size of the page in pixels.</summary>
    public int Width => width;
    public int Height => height;

    public float Density => density;

    /// <summary>False until the page has been created.</summary>
    public bool IsOpen => _page.Id != 0;

    /// <summary>
    /// Creates the page, which takes a moment without a graphics card. Pictures that have been added before are written to it now.
    /// </summary>
    public void Open()
    {
        _page = Textures.New(width, height, Sheet.Sizes);
        foreach (var (sheet, place) in _early)
        {
            Write(sheet, place);
            sheet.Dispose();
        }
        _early.Clear();
    }

    /// <summary>
    /// Returns the mipmap level for the zoom; 0 is the full size. All pictures in a view have the same zoom, and so the same level.
    /// </summary>
    /// <param name="shrunk">Number of picture pixels per pixel of the screen.</param>
    public static int SizeFor(float shrunk) => Math.Clamp((int)MathF.Round(MathF.Log2(shrunk) - 0.35f), 0, Sheet.Sizes - 1);

    public void Bind(ShaderProgram shader, int size)
    {
        shader.SetTexture("page", _page.Id, 0);
        shader.Set("size", size);
    }

    /// <summary>Number of free pixels. They may be too scattered for a large picture.</summary>
    public int Room => _mosaic.Room;

    /// <summary>Adds the pictures of a sheet. Returns null if there is no room.</summary>
    public PagePosition? Add(Sheet sheet, PageShape shape)
    {
        if (Take(shape) is not { } place) return null;
        Store(sheet, place);
        return place;
    }

    void Store(Sheet sheet, PagePosition place)
    {
        if (!IsOpen) _early.Add((sheet, place));
        else Write(sheet, place);
    }

    /// <summary>
    /// Removes a picture and clears its pixels. Otherwise, they would be visible at the edges of the next picture in this place.
    /// </summary>
    public void Remove(PagePosition place)
    {
        Free(place);
        if (!IsOpen) return;
        for (int i = 0; i < place.Corners.Length; i++)
        {
            var (part, (day, light)) = (place.Shape.Parts[i], place.Corners[i]);
            Wipe(part.Day, day.X, day.Y);
            if (part.Light is { } glow) Wipe(glow, light.X, light.Y);
        }
    }

    /// <summary>Returns how much of an area is in use, from 0 to 1.</summary>
    public float UsedPartOf(Rect area) => _mosaic.CountUsed(area) * Contour.Block * Contour.Block / (area.Width * area.Height);

    /// <summary>
    /// Adds the pictures of a sheet after moving others. Like <see cref="Halve"/>, this
    /// takes less time than loading them again. Not for use while a frame is drawn.
    /// </summary>
    /// <param name="others">The positions of all sheets that may be moved.</param>
    /// <param name="area">Only pictures in this area are moved. In pixels.</param>
    /// <returns>Null if there is not enough room for all of them. Nothing has been moved then.</returns>
    public PagePosition? Insert(Sheet sheet, PageShape shape, IEnumerable<PagePosition> others, Rect area)
    {
        List<Move> moves = [];
        foreach (var place in others)
            for (int i = 0; i < place.Corners.Length; i++)
            {
                var ((_, _, day, glow), (corner, light)) = (place.Shape.Parts[i], place.Corners[i]);
                if (day.Overlaps(From(corner))) moves.Add(new(day, place, i, IsLight: false, corner));
                if (glow?.Overlaps(From(light)) == true) moves.Add(new(glow, place, i, IsLight: true, light));
            }
        if (moves.Sum(static move => move.Shape.Size) > MostMoved) return null;
        moves.Sort(static (one, other) => other.Shape.Size.CompareTo(one.Shape.Size)); // the largest are the hardest to place
        if (Plan(shape, moves) is not { } found) return null;
        moves.RemoveAll(static move => move.From == move.To);
        Apply(moves);
        Store(sheet, found);
        return found;

        Rect From((int X, int Y) corner) => area with { X = area.X - corner.X, Y = area.Y - corner.Y };
    }

    /// <summary>Finds new positions for pictures and for one more sheet. Returns null if there is not enough room.</summary>
    PagePosition? Plan(PageShape shape, List<Move> moves)
    {
        foreach (var move in moves) _mosaic.Free(move.Shape, move.From.X, move.From.Y);
        PagePosition? found = null;
        int planned = 0, fromBottom = 0, fromTop = 0;
        for (; planned < moves.Count; planned++)
        {
            var move = moves[planned];
            if (found is null && move.Shape.Size <= shape.Size && (found = Take(shape)) is null) break;
            bool isSmall = move.Place.Corners.Length > 1;
            if (_mosaic.Take(move.Shape, ref isSmall ? ref fromTop : ref fromBottom, isSmall) is not { } to) break;
            moves[planned] = move with { To = to };
        }
        if (planned == moves.Count && (found ??= Take(shape)) is not null) return found;
        if (found is { } unused) Free(unused);
        foreach (var move in moves[..planned]) _mosaic.Free(move.Shape, move.To.X, move.To.Y);
        foreach (var move in moves) _mosaic.TakeAgain(move.Shape, move.From.X, move.From.Y);
        return null;
    }

    /// <summary>Replaces a picture by one of half its size, which the page already contains as a mipmap.</summary>
    /// <param name="half">The shape of the smaller picture.</param>
    /// <returns>Null if there is no room for the smaller picture, although it can use the place of the larger one.</returns>
    public PagePosition? Halve(PagePosition place, PageShape half)
    {
        Free(place);
        if (Take(half) is not { } next)
        {
            TakeAgain(place);
            return null;
        }
        List<Move> moves = [];
        for (int i = 0; i < next.Corners.Length; i++)
        {
            var ((_, _, day, glow), (corner, light)) = (place.Shape.Parts[i], place.Corners[i]);
            moves.Add(new(day, next, i, IsLight: false, corner, next.Corners[i].Day));
            if (glow is not null) moves.Add(new(glow, next, i, IsLight: true, light, next.Corners[i].Light));
        }
        Apply(moves, halvings: 1);
        return next;
    }

    /// <summary>Copies the pixels of pictures to their new positions.</summary>
    /// <param name="halvings">1 to halve the pictures. The smallest copy of a reduced picture is never used.</param>
    void Apply(List<Move> moves, int halvings = 0)
    {
        foreach (var (_, place, part, isLight, _, to) in moves)
        {
            if (isLight) place.Corners[part].Light = to;
            else place.Corners[part].Day = to;
        }
        if (!IsOpen || moves.Count == 0) return;
        // all pictures are copied before any of them is written, because they may use each other's place
        byte[] copies = ArrayPool<byte>.Shared.Rent(moves.Sum(move => BytesOf(move.Shape, halvings) * 4 / 3));
        int end = 0;
        for (int i = halvings; i < Sheet.Sizes; i++)
        {
            ReadFrom(i);
            foreach (var (shape, _, _, _, (x, y), _) in moves)
            {
                int wide = shape.Width * Contour.Block >> i, high = shape.Height * Contour.Block >> i;
                Textures.ReadScreen(x >> i, y >> i, wide, high, copies.AsSpan(end));
                end += BytesOf(shape, i);
            }
        }
        Rlgl.DisableFramebuffer();
        foreach (var move in moves) Wipe(move.Shape, move.From.X, move.From.Y);
        end = 0;
        for (int i = halvings; i < Sheet.Sizes; i++)
            foreach (var move in moves)
            {
                Write(move.Shape, move.To, copies.AsSpan(end), i, halvings);
                end += BytesOf(move.Shape, i);
            }
        ArrayPool<byte>.Shared.Return(copies);

        static int BytesOf(Contour shape, int level) =>
            4 * (shape.Width * Contour.Block >> level) * (shape.Height * Contour.Block >> level);
    }

    /// <summary>Makes a mipmap level of the page the current framebuffer.</summary>
    void ReadFrom(int level)
    {
        if (_reader == 0) _reader = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_reader, _page.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, level);
        Rlgl.EnableFramebuffer(_reader);
    }

    /// <summary>Writes a picture that has been read from the page.</summary>
    /// <param name="level">The mipmap level of the pixels.</param>
    /// <param name="halvings">Number of levels by which the picture becomes smaller.</param>
    void Write(Contour shape, (int X, int Y) to, ReadOnlySpan<byte> pixels, int level, int halvings)
    {
        int size = level - halvings, wide = shape.Width * Contour.Block >> level;
        foreach (var piece in shape.Pieces)
            Textures.Write(_page.Id, to.X + (piece.X >> halvings) >> size, to.Y + (piece.Y >> halvings) >> size, piece.Width >> level,
                piece.Height >> level, pixels[(((piece.Y >> level) * wide + (piece.X >> level)) * 4)..], size, wide);
    }

    /// <summary>Clears an area of the page, including its smaller copies.</summary>
    void Wipe(Contour shape, int x, int y)
    {
        const int Strip = 64;
        foreach (var (left, top, wide, high) in shape.Pieces)
        {
            if (_nothing.Length < wide * Strip * 4) _nothing = new byte[wide * Strip * 4];
            for (int i = 0; i < Sheet.Sizes; i++)
                for (int row = 0; row < high >> i; row += Strip)
                    Textures.Write(_page.Id, x + left >> i, (y + top >> i) + row, wide >> i,
                        Math.Min(Strip, (high >> i) - row), _nothing, i);
        }
    }

    void Free(PagePosition place)
    {
        for (int i = 0; i < place.Corners.Length; i++)
        {
            var (part, (day, light)) = (place.Shape.Parts[i], place.Corners[i]);
            _mosaic.Free(part.Day, day.X, day.Y);
            if (part.Light is { } glow) _mosaic.Free(glow, light.X, light.Y);
        }
    }

    void TakeAgain(PagePosition place)
    {
        for (int i = 0; i < place.Corners.Length; i++)
        {
            var (part, (day, light)) = (place.Shape.Parts[i], place.Corners[i]);
            _mosaic.TakeAgain(part.Day, day.X, day.Y);
            if (part.Light is { } glow) _mosaic.TakeAgain(glow, light.X, light.Y);
        }
    }

    /// <summary>Reserves room for the pictures of a sheet and their glowing parts. Returns null if there is not enough.</summary>
    PagePosition? Take(PageShape shape)
    {
        if (_mosaic.Room < shape.Size) return null;
        var corners = new ((int X, int Y) Day, (int X, int Y) Light)[shape.Parts.Length];
        // PERF: the pictures of a sheet have similar sizes, so the search continues where the last one ended.
        int dayRow = 0, lightRow = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            var part = shape.Parts[i];
            var day = _mosaic.Take(part.Day, ref dayRow, fromTop: corners.Length > 1);
            var light = day is null || part.Light is null ? null : _mosaic.Take(part.Light, ref lightRow, fromTop: corners.Length > 1);
            if (day is { } found && (part.Light is null || light is not null))
            {
                corners[i] = (found, light.GetValueOrDefault());
                continue;
            }
            if (day is var (x, y)) _mosaic.Free(part.Day, x, y);
            Free(new(corners[..i], shape));
            return null;
        }
        return new(corners, shape);
    }

    void Write(Sheet sheet, PagePosition place)
    {
        for (int part = 0; part < place.Corners.Length; part++)
        {
            var ((x, y, shape, glow), (day, light)) = (place.Shape.Parts[part], place.Corners[part]);
            for (int i = 0; i < Sheet.Sizes; i++)
                Write(shape, day, (x, y), sheet.Width, sheet.Height, sheet.Day(i), i, place.Shape.Rim);
            if (glow is null) continue;
            for (int i = 0; i < Sheet.Sizes - 1; i++)
                Write(glow, light, (x / 2, y / 2), sheet.Width / 2, sheet.Height / 2, sheet.Glow(i), i);
        }
    }

    /// <summary>Writes the part of a picture that lies within its shape.</summary>
    /// <param name="to">Corner of the picture on the page.</param>
    /// <param name="from">Corner of the picture in the sheet.</param>
    /// <param name="width">Width of the sheet at its full size, like the height.</param>
    /// <param name="size">Mipmap level of the given pixels.</param>
    /// <param name="rim">Number of pixels on each side of the shape that remain empty.</param>
    void Write(Contour shape, (int X, int Y) to, (int X, int Y) from, int width, int height,
        ReadOnlySpan<byte> pixels, int size, int rim = 0)
    {
        foreach (var (left, top, wide, high) in shape.Pieces)
        {
            int first = Math.Max(0, top - rim), row = width >> size;
            int across = Math.Min(wide - 2 * rim, width - from.X - left) >> size;
            int along = Math.Min(top - rim + high, height - from.Y) - first >> size;
            if (across > 0 && along > 0)
                Textures.Write(_page.Id, to.X + rim + left >> size, to.Y + rim + first >> size, across, along,
                    pixels[(((from.Y + first >> size) * row + (from.X + left >> size)) * 4)..], size, row);
        }
    }

    public void Dispose()
    {
        if (!IsOpen) return;
        if (_reader != 0) Rlgl.UnloadFramebuffer(_reader);
        Rlgl.UnloadTexture(_page.Id);
    }
}

/// <summary>Position of a sheet on the page.</summary>
/// <param name="Corners">For each picture, the corner of its shape and that of the parts that glow.</param>
readonly record struct PagePosition(((int X, int Y) Day, (int X, int Y) Light)[] Corners, PageShape Shape);
