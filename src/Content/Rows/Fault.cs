namespace Content;

/// <summary>A mistake in a table, and where it is.</summary>
/// <param name="File">Below the project, as "tables/units.csv".</param>
/// <param name="Line">From 1, as an editor counts.</param>
/// <param name="Column">From 1; zero when the whole line is meant.</param>
public sealed record Fault(string File, int Line, int Column, string Text)
{
    /// <summary>The build shows lines of this form as errors, and an editor jumps to the place.</summary>
    public override string ToString() => $"{File}({Line},{Math.Max(Column, 1)}): error TABLE: {Text}";
}

/// <summary>A fault after which the rest would make no sense.</summary>
public sealed class TableException(Fault fault) : Exception(fault.ToString())
{
    public Fault Fault { get; } = fault;
}
