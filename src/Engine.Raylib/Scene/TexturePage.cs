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

    /// <summary>Adds the pictures of a sheet. Returns null if there is no room.</summary>
    /// <param name="isSolid">True if the picture is opaque up to its edges. It gets
    /// a margin then, or its edges would be visible on adjacent pictures.</param>
    public PagePosition? Add(Sheet sheet, bool isSolid = false)
    {
        int rim = isSolid ? Whole(1) : 0;
        if (Take(sheet.Width + 2 * rim, sheet.Height + 2 * rim, sheet.Glows) is not { } place) return null;
        place = place with { X = place.X + rim, Y = place.Y + rim, Rim = rim };
        if (!IsOpen) _early.Add((sheet, place));
        else Write(sheet, place);
        return place;
    }

    public bool HasRoom(int wide, int high, bool glows)
    {
        if (Take(wide, high, glows) is not { } place) return false;
        Free(place);
        return true;
    }

    /// <summary>
    /// Removes a picture and clears its pixels. Otherwise, they would be visible at the edges of the next picture in this place.
    /// </summary>
    public void Remove(PagePosition place, int wide, int high)
    {
        Free(place);
        if (!IsOpen) return;
        Wipe(place.X, place.Y, wide, high);
        if (place.Light is var (x, y)) Wipe(x, y, wide / 2, high / 2);
    }

    /// <summary>Clears an area of the page, including its smaller copies.</summary>
    void Wipe(int x, int y, int wide, int high)
    {
        const int Strip = 64;
        if (_nothing.Length < wide * Strip * 4) _nothing = new byte[wide * Strip * 4];
        for (int i = 0; i < Sheet.Sizes; i++)
            for (int row = 0; row < high >> i; row += Strip)
                Textures.Write(_page.Id, x >> i, (y >> i) + row, wide >> i, Math.Min(Strip, (high >> i) - row), _nothing, i);
    }

    void Free(PagePosition place)
    {
        _mosaic.Free(place.X - place.Rim, place.Y - place.Rim);
        if (place.Light is var (x, y)) _mosaic.Free(x, y);
    }

    /// <summary>Reserves room for a picture and its glowing parts. Returns null if there is none.</summary>
    PagePosition? Take(int wide, int high, bool glows)
    {
        if (_mosaic.Take(Whole(wide), Whole(high)) is not var (x, y)) return null;
        var light = glows ? _mosaic.Take(Whole(wide / 2), Whole(high / 2)) : null;
        if (!glows || light is not null) return new(x, y, light);
        _mosaic.Free(x, y);
        return null;
    }

    void Write(Sheet sheet, PagePosition place)
    {
        for (int i = 0; i < Sheet.Sizes; i++)
            Textures.Write(_page.Id, place.X >> i, place.Y >> i, sheet.Width >> i, sheet.Height >> i, sheet.Day(i), i);
        if (place.Light is not var (x, y)) return;
        for (int i = 0; i < Sheet.Sizes - 1; i++)
            Textures.Write(_page.Id, x >> i, y >> i, sheet.Width >> i + 1, sheet.Height >> i + 1, sheet.Glow(i), i);
    }

    /// <summary>Rounds up to a multiple of eight, so that even the smallest copies don't touch each other.</summary>
    static int Whole(int pixels) => (pixels + 7) / 8 * 8;

    public void Dispose()
    {
        if (!IsOpen) return;
        Rlgl.UnloadTexture(_page.Id);
    }
}

/// <summary>Position of a picture on the page.</summary>
/// <param name="Light">Position of the parts that glow, at half the size. Null if there are none.</param>
/// <param name="Rim">Number of empty pixels on each side.</param>
readonly record struct PagePosition(int X, int Y, (int X, int Y)? Light, int Rim = 0);
