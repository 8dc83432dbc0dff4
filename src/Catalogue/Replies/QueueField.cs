namespace Catalogue;

/// <summary>Field names for a training queue and its batches.</summary>
public static class QueueField
{
    /// <summary>Unix time at which the training of the current unit began; -1 if no unit is in training.</summary>
    public const string Began = "tle";
    public const string Batches = "list";

    /// <summary>
    /// Fields of a batch: the unit, the number still to be trained, and the number of trained units that wait for room in a camp.
    /// </summary>
    public const string Unit = "iid", Left = "c", Ready = "_ready";
}
