namespace Photography;

/// <summary>
/// Four adjacent pixels, which consist of eight samples above eight others: which
/// samples show something, and how hollows and edges change their brightness.
/// </summary>
readonly struct Pixels
{
    /// <summary>Index of the first sample in the arrays of the picture.</summary>
    public int At { get; init; }

    /// <summary>Masks of the samples that show something, in the upper and the lower row.</summary>
    public V Upper { get; init; }
    public V Lower { get; init; }
    /// <summary>Factors for the brightness of the upper and the lower row, because of hollows and edges.</summary>
    public V3 UpperShade { get; init; }
    public V3 LowerShade { get; init; }

    public bool IsEmpty => (Upper.AsInt32() | Lower.AsInt32()) == Vector256<int>.Zero;

    /// <summary>Number of samples that show something. Each pixel takes up two lanes, whose values have to be added.</summary>
    public V Count => (Upper & V.One) + (Lower & V.One);
}
