namespace Catalogue;

/// <summary>Where a fight stands, as both sides write it.</summary>
public static class AttackStatus
{
    /// <summary>The player looks round.</summary>
    public const string Waiting = "w";
    public const string Active = "a";
    public const string Completed = "ac";
}
