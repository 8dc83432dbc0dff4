namespace Photography;

/// <summary>
/// Four pixels side by side, which are eight points above eight others: where something is seen, and how hollows and edges
/// shade it.
/// </summary>
readonly struct Pixels
{
    /// <summary>Where the points are in the arrays of the picture.</summary>
    public int At { get; init; }

    public V Upper { get; init; }
    public V Lower { get; init; }
    public V3 UpperShade { get; init; }
    public V3 LowerShade { get; init; }

    public bool IsEmpty => (Upper.AsInt32() | Lower.AsInt32()) == Vector256<int>.Zero;

    /// <summary>In each two of the eight lanes the points of one pixel in which something is seen.</summary>
    public V Count => (Upper & V.One) + (Lower & V.One);
}
