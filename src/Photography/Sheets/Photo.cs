using System.Runtime.InteropServices;

namespace Photography;

/// <summary>One picture on a sheet, in pixels, and where its upper left corner is from the foot of the thing, in units.</summary>
/// <param name="Day">What is seen of it by day.</param>
/// <param name="Light">What glows at night.</param>
public readonly record struct Picture(int X, int Y, int Width, int Height, float Left, float Top, Strips Day = default, Strips Light = default);

/// <summary>All the pictures of a look, and what it does to the ground.</summary>
public sealed record Photo(Sheet? Sheet, Picture[] Pictures)
{
    /// <summary>How many pixels of its pictures are one on the sheet: 2 where the sheet has half the size.</summary>
    public int Grain { get; init; } = 1;

    /// <summary>Of all its pictures.</summary>
    public Strip[] Strips { get; init; } = [];

    /// <summary>Of a moving thing: its shadow for each heading, seen from above.</summary>
    public Picture[] Shadows { get; init; } = [];

    /// <summary>Of a standing thing.</summary>
    public Footprint? Footprint { get; init; }

    public Lamp[] Lamps { get; init; } = [];
    public float Height { get; init; }
    public Vector3? Smoke { get; init; }

    /// <summary>The same number for all that do the same to the ground.</summary>
    public int Shade => _shade ??= NumberOfShade();

    int? _shade;

    /// <summary>Tells of its pictures as if they had so many times as many pixels.</summary>
    internal Photo Grow(int grain)
    {
        return this with { Grain = grain, Strips = [.. Strips.Select(strip => strip.Grow(grain))], Pictures = [.. Pictures.Select(Larger)], Shadows = [.. Shadows.Select(Larger)] };

        Picture Larger(Picture it) => it with { X = it.X * grain, Y = it.Y * grain, Width = it.Width * grain, Height = it.Height * grain };
    }

    int NumberOfShade()
    {
        HashCode number = new();
        number.AddBytes(MemoryMarshal.AsBytes(Lamps.AsSpan()));
        if (Footprint is not { } print) return number.ToHashCode();
        number.Add((print.X, print.Z, print.Width, print.Depth));
        number.AddBytes(print.Sun);
        number.AddBytes(print.Open);
        return number.ToHashCode();
    }
}
