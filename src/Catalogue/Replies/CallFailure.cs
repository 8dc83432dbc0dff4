namespace Catalogue;

/// <summary>Field names for a call that failed on the server. It had no effect, so the game can repeat it.</summary>
public static class CallFailure
{
    public const string Code = "__err";

    /// <summary>The save file is locked by another program for a moment.</summary>
    public const string Busy = "lock";

    /// <summary>
    /// The save file cannot be read or written. The title and the message explain the problem to the player, who may be able to solve it.
    /// </summary>
    public const string Disk = "saves", Title = "title", Message = "message";

    /// <summary>1 if the saved game is lost and the player can only start a new one.</summary>
    public const string IsLoss = "loss";
}
