namespace Content;

/// <summary>Files that the build creates from the tables.</summary>
/// <param name="Master">Configuration for game and server.</param>
/// <param name="Backstage">Data for the server only.</param>
public sealed record Files(string Master, string Backstage)
{
    /// <summary>Returns null if the tables contain errors (<see cref="Tables.Faults"/>).</summary>
    public static Files? Write(Tables tables)
    {
        try
        {
            Files made = new(Content.Master.Write(tables), BackstageBuilder.Read(tables).ToString());
            tables.ReportUnread();
            return tables.Faults.Count == 0 ? made : null;
        }
        catch (TableException error)
        {
            tables.Faults.Add(error.Fault);
            return null;
        }
    }
}
