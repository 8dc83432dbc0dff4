using System.Numerics;

namespace Engine.Tests;

/// <summary>Replaces the graphics card and records what is drawn.</summary>
sealed class FakeGraphics : IGraphics
{
    int _last;

    /// <summary>Number of pages that exist.</summary>
    public int Pages { get; private set; }

    /// <summary>The quads of the last draw call.</summary>
    public List<Quad> Last { get; } = [];

    /// <summary>Corners of the letters in the last draw call.</summary>
    public List<Vector2> Letters => [.. Last.Where(static quad => quad.Kind == QuadKind.Letter).Select(static quad => quad.Corner)];

    public List<Rect> Written { get; } = [];

    public int Photographs { get; private set; }

    public int CreatePage(int width, int height)
    {
        Pages++;
        return ++_last;
    }

    public void FreePage(int page) => Pages--;
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) => Written.Add(new(x, y, width, height));

    public int Photograph(int width, int height)
    {
        Photographs++;
        return CreatePage(width, height);
    }

    public Shape DrawLetter(Font font, int character, int pixels) => new(pixels, pixels, 0, 0, new byte[pixels * pixels]);

    public void Draw(ReadOnlySpan<Quad> quads, int page, QuadKind? alone)
    {
        Last.Clear();
        Last.AddRange(quads);
    }
}
