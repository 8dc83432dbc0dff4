using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// One picture on a sheet, in pixels. Left and Top are the position of
/// its upper left corner relative to the base of the thing, in units.
/// </summary>
/// <param name="Day">Strips that contain the thing by day.</param>
/// <param name="Light">Strips that contain the parts that glow at night.</param>
public readonly record struct Picture(int X, int Y, int Width, int Height, float Left, float Top, Strips Day = default, Strips Light = default);

/// <summary>All pictures of a look, and its effect on the ground.</summary>
public sealed record Photo(Sheet? Sheet, Picture[] Pictures)
{
    /// <summary>Number of picture pixels per pixel of the sheet: 1, or 2 if the sheet has half the size.</summary>
    public int Reduction { get; init; } = 1;

    /// <summary>The strips of all pictures.</summary>
    public Strip[] Strips { get; init; } = [];

    /// <summary>The shadows of a moving thing for each heading, seen from above.</summary>
    public Picture[] Shadows { get; init; } = [];

    /// <summary>Shadow on the ground. Null for things that move, because they have <see cref="Shadows"/>.</summary>
    public Footprint? Footprint { get; init; }

    public Lamp[] Lamps { get; init; } = [];
    public float Height { get; init; }
    /// <summary>Position from which smoke rises, or null.</summary>
    public Vector3? Smoke { get; init; }

    /// <summary>Hash of everything that affects the ground: the shadow and the lamps.</summary>
    public int GroundEffectHash => _shade ??= NumberOfShade();

    int? _shade;

    /// <summary>Multiplies the positions and sizes of the pictures by this factor, and stores it as <see cref="Reduction"/>.</summary>
    internal Photo Grow(int grain)
    {
        return this with
        {
            Reduction = grain, Strips = [.. Strips.Select(strip => strip.Grow(grain))],
            Pictures = [.. Pictures.Select(Larger)], Shadows = [.. Shadows.Select(Larger)]
        };

        Picture Larger(Picture it) => it with { X = it.X * grain, Y = it.Y * grain, Width = it.Width * grain, Height = it.Height * grain };
    }

    int NumberOfShade()
    {
        HashCode number = new();
        number.AddBytes(MemoryMarshal.AsBytes(Lamps.AsSpan()));
        if (Footprint is not { } print) return number.ToHashCode();
        number.Add((print.X, print.Z, print.Width, print.Depth));
        number.AddBytes(print.Sun);
        number.AddBytes(print.SkyVisibility);
        return number.ToHashCode();
    }
}
