namespace Content;

/// <summary>An error in a table, and its position.</summary>
/// <param name="File">Path within the project, such as "tables/units.csv".</param>
/// <param name="Line">Starts at 1.</param>
/// <param name="Column">Starts at 1; 0 if the whole line is wrong.</param>
public sealed record Fault(string File, int Line, int Column, string Text)
{
    /// <summary>The build shows lines in this format as errors, and editors can jump to the position.</summary>
    public override string ToString() => $"{File}({Line},{Math.Max(Column, 1)}): error TABLE: {Text}";
}

/// <summary>An error after which the tables cannot be processed any further.</summary>
public sealed class TableException(Fault fault) : Exception(fault.ToString())
{
    public Fault Fault { get; } = fault;
}
