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
    readonly Mosaic _mosaic = new(width, height);
    readonly List<(Sheet Sheet, PagePosition Place)> _early = []; // pictures that were added before the page was created
    Texture2D _page;
    uint _reader; // framebuffer for copying pixels from the page

    /// <summary>
    /// Empty pixels for clearing. PERF: during a fight, pictures come and go all
    /// the time, and allocating large arrays makes the runtime collect all garbage.
    /// </summary>
    byte[] _nothing = [];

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
        if (!IsOpen) _early.Add((sheet, place));
        else Write(sheet, place);
        return place;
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
    /// Moves pictures of a sheet out of an area that should become free, see <see cref="Close"/>. Like
    /// <see cref="Halve"/>, this takes less time than loading them again. Not for use while a frame is drawn.
    /// </summary>
    /// <returns>False if there is no room elsewhere.</returns>
    public bool Vacate(PagePosition place, Rect area)
    {
        for (int i = 0; i < place.Corners.Length; i++)
        {
            ref var corners = ref place.Corners[i];
            bool isSmall = place.Corners.Length > 1;
            if (!Vacate(place.Shape.Parts[i].Day, ref corners.Day, area, Sheet.Sizes, isSmall)) return false;
            if (place.Shape.Parts[i].Light is { } light && !Vacate(light, ref corners.Light, area, Sheet.Sizes - 1, isSmall)) return false;
        }
        return true;
    }

    /// <param name="sizes">Number of mipmap levels.</param>
    bool Vacate(Contour shape, ref (int X, int Y) corner, Rect area, int sizes, bool fromTop)
    {
        if (!shape.Overlaps(area with { X = area.X - corner.X, Y = area.Y - corner.Y })) return true;
        int start = 0;
        if (_mosaic.Take(shape, ref start, fromTop) is not { } next) return false;
        if (IsOpen)
        {
            for (int i = 0; i < sizes; i++)
            {
                ReadFrom(i);
                Copy(shape, corner, next, i, halvings: 0);
            }
            Rlgl.DisableFramebuffer();
            Wipe(shape, corner.X, corner.Y);
        }
        _mosaic.Free(shape, corner.X, corner.Y);
        corner = next;
        return true;
    }

    /// <summary>Keeps an area free while pictures are moved out of it.</summary>
    /// <param name="area">In pixels. Null to use the whole page again.</param>
    public void Close(Rect? area) => _mosaic.Closed = area;

    /// <summary>Replaces a picture by one of half its size, which the page already contains as a mipmap.</summary>
    /// <param name="half">The shape of the smaller picture.</param>
    /// <returns>Null if there is no room for the smaller picture while the larger one is still there.</returns>
    public PagePosition? Halve(PagePosition place, PageShape half)
    {
        if (Take(half) is not { } next) return null;
        if (IsOpen)
        {
            for (int i = 0; i < Sheet.Sizes - 1; i++) // the smallest copy of a reduced picture is never used
            {
                ReadFrom(i + 1);
                for (int part = 0; part < next.Corners.Length; part++)
                {
                    var (day, light) = place.Corners[part];
                    Copy(place.Shape.Parts[part].Day, day, next.Corners[part].Day, i, halvings: 1);
                    if (place.Shape.Parts[part].Light is { } glow && i < Sheet.Sizes - 2)
                        Copy(glow, light, next.Corners[part].Light, i, halvings: 1);
                }
            }
            Rlgl.DisableFramebuffer();
        }
        Remove(place);
        return next;
    }

    /// <summary>Makes a mipmap level of the page the current framebuffer.</summary>
    void ReadFrom(int level)
    {
        if (_reader == 0) _reader = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_reader, _page.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, level);
        Rlgl.EnableFramebuffer(_reader);
    }

    /// <summary>Copies a picture from the current framebuffer, which contains one of the mipmap levels.</summary>
    /// <param name="size">The level to write.</param>
    void Copy(Contour shape, (int X, int Y) from, (int X, int Y) to, int size, int halvings)
    {
        int level = size + halvings, wide = shape.Width * Contour.Block >> level, high = shape.Height * Contour.Block >> level;
        byte[] pixels = ArrayPool<byte>.Shared.Rent(wide * high * 4);
        Textures.ReadScreen(from.X >> level, from.Y >> level, wide, high, pixels);
        foreach (var piece in shape.Pieces)
            Textures.Write(_page.Id, to.X + (piece.X >> halvings) >> size, to.Y + (piece.Y >> halvings) >> size, piece.Width >> level,
                piece.Height >> level, pixels.AsSpan(((piece.Y >> level) * wide + (piece.X >> level)) * 4), size, wide);
        ArrayPool<byte>.Shared.Return(pixels);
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
readonly record struct PagePosition(((int X, int Y) Day, (int X, int Y) Light)[] Corners, PageShape Shape)
{
    /// <summary>Returns true if any part of the sheet lies in this area of the page.</summary>
    /// <param name="area">In pixels.</param>
    public bool LiesIn(Rect area)
    {
        for (int i = 0; i < Corners.Length; i++)
            if (Shape.Parts[i].Day.Overlaps(From(Corners[i].Day))
                || Shape.Parts[i].Light?.Overlaps(From(Corners[i].Light)) == true) return true;
        return false;

        Rect From((int X, int Y) corner) => area with { X = area.X - corner.X, Y = area.Y - corner.Y };
    }
}
