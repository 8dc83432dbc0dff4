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

    internal Strip Grow(int grain) => new((short)(Top * grain), (short)(Bottom * grain), (short)(UpperLeft * grain), (short)(LowerLeft * grain), (short)(UpperRight * grain), (short)(LowerRight * grain));
}

/// <summary>Those of one picture among the strips of its photo.</summary>
public readonly record struct Strips(int First, int Count);
