namespace Catalogue;

/// <summary>Of a building that trains, and of each batch in its line.</summary>
public static class QueueField
{
    /// <summary>When the first one began, in Unix seconds; -1 when nobody is in training.</summary>
    public const string Began = "tle";
    public const string Batches = "list";

    /// <summary>Of a batch: who they are, how many are still to be trained, and how many wait for a bed.</summary>
    public const string Unit = "iid", Left = "c", Ready = "_ready";
}
