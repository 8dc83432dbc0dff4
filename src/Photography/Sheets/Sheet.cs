namespace Photography;

/// <summary>
/// The pixels of a photo in all the sizes in which the graphics card keeps them. The day's colours are multiplied by their
/// opacity; what glows at night has half the size, because light is soft anyway.
/// </summary>
public sealed class Sheet
{
    /// <summary>The whole size, then each half of the one before.</summary>
    public const int Sizes = 4;

    /// <param name="width">Like the height a multiple of eight, so that it can be halved.</param>
    /// <param name="glow">Half as wide and high.</param>
    public Sheet(int width, int height, byte[] day, byte[] glow)
    {
        (Width, Height) = (width, height);
        Day[0] = day;
        Glow[0] = glow;
        for (int i = 1; i < Sizes; i++) Day[i] = Halve(Day[i - 1], width >> i - 1, height >> i - 1);
        for (int i = 1; i < Sizes - 1; i++) Glow[i] = Halve(Glow[i - 1], width >> i, height >> i);
    }

    public int Width { get; }
    public int Height { get; }
    public byte[][] Day { get; } = new byte[Sizes][];
    public byte[][] Glow { get; } = new byte[Sizes - 1][];

    /// <summary>The same pictures at half the size.</summary>
    public Sheet Half() => new(Width / 2, Height / 2, Day[1], Glow[1]);

    public static byte[] Halve(byte[] pixels, int width, int height)
    {
        byte[] half = new byte[width / 2 * (height / 2) * 4];
        for (int y = 0, to = 0; y < height / 2; y++)
        {
            int upper = y * 2 * width * 4, lower = upper + width * 4;
            for (int x = 0; x < width / 2; x++, upper += 4, lower += 4)
                for (int part = 0; part < 4; part++, upper++, lower++)
                    half[to++] = (byte)((pixels[upper] + pixels[upper + 4] + pixels[lower] + pixels[lower + 4] + 2) / 4);
        }
        return half;
    }
}
