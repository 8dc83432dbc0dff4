namespace Content;

/// <summary>What the build makes of the tables.</summary>
/// <param name="Master">From which client and server know the game.</param>
/// <param name="Backstage">For the server alone.</param>
public sealed record Files(string Master, string Backstage)
{
    /// <summary>Null when there are faults; the tables tell them.</summary>
    public static Files? Write(Tables tables)
    {
        try
        {
            Files made = new(Content.Master.Write(tables), BehindTheScenes.Read(tables).ToString());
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
