namespace Photography;

/// <summary>
/// A part of a picture between two rows, with slanted sides. The strips of a picture
/// contain everything that is visible, and save a software renderer most of the empty rest.
/// </summary>
/// <param name="Top">In pixels from the upper left corner of the picture, like the other values.</param>
public readonly record struct Strip(short Top, short Bottom, short UpperLeft, short LowerLeft, short UpperRight, short LowerRight)
{
    /// <summary>Twice the number of pixels.</summary>
    public int Area => (UpperRight - UpperLeft + LowerRight - LowerLeft) * (Bottom - Top);

    /// <summary>Returns the part between two rows.</summary>
    public Strip Between(int top, int bottom) => new(
        (short)top, (short)bottom, At(UpperLeft, LowerLeft, top), At(UpperLeft, LowerLeft, bottom),
        At(UpperRight, LowerRight, top), At(UpperRight, LowerRight, bottom));

    short At(int upper, int lower, int row) => (short)(upper + (lower - upper) * (row - Top) / (Bottom - Top));

    internal Strip Grow(int grain) => new(
        (short)(Top * grain), (short)(Bottom * grain),
        (short)(UpperLeft * grain), (short)(LowerLeft * grain), (short)(UpperRight * grain), (short)(LowerRight * grain));
}

/// <summary>The strips of one picture among all strips of its photo.</summary>
public readonly record struct Strips(int First, int Count);
