namespace Photography;

/// <summary>
/// A part of a picture between two of its rows, with slanting sides. Together the strips of a picture hold all that is seen of it, and
/// spare a software renderer most of the empty rest.
/// </summary>
/// <param name="Top">Like the others in pixels from the picture's upper left corner.</param>
public readonly record struct Strip(short Top, short Bottom, short UpperLeft, short LowerLeft, short UpperRight, short LowerRight)
{
    /// <summary>Twice its pixels.</summary>
    public int Area => (UpperRight - UpperLeft + LowerRight - LowerLeft) * (Bottom - Top);

    /// <summary>A part of it.</summary>
    public Strip Between(int top, int bottom) => new(
        (short)top, (short)bottom, At(UpperLeft, LowerLeft, top), At(UpperLeft, LowerLeft, bottom),
        At(UpperRight, LowerRight, top), At(UpperRight, LowerRight, bottom));

    short At(int upper, int lower, int row) => (short)(upper + (lower - upper) * (row - Top) / (Bottom - Top));

    internal Strip Grow(int grain) => new(
        (short)(Top * grain), (short)(Bottom * grain),
        (short)(UpperLeft * grain), (short)(LowerLeft * grain), (short)(UpperRight * grain), (short)(LowerRight * grain));
}

/// <summary>Those of one picture among the strips of its photo.</summary>
public readonly record struct Strips(int First, int Count);
