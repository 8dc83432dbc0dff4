using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// The pixels of a photo in all the sizes that the graphics card needs. The colours by day have premultiplied alpha. The parts
/// that glow at night are stored at half the size, because light is soft anyway. Disposed when the graphics card has a copy.
/// </summary>
public sealed class Sheet : IDisposable
{
    /// <summary>Number of sizes. The first is the full size, and each of the others is half as large as the one before.</summary>
    public const int Sizes = 4;

    readonly NativeBuffer _pixels;
    Sheet? _half;

    /// <summary>Creates an empty sheet. The caller has to fill it and then call <see cref="Shrink"/>.</summary>
    /// <param name="width">Like the height, a multiple of eight, so that it can be halved.</param>
    internal Sheet(int width, int height)
    {
        (Width, Height) = (width, height);
        _pixels = new(PlaceOfGlow(Sizes - 1));
    }

    /// <param name="glow">Half as wide and high.</param>
    public Sheet(int width, int height, ReadOnlySpan<byte> day, ReadOnlySpan<byte> glow) : this(width, height)
    {
        day.CopyTo(Day(0));
        glow.CopyTo(Glow(0));
        ShrinkDay();
        SetGlowOpacity(Glow(0), Day(1));
        ShrinkGlow();
    }

    public int Width { get; }
    public int Height { get; }

    public Span<byte> Day(int size) => _pixels.Bytes[PlaceOfDay(size)..PlaceOfDay(size + 1)];

    /// <param name="size">0 for half the full size, higher values for smaller copies.</param>
    public Span<byte> Glow(int size) => _pixels.Bytes[PlaceOfGlow(size)..PlaceOfGlow(size + 1)];

    public bool Glows => Glow(0).ContainsAnyExcept((byte)0);

    /// <summary>Returns the same pictures at half the size. Disposed together with this sheet.</summary>
    public Sheet Half() => _half ??= new(Width / 2, Height / 2, Day(1), Glow(1));

    /// <summary>Calculates the smaller sizes from the full one.</summary>
    internal void Shrink()
    {
        ShrinkDay();
        ShrinkGlow();
    }

    void ShrinkDay()
    {
        for (int i = 1; i < Sizes; i++) Halve(Day(i - 1), Width >> i - 1, Day(i));
    }

    void ShrinkGlow()
    {
        for (int i = 1; i < Sizes - 1; i++) Halve(Glow(i - 1), Width >> i, Glow(i));
    }

    /// <summary>
    /// Sets the opacity of the glowing parts. On the thing itself, light is only added. Beyond its
    /// edges, it also covers the background, or it would be too strong where the background is bright.
    /// </summary>
    static void SetGlowOpacity(Span<byte> glow, ReadOnlySpan<byte> day)
    {
        const float Most = 0.85f / 255;
        for (int i = 0; i < glow.Length; i += 4) glow[i + 3] = (byte)(Math.Max(glow[i], Math.Max(glow[i + 1], glow[i + 2])) * (255 - day[i + 3]) * Most);
    }

    public void Dispose()
    {
        _pixels.Dispose();
        _half?.Dispose();
    }

    public static byte[] Halve(byte[] pixels, int width, int height)
    {
        byte[] half = new byte[width / 2 * (height / 2) * 4];
        Halve(pixels, width, half);
        return half;
    }

    /// <summary>PERF: all pictures of a hood are halved at each start, so two of the four channels are added at a time.</summary>
    static void Halve(ReadOnlySpan<byte> pixels, int width, Span<byte> half)
    {
        const uint Parts = 0x00FF00FF, Round = 0x00020002;
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        var to = MemoryMarshal.Cast<byte, uint>(half);
        for (int row = 0; to.Length > 0; row += 2 * width, to = to[(width / 2)..])
        {
            var upper = from.Slice(row, width);
            var lower = from.Slice(row + width, width);
            for (int x = 0; x < width / 2; x++)
            {
                uint a = upper[2 * x], b = upper[2 * x + 1], c = lower[2 * x], d = lower[2 * x + 1];
                uint even = (a & Parts) + (b & Parts) + (c & Parts) + (d & Parts) + Round, odd = (a >> 8 & Parts) + (b >> 8 & Parts) + (c >> 8 & Parts) + (d >> 8 & Parts) + Round;
                to[x] = even >> 2 & Parts | (odd >> 2 & Parts) << 8;
            }
        }
    }

    /// <summary>Returns the position of a size. All sizes of the day come first, then those of the night.</summary>
    int PlaceOfDay(int size)
    {
        int place = 0;
        for (int i = 0; i < size; i++) place += (Width >> i) * (Height >> i) * 4;
        return place;
    }

    int PlaceOfGlow(int size) => PlaceOfDay(Sizes) + PlaceOfDay(size + 1) - PlaceOfDay(1);
}
