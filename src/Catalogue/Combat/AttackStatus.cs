namespace Catalogue;

/// <summary>Status of a fight, as game and server write it.</summary>
public static class AttackStatus
{
    /// <summary>The player looks around before the fight.</summary>
    public const string Waiting = "w";
    public const string Active = "a";
    public const string Completed = "ac";
}
